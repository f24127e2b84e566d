/*
 * Keeps a stock of one dish and shows how many portions are left. AddDishes fills it and GetItem
 * takes one portion at a time; both end in UpdateDish, which brings picture and number in line
 * with the count. The order outlives the last portion, while the dish is cleared with it.
 */
#include "game/log_ride/lr_dish_of_the_day.h"

#include "engine/core/platform.h"
#include "engine/files/xml.h"
#include "engine/text/string_table.h"
#include "engine/text/text_sprite.h"
#include "game/data/resource_manager.h"
#include "game/data/str_utils.h"
#include "game/data/xml_values.h"
#include "game/progress/statistics.h"

using namespace OV51;

static constexpr int kTextWidth = 100;

TLRDishOfTheDay::TLRDishOfTheDay()
    : mNumber(mPictures.Add(TTextSprite::Create(kTextWidth, 100, TTextGraphic::kCenter, "fonts/arial.mvec",
                                                20, {1, 1, 1, 1}, 0)))
    , mBack(mPictures.Add(TSprite::Create(0))) {}

void TLRDishOfTheDay::Init(const TiXmlElement* element, const TiXmlElement* root) {
    TLRObject::Init(element, root);
    mNumber->SetFont(XmlAttribute(element, "text_font"));
    mNumber->SetColor(strUtils::strToColor(XmlAttribute(element, "text_color")));
    // Half the text's width is added to x, so -50 in the configuration becomes 0.
    mPictures.SetOffset(mNumber, XmlVec2(element, "text_offset") + TVec2(float(kTextWidth) / 2, 0));
    mPictures.SetLayerOffset(mNumber, XmlInt(element, "text_layer"));
    mBack->SetTexture(TResourceManager::GetInstance()->GetTexture(XmlAttribute(element, "back"), true));
    mPictures.SetOffset(mBack, XmlVec2(element, "back_offset"));
    mPictures.SetLayerOffset(mBack, XmlInt(element, "back_layer"));
    UpdateDish();
}

void TLRDishOfTheDay::SetPosition(const TVec2& position) {
    TLRObject::SetPosition(position);
    mVisual.SetPosition(position);
}

void TLRDishOfTheDay::SetLayer(int layer) {
    TLRObject::SetLayer(layer);
    mVisual.SetLayer(layer);
}

void TLRDishOfTheDay::AddDishes(const TLRDish& dish, int portions) {
    // Only the products go into mOrder; mDish keeps the chili and the quality as well.
    mOrder = dish;
    mDish = dish;
    // A negative count becomes 0, because IsEmpty tests for exactly that.
    mPortions = std::max(portions, 0);
    UpdateDish();
}

void TLRDishOfTheDay::GetItem(TLRDish& dish) {
    if (IsEmpty()) return;
    // The copy has to be made before UpdateDish, which clears mDish when the last portion goes.
    dish = mDish;
    --mPortions;
    TStatistics::GetInstance()->DishDayUsed();
    UpdateDish();
}

void TLRDishOfTheDay::FilterProducts(TLROrder& order) const {
    // Without portions the order stays whole, although mOrder still names the products.
    if (IsEmpty()) return;
    for (const eProduct product : mOrder.GetProducts()) order.Remove(product);
}

void TLRDishOfTheDay::UpdateDish() {
    // A single portion is shown without number and back; they appear from two on.
    const bool several = mPortions > 1;
    mBack->SetVisible(several);
    mNumber->SetVisible(several);
    if (several)
        mNumber->SetText(TPlatform::GetInstance()->GetStringTable()->GetString(
            "dish_of_the_day_text", str::getFormatted("%d", mPortions)));
    if (IsEmpty()) mDish = {};
    mVisual.Setup(mDish);
}
