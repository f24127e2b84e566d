/*
 * Repeats one cycle: Fill clears the item and sets the timer, Update counts it down to a ready
 * cup, and SetItem starts the next round. The item id doubles as the state: zero means filling,
 * and with a cup ready the timer rests.
 */
#include "game/pirate_ship/ps_coffee_st.h"

#include "engine/files/xml.h"
#include "engine/render/animated_sprite.h"
#include "game/audio/audio_manager.h"
#include "game/data/resource_manager.h"
#include "game/progress/user_data.h"

using namespace OV51;

TPSCoffeeSt::TPSCoffeeSt()
    : TPSStation(2)
    , mSprite(mPictures.Add(CreateGameAnimation(), 1)) {
    const TiXmlElement* element = FindElement("o_coffee_st.xml");
    const bool          upgraded = TUserData::GetInstance()->mLevel.upgcoffee >= 2;
    mSprite->SetTexture(TResourceManager::GetInstance()->GetAnimTexture(
        str("restaurants/pirate_ship/objects/coffee_st/") + (upgraded ? "coffee_st02" : "coffee_st01")));
    // Must be read before Fill, which copies it into the countdown.
    mFillTime = XmlFloat(element, "fill_time");
    InitPlace(element);
    Fill();
}

void TPSCoffeeSt::Fill() {
    mItem = {};
    mFillLeft = mFillTime;
    mSprite->Play("work");
}

void TPSCoffeeSt::Update(float dt) {
    if (mItem.id) return;
    mFillLeft -= dt;
    if (mFillLeft > 0) return;
    mItem.id = sPSItemInfo::kCoffee;
    mSprite->SetCurrentFrame(0);
    mSprite->Play("ready");
    TAudioManager::Play("audio/sfx/game/coffee_ready");
}

bool TPSCoffeeSt::SetItem(sPSItemInfo /*item*/) {
    // A call during filling must not set the timer back, yet it still returns true.
    if (mItem.id) {
        Fill();
        TAudioManager::Play("audio/sfx/game/work_coffee");
    }
    return true;
}
