/*
 * The frame that all strips share: PostChildrenInit decides whether there is anything to show, and
 * has the derived class make and lay out its pictures in between. Only when every check is passed
 * does mIsMade become true, and drawing and touches depend on it. A tap runs from OnMouseUp
 * through OnTap to Press, which opens the dialog or, inside it, closes it. The height that the
 * strip takes up is left in the network's mWidgetHeight, where the list of the dialog reads it.
 */
#include "game/online/more_games_strip.h"

#include "engine/render/renderer.h"
#include "engine/windows/modal_window.h"
#include "engine/windows/window_manager.h"
#include "engine/windows/window_script.h"
#include "game/online/more_games.h"
#include "game/online/promotional_files.h"
#include "game/online/promotional_layout.h"

using namespace OV51;

OV_NOT_CREATABLE(TMoreGamesStrip)

TMoreGamesStrip::TMoreGamesStrip(TPromotionalNetwork::EWidget kind, const char* typeName)
    : mKind(kind)
    , mTypeName(typeName) {
    mFlags |= kDeviceRelative;
}

void TMoreGamesStrip::PostChildrenInit(TWindowStyle& style) {
    TPromotionalNetwork* network = TPromotionalNetwork::GetInstance();
    // Hidden and without height from the start, so that each early return below leaves the strip
    // in that state.
    SetFlag(kVisible, false);
    network->mWidgetHeight = 0;
    // Missing files, here or in the next check, leave the kind in mPendingWidget; content that
    // fails later does not.
    if (!network->CheckIfFolderExist(str("assets/") + kPromoCommonFolder)) {
        network->mPendingWidget = mKind;
        return;
    }
    if (!CheckifAssetIsAvailable()) {
        network->mPendingWidget = mKind;
        return network->DeleteMoreGamesJsonBuffer();
    }
    if (!network->ValidateMoreGamesJson()) return;
    TWindow::PostChildrenInit(style);
    mIsModal = style.GetBool("ismodal");
    CreateWidget();
    if (!HasSomethingToShow()) return network->DeleteMoreGamesJsonBuffer();
    AdjustLayout();
    // This can be judged only after AdjustLayout, which sets the size. On a screen 1000 high, 250
    // still passes and 251 does not. The height is reset because Place may have set it by then.
    if (GetPicturesHeight() > PromotionalLayout::GetDeviceSize().y / 4) {
        network->mWidgetHeight = 0;
        if (!mIsModal) network->DeleteMoreGamesJsonBuffer(); // the dialog can do without its strip
        return;
    }
    mIsMade = true;
    ShowPressed(nullptr);
    SetFlag(kVisible, true);
}

TMoreGamesStrip::TSpritePtr TMoreGamesStrip::AddPicture(const str& name, int layer) {
    return PromotionalLayout::AddPicture(mRootSprite, kPromoCommonFolder + name, layer);
}

// Where the middle of the header's text is, as a share of its width
static double GetHeaderMiddle() {
    return PromotionalLayout::IsPortrait() ? 0.365 : 0.44;
}

void TMoreGamesStrip::CreateHeader() {
    constexpr double kTextEnd = 0.72; // before the logo

    // The text is centred on its middle, so it may reach as far to the left as to the right, where
    // it must stop at 0.72. Upright, a picture 1000 wide gives (0.72 - 0.365) * 2 = 710, from 10
    // to 720; otherwise it is 560, from 160 to 720.
    const double width =
        PromotionalLayout::GetPictureSize(mHeaderSprite).x * (kTextEnd - GetHeaderMiddle()) * 2;
    mHeaderText = TTextSprite::Create(unsigned(width), 64,
                                      TTextGraphic::kCenter | TTextGraphic::kMiddle | TTextGraphic::kNoWrap |
                                          TTextGraphic::kAutoShrink,
                                      kPromoFont, PromotionalLayout::IsPortrait() ? 36 : 44, {1, 1, 1, 1}, 0);
    std::static_pointer_cast<TTextSprite>(mHeaderText)->SetText("Check out more fun games from");
    mHeaderSprite->AddChild(mHeaderText);
    mLogoSprite = PromotionalLayout::AddPicture(mHeaderSprite, kLogoPhonePortrait);
}

// TMoreGames puts the list this far below the first screen and adds it to the slide, so a strip
// that was not made must count as 0.
int TMoreGamesStrip::GetWidgetHeaderHeight() const {
    return mIsMade ? int(float(PromotionalLayout::GetPictureSize(mHeaderSprite).y) * mScale) : 0;
}

// The text and the logo come from CreateHeader, so that must have run if there is a header sprite.
// As children of the header they are placed in its unscaled pixels.
void TMoreGamesStrip::PlaceHeader(int top, double logo) {
    if (!mHeaderSprite) return;
    const TPoint size = PromotionalLayout::GetPictureSize(mHeaderSprite);
    PromotionalLayout::PlaceCorner(mHeaderSprite, {0, float(top)}, mScale);
    mHeaderText->SetPosition(PromotionalLayout::Place(size.x * GetHeaderMiddle(), size.y * 0.5));
    mLogoSprite->SetPosition(PromotionalLayout::Place(size.x * logo, size.y * 0.5));
}

void TMoreGamesStrip::Place(int width, int height) {
    const TPoint device = PromotionalLayout::GetDeviceSize();
    const int    header = PromotionalLayout::GetPictureSize(mHeaderSprite).y;
    // Only the height without the header stays on the screen. With a screen of 1000, a height of
    // 100 and a header of 50, the window runs from 900 to 1050, and the header comes into view
    // when the dialog slides up.
    SetWindowPos(0, device.y - height);
    SetWindowSize(mHeaderSprite ? device.x : width, height + header);
    TPromotionalNetwork::GetInstance()->mWidgetHeight = height + header;
}

void TMoreGamesStrip::Draw() {
    if (!mIsMade) return;
    TBegin2d in2d;
    DrawPictures();
}

void TMoreGamesStrip::DrawPictures() {
    mRootSprite->Draw({});
}

// The finger

bool TMoreGamesStrip::OnMouseDown(const TPoint& point) {
    if (mIsMade) ShowPressed(&point);
    return mIsMade;
}

bool TMoreGamesStrip::OnMouseMove(const TPoint& point) {
    // Moving presses anew at each point, so the pressed look follows the finger.
    return OnMouseDown(point);
}

void TMoreGamesStrip::OnMouseLeave() {
    if (mIsMade) ShowPressed(nullptr);
}

bool TMoreGamesStrip::OnMouseUp(const TPoint& point) {
    OnMouseLeave();
    return mIsMade && OnTap(point);
}

// A tap on the header is taken but does nothing; without a header the whole strip counts.
bool TMoreGamesStrip::OnTap(const TPoint& point) {
    if (!mHeaderSprite || !mHeaderSprite->HitTest(point, mRootSprite->mSpec)) Press();
    return true;
}

void TMoreGamesStrip::Press() {
    if (mIsModal)
        CloseMoreGames();
    else
        ShowMoreGamesWindow();
}

void TMoreGamesStrip::CloseMoreGames() {
    // The cast gives null when the parent is no such dialog, and then nothing happens.
    if (auto* dialog = mParent ? mParent->GetCast<TMoreGames>() : nullptr) dialog->CloseMoreGames();
}

void TMoreGamesStrip::ShowMoreGamesWindow() {
    auto* modal = new TModalWindow;
    modal->SetFlag(kDeviceRelative, mKind != TPromotionalNetwork::kInGameWidget);
    // PopMoreGames pops the dialog by this name, and the script below uses it too, so the three
    // must agree.
    modal->SetName("xselldialog");
    TWindowManager* windows = TWindowManager::GetInstance();
    windows->PushModal(modal);
    // The strip stands before the list because the list reads mWidgetHeight, which the strip sets.
    // TMoreGames looks up the container by its name. The strip's own name is its type in lower
    // case, so MoreGamesWidgetFreemium would become moregameswidgetfreemium, the name that
    // TMoreGames searches for.
    windows->GetScript()->DoLuaString(
        str::getFormatted("MakeDialog{ name = 'xselldialog', coordframe = kDeviceRelative,"
                          " MoreGames{ coordframe = kDeviceRelative,"
                          "  %s{ name = '%s', coordframe = kDeviceRelative, ismodal = true, cancel = true },"
                          "  Window{ name = 'moregameslist_viewcontainer', coordframe = kDeviceRelative,"
                          "   MoreGamesList{ name = 'moregameslist', coordframe = kDeviceRelative } } } }",
                          mTypeName, str(mTypeName).downcase()));
}
