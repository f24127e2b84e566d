/*
 * Turns a guest's type, state, mood and clothes colour into what is needed to draw it: a
 * configuration name, a texture folder, a picture, an animation loop and a colour. Nothing is
 * remembered between calls, so the same arguments give the same answer. The picture table also
 * decides what gets preloaded: PreloadGuestPictures asks it about each state and mood in turn, so
 * a picture added there is loaded without further work.
 */
#include "game/restaurant/guest_pictures.h"

#include "engine/render/animated_sprite.h"
#include "game/data/enums.h"
#include "game/data/resource_manager.h"

#include <set>

using namespace OV51;

str GetGuestElement(int type) {
    return str::getFormatted("customer%02d", type + 1);
}

str GetGuestFolder(int type) {
    return str::getFormatted("customers/%02d/", type + 1);
}

// An empty string means that this type has no picture for the state, so callers must be ready for
// it. Mood counts only for waiting, trying a seat, ordering and wanting dessert; type counts only
// for the noisy and annoyed states.
str GetGuestPicture(int type, EGuestState state, TMood::ELevel mood) {
    switch (state) {
    case kGuestAppears:
    case kGuestPoses:
        return "stand_happy";
    case kGuestWaits:
        return mood == TMood::kContent ? "stand_happy"
               : mood == TMood::kAngry ? "stand_angry"
                                       : "stand_very_angry";
    case kGuestLeavesLine:
    case kGuestStartled:
        return "stand_very_angry";
    case kGuestTouched:
    case kGuestReleased:
        return "stand_hello";
    case kGuestGladInLine:
        return "stand_glad";
    case kGuestTriesSeat:
        // Unlike the waiting and ordering states, a merely angry guest looks happy here; only
        // kVeryAngry changes the picture.
        return mood == TMood::kVeryAngry ? "sit_very_angry" : "sit_happy";
    case kGuestOrdered:
    case kGuestWantsDessert:
        return mood == TMood::kContent ? "sit_happy" : mood == TMood::kAngry ? "sit_angry" : "sit_very_angry";
    case kGuestGlad:
    case kGuestCharmed:
    case kGuestLeavesHappy:
        return "sit_glad";
    case kGuestReads:
        return "sit_read_menu";
    case kGuestEatsDessert:
    case kGuestEatsSnack:
        return "sit_eat_donut";
    case kGuestEatsDish:
    case kGuestEatsChili:
    case kGuestEatsSuperChili:
        return "sit_eat_from_plate";
    case kGuestDrinks:
        return "sit_drink";
    case kGuestNoisy:
        return type == kGuestWithPhone ? "noise" : type == kGuestCharmer ? "sit_glad" : "";
    case kGuestAnnoyed:
        // Type 7 and those above 8 get no picture here, while the charmer, type 8, still does.
        return type == kGuestCelebrity || type > kGuestCharmer ? "" : "sit_very_angry";
    case kGuestPays:
        return "sit_ready_to_pay";
    case kGuestLeavesAngry:
        return "sit_very_angry";
    default:
        return str();
    }
}

void PreloadGuestPictures(int type) {
    // A set, because many states share a picture and each name should be requested once.
    std::set<str> names{"legs", kFarewellPicture};
    for (const TMood::ELevel mood : {TMood::kContent, TMood::kAngry, TMood::kVeryAngry})
        for (int state = kGuestAppears; state <= kGuestLeavesAngry; ++state)
            names.insert(GetGuestPicture(type, EGuestState(state), mood));
    // The loop also passes numbers without a state, such as 7, 18 and 24, and these yield an empty
    // name. Left in, it would request the bare folder as a texture.
    names.erase(str());
    // Each picture goes with its mask: type 0 asks for "customers/01/legs" and
    // "customers/01/legs_mask".
    for (const str& name : names)
        for (const char* part : {"", "_mask"})
            TResourceManager::GetInstance()->PreloadTexture(GetGuestFolder(type) + name + part);
}

str GetGuestAnimation(EGuestState state) {
    switch (state) {
    case kGuestReleased:
        return "handdown";
    case kGuestLeavesLine:
    case kGuestStartled:
    case kGuestAnnoyed:
    case kGuestLeavesAngry:
        return "exit";
    case kGuestEatsSuperChili:
        return "eatveryfast";
    case kGuestEatsChili:
        return "eatfast";
    case kGuestEatsDessert:
    case kGuestEatsDish:
    case kGuestEatsSnack:
    case kGuestDrinks:
        return "eat";
    default:
        return "main";
    }
}

void PlayOrMain(TAnimatedSprite& body, const char* loop) {
    body.Play(loop);
    if (!body.IsPlaying()) body.Play("main");
}

TColor GetGuestColor(int color) {
    switch (color) {
    case kColorRed:
        return {1, 0, 0, 1};
    case kColorGreen:
        return {0, 0.8f, 0, 1};
    case kColorBlue:
        return {0, 0, 1, 1};
    case kColorYellow:
        return {1, 1, 0, 1};
    case kColorPurple:
        return {0.8f, 0.04f, 0.9f, 1};
    case kColorTurquoise:
        return {0, 1, 0.8f, 1};
    default:
        return {0.5f, 0.5f, 0.5f, 1};
    }
}
