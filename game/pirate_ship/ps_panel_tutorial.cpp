#include "game/pirate_ship/ps_panel_tutorial.h"

#include "engine/core/platform.h"
#include "engine/files/xml.h"
#include "engine/script/bind.h"
#include "engine/text/string_table.h"
#include "game/data/xml_values.h"
#include "game/flow/utils.h"
#include "game/pirate_ship/ps_level.h"
#include "game/progress/data_container.h"
#include "game/progress/user_data.h"

#include <iterator>
#include <sstream>

using namespace OV51;

OV_DYNAMIC_CREATE(TPSPanelTutorial, TWindow)

static const TiXmlElement* FindTutorials() {
    return FindConfig("config/levels/version1/tutorial.xml", "tutorials");
}

static str GetKnownKey(const str& lesson) {
    return "lesson_" + lesson;
}

TPSPanelTutorial::TPSPanelTutorial()
    : THintPanel({"ps_hint", "ps_tutorialtext", "ps_skip_frame"})
    , mLua(TPlatform::GetInstance()->GetScript()) {
    mLua.Member("PS_SkipTutorial", this, &TPSPanelTutorial::Skip);
    mLua.Member("PS_SkipFrame", this, &TPSPanelTutorial::SkipFrame);
}

void TPSPanelTutorial::PostChildrenInit(TWindowStyle& style) {
    THintPanel::PostChildrenInit(style);
    StartWindowAnimation(0);
}

void TPSPanelTutorial::StartLevel() {
    EndLevel();
    TUserData* progress = TUserData::GetInstance();
    progress->GetBlock().tutorialState = -1;
    if (progress->mGameMode != TUserData::kStory) return;
    const str          level = str::getFormatted("level%d", progress->GetCurrLevelNum());
    std::istringstream names(XmlAttribute(XmlChild(FindTutorials(), "levels"), level.get_utf8()).get_utf8());
    mNext.assign(std::istream_iterator<std::string>(names), {});
    StartNext();
}

void TPSPanelTutorial::StartNext() {
    mTutorial.reset();
    HideHint();
    while (!mTutorial && !mNext.empty()) {
        mName = mNext.front();
        mNext.erase(mNext.begin());
        const TPSTutorial::TTopic* topic = FindPSTopic(mName);
        TPSLevel*                  level = TPSLevel::GetInstance();
        if (!topic || !level) continue;
        mTutorial = std::make_unique<TPSTutorial>(*topic, XmlChild(FindTutorials(), mName));
        mShownFrame = 0;
        const bool isKnown =
            !topic->comesAgain && cDataContainer::GetInstance()->GetInt(GetKnownKey(mName), 0) != 0;
        if (isKnown || (topic->makesSense && !topic->makesSense(*level)))
            mTutorial.reset();
        else
            TUserData::GetInstance()->GetBlock().tutorialState = 0;
    }
}

void TPSPanelTutorial::EndLevel() {
    mNext.clear();
    StartNext();
}

bool TPSPanelTutorial::OnTaskAnimate() {
    Process(TUtils::GetInstance()->mTimer[TUtils::kGameTime].GetTickTime());
    return true;
}

void TPSPanelTutorial::Process(float dt) {
    if (!mTutorial || TUtils::GetInstance()->IsGamePaused()) return;
    mTutorial->Process(dt);
    if (mTutorial->IsLearnt()) {
        EndLesson();
    } else if (mTutorial->IsOver()) {
        StartNext();
    } else if (mTutorial->GetFrame() != mShownFrame) {
        mShownFrame = mTutorial->GetFrame();
        ShowFrame(mTutorial->GetHint());
    }
}

void TPSPanelTutorial::Skip() {
    if (!mTutorial) return;
    TUserData::GetInstance()->GetBlock().tutorialState = 1;
    if (mTutorial->GetFrame() > 0)
        mNext.insert(mNext.begin(), mName); // it may have another machine to explain
    EndLesson();
}

void TPSPanelTutorial::EndLesson() {
    cDataContainer::GetInstance()->SetInt(GetKnownKey(mName), 1);
    StartNext();
}

void TPSPanelTutorial::SkipFrame() {
    if (mTutorial) mTutorial->SkipFrame();
}

bool TPSPanelTutorial::IsSayingGoodbye() const {
    return mTutorial && IsHintShown() && mTutorial->EndsByItself();
}
