#pragma once

#include "engine/core/str.h"
#include "engine/script/lua_bindings.h"
#include "engine/windows/window.h"

// The window of the high scores, "HiscoreWindow" in scripts. It shows ten rows of this device's table or of one of the
// score service's, each for the current game mode; the scores are those of TQkHiscores.
//
// Children for the rows 1 to 10: the texts "1" (the rank), "name1" and "score1", and a portrait "p1_1". The texts "gamemode",
// "category", "error", "yourrank" and all others that UpdateText names show when they have something to say. Buttons are known
// by their names: "gamemodeleft", "gamemoderight", "categoryleft", "categoryright", "view" (the service's tables),
// "viewlocal", "scrollup", "scrolldown". Any of them may be missing. The screen's script defines UpdateButtons(), which is
// called when the view has changed.
//
// Lua: HSGetState(), EligibleScoreAvailable(), ScoreAvailable(), UpdateText(), SubmissionDone(qualified)
class THiscore : public OV51::TWindow {
    OV_CLASS(THiscore, OV51::TWindow)
public:
    enum EState { kLocal = 0, kAskingCategories = 1, kAskingScores = 2, kGlobal = 4, kFailed = 5 };

    THiscore();

    void PostChildrenInit(OV51::TWindowStyle& style) override;
    bool OnMessage(const OV51::TMessage& message) override;
    bool OnTaskAnimate() override; // waits for the service

    int  GetState() const { return mState; }
    bool EligibleScoreAvailable() const; // one that the service has not heard of
    bool ScoreAvailable() const;
    void UpdateText();
    void SubmissionDone(bool qualified);

private:
    static constexpr int kRows = 10;

    void Show(const OV51::str& child, bool visible = true);
    void ShowText(const OV51::str& child, const OV51::str& text);
    void ShowRows();
    void ShowServiceNotes();
    void ChangeMode(int step);
    void ChangeCategory(int step);
    void AskForCategories();
    void AskForScores();
    void Refresh(); // texts and buttons

    EState mState = kLocal;
    enum { kNoSubmission, kQualified, kNotQualified } mSubmission = kNoSubmission;
    OV51::str          mError;
    int                mCategory = 0, mScroll = 0;
    OV51::TLuaBindings mLua;
};
