#pragma once

#include "engine/core/color.h"
#include "engine/text/text_graphic.h"
#include "engine/windows/window.h"

#include <memory>

namespace OV51 {

// How a text looks, as styles give it: font = { file, size, Color }
struct TFontStyle {
    str    file = TTextGraphic::kDefaultFontFile;
    int    size = 20;
    TColor color{0, 0, 0, 1};

    static TFontStyle Read(const TWindowStyle& style);
};

// A text that shows as it stands, whatever characters it holds
str WithoutMarkup(const str& text);

// A window that shows a text laid out in its whole area. A tap on a link of the text presses the button that the
// link names.
class TText : public TWindow {
    OV_CLASS(TText, TWindow)
public:
    TText();
    ~TText() override;

    void Init(TWindowStyle& style) override;
    void Draw() override;
    bool OnMouseDown(const TPoint& point) override;
    bool OnMouseMove(const TPoint& point) override;
    bool OnMouseUp(const TPoint& point) override;
    void OnMouseLeave() override;
    void SetScroll(float vertical, float horizontal) override;

    virtual void  SetText(str text);
    virtual str   GetText() const;
    void          SetStyle(const TFontStyle& font, unsigned flags); // flags are the text graphic's
    void          SetColor(const TColor& color);
    void          GetTextBounds(TRect* bounds) const; // relative to the window
    TTextGraphic* GetGraphic() const;                 // as large as the window; another one once that changes

protected:
    virtual str GetLabel(const str& label) const; // the text that a style's label stands for

private:
    // With the text and the scroll of the one before
    void MakeGraphic(const TFontStyle& font, unsigned flags) const;

    mutable std::unique_ptr<TTextGraphic> mGraphic;
};

} // namespace OV51
