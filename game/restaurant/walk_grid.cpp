/*
 * Keeps the free cells of a floor and finds ways across it. FindPath spreads a wave from the
 * start, numbering cells by their distance, until it reaches the end; then it walks back along
 * falling numbers and notes the cells where the direction changes. The resulting path leaves out
 * the start, so whoever follows it goes straight from one point to the next.
 */
#include "game/restaurant/walk_grid.h"

#include "game/data/poly.h"

#include "engine/files/xml.h"

#include <vector>

using namespace OV51;

static bool IsInside(const TPoint& cell) {
    return cell.x >= 0 && cell.x < TWalkGrid::kWidth && cell.y >= 0 && cell.y < TWalkGrid::kHeight;
}

static size_t GetIndex(const TPoint& cell) {
    // Row by row: cell (3, 2) is 2 * 70 + 3 = 143. Cells outside must be turned away before this.
    return size_t(cell.y * TWalkGrid::kWidth + cell.x);
}

void TWalkGrid::Load(const TiXmlElement* path) {
    mFree.fill(false);
    if (!path) return;
    for (const TiXmlElement* cell = path->FirstChildElement(); cell; cell = cell->NextSiblingElement()) {
        TPoint place;
        cell->QueryIntAttribute("x", &place.x);
        cell->QueryIntAttribute("y", &place.y);
        SetFree(place);
    }
}

void TWalkGrid::SetFree(const TPoint& cell) {
    if (IsInside(cell)) mFree[GetIndex(cell)] = true;
}

bool TWalkGrid::FindPath(const TPoint& from, const TPoint& to, TPath* path) const {
    path->clear();
    if (!IsInside(from) || !IsInside(to)) return false;
    if (from == to) {
        path->push_back(CalcNetToScreen(to));
        return true;
    }
    static constexpr TPoint kSteps[] = {{-1, 0}, {1, 0}, {0, -1}, {0, 1}};

    // How many steps each cell lies from the start, counted from 1
    constexpr int    kUnknown = -1, kBlocked = 0;
    std::vector<int> distance(mFree.size());
    for (size_t i = 0; i < mFree.size(); ++i) distance[i] = mFree[i] ? kUnknown : kBlocked;
    // Both ends are opened here in the copy only, so the grid itself stays as it was. The start
    // counts as 1 because 0 means blocked: on the way back a blocked cell can't be taken for the
    // start.
    distance[GetIndex(to)] = kUnknown;
    distance[GetIndex(from)] = 1;

    std::deque<TPoint> wave{from};
    const auto         isFound = [&] { return distance[GetIndex(to)] != kUnknown; };
    while (!wave.empty() && !isFound()) {
        for (size_t count = wave.size(); count > 0;
             --count) { // the whole ring: the way back chooses among its cells
            const TPoint cell = wave.front();
            wave.pop_front();
            for (const TPoint& step : kSteps) {
                const TPoint next{cell.x + step.x, cell.y + step.y};
                if (!IsInside(next) || distance[GetIndex(next)] != kUnknown) continue;
                distance[GetIndex(next)] = distance[GetIndex(cell)] + 1;
                if (next != to) wave.push_back(next);
            }
        }
    }
    if (!isFound()) return false;

    TPoint cell = to, direction{0, 0};
    while (distance[GetIndex(cell)] != 1) {
        const auto leadsBack = [&](const TPoint& step) {
            const TPoint next{cell.x + step.x, cell.y + step.y};
            return IsInside(next) && distance[GetIndex(next)] == distance[GetIndex(cell)] - 1;
        };
        // The first direction, {0, 0}, never leads back, so the end itself is always noted. If
        // several steps do, the last in kSteps wins. From (2, 5) to (4, 3) on a free floor the way
        // back goes down to (4, 5), then left, which gives the path (4, 5), (4, 3).
        if (!leadsBack(direction)) {
            TPoint turn = direction;
            for (const TPoint& step : kSteps)
                if (leadsBack(step)) turn = step;
            direction = turn;
            path->push_front(CalcNetToScreen(cell));
        }
        cell = {cell.x + direction.x, cell.y + direction.y};
    }
    return true;
}
