/*
 * Shows check marks one by one over an object, with a number beside the first. Init makes all the
 * sprites and hides them; SetQueueNumber only reveals them, and Reset hides them again. mShown
 * counts the visible marks, which tells both the next one to show and whether the number has to be
 * written.
 */
#include "game/restaurant/pointer_visual.h"

#include "engine/core/platform.h"
#include "engine/files/xml.h"
#include "engine/text/string_table.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/restaurant/dropped_mark.h"
#include "game/scene/sprite_text.h"

using namespace OV51;

void cPointerVisual::Init(const TiXmlElement* checkmarks) {
    if (!checkmarks) return;
    constexpr int kMost = 64;
    const int     count = std::clamp(XmlInt(checkmarks, "count"), 0, kMost);
    const auto    texture = TResourceManager::GetInstance()->GetTexture("restaurants/pointer");
    // Both outlive the loop, because the number takes the place and layer of the last mark.
    int           layer = 0;
    TVec2         offset;
    for (int i = 1; i <= count; ++i) {
        const auto* mark = checkmarks->FirstChildElement(str::getFormatted("mark_%d", i).get_utf8());
        layer = XmlInt(mark, "layer");
        offset = XmlVec2(mark, "offset");
        mMarks.push_back(mPictures.Add(TSprite::Create(0, texture), layer, offset));
    }
    if (mMarks.empty()) return;
    mNumber = mPictures.Add(TSpriteText::Create(0), layer, offset);
    mNumber->mRect = {-3, -22, 27, 2}; // beside the mark that shows first
    Reset();
}

void cPointerVisual::SetQueueNumber(int number) {
    // Also covers an Init that made no marks: both sides are 0 then, and mNumber is still null.
    if (mShown == mMarks.size()) return;
    if (mShown == 0) {
        const str text = TPlatform::GetInstance()->GetStringTable()->GetString(
            "checkmark", str::getFormatted("%d", number));
        mNumber->mText.reset(TTextGraphic::Create(text, 30, 24, 0, "fonts/vagrounded.mvec", 24, TColor()));
        mNumber->SetVisible(true);
    }
    ++mShown;
    // From the back: with three marks the calls show index 2, then 1, then 0.
    mMarks[mMarks.size() - mShown]->SetVisible(true);
}

void cPointerVisual::Reset() {
    for (const auto& mark : mMarks) mark->SetVisible(false);
    if (mNumber) mNumber->SetVisible(false);
    mShown = 0;
}

// Has to come before Reset, which hides the marks and would leave nothing to drop.
void cPointerVisual::Drop() const {
    for (const auto& mark : mMarks)
        if (mark->IsVisible()) new cDroppedMark(mark->GetPosition());
}
