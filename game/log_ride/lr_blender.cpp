/*
 * Shows a blender's state while TLRServing keeps the juice. Run changes only the picture; the
 * juice is there to be taken once Stop has called Put, and Take sets the picture back to empty.
 */
#include "game/log_ride/lr_blender.h"

#include "game/data/resource_manager.h"

using namespace OV51;

TLRBlender::TLRBlender()
    : mBlender(mPictures.Add(CreateGameAnimation())) {
    mBlender->SetTexture(
        TResourceManager::GetInstance()->GetAnimTexture("restaurants/submarine/objects/granny/blender"));
}

void TLRBlender::Run(eProduct juice) {
    mBlender->Play("work_" + Tags<eProduct>::getTag(juice));
}

void TLRBlender::Stop(eProduct juice) {
    Put(juice);
    mBlender->Play("ready_" + Tags<eProduct>::getTag(juice));
}

eProduct TLRBlender::Take() {
    mBlender->Play("empty");
    return TLRServing::Take();
}
