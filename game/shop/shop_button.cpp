/*
 * Builds an upgrade's button from sprites and switches its look between the states. The frame
 * carries the icon, and the icon carries the labels, so moving or hiding the frame affects them
 * all. SetState() picks textures by state from two arrays that the constructor fills.
 */
#include "game/shop/shop_button.h"

#include "engine/core/platform.h"
#include "engine/files/xml.h"
#include "engine/render/texture.h"
#include "engine/text/string_table.h"
#include "game/audio/audio_manager.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/scene/sprite_text.h"
#include "game/shop/upgrades.h"

using namespace OV51;

static constexpr TColor kPriceColor{1, 1, 0, 1}, kDarkPriceColor{0.5f, 0.5f, 0.5f, 1};

static std::shared_ptr<TSpriteText> AddLabel(TSprite& icon, const str& text, int layer, int size,
                                             const TVec2& at) {
    // The text is centred in a square of 60 around the given point: (10, 20) gives a box from
    // (-20, -10) to (40, 50), measured from the icon.
    constexpr int kHalf = 30;
    const auto    label = TSpriteText::Create(layer);
    label->mText.reset(TTextGraphic::Create(text, 2 * kHalf, 2 * kHalf,
                                            TTextGraphic::kCenter | TTextGraphic::kMiddle, "fonts/arial.mvec",
                                            size, kPriceColor));
    label->mRect = {int(at.x) - kHalf, int(at.y) - kHalf, int(at.x) + kHalf, int(at.y) + kHalf};
    icon.AddChild(label);
    return label;
}

str TSHShopButton::GetFrame(int upgrade) {
    return TSHUpgrades::IsDecorative(upgrade) ? "ui/buttons/shop_frame_dec" : "ui/buttons/shop_frame";
}

TSHShopButton::TSHShopButton(int upgrade, ELabels labels)
    : mUpgrade(upgrade)
    , mCost(TSHUpgrades::GetCost(upgrade))
    , mFrame(1100)
    , mIcon(TSprite::Create(1)) {
    TResourceManager*            resources = TResourceManager::GetInstance();
    const TSHUpgrades::TPictures pictures = TSHUpgrades::GetPictures(upgrade);
    const str                    frame = GetFrame(upgrade);
    const auto                   icon = resources->GetTexture(pictures.icon);
    // The order must be that of EState, since SetState() uses the state as index.
    mFrames = {resources->GetTexture(frame), resources->GetTexture(frame + "_a"),
               resources->GetTexture(frame + "_p"), resources->GetTexture("ui/buttons/shop_frame_dis")};
    mIcons = {icon, icon, icon, resources->GetTexture(pictures.darkIcon)};

    const TiXmlElement* layout = TSHUpgrades::GetShopFile();
    mBBox.Load(XmlChild(layout, "button_bbox"));
    mIconOffset = XmlVec2(layout, "button_icon_off");
    mFrame->AddChild(mIcon);
    // The file measures from the button's centre, but the label hangs on the icon, so the icon's
    // offset is subtracted. With an icon at y -12, a label meant for y 48 gets 60.
    if (labels != kNoLabels)
        mPrice = AddLabel(*mIcon, str::getFormatted("<b><outline color='000000' size='1'>%d</b>", mCost), 2,
                          19, XmlVec2(layout, "button_cost_off") - mIconOffset);
    if (labels == kPriceAndNew)
        AddLabel(*mIcon, TPlatform::GetInstance()->GetStringTable()->GetString("new_upgrade_mark"), 4, 14,
                 XmlVec2(layout, "button_new_off") - mIconOffset);
    // mState is still kStates, so this call is not taken for a repetition and sets the first
    // textures.
    SetState(kNormal);
}

// The outline is relative to the frame: with the frame at (300, 200), a touch at (310, 190) is
// tested as (10, -10). mEnabled plays no part here.
bool TSHShopButton::IsHit(const TPoint& point) const {
    return mFrame->IsVisible() &&
           Math::PointInPolygon(TVec2(float(point.x), float(point.y)) - mFrame->GetPosition(), mBBox);
}

void TSHShopButton::SetState(EState state) {
    if (state == mState) return;
    // Compared with the old state, so the sound is not repeated when a pressed button returns to
    // touched.
    if (state == kTouched && mState != kPressed) TAudioManager::Play("audio/sfx/shop/activate_upg_button");
    mState = state;
    mFrame->SetTexture(mFrames[state]);
    mIcon->SetTexture(mIcons[state]);
    // It rises to the finger with all that lies on it.
    mIcon->SetPosition(mIconOffset + (state == kTouched ? TVec2(-1, -2) : TVec2()));
    if (mPrice) mPrice->SetColor(state == kDisabled ? kDarkPriceColor : kPriceColor);
}
