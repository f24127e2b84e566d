/*
 * Shows one of two tables, the device's or the service's, and steers by mState. A request to the
 * service puts the window into a waiting state; OnTaskAnimate then polls, goes on from categories
 * to scores and ends in kGlobal or kFailed. UpdateText builds the view anew out of the state,
 * hiding everything first, and Refresh calls the script's UpdateButtons as well. Code that changes
 * mState, mCategory or mSubmission has to call one of the two afterwards, or the old view stays.
 */
#include "game/menu/hiscore.h"

#include "engine/core/platform.h"
#include "engine/script/bind.h"
#include "engine/storage/hiscores.h"
#include "engine/text/string_table.h"
#include "engine/text/text_graphic.h"
#include "engine/windows/message.h"
#include "engine/windows/text.h"
#include "engine/windows/window_manager.h"
#include "engine/windows/window_script.h"
#include "game/progress/settings.h"

using namespace OV51;

OV_DYNAMIC_CREATE(THiscore, TWindow)

static TQkHiscores& Scores() {
    return *TSettings::GetInstance()->mHiscores;
}

static str GetText(const char* label, const str& argument = str()) {
    return TPlatform::GetInstance()->GetStringTable()->GetString(label, argument);
}

static bool IsLocalOnly() {
    return TPlatform::IsEnabled(TPlatform::kHiscoreLocalOnly);
}

THiscore::THiscore()
    : mLua(TPlatform::GetInstance()->GetScript()) {
    mLua.Member("HSGetState", this, &THiscore::GetState);
    mLua.Member("EligibleScoreAvailable", this, &THiscore::EligibleScoreAvailable);
    mLua.Member("ScoreAvailable", this, &THiscore::ScoreAvailable);
    mLua.Member("UpdateText", this, &THiscore::UpdateText);
    mLua.Member("SubmissionDone", this, &THiscore::SubmissionDone);
}

void THiscore::PostChildrenInit(TWindowStyle& style) {
    TWindow::PostChildrenInit(style);
    StartWindowAnimation(20);
    Refresh();
}

bool THiscore::EligibleScoreAvailable() const {
    return Scores().GetUserBestScore(TQkHiscores::kUnsubmitted, nullptr);
}

bool THiscore::ScoreAvailable() const {
    return Scores().GetUserBestScore(TQkHiscores::kBest, nullptr);
}

// The script comes last and may ask HSGetState and the other functions, so the state has to be
// final before this is called.
void THiscore::Refresh() {
    UpdateText();
    TWindowManager::GetInstance()->GetScript()->DoLuaString("UpdateButtons()");
}

// What is to be read

void THiscore::Show(const str& child, bool visible) {
    if (TWindow* window = GetChildWindow(child)) window->SetFlag(kVisible, visible);
}

void THiscore::ShowText(const str& child, const str& text) {
    if (TText* window = FindChild<TText>(child)) window->SetText(text);
    Show(child);
}

void THiscore::UpdateText() {
    // The rows are emptied as well as hidden. ShowText makes its child visible, so the hiding has
    // to come second.
    for (int row = 1; row <= kRows; ++row)
        for (const char* child : {"name%d", "score%d", "%d", "p1_%d"}) {
            ShowText(str::getFormatted(child, row), str());
            Show(str::getFormatted(child, row), false);
        }
    for (const char* child : {"eligible", "eligibleasterisk", "server", "error", "info", "category", "local",
                              "global", "topplayers", "congratulations", "dnq", "yourrank",
                              "yourrankglobalinfo", "rankvalue", "scrollup", "scrolldown"})
        Show(child, false);

    const int mode = TSettings::GetInstance()->mCurrentGameMode;
    ShowText("gamemode", mode == 0 ? GetText("storymode") : mode == 1 ? GetText("storyexpertmode") : str());
    if (mState == kLocal || mState == kGlobal) ShowRows();
    if (mState == kLocal && !IsLocalOnly()) {
        const bool isEligible = EligibleScoreAvailable();
        Show("eligible", isEligible);
        Show("eligibleasterisk", isEligible);
        Show("info");
    }
    if (mState == kGlobal) ShowServiceNotes();
    Show("server", mState == kAskingCategories || mState == kAskingScores);
    if (mState == kFailed) ShowText("error", mError);
}

void THiscore::ShowRows() {
    const bool isLocal = mState == kLocal;
    // The rows of a table that the service no longer has are still there.
    const int count = isLocal || Scores().GetCategoryCount() > 0 ? Scores().GetScoreCount(isLocal) : 0;
    // Scrolled to its end, a table still fills five rows: of 23 scores the steps of ten go 0, 10
    // and then 20 cut to 18, which shows the places 19 to 23. With fewer than five scores the
    // bound is negative, and the outer max makes it 0.
    mScroll = isLocal ? 0 : std::max(std::min(mScroll, count - 5), 0);
    if (IsLocalOnly())
        Show("topplayers", isLocal);
    else
        Show(isLocal ? "local" : "global");
    Show("scrollup", mScroll > 0);
    Show("scrolldown", !isLocal && mScroll + kRows < count);

    const bool hasPortraits = !IsLocalOnly() && !TPlatform::IsEnabled(TPlatform::kHiscoreAnonymous);
    for (int row = 1; row <= std::min(kRows, count - mScroll); ++row) {
        int  rank = 0, score = 0;
        str  name;
        bool isAnonymous = false;
        // The rows from the first one that cannot be read stay empty and hidden, as UpdateText
        // left them.
        if (!Scores().GetScore(isLocal, mScroll + row - 1, &rank, &name, &isAnonymous, &score, nullptr))
            break;
        ShowText(str::getFormatted("name%d", row), WithoutMarkup(name));
        ShowText(str::getFormatted("score%d", row), str::getFormatted("%d", score));
        ShowText(str::getFormatted("%d", row), str::getFormatted("%d.", rank));
        Show(str::getFormatted("p1_%d", row), hasPortraits && !isAnonymous);
    }
}

void THiscore::ShowServiceNotes() {
    str name;
    if (Scores().GetCategoryName(mCategory, &name))
        ShowText("category", name);
    else
        Show("category");
    int        rank = 0;
    const bool hasRank = Scores().GetUserBestScore(TQkHiscores::kOnServer, nullptr, &rank);
    if (hasRank) ShowText("yourrank", GetText("yourrank", str::getFormatted("%d", rank)));
    Show("congratulations", mSubmission == kQualified);
    Show("dnq", mSubmission == kNotQualified);
    // Shows when there is neither a rank nor an answer to a submission, so it does not stand
    // beside either of them.
    Show("yourrankglobalinfo", !hasRank && mSubmission == kNoSubmission);
}

// Other tables

void THiscore::AskForCategories() {
    // The state has to change along with the request, since OnTaskAnimate asks the service for
    // news just in the two asking states.
    mState = kAskingCategories;
    Scores().RequestCategoryInformation();
}

void THiscore::AskForScores() {
    mState = kAskingScores;
    Scores().RequestScores(mCategory);
}

void THiscore::SubmissionDone(bool qualified) {
    AskForCategories();
    // The answer is kept through both requests, and ShowServiceNotes shows it once the table has
    // come.
    mSubmission = qualified ? kQualified : kNotQualified;
    Refresh();
}

void THiscore::ChangeMode(int step) { // there are two
    TSettings* settings = TSettings::GetInstance();
    const int  mode = settings->mCurrentGameMode + step;
    // Goes round: a step of -1 from 0 gives 1, a step of 1 from 1 gives 0.
    settings->SetCurrentGameMode(mode < 0 ? 1 : mode > 1 ? 0 : mode);
    // The rows that the service sent belong to the old mode, so they are asked for again; for the
    // device's table Refresh is enough.
    if (mState == kGlobal) AskForScores();
    mSubmission = kNoSubmission;
    Refresh();
}

void THiscore::ChangeCategory(int step) {
    const int count = Scores().GetCategoryCount();
    if (count == 0) { // perhaps there are some now
        AskForCategories();
        return Refresh();
    }
    mCategory += step;
    // Goes round at both ends: of three categories, 0 steps back to 2 and 2 steps on to 0.
    if (mCategory < 0) mCategory = std::max(count - 1, 0);
    if (mCategory >= count) mCategory = 0;
    AskForScores();
    Refresh();
}

bool THiscore::OnMessage(const TMessage& message) {
    if (message.type != TMessage::kButtonPress) return false;
    const str& button = message.text;
    if (button == "gamemodeleft" || button == "gamemoderight") {
        // While a request runs, and after a failed one, the mode stays as it is and the message
        // counts as unhandled.
        if (mState != kLocal && mState != kGlobal) return false;
        ChangeMode(button == "gamemodeleft" ? -1 : 1);
        return true;
    }
    if (button == "categoryleft" || button == "categoryright") {
        ChangeCategory(button == "categoryleft" ? -1 : 1);
        return true;
    }
    if (button == "view") {
        AskForCategories();
        mSubmission = kNoSubmission;
        Refresh();
    } else if (button == "viewlocal") {
        mState = kLocal;
        Refresh();
    } else if (button == "scrollup" || button == "scrolldown") {
        // This may leave the table's range; ShowRows, which UpdateText calls, brings it back. The
        // script's UpdateButtons is not called for a scroll.
        mScroll += button == "scrollup" ? -kRows : kRows;
        UpdateText();
    }
    return false;
}

bool THiscore::OnTaskAnimate() {
    if (mState != kAskingCategories && mState != kAskingScores) return true;
    str       error;
    bool      qualified = false;
    const int status = Scores().GetServerRequestStatus(&error, &qualified);
    // Status 1 is a request that still runs, 0 one that succeeded; any other ends in kFailed with
    // the error's text.
    if (status == 1) return true;
    if (status == 0 && mState == kAskingCategories) {
        if (mCategory >= Scores().GetCategoryCount()) mCategory = 0; // the service has fewer by now
        // The categories are the first half of the way: if there are any, the scores of mCategory
        // are asked for and the window goes on waiting. With none it ends in kGlobal, where
        // ShowRows counts no rows.
        if (Scores().GetCategoryCount() > 0) {
            AskForScores();
            return true;
        }
    }
    mState = status == 0 ? kGlobal : kFailed;
    mError = error;
    Refresh();
    return true;
}
