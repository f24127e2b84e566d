/*
 * Adds to the walking heroine her upgrades, a timed speed bonus, the note about full hands and the
 * rules for how often a visit to a guest pays off. InitHeroine must read the configuration before
 * the bonus or the upgraded speed mean anything; UpdateHeroine then runs both timers each frame.
 * The remaining bonus time is the shared switch: it governs her speed, her walking animation, the
 * bonus sprite and the height of the note.
 */
#include "game/restaurant/heroine.h"

#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/progress/user_data.h"
#include "game/restaurant/guest.h"
#include "game/scene/effects/fly_text.h"
#include "game/scene/sprite_text.h"

#include "engine/core/platform.h"
#include "engine/files/xml.h"
#include "engine/text/string_table.h"

using namespace OV51;

THeroine::THeroine()
    : TWalker("quilla", 2)
    , mSpeedBonusSprite(mPictures.Add(CreateGameAnimation(), 1))
    , mFullHands(CreateNote("hands_full", 120, 40, {1, 1, 1, 1})) {
    mSpeedBonusSprite->SetTexture(
        TResourceManager::GetInstance()->GetAnimTexture("restaurants/common/quilla_speed_bonus"));
    mSpeedBonusSprite->SetVisible(false);
    mFullHands.SetLayer(1000);
    mFullHands->SetVisible(false);
}

void THeroine::InitHeroine() {
    const TiXmlElement* quilla = FindConfig("config/{world}/c_quilla.xml", "quilla");
    // Without the element the defaults stay: both modifiers are 1 and the bonus lasts 0 seconds.
    if (!quilla) return;
    ReadWalker(quilla, "layers");
    mUpgradedSpeed = XmlFloat(quilla, "upg_speed_increase");
    // Must follow the reading of mUpgradedSpeed, which is 0 until then and would stop her at level
    // 3.
    Upgrade();
    mSpeedBonusTime = XmlFloat(quilla, "speed_bonus_time");
    mSpeedBonusModifier = XmlFloat(quilla, "speed_bonus_modifier");
    mSpeedApprenticeModifier = XmlFloat(quilla, "speed_apprentice_modifier");
    mFullHandsDisplay.load(XmlChild(quilla, "full_hands_display"));
    mPictures.SetOffset(mSpeedBonusSprite, mBodyOffset + TVec2(0, -156)); // over her hat
}

// Levels add up, so level 3 brings both the bin and the speed. Nothing is taken back if the level
// is lower.
void THeroine::Upgrade() {
    const int level = TUserData::GetInstance()->mLevel.upgquilla;
    if (level >= 2) mDirtyToTrash = true;
    if (level >= 3) mSpeed = mUpgradedSpeed;
}

void THeroine::UpdateHeroine(float dt) {
    UpdatePose(dt);
    if (mFullHandsFading) {
        // From full opacity the fade takes half a second.
        mFullHands->mSpec.alpha -= 2 * dt;
        if (mFullHands->mSpec.alpha <= 0) {
            mFullHandsFading = false;
            mFullHands->SetVisible(false);
        }
    } else if (mFullHands->IsVisible()) {
        mFullHandsDisplay.Advance(dt);
        mFullHandsFading = mFullHandsDisplay.Elapsed();
    }
    if (mSpeedBonusLeft > 0) {
        mSpeedBonusLeft -= dt;
        if (mSpeedBonusLeft <= 0) {
            mSpeedBonusSprite->Stop();
            mSpeedBonusSprite->SetVisible(false);
        }
    }
}

// Counts the visits in a row that achieve something. A guest about to pay is worth 2, one for the
// money and one for the dishes; one already leaving is worth 1. Otherwise each coffee and the wish
// count singly: 2 coffees and the wish make 3, and empty hands still give 1.
int THeroine::CountVisits(const TGuest& guest, const TGifts& gifts) {
    const EGuestState state = guest.GetAccountingState();
    if (IsLeaving(state)) return 1;
    const bool pays = state == kGuestPays || (state == kGuestWantsDessert && !gifts.isWishThere);
    return pays ? 2 : std::max(gifts.coffees + gifts.isWishThere, 1); // who has paid leaves dishes
}

// With coffee in hand there is no need to wait, as TakeCoffee accepts it even during a meal.
// GetWish looks ahead, so a guest still eating counts if it will pay next.
bool THeroine::IsWorthWaiting(const TGuest& guest, const TGifts& gifts) {
    return gifts.coffees == 0 && (gifts.isWishThere || guest.GetWish() == kGuestPays);
}

void THeroine::StartPowerUp(EPowerUp kind) {
    const char* text = kind == kSpeed ? "powerup_quilla_speed" : "powerup_hearts";
    new TZVFlyText(1000, TPlatform::GetInstance()->GetStringTable()->GetString(text),
                   GetPlace() + TVec2(-20, -90), "config/curves/fx_message_powerup.xml", {300, 200});
    if (kind != kSpeed) return;
    // Set, not added: with 5 of 15 seconds left, a new bonus gives 15 again, not 20.
    mSpeedBonusLeft = mSpeedBonusTime;
    mSpeedBonusSprite->SetVisible(true);
    mSpeedBonusSprite->Play("main");
}

void THeroine::ShowFullHandsFeedback() {
    // Sits 40 higher during the bonus, to clear the sprite over her hat.
    const TVec2 place = GetPlace() + TVec2(0, mSpeedBonusLeft > 0 ? -200 : -160);
    mFullHands->mRect = {int(place.x - 60), int(place.y - 20), int(place.x + 60), int(place.y + 20)};
    mFullHands->mSpec.alpha = 1;
    mFullHands->SetVisible(true);
    // A fade still under way would otherwise go on and hide the new note early.
    mFullHandsFading = false;
    mFullHandsDisplay.Reset();
}

void THeroine::SetState(int state) {
    // Once she does anything but stand, the note fades without waiting for its display time to
    // end.
    if (state != kStanding && mFullHands->IsVisible()) mFullHandsFading = true;
    TWalker::SetState(state);
}

bool THeroine::IsApprenticeReady() {
    const TLevelData& level = TUserData::GetInstance()->mLevel;
    return level.apprenticeCollected >= level.apprenticeNeeded;
}

// The factors multiply: 270 with a bonus of 1.5 and an apprentice factor of 1.2 gives 486.
float THeroine::GetSpeed() const {
    float speed = mSpeed;
    if (mSpeedBonusLeft > 0) speed *= mSpeedBonusModifier;
    if (IsApprenticeReady()) speed *= mSpeedApprenticeModifier;
    return speed;
}

str THeroine::GetWalkAnimation() const {
    return mSpeedBonusLeft > 0 || IsApprenticeReady() ? "accelerated" : "normal";
}
