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

bool TLRTrashbin::IsPenalized(const TLROrder& order) {
    return !order.IsEmpty() && !order.Compare(kProductDirtyPlate) && !order.Compare(kProductDirtyGlass) &&
           !order.Compare(kProductSkewer);
}

bool TLRTrashbin::PutItems(TLRDish& first, TLRDish& second) {
    if (first.IsEmpty() && second.IsEmpty()) return false;
    const bool rubbish = FirstChanceDrop(first) || FirstChanceDrop(second);
    if (!rubbish && TLRTutorialManager::IsFoodNeeded()) return false;
    int penalties = 0;
    for (TLRDish* dish : {&first, &second}) {
        if (rubbish && !FirstChanceDrop(*dish)) continue;
        penalties += IsPenalized(*dish);
        *dish = {};
    }

    TAudioManager::Play("audio/sfx/game/quilla_throw_out");
    const int next = mSprite->GetCurrentFrame() + 1;
    mSprite->Stop();
    if (next < mSprite->GetNumFrames())
        mSprite->SetCurrentFrame(next);
    else
        mSprite->Play("main");
    TScoreSystem::GetInstance()->AddTrashPenalty(GetPosition(), penalties);
    return true;
}
