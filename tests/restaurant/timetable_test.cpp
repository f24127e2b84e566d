/*
 * Plays timetables written as XML without a restaurant and compares the colours of the guests who
 * come. Load() puts the lines into a level and returns the table. Play() takes its own copy, so
 * one table can be played several times, each time from its beginning.
 */
#include "game/restaurant/timetable.h"

#include "engine/files/xml.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

TTimetable Load(const char* lines) {
    TiXmlDocument file;
    file.Parse((std::string("<level>") + lines + "</level>").c_str());
    TTimetable table;
    table.LoadGuests(file.RootElement());
    return table;
}

// Who has come after so many seconds, by colour
std::vector<int> Play(TTimetable table, float seconds) {
    std::vector<int> came;
    // Quarters of a second add up without rounding. The inner loop advances again after each
    // group, so groups due together come in the same step.
    for (float time = 0; time < seconds; time += 0.25f)
        while (table.Advance(0.25f) && !table.IsOver())
            for (int i = table.GetGroupSize(); i > 0; --i) came.push_back(table.Take().color);
    return came;
}

using TColors = std::vector<int>;

// The first group has two places and takes customer2 along, so his 50 seconds are not waited for.
// Customer3 is due 7 seconds after that group, at 3 + 7 = 10.
TEST(Timetable, ATimeBeginsWhenTheGroupBeforeHasCome) {
    const TTimetable table = Load("<line1><customer1 abs_time='5' time='3' count='2' color='1'/>"
                                  "<customer2 abs_time='6' time='50' color='2'/>"
                                  "<customer3 abs_time='9' time='7' count='1' color='3'/></line1>");
    EXPECT_EQ(Play(table, 2.5f), TColors());
    EXPECT_EQ(Play(table, 9.5f), (TColors{1, 2}));
    EXPECT_EQ(Play(table, 10.5f), (TColors{1, 2, 3}));
}

TEST(Timetable, LinesAreOneSequence) {
    const TTimetable table =
        Load("<line1><customer1 abs_time='10' color='1'/><customer2 abs_time='5' color='2'/>"
             "<customer4 abs_time='0' color='5'/></line1>"
             "<line3><customer1 abs_time='5' color='3'/><customer2 abs_time='1'/></line3>"
             "<line7><customer1 abs_time='0' color='4'/></line7>");
    // Entries of all lines are ordered by abs_time, and equal ones keep the order of their lines:
    // 2 and 3 at 5, then 1 at 10.
    EXPECT_EQ(Play(table, 1), (TColors{2, 3, 1}))
        << "a gap ends its line, no colour brings nobody, cars go apart";
}

TEST(Timetable, GroupsAreNeverLargerThanATableOrThanWhoIsLeft) {
    const struct {
        const char* count;
        int         size;
    } cases[] = {{"0", 1}, {"-3", 1}, {"2", 2}, {"9", 2}};
    // A count below 1 still brings one guest, and 9 is cut to the two who fit at a table. With a
    // single guest left the size is 1, whatever the file says.
    for (const auto& each : cases) {
        const std::string entry = std::string("<customer1 color='1' count='") + each.count + "'/>";
        EXPECT_EQ(Load(("<line1>" + entry + "<customer2 color='1'/><customer3 color='1'/></line1>").c_str())
                      .GetGroupSize(),
                  each.size);
        EXPECT_EQ(Load(("<line1>" + entry + "</line1>").c_str()).GetGroupSize(), 1);
    }
}

} // namespace
