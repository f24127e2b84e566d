/*
 * Shows a text through a text graphic that is rebuilt whenever the window's size no longer matches
 * it. The other methods reach the graphic through GetGraphic, so they work on one of the right
 * size, and MakeGraphic carries text and scroll over from the old one. Touches are answered where
 * a link lies under the point; a release there looks for a button of that name.
 */
#include "engine/windows/text.h"

#include "engine/render/renderer.h"
#include "engine/script/lua_value.h"
#include "engine/text/text_graphic.h"
#include "engine/windows/button.h"
#include "engine/windows/modal_window.h"
#include "engine/windows/window_manager.h"
#include "engine/windows/window_script.h"

namespace OV51 {

OV_DYNAMIC_CREATE(TText, TWindow)

constexpr int kLargestSize = 10000;

TFontStyle TFontStyle::Read(const TWindowStyle& style) {
    TFontStyle font;
    if (const auto table = style.GetTable("font")) {
        font.file = table->GetString(1, font.file);
        // A size of 0 becomes 1 and one of 20000 becomes 10000; a missing entry keeps the default.
        font.size = std::clamp(LuaToInteger<int>(table->GetNumber(2, font.size)), 1, kLargestSize);
        font.color = table->GetColor(3, font.color);
    }
    return font;
}

str WithoutMarkup(const str& text) {
    std::string escaped;
    for (const char c : text.to_string()) {
        // The backslash needs an escape too, or one typed before a '<' would pair with the escape
        // added here and let the markup through.
        if (c == '<' || c == '\\') escaped += '\\';
        escaped += c;
    }
    return str(escaped);
}

TText::TText() = default;
TText::~TText() = default;

void TText::Init(TWindowStyle& style) {
    TWindow::Init(style);
    unsigned flags = unsigned(style.GetInt("flags"));
    if (style.GetBool("autoshrink")) flags |= TTextGraphic::kAutoShrink;
    // The style comes first, so that the text is set on a graphic that already has its font and
    // flags. SetText and GetLabel are virtual: a subclass may store the text or take the label as
    // it stands.
    SetStyle(TFontStyle::Read(style), flags);
    SetText(GetLabel(style.GetString("label")));
}

str TText::GetLabel(const str& label) const {
    const TWindowManager* manager = TWindowManager::GetInstance();
    return manager && manager->GetScript() ? manager->GetScript()->LookupString(label) : label;
}

// Don't hold the pointer across a resize or SetStyle: the graphic it points to is destroyed when
// the next one is made.
TTextGraphic* TText::GetGraphic() const {
    if (!mGraphic)
        MakeGraphic({}, 0);
    else if (int(mGraphic->GetWidth()) != mRect.Width() || int(mGraphic->GetHeight()) != mRect.Height())
        MakeGraphic({mGraphic->GetFont(), int(mGraphic->GetRequestedLineHeight()), mGraphic->GetColor()},
                    mGraphic->GetFlags());
    return mGraphic.get();
}

void TText::SetStyle(const TFontStyle& font, unsigned flags) {
    MakeGraphic(font, flags);
}

void TText::MakeGraphic(const TFontStyle& font, unsigned flags) const {
    // The new graphic is complete before the old one goes, since its text and scroll are read from
    // there.
    std::unique_ptr<TTextGraphic> graphic(
        TTextGraphic::Create(mGraphic ? mGraphic->GetText() : str(), unsigned(mRect.Width()),
                             unsigned(mRect.Height()), flags, font.file, unsigned(font.size), font.color));
    if (mGraphic) graphic->mScroll = mGraphic->mScroll;
    mGraphic = std::move(graphic);
}

void TText::SetText(str text) {
    GetGraphic()->SetText(text);
}
str TText::GetText() const {
    return GetGraphic()->GetText();
}
void TText::SetColor(const TColor& color) {
    GetGraphic()->SetColor(color);
}
void TText::GetTextBounds(TRect* bounds) const {
    GetGraphic()->GetTextBounds(bounds);
}

void TText::SetScroll(float vertical, float) {
    TTextGraphic* graphic = GetGraphic();
    // The share becomes a distance: 0.5 with a maximum scroll of 300 gives 150.
    graphic->mScroll = std::clamp(vertical, 0.0f, 1.0f) * float(graphic->GetMaxScroll());
}

void TText::Draw() {
    if (GetGraphic()->GetText().empty()) return;
    TBegin2d in2d;
    GetGraphic()->Draw({0, 0}, unsigned(mRect.Height()));
}

// Links

bool TText::OnMouseDown(const TPoint& point) {
    return OnMouseMove(point);
}

bool TText::OnMouseMove(const TPoint& point) {
    GetGraphic()->Rollover(&point);
    // False off the links, so a plain text does not claim the touch.
    return !GetGraphic()->Pick(point).empty();
}

bool TText::OnMouseUp(const TPoint& point) {
    const str link = GetGraphic()->Pick(point);
    OnMouseLeave();
    // The name is looked up from the nearest modal window above, so a link can't press a button on
    // another layer. A name that is missing or belongs to another kind of window presses nothing
    // and returns false.
    TModalWindow* modal = link.empty() ? nullptr : FindParentModal();
    TWindow*      window = modal ? modal->GetChildWindow(link) : nullptr;
    TButton*      button = window ? window->GetCast<TButton>() : nullptr;
    if (button) button->Press();
    return button != nullptr;
}

void TText::OnMouseLeave() {
    GetGraphic()->Rollover(nullptr);
}

} // namespace OV51
