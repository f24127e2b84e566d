// What scripts ask of the device and its screens.

#include "engine/core/platform.h"
#include "game/flow/ui_utilities.h"

#include <gtest/gtest.h>

using namespace OV51;

// Without a setting lengths are halved. The odd negative value shows the rounding: -1.5 becomes -2
// at a device scale of 1 but -1 at 2.
TEST(UIUtilities, LengthsFollowTheDisplay) {
    const struct {
        int         value;
        float       deviceScale;
        const char* key;
        int         expected;
    } cases[] = {
        {100, 1, nullptr, 50},
        {100, 1, "kludgedoublescaling", 100},
        {100, 2, nullptr, 50},
        {100, 2, TPlatform::kAllowRetinaAndNonRetina, 100},
        {-3, 1, nullptr, -2},
        {-3, 2, nullptr, -1},
        {-3, 2, "scaling_disabled", -3},
    };
    for (const auto& [value, deviceScale, key, expected] : cases) {
        if (key) TPlatform::SetConfig(key, "1");
        EXPECT_EQ(UIUtilities::ScaleCoordinate(value, deviceScale), expected)
            << value << " " << (key ? key : "");
        // The configuration outlives the case, so the key is switched off before the next one.
        if (key) TPlatform::SetConfig(key, "0");
    }
}

// The range is held against the real clock, so the first expectation holds until its end in 2035.
// An unreadable start makes the answer no, even though the end is still to come.
TEST(UIUtilities, WhatCannotBeReadIsNoTime) {
    EXPECT_TRUE(UIUtilities::IsCurrentTimeInRange("2011-03-15 12:00", "2035-01-01 00:00"));
    EXPECT_FALSE(UIUtilities::IsCurrentTimeInRange("2011-03-15 12:00", "2011-03-15 12:30"));
    EXPECT_FALSE(UIUtilities::IsCurrentTimeInRange("some day", "2035-01-01 00:00"));

    // Kept and put back at the end, since other tests share the configuration.
    const str version = TPlatform::GetConfig(TPlatform::kDeviceSystemVersion);
    TPlatform::SetConfig(TPlatform::kDeviceSystemVersion, "5");
    // Both parts in one number: "5" has no second part, which counts as 0 and gives 50, while
    // "4.3.3" gives 43 and its third part plays no role.
    EXPECT_EQ(UIUtilities::GetSystemVersion(0) * 10 + UIUtilities::GetSystemVersion(1), 50);
    TPlatform::SetConfig(TPlatform::kDeviceSystemVersion, "4.3.3");
    EXPECT_EQ(UIUtilities::GetSystemVersion(0) * 10 + UIUtilities::GetSystemVersion(1), 43);
    TPlatform::SetConfig(TPlatform::kDeviceSystemVersion, version);
}
