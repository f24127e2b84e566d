#pragma once

#include "engine/windows/image.h"

namespace OV51 {

// Shows one of the games that "xsell/xsell.xml" names, another each time; a tap opens its page. Without that file it
// is empty.
//
//   <games> <game image='xsell/cafe' url='https://...'/> ... </games>
class TXSellWindow : public TImage {
    OV_CLASS(TXSellWindow, TImage)
public:
    void Init(TWindowStyle& style) override;
    bool OnMouseDown(const TPoint&) override { return !mUrl.empty(); }
    bool OnMouseUp(const TPoint& point) override;

private:
    str mUrl;
};

} // namespace OV51
