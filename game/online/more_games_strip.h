#pragma once

#include "engine/render/sprite.h"
#include "engine/text/text_sprite.h"
#include "engine/windows/button.h"
#include "game/online/promotional_network.h"

// What the strips of more games have in common. In a screen a strip lies at the lower edge and opens the dialog; the
// dialog has one of the same kind on top of its list, which closes it (ismodal = true). Without promotional content
// it hides itself for good.
class TMoreGamesStrip : public OV51::TButton {
    OV_CLASS(TMoreGamesStrip, OV51::TButton)
public:
    void PostChildrenInit(OV51::TWindowStyle& style) override;
    void Draw() override;
    bool OnMouseDown(const OV51::TPoint& point) override;
    bool OnMouseMove(const OV51::TPoint& point) override;
    bool OnMouseUp(const OV51::TPoint& point) override;
    void OnMouseLeave() override;

    // Of what the dialog's strip shows between itself and the list; 0: nothing
    int GetWidgetHeaderHeight() const;

protected:
    using TSpritePtr = std::shared_ptr<OV51::TSprite>;

    TMoreGamesStrip(TPromotionalNetwork::EWidget kind, const char* typeName);

    virtual bool CheckifAssetIsAvailable() const { return true; } // all of its pictures
    virtual void CreateWidget() = 0;                              // below mRootSprite
    virtual void AdjustLayout() = 0;
    virtual bool HasSomethingToShow() const { return true; }
    virtual void ShowPressed(const OV51::TPoint* /*point*/) {} // null: nothing is pressed

    TSpritePtr AddPicture(const OV51::str& name, int layer = 0); // one of the common folder
    void       CreateHeader();
    void       PlaceHeader(int top, double logo); // if there is one; the logo at that share of its width
    void       Place(int width, int height);      // the strip itself, and below it the header
    void       ShowMoreGamesWindow();
    void       CloseMoreGames();

    TSpritePtr mRootSprite = OV51::TSprite::Create(0);
    TSpritePtr mHeaderSprite, mHeaderText, mLogoSprite;
    float      mScale = 1;
    bool       mIsModal = false;

private:
    const TPromotionalNetwork::EWidget mKind;
    const OV51::str                    mTypeName; // in scripts
};
