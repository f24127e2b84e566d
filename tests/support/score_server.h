/*
 * Answers the game's score requests from memory, so that tests can submit and list scores without
 * a real service. The web server passes each raw request to Answer, which parses the form in its
 * body, picks the table for game and mode, and wraps the result as XML. Submit checks the account
 * first and changes the table only afterwards, keeping it sorted from the highest score down.
 */
#pragma once

#include "tests/support/web_server.h"

#include <algorithm>
#include <map>

namespace OV51 {

// A small score service (engine/storage/hiscore_service.md) that keeps one table for each game mode and shows it in
// every category. Accounts come into being with their first submission; only the best ten enter.
class TScoreServer {
public:
    std::string              Address() const { return mServer.Address(); }
    std::vector<std::string> Requests() const { return mServer.Requests(); }

private:
    using TFields = std::multimap<std::string, std::string>;
    struct TRow {
        std::string name, anonymous, data;
        int         score;
    };

    // "%41" becomes "A": two hex digits are read and skipped. A "+" stays as it is.
    static std::string Unescape(const std::string& text) {
        std::string plain;
        for (size_t i = 0; i < text.size(); ++i) {
            const bool escaped = text[i] == '%';
            plain += escaped ? char(std::stoi(text.substr(i + 1, 2), nullptr, 16)) : text[i];
            if (escaped) i += 2;
        }
        return plain;
    }
    // Works on single characters, so the "&" of an inserted entity is not escaped again.
    static std::string Quote(const std::string& text) {
        std::string quoted;
        for (const char c : text)
            quoted += c == '&' ? "&amp;" : c == '<' ? "&lt;" : c == '"' ? "&quot;" : std::string(1, c);
        return quoted;
    }
    static TFields Form(const std::string& request) {
        TFields fields;
        // For a body "name=Ann&score=50", counted from its start, end is 8 and equals 4, which
        // gives name and Ann; then at is 9 and the last field ends at the size, 17.
        for (size_t at = request.find("\r\n\r\n") + 4; at < request.size();) {
            const size_t end = std::min(request.find('&', at), request.size());
            const size_t equals = request.find('=', at);
            fields.emplace(request.substr(at, equals - at),
                           Unescape(request.substr(equals + 1, end - equals - 1)));
            at = end + 1;
        }
        return fields;
    }
    // A missing field and an empty one look alike here; where it matters, Submit asks count.
    static std::string Field(const TFields& fields, const char* name) {
        const auto found = fields.find(name);
        return found == fields.end() ? "" : found->second;
    }

    std::string Answer(const std::string& request) {
        const TFields      fields = Form(request);
        const std::string  action = Field(fields, "action");
        // The first request for a game and mode creates their empty table, so even an unknown
        // action has one.
        std::vector<TRow>& table = mTables[Field(fields, "game") + "/" + Field(fields, "mode")];
        std::string        reply;
        if (action == "categories") {
            reply = "<category name=\"Today\"/><category name=\"All time\"/>";
        } else if (action == "scores") {
            for (size_t i = 0; i < table.size(); ++i) reply += Row(table[i], int(i) + 1);
        } else if (action == "submit") {
            reply = Submit(fields, table);
        }
        return TWebServer::Ok("<reply>" + reply + "</reply>");
    }

    std::string Submit(const TFields& fields, std::vector<TRow>& table) {
        const TRow row{Field(fields, "name"), Field(fields, "anonymous"), Field(fields, "data"),
                       std::atoi(Field(fields, "score").c_str())};
        if (row.anonymous == "0") {
            const std::string password = Field(fields, "password");
            // emplace keeps an existing entry, so a new name sets its password and a known one is
            // compared with the stored one.
            if (mAccounts.emplace(row.name, password).first->second != password)
                return "<error>This password is wrong.</error>";
        }
        // Without a score the request only opens or checks an account.
        if (!fields.count("score")) return "";
        // A player has one row in a table, and the new score replaces the old even if it is lower.
        // The same name with another anonymous value is a separate row.
        std::erase_if(
            table, [&](const TRow& old) { return old.name == row.name && old.anonymous == row.anonymous; });
        // Equal scores rank behind older ones: 70 entering 90, 70, 50 gets rank 3.
        const auto place =
            std::find_if(table.begin(), table.end(), [&](const TRow& old) { return old.score < row.score; });
        const int rank = int(place - table.begin()) + 1;
        table.insert(place, row);
        // Drops the eleventh row, which may be the new one; its rank is then 11 and the reply
        // stays empty.
        if (table.size() > 10) table.pop_back();
        return rank <= 10 ? Row(row, rank) : "";
    }

    static std::string Row(const TRow& row, int rank) {
        return "<score rank=\"" + std::to_string(rank) + "\" name=\"" + Quote(row.name) + "\" anonymous=\"" +
               row.anonymous + "\" value=\"" + std::to_string(row.score) + "\" data=\"" + Quote(row.data) +
               "\"/>";
    }

    std::map<std::string, std::vector<TRow>> mTables;
    std::map<std::string, std::string>       mAccounts;
    // Must stay the last member: it is built after the maps and destroyed before them, and its
    // handler uses both.
    TWebServer mServer{[this](const std::string& request) { return Answer(request); }};
};

} // namespace OV51
