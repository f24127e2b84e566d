#pragma once

#include "engine/render/sprite.h"
#include "engine/text/text_sprite.h"
#include "engine/windows/button.h"
#include "game/online/promotional_network.h"

// What the strips of more games have in common. In a screen a strip lies at the lower edge and opens the dialog; the
// dialog has one of the same kind on top of its list, which closes it (ismodal = true). Without promotional content
// it hides itself for good, and so it does when its pictures would cover more than the edge.
class TMoreGamesStrip : public OV51::TButton {
    OV_CLASS(TMoreGamesStrip, OV51::TButton)
public:
    void PostChildrenInit(OV51::TWindowStyle& style) override;
    void Draw() final;
    bool OnMouseDown(const OV51::TPoint& point) override;
    bool OnMouseMove(const OV51::TPoint& point) override;
    bool OnMouseUp(const OV51::TPoint& point) final;
    void OnMouseLeave() override;
    void Press() override; // opens the dialog, or closes it

    // Of what the dialog's strip shows between itself and the list; 0: nothing
    int GetWidgetHeaderHeight() const;

protected:
    using TSpritePtr = std::shared_ptr<OV51::TSprite>;

    TMoreGamesStrip(TPromotionalNetwork::EWidget kind, const char* typeName);

    virtual bool CheckifAssetIsAvailable() const { return true; } // all of its pictures
    virtual void CreateWidget() = 0;                              // below mRootSprite
    virtual void AdjustLayout() = 0;
    virtual bool HasSomethingToShow() const { return true; }
    virtual int  GetPicturesHeight() const { return mRect.Height(); } // once they are laid out
    virtual void DrawPictures();
    virtual void ShowPressed(const OV51::TPoint* /*point*/) {} // null: nothing is pressed
    virtual bool OnTap(const OV51::TPoint& point);

    TSpritePtr AddPicture(const OV51::str& name, int layer = 0); // one of the common folder
    void       CreateHeader();
    void       PlaceHeader(int top, double logo); // if there is one; the logo at that share of its width
    void       Place(int width, int height);      // the strip itself, and below it the header

    TSpritePtr mRootSprite = OV51::TSprite::Create(0);
    TSpritePtr mHeaderSprite, mHeaderText, mLogoSprite;
    float      mScale = 1;
    bool       mIsModal = false;

private:
    void ShowMoreGamesWindow();
    void CloseMoreGames();

    const TPromotionalNetwork::EWidget mKind;
    const OV51::str                    mTypeName;       // in scripts
    bool                               mIsMade = false; // else it draws nothing and feels no finger
};
