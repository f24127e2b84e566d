/*
 * Turns an order into sprites and takes them away bite by bite. Setup picks the pictures and
 * counts their animation frames as steps, SetEatTime shares the meal's time out among these steps,
 * and after StartEat Update uses up one step whenever its time has run out. What is visible is
 * kept in flags, and Show carries them over to the sprites, so it has to follow each change of a
 * flag.
 */
#include "game/log_ride/lr_dish_visual.h"

#include "engine/render/animated_sprite.h"
#include "engine/render/animated_texture.h"
#include "game/data/random.h"
#include "game/scene/effects/quality.h"

using namespace OV51;

TLRDishVisual::TLRDishVisual()
    : mLook(TLRDishPictures::Get())
    , mPlate(mPictures.Add(TSprite::Create(0, mLook->plate.texture), mLook->plate.layer, mLook->plate.offset))
    , mChili(mPictures.Add(TSprite::Create(0, mLook->chili.texture), mLook->chili.layer, mLook->chili.offset))
    , mQuality(new cFxQuality(cFxQuality::kOnDish)) {
    SetPosition({});
    Show();
}

// Layout

void TLRDishVisual::Setup(const TLROrder& order) {
    mOrder = order;
    mEating = false;
    // The steps are counted anew for each layout, so SetEatTime has to come after Setup.
    mStepsLeft = 0;
    mVisible = true;
    mPlateShown = mChiliShown = mQualityShown = false;
    for (TFood& food : mFood) food.shown = false;

    TLROrder covered;
    for (const auto& [products, picture] : mLook->overrides) {
        const auto& set = products.GetProducts();
        // An override is used only if the order has all its products and none of them is drawn
        // yet. Once A and B are drawn as one picture, an override for B and C is passed over, and
        // C gets the picture of its own.
        if (!order.Contain(products) ||
            std::any_of(set.begin(), set.end(), [&](eProduct p) { return covered.FindProduct(p); }))
            continue;
        for (const eProduct product : set) covered.AddToOrder(product);
        AddPicture(picture);
    }
    for (const eProduct product : order.GetProducts())
        if (const auto item = mLook->items.find(product);
            item != mLook->items.end() && !covered.FindProduct(product))
            AddPicture(item->second);
    Show();
}

void TLRDishVisual::Setup(const TLRDish& dish) {
    // The cast picks the overload for orders; without it this method would call itself forever.
    // That overload clears the marks, so they are set after it.
    Setup(static_cast<const TLROrder&>(dish));
    mQualityShown = dish.mQuality > 0;
    mChiliShown = dish.mChili;
    Show();
}

void TLRDishVisual::ForceEmptyPlate() {
    // The order is empty afterwards, so GetOrder does not tell this plate from an empty table.
    Setup(TLROrder());
    mPlateShown = true;
    Show();
}

void TLRDishVisual::AddPicture(const TPicture& picture) {
    auto food = std::find_if(mFood.begin(), mFood.end(), [](const TFood& f) { return !f.shown; });
    // A hidden sprite is used again before a new one is made, so mFood grows only to the largest
    // number of pictures shown at once.
    if (food == mFood.end()) food = mFood.insert(food, TFood{mPictures.Add(TAnimatedSprite::Create(0))});
    food->shown = true;
    food->sprite->SetTexture(picture.texture);
    mPictures.SetOffset(food->sprite, picture.offset);
    mPictures.SetLayerOffset(food->sprite, picture.layer);
    mPlateShown |= picture.plate;
    // A picture of 4 frames adds 4 steps: 3 changes of frame and its disappearance. Pictures
    // without animation add none and are never eaten.
    if (food->sprite->GetAnimatedTexture()) mStepsLeft += food->sprite->GetNumFrames();
}

void TLRDishVisual::Show() {
    for (const TFood& food : mFood) {
        food.sprite->SetVisible(mVisible && food.shown);
        food.sprite->mSpec.alpha = mAlpha;
    }
    mPlate->SetVisible(mVisible && mPlateShown);
    mPlate->mSpec.alpha = mAlpha;
    mChili->SetVisible(mVisible && mChiliShown);
    mChili->mSpec.alpha = mAlpha;
    mQuality->SetVisible(mVisible && mQualityShown);
}

void TLRDishVisual::SetPosition(const TVec2& position) {
    mPictures.SetPosition(position);
    mQuality->SetPosition(position + mLook->quality.offset);
}

void TLRDishVisual::SetLayer(int layer) {
    mPictures.SetLayer(layer);
    mQuality->SetLayer(layer + mLook->quality.layer);
}

void TLRDishVisual::SetScale(float scale) {
    mPictures.SetScale(scale);
}

void TLRDishVisual::SetAlpha(float alpha) {
    mAlpha = alpha;
    Show();
}

void TLRDishVisual::SetVisible(bool visible) {
    mVisible = visible;
    Show();
}

// The meal

void TLRDishVisual::SetEatTime(float seconds) {
    constexpr float kSwallow = 0.1f; // the last bite is over before the meal is
    // Two pictures of 4 frames and a meal of 8 seconds give (8 - 0.1) / 8, about 0.99 seconds a
    // step. The lower limit of 1 prevents a division by zero when nothing is animated.
    mStepTime = (seconds - kSwallow) / float(std::max(mStepsLeft, 1));
    mStepLeft = mStepTime;
}

void TLRDishVisual::StartEat() {
    constexpr float kOnTableScale = 0.75f;
    // The step timer is left alone, so a meal halted by StopEat goes on where it was.
    mEating = true;
    mQualityShown = mChiliShown = false;
    SetScale(kOnTableScale);
    Show();
}

void TLRDishVisual::Update(float dt) {
    if (!mEating || (mStepLeft -= dt) >= 0) return;
    // Adding keeps the time by which the step was overrun, so the delays do not pile up. At most
    // one step is taken in a call.
    mStepLeft += mStepTime;
    // The last step ends the meal without a bite: 8 steps make 7 bites, which leaves one picture
    // on its last frame.
    if (--mStepsLeft < 1)
        mEating = false;
    else
        EatStep();
}

void TLRDishVisual::EatStep() {
    // While the whole dish is hidden nothing counts as edible, but the steps still run down.
    std::vector<TFood*> edible;
    for (TFood& food : mFood)
        if (food.shown && food.sprite->IsVisible() && food.sprite->GetAnimatedTexture())
            edible.push_back(&food);
    if (edible.empty()) return;
    TFood&    bite = *edible[size_t(cRandom::RandRange(0, int(edible.size()) - 1))];
    const int next = bite.sprite->GetCurrentFrame() + 1;
    if (next < bite.sprite->GetNumFrames()) {
        bite.sprite->SetCurrentFrame(next);
    } else {
        bite.shown = false;
        Show();
    }
}
