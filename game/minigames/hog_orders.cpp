/*
 * Keeps one entry for each label to be found and carries it through four states: waiting, shown,
 * being struck out, done. Load() builds the entries and lays them out. Find() only lowers a count
 * or starts a stroke; Update() does the rest frame by frame, opening names, moving them up and
 * drawing strokes. A state never goes back, so the list begins again only with a new Load().
 */
#include "game/minigames/hog_orders.h"

#include "engine/core/platform.h"
#include "engine/files/xml.h"
#include "engine/render/texture.h"
#include "engine/script/window_style.h"
#include "engine/text/string_table.h"
#include "game/data/poly.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/scene/pictures.h"

using namespace OV51;

static constexpr int kTextWidth = 300, kTextHeight = 100;

TZVHogOrders::TZVHogOrders(const TWindowStyle& style)
    : mParams{.startPosition = StyleVec2(style, "order_start_position"),
              .additionalOffset = float(style.GetNumber("order_additional_offset")),
              .maxVisible = style.GetInt("order_max_visible"),
              .font = style.GetString("order_text_font"),
              .textSize = style.GetInt("order_text_size"),
              .linePadding = style.GetInt("order_text_line_padding"),
              .textColor = style.GetColor("order_text_color", {0, 0, 0, 1}),
              .textLayer = style.GetInt("order_text_layer"),
              .strokeTexture = style.GetString("order_stroke_texture"),
              .strokeLayer = style.GetInt("order_stroke_layer")} {}

void TZVHogOrders::Load(const TiXmlElement* level) {
    mOrders.clear();
    for (auto* e = level ? level->FirstChildElement() : nullptr; e; e = e->NextSiblingElement()) {
        if (XmlInt(e, "enabled") != 1) continue;
        const str label = XmlAttribute(e, "label");
        // Things with the same label share one entry: three of them give one name with mCount 3,
        // which must be found three times.
        if (sOrder* order = FindOrder(label))
            ++order->mCount;
        else
            mOrders.emplace_back(label, mParams);
    }
    TVec2 position = mParams.startPosition;
    for (sOrder& order : mOrders) {
        order.SetPosition(position);
        // The constructor wrote the bare name when the count was still 1, so the text is set again
        // now that all elements are counted.
        order.UpdateName();
        position.y += order.mHeight + mParams.additionalOffset;
    }
    UpdateOrdersVisibility();
}

TZVHogOrders::sOrder* TZVHogOrders::FindOrder(const str& label) {
    const auto found = std::find_if(mOrders.begin(), mOrders.end(),
                                    [&](const sOrder& order) { return order.mName == label; });
    return found == mOrders.end() ? nullptr : &*found;
}

bool TZVHogOrders::IsShown(const str& label) const {
    return std::any_of(mOrders.begin(), mOrders.end(),
                       [&](const sOrder& order) { return order.mState == kShown && order.mName == label; });
}

void TZVHogOrders::Find(const str& label) {
    sOrder* order = FindOrder(label);
    // A name that is still waiting or already being struck out is left alone, so a label can't be
    // counted below its last thing.
    if (!order || order->mState != kShown) return;
    if (order->mCount < 2) return order->SetState(kStriking);
    --order->mCount;
    order->UpdateName();
}

void TZVHogOrders::UpdateOrdersVisibility() {
    int shown = 0;
    for (sOrder& order : mOrders) {
        if (order.mState == kWaiting && shown < mParams.maxVisible) order.SetState(kShown);
        // A name being struck out still holds its place. With room for 3 and the states done,
        // striking, shown, waiting, waiting, the fourth name appears and the fifth stays hidden.
        shown += order.mState == kShown || order.mState == kStriking;
    }
}

void TZVHogOrders::Update(float dt) {
    UpdateOrdersVisibility();
    TVec2 position = mParams.startPosition;
    for (sOrder& order : mOrders) {
        // A done name takes no room, which gives all below it a higher target, the hidden waiting
        // ones included.
        if (order.mState == kDone) continue;
        order.UpdateMoving(position, dt);
        position.y += order.mHeight + mParams.additionalOffset;
        if (order.mState == kStriking) order.UpdateStroke(dt);
    }
}

// One name

TZVHogOrders::sOrder::sOrder(const str& name, const sOrderParams& params)
    : mName(name)
    , mStrokeOffset(float(params.textSize) * 0.6f)
    , mLineStep(float(params.textSize + params.linePadding))
    , mText(params.textLayer) {
    mText->mText.reset(TTextGraphic::Create(TPlatform::GetInstance()->GetStringTable()->GetString(name),
                                            kTextWidth, kTextHeight, TTextGraphic::kCenter, params.font,
                                            unsigned(params.textSize), params.textColor));
    mText->mText->SetLinePadding(params.linePadding);
    const int lines = mText->mText->GetLineCount();
    // The padding lies only between lines: two lines of size 20 with padding 4 make 44.
    mHeight = float(params.textSize * lines + params.linePadding * (lines - 1));
    for (int i = 0; i < lines; ++i) {
        mStrokes.emplace_back(params.strokeLayer,
                              TResourceManager::GetInstance()->GetTexture(params.strokeTexture));
        mStrokes.back()->mSpec.flags |= TDrawSpec::kUseRegistrationPoint;
        SetSpriteProgress(mStrokes.back(), 0);
    }
    SetState(kWaiting);
}

void TZVHogOrders::sOrder::SetState(eOrderState state) {
    mState = state;
    mText->SetVisible(state == kShown || state == kStriking);
    for (const auto& stroke : mStrokes) stroke->SetVisible(state == kStriking);
}

void TZVHogOrders::sOrder::UpdateName() {
    const str name = TPlatform::GetInstance()->GetStringTable()->GetString(mName);
    mText->mText->SetText(mCount < 2 ? name : str::getFormatted("%s (%d)", name, mCount));
}

void TZVHogOrders::sOrder::SetPosition(const TVec2& position) {
    mPosition = position;
    // The position is the middle of the name's upper edge, so an x of 400 gives a box from 250 to
    // 550.
    const int left = int(position.x) - kTextWidth / 2, top = int(position.y);
    mText->mRect = {left, top, left + kTextWidth, top + kTextHeight};
    for (size_t i = 0; i < mStrokes.size(); ++i) {
        const auto  texture = mStrokes[i]->GetTexture();
        // Each stroke is centred on its own line: with text size 20 and padding 4 they lie 12 and
        // 36 below the upper edge.
        const TVec2 size = texture ? TVec2(float(texture->GetWidth()), float(texture->GetHeight())) : TVec2();
        mStrokes[i]->SetPosition(position + TVec2(0, mStrokeOffset + float(i) * mLineStep) - size / 2);
    }
}

void TZVHogOrders::sOrder::UpdateMoving(const TVec2& target, float dt) {
    constexpr float kSpeed = 100;
    if (mPosition != target) SetPosition(Math::StepTowards(mPosition, target, kSpeed * dt));
}

void TZVHogOrders::sOrder::UpdateStroke(float dt) {
    constexpr float kLinesPerSecond = 2;
    mStrokeProgress += kLinesPerSecond * dt;
    SetSpriteProgress(mStrokes[mStrokeLine], std::min(mStrokeProgress, 1.0f));
    // A line takes half a second; what the last step had beyond 1 is dropped, not carried to the
    // next line.
    if (mStrokeProgress < 1) return;
    mStrokeProgress = 0;
    // After the last line mStrokeLine is one past the end of mStrokes; kDone keeps Update() from
    // coming here again.
    if (++mStrokeLine == mStrokes.size()) SetState(kDone);
}
