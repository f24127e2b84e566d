/*
 * Builds the rows of the active campaign, stacks them from the top of this window, and sorts out
 * the touches that the gesture brings. The window is as high as all rows together, while its
 * parent is cut to the visible part, so moving this window inside the parent is the scrolling.
 * Touches are judged by their height on the device: above the strip they close the dialog, on the
 * strip they are left alone, and below it they go to a row.
 */
#include "game/online/more_games_list.h"

#include "engine/app/touch_manager.h"
#include "engine/render/renderer.h"
#include "game/flow/ui_utilities.h"
#include "game/online/more_games.h"
#include "game/online/promotional_layout.h"
#include "game/online/promotional_network.h"

#include <algorithm>
#include <limits>

using namespace OV51;
using namespace PromotionalLayout;

OV_DYNAMIC_CREATE(TMoreGamesList, TWindow)

// The most that is seen of the list at once
static int GetLongestView() {
    if (IsTablet()) return 224;
    const int height = UIUtilities::ScaleCoordinate(IsPortrait() ? 495 : 462);
    return TPlatform::IsEnabled("kludgedoublescaling") ? height / 2 : height;
}

void TMoreGamesList::PostChildrenInit(TWindowStyle& style) {
    constexpr float kDecay = 0.004f, kNoLimit = std::numeric_limits<float>::max();

    TWindow::PostChildrenInit(style);
    const TPoint device = GetDeviceSize();
    // On a tablet, rows of 600 in all give a view of 224, and the other 376 have to be scrolled
    // to.
    const int    total = CreateRows(), visible = std::min(total, GetLongestView());
    GetParent()->SetWindowSize(device.x, visible);
    SetWindowPos(0, 0);
    SetWindowSize(device.x, total);
    // The strip must have set mWidgetHeight by now. On a screen 1000 high, with 224 visible and a
    // strip of 100, the strip's top is at 676 once the dialog is open.
    mHeaderTop = device.y - visible - TPromotionalNetwork::GetInstance()->mWidgetHeight;

    mSwipe = std::make_shared<TSwipePositionGesture>(this, nullptr, kDecay, TVec2(kNoLimit, kNoLimit));
    mGesture = std::make_shared<TTapSwipeGesture>(this, mSwipe, false);
}

int TMoreGamesList::CreateRows() {
    const TMoreGamesContent*            content = TPromotionalNetwork::GetInstance()->GetMoreGames();
    const TMoreGamesContent::TCampaign* campaign = content ? content->GetCampaign() : nullptr;
    int                                 total = 0;
    if (!campaign) return total;
    for (const TMoreGamesContent::TRow& data : campaign->rows) {
        const auto row = TMoreGamesRow::Create(0);
        // A row that can't be built is left out, and the next one takes its number and place, so
        // there is no gap.
        if (!row->CreateChildren(unsigned(mRows.size()), data, campaign->campaign)) continue;
        const float height = row->GetScaledRowHeight();
        // The layout wants the middle of the row: with rows 100 high, the first goes to 50 and the
        // second to 150. This counts on all rows being equally high.
        row->AdjustLayout({GetDeviceSize().x / 2, int(height * (float(mRows.size()) + 0.5f))});
        total = int(float(total) + height);
        mRows.push_back(row);
    }
    return total;
}

void TMoreGamesList::Draw() {
    TBegin2d in2d;
    for (const auto& row : mRows) row->Draw({});
}

TMoreGamesRow* TMoreGamesList::FindRow(const TPoint& point) const {
    // What is scrolled out of view lies below the strip.
    if (!GetParent()->IsInside({point.x + mRect.left, point.y + mRect.top})) return nullptr;
    const auto found =
        std::find_if(mRows.begin(), mRows.end(), [&](const auto& row) { return row->HitTest(point, {}); });
    return found == mRows.end() ? nullptr : found->get();
}

bool TMoreGamesList::OnMouseDown(const TPoint& point) {
    // The point is in this window's coordinates, which move with the scrolling, so it is turned
    // into a device height before it is compared with mHeaderTop.
    const int y = GetDeviceWindowRect().top + point.y;
    if (y < mHeaderTop) {
        // The parent is the container, and its parent the dialog, as the script in TMoreGamesStrip
        // nests them.
        TWindow* dialog = GetParent()->GetParent();
        if (auto* moreGames = dialog ? dialog->GetCast<TMoreGames>() : nullptr) moreGames->CloseMoreGames();
        TTouchManager::GetInstance()->UnregisterTouchHandler(mGesture.get());
        return false;
    }
    if (y > mHeaderTop && y < mHeaderTop + TPromotionalNetwork::GetInstance()->mWidgetHeight) return false;
    TMoreGamesRow* row = FindRow(point);
    if (row) row->OnMouseDown(point);
    return row != nullptr;
}

bool TMoreGamesList::OnMouseUp(const TPoint& point) {
    // Every button is released first; the row is then looked up anew, so the place where the
    // finger lifts counts, not where it came down.
    OnMouseLeave();
    TMoreGamesRow* row = FindRow(point);
    if (row) row->OnMouseUp(point);
    return true;
}

void TMoreGamesList::OnMouseLeave() {
    for (const auto& row : mRows) row->OnMouseLeave();
}
