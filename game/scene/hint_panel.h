#pragma once

#include "engine/core/vector.h"
#include "engine/windows/window.h"
#include "game/data/enums.h"

#include <array>
#include <memory>
#include <vector>

class TiXmlElement;

namespace OV51 {
class TAnimatedSprite;
}

// What a lesson says to the player: a small board with a text, and up to two arrows that point at what is meant. Only the
// board takes touches; all around it the game goes on.
//
//   PS_PanelTutorial{ name = 'ps_paneltutorial', w = 1024, h = 768,
//     Bitmap{ name = 'ps_hint', Text{ name = 'ps_tutorialtext' }, Button{ name = 'ps_skip_frame' } } }
class THintPanel : public OV51::TWindow {
    OV_CLASS(THintPanel, OV51::TWindow)
public:
    ~THintPanel() override;

    void Init(OV51::TWindowStyle& style) override;
    void PostChildrenInit(OV51::TWindowStyle& style) override;
    void PostDraw() override;

    void ShowHint(const OV51::TPoint& place, const OV51::str& text, bool canSkip); // without arrows
    void ShowFrame(const TiXmlElement* frame); // of a lesson (lesson.h); null or without a text: nothing
    void PointAt(const OV51::TVec2& target, eDirection direction);
    void HideHint();
    bool IsHintShown() const;

    struct TArrow {
        OV51::TVec2 target; // where its tip is
        eDirection  direction;
    };
    const std::vector<TArrow>& GetArrows() const { return mPointed; }

protected:
    struct TNames { // of the children
        const char *hint, *text, *skip;
    };

    explicit THintPanel(const TNames& names)
        : mNames(names) {}

private:
    void HideArrows();

    const TNames   mNames;
    OV51::TWindow* mHint = nullptr;
    int            mTextRight = 0; // where there is no button beside it
    std::array<std::shared_ptr<OV51::TAnimatedSprite>, 2> mArrows;
    std::vector<TArrow>                                   mPointed; // those that are shown
};
