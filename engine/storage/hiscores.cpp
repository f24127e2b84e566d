/*
 * Keeps scores and medals by player in a local store and exchanges them with a score server, one
 * request at a time. A request goes through Prepare, which ends the one before, then takes its
 * arguments and is sent by Start. The reply is read when GetServerRequestStatus is polled: until
 * then the status stays at running even if the transfer has ended. TakeReply fills the categories
 * or the server table, or notes in the local store what was submitted. RequestScores names a
 * category by its index, so the categories must have been fetched first.
 */
#include "engine/storage/hiscores.h"

#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/files/xml.h"
#include "engine/network/http_transfer.h"
#include "engine/network/simple_http.h"
#include "engine/storage/local_scores.h"

namespace OV51 {

namespace {

constexpr const char* kUnreachable = "The score server cannot be reached.";
constexpr const char* kNothingToSend = "There is nothing to submit yet.";
constexpr const char* kPlainNamesOnly = "The name may only hold plain letters, digits and signs.";

struct TServerRow {
    int  rank;
    str  name;
    bool anonymous;
    int  score;
    str  gameData;
};

// Lets callers pass null for what they do not want to know.
template <class Value, class Source>
void Give(Value* out, const Source& value) {
    if (out) *out = value;
}

} // namespace

struct TQkHiscores::TData {
    enum ERequest { kCategories, kTable, kSubmission };
    // GetServerRequestStatus hands these numbers out as int, so they are part of the interface.
    enum EStatus { kFinished = 0, kRunning = 1, kFailed = 2 };

    // What a submission carries, for when it has arrived
    struct TSubmission {
        str  player;
        int  mode = 0;
        bool hasScore = false;
        int  score = 0;
        str  name;
        bool anonymous = false;
    };

    void Fail(const str& why);
    bool Prepare(ERequest kind, const char* action);
    void Start();
    void TakeReply();
    void TakeSubmitted(bool entered);

    TLocalScores local;
    str          player, name;
    int          mode = 0;

    std::vector<str>        categories;
    std::vector<TServerRow> serverTable;

    TSimpleHttp http;
    ERequest    request = kCategories;
    // Before the first request the status is already a failure with a text, so a poll at that time
    // gets a definite answer.
    EStatus     status = kFailed;
    str         error = kUnreachable;
    bool        qualified = false;
    // A copy taken when sending: player and mode may change while the request runs, and the result
    // must still reach the right ones.
    TSubmission submission;
};

TQkHiscores::TQkHiscores()
    : mData(std::make_unique<TData>()) {
    mData->http.SetFollowRedirects(false); // a password goes to the configured address and no further
}

TQkHiscores::~TQkHiscores() = default;

void TQkHiscores::SetPlayer(const str& id, const str& name) {
    mData->player = id;
    mData->name = name;
    mData->local.Rename(id, name);
}

void TQkHiscores::ForgetPlayer(const str& id) {
    // The answer to what he has submitted would bring him back.
    if (mData->status == TData::kRunning && mData->request == TData::kSubmission &&
        mData->submission.player == id)
        mData->Fail(kUnreachable);
    mData->local.Forget(id);
}

// A mode out of range is ignored and the one before stays.
void TQkHiscores::SetGameMode(int mode) {
    if (mode >= 0 && mode < TLocalScores::kModes) mData->mode = mode;
}

void TQkHiscores::LogScore(int score, const str& gameData) {
    mData->local.Log(mData->mode, mData->player, mData->name, score, gameData);
}

void TQkHiscores::LogMedal(int medal) {
    TLocalScores::TPlayer player = mData->local.GetPlayer(mData->player);
    if (player.medals.insert(medal).second) mData->local.SetPlayer(mData->player, player);
}

int TQkHiscores::GetScoreCount(bool local) const {
    return int(local ? mData->local.GetTable(mData->mode).size() : mData->serverTable.size());
}

bool TQkHiscores::GetScore(bool local, int index, int* rank, str* name, bool* anonymous, int* score,
                           str* gameData) const {
    if (index < 0 || index >= GetScoreCount(local)) return false;
    TServerRow row;
    if (local) {
        const TLocalScores::TRow& own = mData->local.GetTable(mData->mode)[size_t(index)];
        // Local rows take their rank from their place: the first, index 0, is rank 1.
        row = {index + 1, own.name, false, own.score, own.gameData};
    } else {
        row = mData->serverTable[size_t(index)];
    }
    Give(rank, row.rank);
    Give(name, row.name);
    Give(anonymous, row.anonymous);
    Give(score, row.score);
    Give(gameData, row.gameData);
    return true;
}

// Finds a row and lets GetScore copy it out; an index left at -1 fails the range check there, so
// "not found" needs no case here.
bool TQkHiscores::GetUserBestScore(EUserScore kind, int* score, int* rank, str* gameData) const {
    int index = -1;
    if (kind == kOnServer) {
        // An account's name is its own; others may have the same name without one, but hardly the same score.
        const TLocalScores::TPlayer player = mData->local.GetPlayer(mData->player);
        const auto&                 table = mData->serverTable;
        for (int i = 0; i < int(table.size()) && index < 0; ++i) {
            const TServerRow& row = table[size_t(i)];
            // Without an earlier submission lastName is empty and must match no row. For an
            // account the name is enough; without one, name "abc" and last score 500 pass over an
            // anonymous "abc" with 700.
            if (!player.lastName.empty() && row.name == player.lastName &&
                row.anonymous == player.lastAnonymous && (!row.anonymous || row.score == player.lastScore))
                index = i;
        }
    } else {
        index = mData->local.Find(mData->mode, mData->player);
        // kUnsubmitted finds nothing if the player's row has been sent already; no other row is
        // tried.
        if (index >= 0 && kind == kUnsubmitted && mData->local.GetTable(mData->mode)[size_t(index)].submitted)
            index = -1;
    }
    return GetScore(kind != kOnServer, index, rank, nullptr, nullptr, score, gameData);
}

int TQkHiscores::GetCategoryCount() const {
    return int(mData->categories.size());
}

bool TQkHiscores::GetCategoryName(int index, str* name) const {
    if (index < 0 || index >= GetCategoryCount()) return false;
    Give(name, mData->categories[size_t(index)]);
    return true;
}

bool TQkHiscores::GetRememberedUserInfo(str* user, str* password) const {
    const TLocalScores::TPlayer player = mData->local.GetPlayer(mData->player);
    if (player.user.empty()) return false;
    Give(user, player.user);
    Give(password, player.password);
    return true;
}

void TQkHiscores::RequestCategoryInformation() {
    if (mData->Prepare(TData::kCategories, "categories")) mData->Start();
}

void TQkHiscores::RequestScores(int category) {
    str name;
    if (!mData->Prepare(TData::kTable, "scores")) return;
    // Prepare came first, so a wrong index also ends an earlier request instead of leaving its
    // answer to be read as this one's.
    if (!GetCategoryName(category, &name)) return mData->Fail(kUnreachable);
    mData->http.AddArg("category", name);
    mData->Start();
}

bool TQkHiscores::SubmitData(const str& user, const str& password, bool remember, ESubmitMode mode) {
    TData& data = *mData;
    // Whatever keeps a submission from starting, the answer is not an earlier request's.
    if (user.empty() || !user.is_ascii()) return data.Fail(kPlainNamesOnly), false;

    TLocalScores::TPlayer player = data.local.GetPlayer(data.player);
    const bool            anonymous = password.empty();
    // A password to be remembered is stored with its name, and a submission that is not to be
    // remembered wipes what was stored. One without a password that asks to be remembered leaves
    // the stored account as it was.
    if (!anonymous || !remember) {
        player.user = remember ? user : str();
        player.password = remember ? password : str();
        data.local.SetPlayer(data.player, player);
    }

    if (!data.Prepare(TData::kSubmission, "submit")) return false;
    TData::TSubmission& sent = data.submission;
    sent = {data.player, data.mode, false, 0, user, anonymous};
    data.http.AddArg("name", user);
    data.http.AddArg("password", password);
    data.http.AddArg("anonymous", anonymous ? "1" : "0");
    str gameData;
    if ((mode & kScores) && GetUserBestScore(kBest, &sent.score, nullptr, &gameData)) {
        sent.hasScore = true;
        data.http.AddArg("score", str::getFormatted("%d", sent.score));
        data.http.AddArg("data", gameData);
    }
    bool hasMedals = false;
    // Medals are sent under their configured names, one argument for each that has a name.
    for (const int medal : (mode & kMedals) ? player.medals : std::set<int>()) {
        const str name = TPlatform::GetConfig(str::getFormatted("%s%d", TPlatform::kQKGameMedalName, medal));
        if (name.empty()) continue; // the service does not know it
        data.http.AddArg("medal", name);
        hasMedals = true;
    }
    // The password is already among the arguments; Fail drops them along with the attempt.
    if (!sent.hasScore && !hasMedals) return data.Fail(kNothingToSend), false;
    data.Start();
    return true;
}

// The first poll after the transfer has ended takes the reply; the status is then no longer
// running, so later polls repeat the result without parsing again.
int TQkHiscores::GetServerRequestStatus(str* error, bool* qualified) {
    if (mData->status == TData::kRunning && mData->http.GetStatus() != TSimpleHttp::kRunning)
        mData->TakeReply();
    if (mData->status == TData::kFailed) Give(error, mData->error);
    Give(qualified, mData->status == TData::kFinished && mData->qualified);
    return mData->status;
}

void TQkHiscores::TData::Fail(const str& why) {
    http.Init("", false); // ends what runs, and forgets a password
    status = kFailed;
    error = why;
}

// Leaves the status at failed until Start sets it to running, so whoever gives up halfway has a
// failure to show. Further arguments are added after it, since Init begins anew.
bool TQkHiscores::TData::Prepare(ERequest kind, const char* action) {
    Fail(kUnreachable);
    const str url = TPlatform::GetConfig("hiscoreurl");
    if (url.empty()) return false;
    if (!IsSafeForSecrets(url)) {
        qkWriteDbg("The score server must have an https address.");
        return false;
    }
    request = kind;
    http.Init(url, true);
    http.SetTimeLimit(TSimpleHttp::kAnswerMs);
    http.AddArg("game", TPlatform::GetConfig(TPlatform::kQKGameHandle));
    // Modes count from 0 here and from 1 in the configuration: mode 0 asks for the name that ends
    // in 1.
    http.AddArg("mode",
                TPlatform::GetConfig(str::getFormatted("%s%d", TPlatform::kQKGameModeName, mode + 1)));
    http.AddArg("action", action);
    return true;
}

void TQkHiscores::TData::Start() {
    http.DoRequest();
    status = kRunning;
    qualified = false;
}

void TQkHiscores::TData::TakeReply() {
    TiXmlDocument document;
    const bool    there = http.GetStatus() == TSimpleHttp::kFinished &&
                       ParseXml(&document, str(http.GetContents(), size_t(http.GetBytesReceived())));
    // The body is read even when the code is 400 or more: a 403 with an "error" text fails with
    // the server's words, a 500 without one with kUnreachable.
    const bool          good = there && http.GetResponseCode() < 400;
    const TiXmlElement* reply = there ? document.RootElement() : nullptr;
    const TiXmlElement* refusal = reply ? reply->FirstChildElement("error") : nullptr;
    if (!good || !reply || reply->ValueStr() != "reply" || refusal)
        return Fail(refusal && refusal->GetText() ? refusal->GetText() : kUnreachable);

    // The document holds its own copy of the text, so the transfer can be cleared before the rows
    // are read.
    http.Init("", false);
    status = kFinished;
    if (request == kSubmission) {
        // A "score" element in the reply, whatever it holds, counts as having qualified.
        TakeSubmitted(reply->FirstChildElement("score"));
    } else if (request == kCategories) {
        categories.clear();
        for (auto* each = reply->FirstChildElement("category"); each;
             each = each->NextSiblingElement("category"))
            categories.push_back(XmlAttribute(each, "name"));
    } else {
        serverTable.clear();
        for (auto* each = reply->FirstChildElement("score"); each; each = each->NextSiblingElement("score"))
            serverTable.push_back({XmlInt(each, "rank"), XmlAttribute(each, "name"),
                                   XmlInt(each, "anonymous") != 0, XmlInt(each, "value"),
                                   XmlAttribute(each, "data")});
    }
}

void TQkHiscores::TData::TakeSubmitted(bool entered) {
    qualified = entered;
    TLocalScores::TPlayer owner = local.GetPlayer(submission.player);
    owner.lastName = submission.name;
    owner.lastAnonymous = submission.anonymous;
    // After medals alone the score of an earlier submission stays, for GetUserBestScore to match
    // rows with.
    if (submission.hasScore) owner.lastScore = submission.score;
    local.SetPlayer(submission.player, owner);
    // The sent score goes along, as LogScore may have entered another while the request ran.
    if (submission.hasScore) local.MarkSubmitted(submission.mode, submission.player, submission.score);
}

} // namespace OV51
