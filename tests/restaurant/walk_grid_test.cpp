/*
 * Looks for ways over a floor of 70 by 48 cells, from a cell to a cell. A way comes back as points
 * in the middle of cells 16 points wide, so cell 25, 15 is 25 * 16 + 8 = 408 and 15 * 16 + 8 =
 * 248.
 */
#include "game/restaurant/walk_grid.h"

#include "engine/files/xml.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

// The right and bottom edges are not part of the area, so {0, 0, 70, 48} frees the whole floor.
TWalkGrid MakeFloor(const TRect& free) {
    TWalkGrid grid;
    for (int y = free.top; y < free.bottom; ++y)
        for (int x = free.left; x < free.right; ++x) grid.SetFree({x, y});
    return grid;
}

TEST(WalkGrid, TheWayIsItsCornersAndItsEnd) {
    const TWalkGrid grid = MakeFloor({0, 0, 70, 48});
    // The start is left out of the way, and a straight run gives only its end. Who is there
    // already still gets one point, the middle of his own cell.
    const struct {
        TPoint           from, to;
        TWalkGrid::TPath way;
    } cases[] = {
        {{23, 15}, {25, 17}, {{408, 248}, {408, 280}}},
        {{23, 15}, {26, 18}, {{424, 248}, {424, 296}}},
        {{23, 15}, {60, 15}, {{968, 248}}},
        {{23, 15}, {23, 15}, {{376, 248}}},
    };
    for (const auto& each : cases) {
        TWalkGrid::TPath way;
        EXPECT_TRUE(grid.FindPath(each.from, each.to, &way));
        EXPECT_EQ(way, each.way);
    }
}

TEST(WalkGrid, FurnitureIsReachedAndWhatLiesOutsideIsNot) {
    const TWalkGrid  grid = MakeFloor({10, 10, 20, 11}); // a corridor
    // Filled beforehand, to show that old points are replaced; a search that fails has to empty
    // the way.
    TWalkGrid::TPath way{{1, 1}};
    EXPECT_TRUE(grid.FindPath({10, 10}, {15, 9}, &way)) << "a blocked cell beside the corridor";
    EXPECT_EQ(way, (TWalkGrid::TPath{{248, 168}, {248, 152}}));
    for (const TPoint& nowhere : {TPoint{15, 8}, TPoint{-1, -1}, TPoint{70, 10}, TPoint{0, 48}}) {
        EXPECT_FALSE(grid.FindPath({10, 10}, nowhere, &way));
        EXPECT_TRUE(way.empty());
    }
    EXPECT_FALSE(grid.FindPath({-1, 3}, {12, 10}, &way));
}

TEST(WalkGrid, ALongWayThroughAMazeIsFound) {
    TWalkGrid grid; // up and down through the whole floor: 1,700 steps
    for (int x = 0; x < 70; x += 2)
        for (int y = 0; y < 48; ++y) grid.SetFree({x, y});
    for (int x = 1; x < 69; x += 2) grid.SetFree({x, x % 4 == 1 ? 47 : 0});
    TWalkGrid::TPath way;
    EXPECT_TRUE(grid.FindPath({0, 0}, {68, 0}, &way));
    // Each of the 34 links between the columns makes two corners. The last of these 68 is the goal
    // itself, so it is not added again.
    EXPECT_EQ(way.size(), 68u);
}

TEST(WalkGrid, CellsOfAFileOutsideTheFloorAreIgnored) {
    TiXmlDocument file;
    file.Parse("<path><c x='3' y='4'/><c x='4' y='4'/><any x='-1' y='4'/><c x='70' y='47'/><c x='5' "
               "y='99999'/></path>");
    TWalkGrid grid;
    grid.Load(file.RootElement());
    TWalkGrid::TPath way;
    EXPECT_TRUE(grid.FindPath({3, 4}, {4, 4}, &way));
    EXPECT_FALSE(grid.FindPath({3, 4}, {6, 4}, &way));
    grid.Load(nullptr);
    // Cell 5, 4 is blocked but beside 4, 4, so it could be reached before. Now it cannot, as
    // loading nothing has cleared the old cells.
    EXPECT_FALSE(grid.FindPath({3, 4}, {5, 4}, &way));
}

} // namespace
