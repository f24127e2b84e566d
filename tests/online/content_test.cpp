/*
 * Checks the promotional content in two steps. The first test offers texts as a file in memory to
 * TPromotionalNetwork and compares the verdict with the error record that a listener hears through
 * TGameState. The second parses texts directly with TMoreGamesContent and asks which campaign
 * applies today. The helpers at the top put the JSON together from small pieces, so that a case
 * shows only what is special about it.
 */
#include "engine/script/game_state.h"
#include "game/online/promotional_files.h"
#include "game/online/promotional_network.h"
#include "tests/support/engine_services.h"

#include <gtest/gtest.h>

using namespace OV51;

// Has everything an entry needs; the faulty cases leave parts out or change one.
static const std::string kBanner = R"({"headline": "h", "subline": "s", "campaign": "spring", "gamename": "g",
                                       "image": "i", "link": "l", "type": "t"})";
static const std::string kButton = R"({"up": "u", "down": "d", "link": "l", "type": "t"})";

// The key is spelled as the reader expects it. The remark after the last brace makes every text
// built here also show that comments are accepted.
static std::string Content(const std::string& banners, const std::string& campaigns) {
    return "{\"annoucement\": [" + banners + "], \"moregames\": [" + campaigns + "]} // as of today";
}
// Leaves out the icon and the buttons, which the caller supplies as further members.
static std::string Row(const std::string& further) {
    return R"({"campaign": "c", "row": [{"headline": "h", "subline": "s", "gamename": "g", )" + further +
           "}]}";
}
// Conditions are joined with commas by the caller; an empty string gives an empty list.
static std::string Dated(const std::string& campaign, const std::string& conditions) {
    return "{\"campaign\": \"" + campaign + "\", \"conditions\": [" + conditions + "]}";
}
static std::string Date(const std::string& start, const std::string& end) {
    return R"({"date": {"startdate": ")" + start + R"(", "enddate": ")" + end + "\"}}";
}

// What anybody hears who listens to the game's states
class TBlockListener : public TGameStateHandler {
public:
    bool SetState(const char* name, const char* value) override {
        sHeard += std::string(name) + "=" + value + ";";
        return true;
    }
    // Static, so that the test can read it without keeping a pointer to the listener it registers.
    static inline std::string sHeard;
};

TEST(MoreGamesContent, IsTakenWholeOrReportedOnce) {
    const TEngineServices engine;
    TGameState::RegisterHandler(new TBlockListener);
    TPromotionalNetwork network;

    const std::string syntax = "Error moregames json formatting error",
                      noBanners = "Missing annoucement array",
                      badBanner = "Error moregames.json wrong announcement data",
                      noCampaigns = "Missing moregames array",
                      badCampaign = "Error moregames.json wrong moregames data";
    // An empty second part means that the text is accepted. The texts [] and 7 are valid JSON, so
    // they are reported as lacking the array and not as a formatting error. The 2000 brackets must
    // end in an error rather than exhaust the stack.
    const std::pair<std::string, std::string> kCases[] = {
        {Content("", ""), ""},
        {Content(kBanner, Row("\"icon\": " + kButton + ", \"buttons\": [" + kButton + "]")), ""},
        {Content("", R"({"campaign": "no rows"})"), ""},
        {Content("", Dated("later ones may be broken", Date("2011", "2012") + ", 7")), ""},
        {"", syntax},
        {"<html>", syntax},
        {std::string(2000, '['), syntax},
        {"[]", noBanners},
        {"7", noBanners},
        {R"({"annoucement": {}})", noBanners},
        {Content(R"({"headline": "h"})", ""), badBanner},
        {Content("[]", ""), badBanner},
        {Content(std::string(kBanner).replace(kBanner.find("\"l\""), 3, "8"), ""), badBanner},
        {R"({"annoucement": []})", noCampaigns},
        {Content("", "null"), badCampaign},
        {Content("", Row("\"icon\": " + kButton)), badCampaign},
        {Content("", Row("\"icon\": [], \"buttons\": []")), badCampaign},
        {Content("", Dated("c", R"({"date": "2011"})")), badCampaign},
        {Content("", R"({"campaign": "c", "conditions": {}})"), badCampaign},
    };
    for (const auto& [text, fault] : kCases) {
        // This passes a pointer to the characters. The loop variable refers into kCases, so they
        // outlive the round.
        TFile::AddMemoryFile(kMoreGamesJsonPath, text.data(), unsigned(text.size()));
        TBlockListener::sHeard.clear();
        EXPECT_EQ(network.ValidateMoreGamesJson(), fault.empty()) << text;
        const std::string name = "-status=More_Games_Validation_Error;";
        // The name starts with -status= and so completes both begin and end. A fault is heard as
        // three states: begin-status, add-value with the message, end-status. Good content is
        // silent.
        EXPECT_EQ(TBlockListener::sHeard,
                  fault.empty() ? "" : "begin" + name + "add-value=" + fault + ";end" + name)
            << text;
        EXPECT_EQ(network.GetMoreGames() != nullptr, fault.empty());
        network.DeleteMoreGamesJsonBuffer();
    }
}

TEST(MoreGamesContent, TheFirstEntryOfTheDayIsShown) {
    const TEngineServices engine;
    // On 2 January 2015 these would be 2015 and 201501022359. Dates may thus be as short as a
    // year, and the range from one to the other always includes today.
    const std::string     year = TPlatform::FormatTime("%Y").to_string(),
                      minute = TPlatform::FormatTime("%Y%m%d").to_string() + "2359";
    const std::string past = Dated("past", Date("2011", "201112")), always = R"({"campaign": "always"})";
    // One matching condition is enough, as in today, whose first range is long past. An empty list
    // of conditions never matches, whereas a campaign without the member always does. Empty dates
    // leave that end open.
    const std::pair<std::string, std::string> kCases[] = {
        {"", "(none)"},
        {past, "(none)"},
        {past + "," + always, "always"},
        {always + "," + past, "always"},
        {Dated("today", Date("2011", "2012") + "," + Date(year, minute)) + "," + always, "today"},
        {Dated("never", "") + "," + Dated("open", Date("", "")), "open"},
        {Dated("next century", Date("2100", "")), "(none)"},
    };
    for (const auto& [campaigns, chosen] : kCases) {
        TMoreGamesContent content;
        // Parse returns the error message, so null means success.
        ASSERT_EQ(content.Parse(Content("", campaigns)), nullptr);
        // Null if no campaign applies, which the table writes as (none).
        const auto* campaign = content.GetCampaign();
        EXPECT_EQ(campaign ? campaign->campaign.to_string() : "(none)", chosen) << campaigns;
    }
}
