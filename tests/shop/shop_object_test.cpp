/*
 * Draws a shop object into a running game scene, captures the picture and adds up the colours
 * around the machine's middle, so that each state can be told by its brightness.
 */
#include "game/shop/shop_object.h"
#include "game/shop/upgrades.h"
#include "tests/support/game_scene.h"

#include <gtest/gtest.h>

using namespace OV51;

// The coffee machine of the first restaurant, which nobody has at first
TEST(ShopObject, IsAsBrightAsItsMeaning) {
    using O = TSHShopObject;
    TGameScene  scene;
    const auto  room = scene.mGame.Capture();
    const TVec2 place{790, 282};
    const auto  getLight = [&](const TImage& image) { // of the machine's middle
        int light = 0;
        for (int x = -12; x < 12; ++x)
            for (int y = -30; y < -10; ++y) {
                 const TColor32 color = image.At(int(place.x) + x, int(place.y) + y);
                 light += color.Red() + color.Green() + color.Blue();
            }
        return double(light);
    };
    // The object lives only as long as this call, so each measurement begins with a room without
    // it, and the states are set in the order given.
    const auto show = [&](std::initializer_list<O::EState> states) {
        O object(TSHUpgrades::kCoffee);
        for (const O::EState state : states) object.SetState(state);
        return getLight(scene.mGame.Capture());
    };
    const double bright = show({O::kPreview}), background = getLight(room);
    // The machine may be lighter or darker than the wall behind it; a difference of more than a
    // fifth is enough.
    EXPECT_GT(std::abs(bright - background), background / 5) << "it is to be seen";
    EXPECT_EQ(show({O::kBefore}), background);
    EXPECT_EQ(show({O::kPreview, O::kBefore}), background);
    EXPECT_NEAR(show({O::kBought}), bright / 2, bright / 50) << "it has long been there";
    EXPECT_EQ(show({O::kPreview, O::kBought}), bright) << "it is new";

    O object(TSHUpgrades::kCoffee);
    object.Buy();
    // 100 steps of 0.02 make two seconds.
    for (int i = 0; i < 100; ++i) {
        object.Update(0.02f);
        scene.mGame.RunFrames();
    }
    EXPECT_EQ(getLight(scene.mGame.Capture()), bright) << "it swells and sparkles only for a moment";
}
