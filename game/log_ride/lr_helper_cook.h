#pragma once

#include "game/log_ride/lr_cook_figure.h"
#include "game/log_ride/lr_object.h"
#include "game/log_ride/lr_order.h"
#include "game/log_ride/lr_tickets.h"
#include "game/log_ride/lr_trigger.h"

// The cook behind her own table. Whoever presses one of her order buttons hangs up a ticket; she works them off one after
// another and leaves what she has made where Quilla can take it: on burners, on places or in blenders, as the world has it.
//
// The root of "config/{world}/o_granny.xml" has her pictures, her times and an <order_button> for each product; its <level1>
// and <level2> have what she serves to. Those and the buttons stand at an offset from her position.
class TLRHelperCook : public TLRObject {
public:
    void Init(const TiXmlElement* level, const TiXmlElement* root) override;
    void Update(float dt) override { UpdateWork(dt); }
    void SetPosition(const OV51::TVec2& position) override; // she goes back to where she stands first
    void SetLayer(int layer) override;

    void ActivateProductTrigger(eProduct product, bool active);
    bool IsOrdered(eProduct product) const { return mTickets.Has(product) || IsMaking(product); }
    void FilterProducts(
        TLROrder& order) const; // leaves what may sensibly be ordered from her now, and what is not hers

    virtual TComing GetBrought(const TLRObject& target) const = 0; // what she is about to leave there

protected:
    struct TStyle {
        const char* targets; // the elements of what she serves to
        int         buttonLayer, ticketLayer;
    };
    TLRHelperCook(unsigned level, const TStyle& style);

    // What she serves to, counted as in her file
    virtual TLRObject* NewTarget(const TiXmlElement* element) = 0;
    virtual bool       IsFree(size_t target) const = 0;

    virtual void UpdateWork(float dt) = 0;
    virtual bool IsWanted(eProduct product) const = 0; // nobody has ordered it yet
    virtual bool IsMaking(eProduct product) const = 0; // or brings it; its ticket may be gone

    static constexpr size_t kNoTarget = size_t(-1);
    size_t                  FindFree() const;
    void                    WalkTo(const TLRObject& target);
    void                    WalkBack();

    bool HasButton(eProduct product) const;
    void PlayCookSound(const char* prefix, eProduct product) const; // its name stands in her file

    const unsigned      mLevel; // hers
    const bool          mFast;
    float               mCookingTime = 0;
    const TiXmlElement* mRoot = nullptr;
    TLRTickets          mTickets;
    TLRCookFigure       mFigure;

private:
    struct TButton {
        TLRTrigger*   trigger;
        OV51::TVec2   offset;
        TSubscription onOrder;
    };
    struct TTarget {
        TLRObject*  object;
        OV51::TVec2 offset;
    };
    void AddButton(const TiXmlElement* element);
    void OnOrderTrigger(eProduct product) { mTickets.Add(product); }

    const TStyle                         mStyle;
    const std::shared_ptr<OV51::TSprite> mTable;
    std::vector<TTarget>                 mTargets;
    std::vector<TButton>                 mButtons;
    OV51::TVec2                          mHomeOffset, mWorkOffset; // at first, and between two walks
};
