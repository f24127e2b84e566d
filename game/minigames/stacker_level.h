#pragma once

#include "engine/render/animated_sprite.h"
#include "game/minigames/mg_level.h"
#include "game/minigames/stacker_product.h"
#include "game/minigames/stacker_queue.h"

#include <list>

class TBezierFunctionSet;
class TSpriteText;

// Supper falls from above, and Quilla catches it on a tray: she follows the finger. A pile of a certain height is a serving;
// so are some equal products on top of each other, and these bring time. Bad things take products from the pile along.
//
//   <level time="60" bonus_time="5"
//          diff_products_required="4" same_products_required="3"        the two ways to a serving
//          product_delay_start="1 1.3" product_delay_finish="0.7 0.9"   seconds between two of every second place, halved
//          product_good_speed_start="190" product_good_speed_finish="290"      pixels a second
//          product_bad_speed_start="200" product_bad_speed_finish="300"
//          product_bad_ratio_start="0.1" product_bad_ratio_finish="0.3"
//          dish_texture="..." ...>                                      the serving; and what all levels have (mg_level.h)
//
// "config/minigame_stacker/common.xml" places everything. Its offsets are from Quilla's feet, but for the number in her
// thought, whose box begins at an offset from the thought.
class TZVStackerLevel final : public TZVMgLevel {
public:
    TZVStackerLevel();

    void OnMouseDown(const OV51::TPoint& point) override { OnMouseMove(point); }
    void OnMouseMove(const OV51::TPoint& point) override;

    const std::list<std::unique_ptr<TZVStackerProduct>>&   GetFalling() const { return mFalling; }
    const std::vector<std::unique_ptr<TZVStackerProduct>>& GetStack() const { return mStack; }
    float GetTrayX() const { return mQuillaPosition.x + mPlateOffset.x; }
    float GetCatchTop() const { return mCatch.mTop; } // above it something can still be caught

    void CreateProduct(const TiXmlElement* kind, bool isBad, const OV51::TVec2& position);

private:
    struct sRange { // from the level's beginning to its end
        float start, finish;
        float At(float progress) const { return start + (finish - start) * progress; }
    };
    struct sSpawner {
        float xFrom, xTo, timer;
    };

    sRange ReadRange(const char* name) const;

    void OnBegin() override;
    void Play(float dt) override;
    void Move(float dt) override;

    void        MakeScenery(const TiXmlElement* common);
    void        ProcessProductsCreation(float dt);
    void        Spawn(size_t spawner);
    OV51::TVec2 GetNewProductPosition(size_t slot) const;
    void        ProcessProductsFalling(float dt);
    void        Catch(std::unique_ptr<TZVStackerProduct> product);
    void        CatchBad(const TZVStackerProduct& product);
    void        ProcessProductsHighlight();
    void        ProcessQuilla(float dt);
    void        HoldBadProduct();

    void SetQuillaPosition(const OV51::TVec2& position);
    void UpdateProductPositions(); // of the pile, and what its top can catch
    void RemoveProductFromPlate(size_t count);
    bool CheckSameProductStride();
    bool CheckOrderComplete();
    void SendToDish(size_t count); // from the top of the pile: a serving

    // Files
    const TiXmlElement* const mCommon;
    const unsigned            mStride, mOrder;
    const float               mBonusTime;
    const sRange              mDelayLow, mDelayHigh, mGoodSpeed, mBadSpeed, mBadRatio;
    const float               mCursorOffset, mQuillaY, mLeftLimit, mRightLimit, mFinishY;
    const OV51::TVec2         mPlateOffset, mStackOffset, mMinDistance, mStartY;
    const TBezierFunctionSet* mRecoilCurve; // may be null
    Poly                      mPlate;

    // Pictures
    TInScene<>                      mBackground, mBar, mCeiling;
    TInScene<OV51::TAnimatedSprite> mQuilla;
    std::shared_ptr<TSpriteText>    mNeeded; // how many the pile still wants, in her thought

    // Play
    TZVStackerQueue                                 mQueue;
    std::vector<sSpawner>                           mSlots;
    std::list<std::unique_ptr<TZVStackerProduct>>   mFalling; // in the order in which they came
    std::vector<std::unique_ptr<TZVStackerProduct>> mStack;   // from the tray up
    Poly                                            mCatch;   // what a product must touch
    OV51::TVec2                                     mQuillaPosition;
    float                                           mRecoilTime = -1, mRecoilStrength = 1; // below 0: none
};
