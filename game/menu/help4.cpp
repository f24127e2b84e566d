/*
 * Builds a figure and a colour mask for each of nine guests once the page's children exist, then
 * draws them in pairs, the mask over its figure. The figures run on the panel's timer, which
 * OnTaskAnimate moves on, and the masks go by their figures.
 */
#include "game/menu/help4.h"

#include "engine/render/effect.h"
#include "engine/render/renderer.h"
#include "game/data/resource_manager.h"
#include "game/scene/game_time.h"
#include "game/scene/synchro_animated_sprite.h"

using namespace OV51;

OV_DYNAMIC_CREATE(THelp4, TWindow)

static constexpr TColor kRed{1, 0, 0, 1}, kGreen{0, 0.8f, 0, 1}, kBlue{0, 0, 1, 1}, kYellow{1, 1, 0, 1},
    kPurple{0.8f, 0, 0.8f, 1};
// One colour a guest, in the order of mPortraits; if that array grows, this one has to grow with
// it, or the loop reads past its end.
static constexpr TColor kColors[] = {kRed, kGreen, kBlue, kYellow, kPurple, kRed, kPurple, kGreen, kBlue};

void THelp4::Init(TWindowStyle& style) {
    TWindow::Init(style);
    StartWindowAnimation(0);
}

void THelp4::PostChildrenInit(TWindowStyle& style) {
    TWindow::PostChildrenInit(style);
    TResourceManager* resources = TResourceManager::GetInstance();
    for (size_t i = 0; i < mPortraits.size(); ++i) {
        // Style keys and folders count from 1: index 0 reads customer1x and customers/01.
        const int   number = int(i) + 1;
        const TVec2 place{float(style.GetInt(str::getFormatted("customer%dx", number))),
                          float(style.GetInt(str::getFormatted("customer%dy", number)))};
        auto& [figure, mask] = mPortraits[i];
        figure = TAnimatedSprite::Create(100);
        figure->SetTexture(resources->GetAnimTexture(str::getFormatted("customers/0%d/stand_happy", number)));
        figure->SetPosition(place);
        figure->mSpec.blendMode = TEffect::kBlendNormal;
        figure->SetClock(TGameTime::GetInstance()->mTimer[TGameTime::kPanelSpriteTime].GetClock());
        figure->Play("main");

        mask = TSynchroAnimatedSprite::Create(102);
        mask->SetTexture(
            resources->GetAnimTexture(str::getFormatted("customers/0%d/stand_happy_mask", number)));
        mask->SetPosition(place);
        mask->mSpec.tint = kColors[i];
        mask->mSpec.blendMode = TEffect::kBlendAdditiveAlpha;
        // The mask gets no clock and no Play of its own; its leader sets the pace, so that colour
        // and body stay together.
        mask->mLeader = figure;
    }
}

bool THelp4::OnTaskAnimate() {
    TGameTime::GetInstance()->UpdateTimers();
    return true;
}

void THelp4::PostDraw() {
    TBegin2d in2d;
    for (const auto& [figure, mask] : mPortraits) {
        // Empty until PostChildrenInit has run.
        if (!figure) continue;
        figure->Draw(TDrawSpec());
        mask->Draw(TDrawSpec());
    }
}
