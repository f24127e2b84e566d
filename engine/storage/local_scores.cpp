/*
 * Keeps the score tables and what belongs to the players in memory, and mirrors both as one JSON
 * text under a single key of the preferences store. The constructor reads that text once. After
 * that queries are answered from memory, and a change is made there first and then written by
 * Save, which builds the whole text anew. The order of the rows is kept by Log alone, and Load
 * takes it over as it finds it.
 */
#include "engine/storage/local_scores.h"

#include "engine/core/system.h"
#include "engine/files/json.h"

namespace OV51 {

static constexpr size_t      kMostRows = 100;
static constexpr const char* kKey = "scores";

static Json::Value Text(const str& text) {
    return Json::Value(text.to_string());
}

TLocalScores::TLocalScores() {
    // Load fills the members as it goes, so what it has read before a value of the wrong kind
    // throws stays in them.
    try {
        Load();
    } catch (const Json::Exception& error) {
        qkWriteDbg(str::getFormatted("The high scores are not as they were written: %s", error.what()));
    }
}

void TLocalScores::Load() {
    Json::Value stored;
    // A store without the key gives "{}", an empty object, in which the loops below find nothing.
    if (!ParseJson(&stored, mStore.GetStr(kKey, "{}", -1))) return;
    for (int mode = 0; mode < kModes; ++mode)
        for (const Json::Value& row : stored["tables"][mode])
            mTables[mode].push_back({row["player"].asString(), row["name"].asString(), row["score"].asInt(),
                                     row["data"].asString(), row["submitted"].asBool()});
    // Where no player was saved this is null, for which getMemberNames gives an empty list.
    for (const std::string& id : stored["players"].getMemberNames()) {
        const Json::Value& from = stored["players"][id];
        TPlayer&           player = mPlayers[id];
        player.user = from["user"].asString();
        player.password = from["password"].asString();
        for (const Json::Value& medal : from["medals"]) player.medals.insert(medal.asInt());
        player.lastName = from["lastName"].asString();
        player.lastAnonymous = from["lastAnonymous"].asBool();
        player.lastScore = from["lastScore"].asInt();
    }
}

void TLocalScores::Save() {
    Json::Value stored;
    for (int mode = 0; mode < kModes; ++mode) {
        // A mode without rows gets an empty array, not null.
        Json::Value& table = stored["tables"][mode] = Json::Value(Json::arrayValue);
        for (const TRow& row : mTables[mode]) {
            Json::Value& to = table.append(Json::Value());
            to["player"] = Text(row.player);
            to["name"] = Text(row.name);
            to["score"] = row.score;
            to["data"] = Text(row.gameData);
            to["submitted"] = row.submitted;
        }
    }
    for (const auto& [id, player] : mPlayers) {
        Json::Value& to = stored["players"][id.to_string()];
        to["user"] = Text(player.user);
        to["password"] = Text(player.password);
        for (const int medal : player.medals) to["medals"].append(medal);
        to["lastName"] = Text(player.lastName);
        to["lastAnonymous"] = player.lastAnonymous;
        to["lastScore"] = player.lastScore;
    }
    mStore.SetStr(kKey, Json::writeString(Json::StreamWriterBuilder(), stored), -1, true);
}

int TLocalScores::Find(int mode, const str& player) const {
    const TTable& table = GetTable(mode);
    const auto    row =
        std::find_if(table.begin(), table.end(), [&](const TRow& r) { return r.player == player; });
    return row == table.end() ? -1 : int(row - table.begin());
}

void TLocalScores::Log(int mode, const str& player, const str& name, int score, const str& gameData) {
    TTable&   table = mTables[mode];
    const int old = Find(mode, player);
    // An equal score changes nothing: the older row keeps its place, its game data and its
    // submitted mark.
    if (old >= 0 && table[size_t(old)].score >= score) return;
    if (old >= 0) table.erase(table.begin() + old);
    // The first lower row, so that equal scores stay in order: into 900, 700, 500 a new 700 goes
    // at index 2.
    const auto place =
        std::find_if(table.begin(), table.end(), [&](const TRow& row) { return row.score < score; });
    table.insert(place, {player, name, score, gameData, false});
    // In a full table this may be the new row itself, if no other is lower.
    if (table.size() > kMostRows) table.pop_back();
    Save();
}

void TLocalScores::MarkSubmitted(int mode, const str& player, int score) {
    const int row = Find(mode, player);
    // If 500 was sent and 600 logged since, the row stays unsubmitted.
    if (row < 0 || mTables[mode][size_t(row)].score != score) return;
    mTables[mode][size_t(row)].submitted = true;
    Save();
}

void TLocalScores::Rename(const str& player, const str& name) {
    bool changed = false;
    for (TTable& table : mTables)
        for (TRow& row : table)
            if (row.player == player && !(row.name == name)) {
                row.name = name;
                changed = true;
            }
    if (changed) Save();
}

void TLocalScores::Forget(const str& player) {
    for (TTable& table : mTables) std::erase_if(table, [&](const TRow& row) { return row.player == player; });
    mPlayers.erase(player);
    Save();
}

// Gives a copy, empty for an unknown player; a change to it counts only once SetPlayer has stored
// it.
TLocalScores::TPlayer TLocalScores::GetPlayer(const str& player) const {
    const auto found = mPlayers.find(player);
    return found == mPlayers.end() ? TPlayer() : found->second;
}

void TLocalScores::SetPlayer(const str& player, const TPlayer& data) {
    mPlayers[player] = data;
    Save();
}

} // namespace OV51
