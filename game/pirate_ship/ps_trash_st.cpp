/*
 * Empties the hands into the bin, steps its picture on and charges for what was not a dirty dish.
 * AquireQuillaItem decides what goes and calls SetItem for the picture.
 */
#include "game/pirate_ship/ps_trash_st.h"

#include "engine/files/xml.h"
#include "engine/render/animated_sprite.h"
#include "game/audio/audio_manager.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/restaurant/score_system.h"

using namespace OV51;

static bool GoesAlone(const sPSItemInfo& item) {
    return item.isDirty() || item.id == sPSItemInfo::kBurntLeft || item.id == sPSItemInfo::kBurntRight ||
           item.id == sPSItemInfo::kBurntBattered;
}

TPSTrashSt::TPSTrashSt()
    : TPSStation(0)
    , mSprite(mPictures.Add(CreateGameAnimation()))
    , mWaterDrop(CreateGameAnimation()) {
    const TiXmlElement* element = FindElement("o_trashbin.xml");
    TResourceManager*   resources = TResourceManager::GetInstance();
    mSprite->SetTexture(resources->GetAnimTexture("restaurants/pirate_ship/objects/trashbin/trashbin"));
    mBlink.Add(mSprite);
    mWaterDrop->SetTexture(resources->GetAnimTexture("restaurants/pirate_ship/objects/trashbin/water_drop"));
    mWaterDrop->Play("main");
    InitPlace(element);
    // Comes after InitPlace because it needs the bin's layer: the file gives water_layer as an
    // absolute number, while Add takes the distance. Layer 40 and water_layer 43 give 3.
    mPictures.Add(mWaterDrop, XmlInt(element, "water_layer") - GetLayer(), XmlVec2(element, "water_off"));
}

bool TPSTrashSt::AquireQuillaItem(sPSItemInfo& left, sPSItemInfo& right, bool onlyAsk) {
    // One hand that goes alone makes this false, and the other hand's item is then passed over. A
    // dirty dish beside food gives thrown 1, paid 0; two foods that are neither dirty nor burnt
    // give 2 and 2.
    const bool any = !GoesAlone(left) && !GoesAlone(right);
    int        thrown = 0, paid = 0;
    for (sPSItemInfo* hand : {&left, &right}) {
        if (!any && !GoesAlone(*hand)) continue;
        thrown += hand->id != 0;
        paid += hand->id && !hand->isDirty();
        *hand = {};
    }
    if (!thrown || onlyAsk) return thrown;
    TAudioManager::Play("audio/sfx/game/quilla_throw_out");
    SetItem({});
    TScoreSystem::GetInstance()->AddTrashPenalty(mPosition, paid);
    return true;
}

bool TPSTrashSt::SetItem(sPSItemInfo /*item*/) {
    mSprite->Stop();
    const int next = mSprite->GetCurrentFrame() + 1;
    // With five frames, frame 3 steps to 4; from 4 the next would be 5, so "main" is played
    // instead.
    if (next < mSprite->GetNumFrames())
        mSprite->SetCurrentFrame(next);
    else
        mSprite->Play("main");
    return true;
}
