#pragma once

#include "game/log_ride/lr_dish_pictures.h"
#include "game/scene/pictures.h"

class cFxQuality;

namespace OV51 {
class TAnimatedSprite;
}

// Draws a dish or an order, and lets it be eaten. Hands, clouds, places and guests own one each:
//
//   mVisual.Setup(dish);                   its products, and the marks of chili and quality
//   mVisual.SetEatTime(8);                 each layout ends a meal
//   mVisual.StartEat();
//   mVisual.Update(dt);                    eats it up, but for the leftovers of one picture
class TLRDishVisual {
public:
    TLRDishVisual(); // shows nothing

    void            Setup(const TLROrder& order); // only the products
    void            Setup(const TLRDish& dish);
    void            ForceEmptyPlate();
    const TLROrder& GetOrder() const { return mOrder; }

    void SetPosition(const OV51::TVec2& position);
    void SetLayer(int layer);
    void SetScale(float scale);    // not of the quality mark
    void SetAlpha(float alpha);    // nor here; for later layouts too
    void SetVisible(bool visible); // what it shows comes back as it was; a new layout shows itself

    void SetEatTime(float seconds); // of the whole meal
    void StartEat();
    void StopEat() { mEating = false; }
    bool IsEating() const { return mEating; }
    void Update(float dt);

private:
    using TPicture = TLRDishPictures::TPicture;

    void AddPicture(const TPicture& picture);
    void EatStep();
    void Show();

    const std::shared_ptr<const TLRDishPictures> mLook;
    TPictures                                    mPictures;
    const std::shared_ptr<OV51::TSprite>         mPlate, mChili;
    cFxQuality* const                            mQuality; // its pool's

    // The pictures of the products. Sprites are kept for later dishes.
    struct TFood {
        std::shared_ptr<OV51::TAnimatedSprite> sprite;
        bool                                   shown = false;
    };
    std::vector<TFood> mFood;

    TLROrder mOrder;
    bool     mPlateShown = false, mChiliShown = false, mQualityShown = false, mVisible = true;
    float    mAlpha = 1;

    bool  mEating = false;
    int   mStepsLeft = 0;
    float mStepTime = 0, mStepLeft = 0;
};
