/*
 * Shows the helper as one animated sprite with two child sprites, for the food before her and the
 * dish in her hands. Init loads the looks and the pictures by product. Show picks a look and
 * clears both children, so ShowCooked and ShowCarried have to come after it. WalkTo only sets a
 * goal; repeated calls of Walk bring her there.
 */
#include "game/log_ride/lr_cook_figure.h"

#include "engine/files/xml.h"
#include "engine/render/animated_sprite.h"
#include "game/data/poly.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/flow/utils.h"
#include "game/log_ride/lr_product_files.h"

using namespace OV51;

TLRCookFigure::TLRCookFigure()
    : mCook(mPictures.Add(CreateGameAnimation()))
    , mCooked(CreateGameAnimation())
    , mCarried(CreateGameAnimation()) {
    mCook->AddChild(mCooked);
    mCook->AddChild(mCarried);
}

void TLRCookFigure::Init(const TiXmlElement* root) {
    // The order must be that of ELook, because Show uses the look as an index into mLooks.
    static constexpr const char* kLooks[] = {"texture_granny_stand", "texture_granny_work",
                                             "texture_granny_bring", "texture_granny_return"};
    for (size_t i = 0; i < mLooks.size(); ++i)
        mLooks[i] = TResourceManager::GetInstance()->GetAnimTexture(XmlAttribute(root, kLooks[i]), true);
    mCookedPictures = ReadAnimTextures(root, "cooked_");
    mCarriedPictures = ReadTextures(root, "moved_");
    // The keys found by ReadTextures are kept and only their pictures are replaced.
    for (auto& [product, picture] : mCarriedPictures) // of a dish that can be eaten, the whole one
        picture = TResourceManager::GetInstance()->GetAnyTexture(XmlOfProduct(root, "moved_", product));
    SetSpriteScale(mCook, XmlFloat(root, "granny_scale", 1));
    mCooked->SetLayer(XmlInt(root, "cooked_layer"));
    // The third row of the matrix is the shift from the parent; its last component has to stay 1.
    mCooked->mSpec.matrix.m[2] = {XmlVec2(root, "cooked_offset"), 1};
    mCarried->SetLayer(XmlInt(root, "moved_layer"));
    mCarried->mSpec.matrix.m[2] = {XmlVec2(root, "moved_offset"), 1};
    mSpeed = XmlFloat(root, "move_speed");
}

void TLRCookFigure::Show(ELook look, const char* animation) {
    mCook->SetTexture(mLooks[look]);
    mCook->Play(animation);
    mCooked->SetVisible(false);
    mCarried->SetVisible(false);
}

void TLRCookFigure::ShowCooked(eProduct product, const char* animation) {
    // A product without a picture hides the sprite, so nothing is left over from the last one.
    const auto picture = mCookedPictures.find(product);
    mCooked->SetVisible(picture != mCookedPictures.end());
    if (!mCooked->IsVisible()) return;
    mCooked->SetTexture(picture->second);
    mCooked->Play(animation);
}

void TLRCookFigure::ShowCarried(eProduct product) {
    const auto picture = mCarriedPictures.find(product);
    mCarried->SetVisible(picture != mCarriedPictures.end());
    if (mCarried->IsVisible()) mCarried->SetTexture(picture->second);
}

void TLRCookFigure::Stand(const TVec2& place) {
    mPlace = place;
    mPictures.SetPosition(place);
}

bool TLRCookFigure::Walk(float dt) {
    // At a speed of 200 and a dt of 0.05 she moves 10 pixels. The exact comparison below relies on
    // the last step landing on the goal itself and not beside it.
    Stand(Math::StepTowards(mPlace, mGoal, mSpeed * dt));
    return mPlace == mGoal;
}
