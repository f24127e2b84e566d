/*
 * Decides what a throw takes from the two hands, charges for it and moves the bin's picture on.
 * WouldTake() holds the whole rule and works directly on the dishes it is given; PutItems() runs
 * it on the real hands and compares them with copies made before.
 */
#include "game/log_ride/lr_trashbin.h"

#include "engine/files/xml.h"
#include "engine/render/animated_sprite.h"
#include "game/audio/audio_manager.h"
#include "game/data/resource_manager.h"
#include "game/log_ride/lr_tutorial_manager.h"
#include "game/restaurant/score_system.h"

using namespace OV51;

TLRTrashbin::TLRTrashbin()
    : mSprite(mPictures.Add(CreateGameAnimation())) {}

void TLRTrashbin::Init(const TiXmlElement* element, const TiXmlElement* root) {
    TLRObject::Init(element, root);
    mSprite->SetTexture(
        TResourceManager::GetInstance()->GetAnimTexture(XmlAttribute(element, "texture"), true));
    mBlink.Add(mSprite);
}

bool TLRTrashbin::FirstChanceDrop(const TLROrder& order) {
    static const TLROrder kRubbish[] = {
        kProductDirtyPlate,   kProductDirtyGlass,   kProductSkewer,      kProductPotatoBad,
        kProductMeatBad,      kProductCutletBad,    kProductSoupClamBad, kProductSoupTomatoBad,
        kProductSpaghettiBad, kProductMeatballsBad, kProductRiceBad,     kProductDicedPorkBad,
        kProductKebabBad,     kProductEggBad,       kProductBeans1Bad,   kProductBeans2Bad,
    };
    return std::any_of(std::begin(kRubbish), std::end(kRubbish),
                       [&](const TLROrder& rubbish) { return rubbish.Compare(order); });
}

// Burnt food is rubbish and yet is charged; of the rubbish only dirty plates, dirty glasses and
// skewers cost nothing.
bool TLRTrashbin::IsPenalized(const TLROrder& order) {
    return !order.IsEmpty() && !order.Compare(kProductDirtyPlate) && !order.Compare(kProductDirtyGlass) &&
           !order.Compare(kProductSkewer);
}

bool TLRTrashbin::WouldTake(TLRDish& first, TLRDish& second) {
    if (first.IsEmpty() && second.IsEmpty()) return false;
    // Settled for both hands before either is emptied. With burnt meat and good bread only the
    // meat goes, and the bread needs a second throw.
    const bool rubbish = FirstChanceDrop(first) || FirstChanceDrop(second);
    if (!rubbish && TLRTutorialManager::IsFoodNeeded()) return false;
    for (TLRDish* dish : {&first, &second})
        if (!rubbish || FirstChanceDrop(*dish)) *dish = {};
    return true;
}

bool TLRTrashbin::PutItems(TLRDish& first, TLRDish& second) {
    const TLRDish firstBefore = first, secondBefore = second;
    if (!WouldTake(first, second)) return false;
    // A hand counts if it was emptied by this throw and held something chargeable. A burnt cutlet
    // and a dirty plate go together and give 1; a hand that was empty before gives 0.
    const int penalties =
        (first.IsEmpty() && IsPenalized(firstBefore)) + (second.IsEmpty() && IsPenalized(secondBefore));

    TAudioManager::Play("audio/sfx/game/quilla_throw_out");
    // With four frames, throws lead from frame 0 to 1, 2 and 3, and the next one plays "main".
    const int next = mSprite->GetCurrentFrame() + 1;
    mSprite->Stop();
    if (next < mSprite->GetNumFrames())
        mSprite->SetCurrentFrame(next);
    else
        mSprite->Play("main");
    TScoreSystem::GetInstance()->AddTrashPenalty(GetPosition(), penalties);
    return true;
}
