/*
 * Shows one medal in one of three states. Init() reads its description and picks the state from
 * the player's progress, PostChildrenInit() fits the window to the picture, and OnTaskAnimate()
 * drives the fade until SetState() ends it as shown. The fade runs on the menu timer, which has to
 * be updated elsewhere.
 */
#include "game/menu/trophy_object.h"

#include "engine/core/system.h"
#include "engine/files/xml.h"
#include "engine/render/effect.h"
#include "engine/render/renderer.h"
#include "engine/render/sprite.h"
#include "engine/render/texture.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/progress/user_data.h"
#include "game/scene/game_time.h"

using namespace OV51;

OV_DYNAMIC_CREATE(TTrophyObject, TWindow)

TTrophyObject::TTrophyObject()
    : mCurve("config/curves/fx_medal_showing.xml") {}

void TTrophyObject::Init(TWindowStyle& style) {
    TWindow::Init(style);
    const str           section = style.GetString("section");
    const TiXmlElement* trophy = XmlChild(FindConfig(style.GetString("config"), "trophy_holder"), section);
    const int           index = XmlInt(trophy, "index");
    const auto          awarded = TTexture::Get(XmlAttribute(trophy, "tex_awarded"));
    // The index must lie from 0 to kMedals - 1, as it goes into the progress's arrays. Leaving
    // here keeps mAwarded null, which PostChildrenInit() and Draw() test.
    if (!trophy || !awarded || index < 0 || index >= TUserData::kMedals) {
        qkWriteDbg("There is no trophy " + section + " to show.");
        return;
    }
    mIndex = index;
    mPosition = XmlPoint(trophy, "position");
    mAwarded = TSprite::Create(2, awarded);
    mDisabled = TSprite::Create(1, TTexture::Get(XmlAttribute(trophy, "tex_disabled")));
    // Both sprites take their middle from the awarded texture, so they cover each other: 64 by 48
    // gives (32, 24).
    for (const auto& sprite : {mAwarded, mDisabled})
        sprite->SetPosition({float(awarded->GetWidth() / 2), float(awarded->GetHeight() / 2)});

    const TUserData* progress = TUserData::GetInstance();
    const auto       at = size_t(index);
    // Earned but not yet marked in mMedalS means that the fade is still to be played.
    SetState(!progress->mMedal[at] ? kNotEarned : progress->mMedalS[at] ? kShown : kShowing);
}

void TTrophyObject::PostChildrenInit(TWindowStyle& style) {
    TWindow::PostChildrenInit(style);
    if (!mAwarded) return;
    const int width = mAwarded->GetTexture()->GetWidth(), height = mAwarded->GetTexture()->GetHeight();
    SetWindowSize(width, height);
    // Turns the middle into the top left corner: (112, 160) with a 64 by 48 texture gives (80,
    // 136).
    SetWindowPos(mPosition.x - width / 2, mPosition.y - height / 2);
}

void TTrophyObject::SetState(eState state) {
    mState = state;
    mAwarded->SetVisible(state != kNotEarned);
    // Both sprites are visible during the fade, so the medal appears over its empty place.
    mDisabled->SetVisible(state != kShown);
    mAwarded->mSpec.blendMode = state == kShowing ? TEffect::kBlendAdditiveAlpha : TEffect::kBlendNormal;
    mAwarded->mSpec.alpha = state == kShowing ? 0 : 1;
    if (state == kShowing) {
        mCurve.Start(false);
        StartWindowAnimation(0);
    } else {
        StopWindowAnimation();
    }
    // The mark is set only here, so a fade that is cut short plays again next time.
    if (state == kShown) TUserData::GetInstance()->mMedalS[size_t(mIndex)] = 1;
}

bool TTrophyObject::OnTaskAnimate() {
    mCurve.Advance(TGameTime::GetInstance()->mTimer[TGameTime::kMenuTime].GetTickTime());
    mAwarded->mSpec.alpha = mCurve.getValue("alpha", 0);
    // Sets alpha to 1 and normal blending, whatever value the curve ended on.
    if (mCurve.IsComplete()) SetState(kShown);
    return mState == kShowing;
}

void TTrophyObject::Draw() {
    if (!mAwarded) return;
    TBegin2d in2d;
    mDisabled->Draw(TDrawSpec());
    mAwarded->Draw(TDrawSpec());
}
