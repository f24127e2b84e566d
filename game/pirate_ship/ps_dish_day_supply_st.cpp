/*
 * Shows the earned portions of one dish with a counter beside them, and lets the heroine take them
 * one by one. SetItemQuantity is the single place where number, offered item, visibility and text
 * change together, so they cannot disagree. She reads GetItem first and then calls SetItem, which
 * uses up the portion.
 */
#include "game/pirate_ship/ps_dish_day_supply_st.h"

#include "engine/core/platform.h"
#include "engine/files/xml.h"
#include "engine/text/string_table.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/progress/statistics.h"
#include "game/progress/user_data.h"

using namespace OV51;

static std::shared_ptr<TSprite> MakeSprite(int layer, const TiXmlElement* element, const char* texture) {
    return TSprite::Create(layer,
                           TResourceManager::GetInstance()->GetTexture(XmlAttribute(element, texture), true));
}

TPSDishDaySupplySt::TPSDishDaySupplySt(const TiXmlElement* element, const TiXmlElement* interior)
    : TPSStation(1)
    , mPlate(mPictures.Add(MakeSprite(0, element, "plate_texture")))
    , mDish(MakeSprite(2, element, "texture"))
    , mCounter(mPictures.Add(MakeSprite(0, element, "counter_texture"), XmlInt(element, "back_layer"),
                             XmlVec2(element, "back_offset")))
    , mCountText(mPictures.Add(TSpriteText::Create(0), XmlInt(element, "text_layer"),
                               XmlVec2(element, "text_offset"))) {
    constexpr unsigned kWidth = 70, kHeight = 30;
    // The dish is a child of the plate and is not added to mPictures, so hiding the plate hides it
    // too.
    mPlate->AddChild(mDish);
    mBlink.Add(mPlate);
    mBlink.Add(mDish);
    // Centred on the sign, from -35 to 35 and -15 to 15. The halves are cast before the minus,
    // because negating an unsigned value would wrap around.
    mCountText->mRect = {-int(kWidth / 2), -int(kHeight / 2), int(kWidth / 2), int(kHeight / 2)};
    mCountText->mText.reset(TTextGraphic::Create("", kWidth, kHeight,
                                                 TTextGraphic::kCenter | TTextGraphic::kMiddle,
                                                 "fonts/vagrounded.mvec", 20, TColor()));
    InitPlace(element);
    // Shifts the touch area from the interior's place to the station's own: with the interior at x
    // 300 and the station at 280 it moves 20 to the right.
    mBounds.Translate(XmlVec2(interior, "pos") - mPosition);
    // Comes last, since it needs the sprites and the text graphic; it hides the whole until
    // portions are given.
    SetItemQuantity(0);
}

void TPSDishDaySupplySt::SetItemQuantity(int quantity) {
    mQuantity = quantity;
    mItem.id = quantity ? TUserData::GetInstance()->mLevel.dishday1type : 0;
    mPlate->SetVisible(quantity);
    mCounter->SetVisible(quantity);
    mCountText->SetVisible(quantity);
    mCountText->mText->SetText(TPlatform::GetInstance()->GetStringTable()->GetString(
        "dish_of_the_day_text", str::getFormatted("%d", quantity)));
}

bool TPSDishDaySupplySt::HitTest(const TPoint& point, const TDrawSpec& spec) {
    // With no portion left the tap is not caught, and the level can offer it to the objects that
    // follow.
    return mQuantity && TPSStation::HitTest(point, spec);
}

bool TPSDishDaySupplySt::SetItem(sPSItemInfo /*item*/) {
    // At zero nothing is counted, neither here nor in the statistics, so the quantity cannot
    // become negative; the answer is still true.
    if (mQuantity) {
        SetItemQuantity(mQuantity - 1);
        TStatistics::GetInstance()->DishDayUsed();
    }
    return true;
}
