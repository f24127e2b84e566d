/*
 * Shows the robot four minigames as lists of places to touch, read straight from the level's own
 * objects. Make looks for the loop on the topmost screen and offers its level to the makers in
 * kViews, one after another, until one knows the type. The view it returns keeps a reference to
 * the level and copies nothing, so it must be dropped before the level goes.
 */
#include "engine/windows/modal_window.h"
#include "engine/windows/window_manager.h"
#include "game/minigames/fp_level.h"
#include "game/minigames/hog_level.h"
#include "game/minigames/stacker_level.h"
#include "game/minigames/ua_level.h"
#include "tests/support/robot/minigame_view.h"

using namespace OV51;

namespace {

TPoint ToPoint(const TVec2& place) {
    return {int(place.x), int(place.y)};
}

class TFlipThePlateView final : public TMinigameView {
public:
    explicit TFlipThePlateView(const TZVFpLevel& level)
        : mLevel(level) {}

    TPlaces GetRight(double) const override { return GetPlates(true); }
    TPlaces GetWrong() const override { return GetPlates(false); }

private:
    // Serves both lists: a plate is taken when "has the needed type" equals the flag. Plates that
    // are not up are in neither list. The order is the level's own, so the first match is the one
    // the player touches.
    TPlaces GetPlates(bool needed) const {
        TPlaces places;
        for (const auto& plate : mLevel.GetPlates())
            if (plate->IsUp() && (plate->GetType() == mLevel.GetNeedType()) == needed)
                places.push_back(ToPoint(plate->GetPosition()));
        return places;
    }

    const TZVFpLevel& mLevel;
};

class THiddenObjectsView final : public TMinigameView {
public:
    explicit THiddenObjectsView(const TZVHogLevel& level)
        : mLevel(level) {}

    TPlaces GetRight(double) const override {
        TPlaces places;
        for (const auto& object : mLevel.GetObjects())
            if (mLevel.MayPick(*object)) places.push_back(FindTouchPlace(*object));
        return places;
    }
    // One fixed point, without asking what lies there.
    TPlaces GetWrong() const override { return {{512, 384}}; }
    bool    IsHidden() const override { return true; }

private:
    // The middle, or what is next to it in a hollow outline
    static TPoint FindTouchPlace(const TZVHogObject& object) {
        // Tries growing squares around the middle in steps of 6: first the middle alone, then 3 by
        // 3 points, then 5 by 5, up to 96 away. Inner points are tried again each time, but the
        // hit still comes from the smallest square that has one. Without a hit the middle is
        // returned.
        const TPoint middle = ToPoint(object.GetPosition());
        for (int away = 0; away < 100; away += 6)
            for (int x = -away; x <= away; x += 6)
                for (int y = -away; y <= away; y += 6)
                    if (const TPoint point{middle.x + x, middle.y + y}; object.HitTest(point)) return point;
        return middle;
    }

    const TZVHogLevel& mLevel;
};

// One touch, and she stands there until the next.
class TStackerView final : public TMinigameView {
public:
    explicit TStackerView(const TZVStackerLevel& level)
        : mLevel(level) {}

    TPlaces GetRight(double ahead) const override { return GetProducts(false, float(ahead)); }
    TPlaces GetWrong() const override { return GetProducts(true, 0); }

private:
    TPlaces GetProducts(bool bad, float ahead) const { // what lands first of what is still in the air then

        // A product counts if it is still above the catch line after the given time. At y 500 with
        // speed 300 and 0.4 seconds ahead it will be at 620, so it is taken only if GetCatchTop is
        // greater than that. Bad ones are asked for with 0 ahead, which tests where they are now.
        std::vector<const TZVStackerProduct*> coming;
        for (const auto& product : mLevel.GetFalling())
            if (product->IsBad() == bad && product->GetPosition().y > 0 &&
                product->GetPosition().y + product->mSpeed * ahead < mLevel.GetCatchTop())
                coming.push_back(product.get());
        // y grows downwards, so the lowest comes first. Only the present height decides, not the
        // speed.
        std::sort(coming.begin(), coming.end(),
                  [](const auto* a, const auto* b) { return a->GetPosition().y > b->GetPosition().y; });
        TPlaces         places;
        constexpr float kTray = 650; // where a finger leads it
        for (const auto* product : coming) places.push_back(ToPoint({product->GetPosition().x, kTray}));
        return places;
    }

    const TZVStackerLevel& mLevel;
};

class TUpInTheAirView final : public TMinigameView {
public:
    explicit TUpInTheAirView(const TZVUaLevel& level)
        : mLevel(level) {}

    TPlaces GetRight(double) const override { return GetProducts(true); }
    TPlaces GetWrong() const override { return GetProducts(false); }

private:
    // Works like the plates above: what is not shown is in neither list, and the flag chooses
    // between needed and not needed.
    TPlaces GetProducts(bool needed) const {
        TPlaces places;
        for (const auto& object : mLevel.GetObjects())
            if (object->IsShown() && mLevel.isNeed(object->GetProduct()) == needed)
                places.push_back(ToPoint(object->GetPosition()));
        return places;
    }

    const TZVUaLevel& mLevel;
};

// The cast gives null for another game's level, and that null sends Make on to the next maker. A
// class derived from Level fits too, so a view for such a class would have to stand earlier in
// kViews.
template <class Level, class View>
std::unique_ptr<TMinigameView> MakeFor(const TZVMgLevel* level) {
    const auto* own = dynamic_cast<const Level*>(level);
    return own ? std::make_unique<View>(*own) : nullptr;
}

// A new game's line
constexpr std::unique_ptr<TMinigameView> (*kViews[])(const TZVMgLevel*) = {
    &MakeFor<TZVFpLevel, TFlipThePlateView>,
    &MakeFor<TZVHogLevel, THiddenObjectsView>,
    &MakeFor<TZVStackerLevel, TStackerView>,
    &MakeFor<TZVUaLevel, TUpInTheAirView>,
};

} // namespace

// Looks at the direct children of the top modal window only. Another modal window above the game
// therefore makes this null, which PlayMinigame takes for the end of the game.
TZVMgLoop* TMinigameView::FindLoop() {
    const TModalWindow* top = TWindowManager::GetInstance()->GetTopModalWindow();
    if (!top) return nullptr;
    for (TWindow* child : top->GetChildren())
        if (auto* loop = dynamic_cast<TZVMgLoop*>(child)) return loop;
    return nullptr;
}

std::unique_ptr<TMinigameView> TMinigameView::Make() {
    const TZVMgLoop* loop = FindLoop();
    // The loop can be there without a level, or with one not being played; the order of these
    // tests keeps null from being followed.
    if (!loop || !loop->GetLevel() || !loop->GetLevel()->IsPlaying()) return nullptr;
    for (const auto& make : kViews)
        if (auto view = make(loop->GetLevel())) return view;
    return nullptr;
}
