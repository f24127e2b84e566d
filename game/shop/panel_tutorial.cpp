/*
 * Runs the guided tour of the first shop as a lesson whose frames act on the list of upgrades.
 * Start() decides whether there is a tour and creates the lesson; OnTaskAnimate() then advances it
 * and shows a hint whenever the frame changes. Lua moves it on through SkipFrame() or ends it
 * through Skip(). The lesson's existence is the sign that a tour is running.
 */
#include "game/shop/panel_tutorial.h"

#include "engine/script/bind.h"
#include "engine/windows/window_manager.h"
#include "engine/windows/window_script.h"
#include "game/data/xml_values.h"
#include "game/progress/user_data.h"

using namespace OV51;
using TTour = TLesson<TSHUpgradesList>;

OV_DYNAMIC_CREATE(TSHPanelTutorial, TWindow)

static constexpr int kBuyFrame = 7;

// The one second does not run out, because OnTaskAnimate() passes 0 to Process(); such a frame is
// left through SkipFrame().
static TTour::TFrame Read(TTour::TActions then = {}) { // until the player goes on
    return {.then = std::move(then), .seconds = 1};
}

// The topic is built once and shared. Its actions capture nothing and get tour and list as
// arguments, so it depends on no particular panel.
static const TTour::TTopic& GetTopic() {
    static const TTour::TAction open = [](TTour&, TSHUpgradesList& list) { list.SetEnableUpgrades(true); };
    static const TTour::TTopic  kTopic = {
         .start = {[](TTour&, TSHUpgradesList& list) { list.SetEnableUpgrades(false); }},
         .frames = {{.then = {[](TTour&, TSHUpgradesList& list) {
                        list.RollLeft();
                        list.RollLeft();
                    }}},
                    Read(),
                    Read(),
                    Read(),
                    Read(),
                    Read(),
                    Read({open}),
                    Read(),
                    {},
                    Read({[](TTour&, TSHUpgradesList&) {
                       TWindowManager::GetInstance()->GetScript()->DoLuaString("EnableContinue();");
                   }}),
                    Read()},
         .end = {open},
         .always =
             [](TTour& tour, TSHUpgradesList& list) {
                // In this frame a purchase moves the tour on, just as SkipSHFrame() would.
                if (tour.GetFrame() == kBuyFrame && list.HasBought()) tour.SkipFrame();
            },
    };
    return kTopic;
}

TSHPanelTutorial::TSHPanelTutorial()
    : THintPanel({"hintsh", "tutorialtext", "skip_frame"})
    , mLua(TPlatform::GetInstance()->GetScript()) {
    mLua.Member("SkipSHTutorial", this, &TSHPanelTutorial::Skip);
    mLua.Member("SkipSHFrame", this, &TSHPanelTutorial::SkipFrame);
}

void TSHPanelTutorial::PostChildrenInit(TWindowStyle& style) {
    THintPanel::PostChildrenInit(style);
    StartWindowAnimation(0);
}

void TSHPanelTutorial::Start() {
    constexpr int       kFirstShop = 4;
    TUserData*          progress = TUserData::GetInstance();
    const TiXmlElement* tutorials = FindConfig("config/levels/version1/tutorial.xml", "tutorials");
    const str           name = XmlAttribute(XmlChild(tutorials, "levels"), "shop");
    // The state is -1 without a tour, 0 once one starts, and 1 after Skip(). An earlier lesson is
    // dropped before the conditions are tested.
    progress->GetBlock().tutorialState = -1;
    End();
    if (name.empty() || progress->mGameMode != TUserData::kStory || progress->GetCurrLevelNum() != kFirstShop)
        return;
    progress->GetBlock().tutorialState = 0;
    mLesson = std::make_unique<TTour>(GetTopic(), XmlChild(tutorials, name));
    // Starting at 0 means that no hint appears until the lesson has left frame 0.
    mShownFrame = 0;
}

bool TSHPanelTutorial::OnTaskAnimate() {
    if (!mLesson) return true;
    mLesson->Process(0); // no time: the player reads as long as he likes
    // Tested before the frame, so that a finished lesson hides its hint instead of showing
    // another.
    if (mLesson->IsOver()) {
        End();
        HideHint();
    } else if (mLesson->GetFrame() != mShownFrame) {
        mShownFrame = mLesson->GetFrame();
        ShowFrame(mLesson->GetHint());
    }
    return true;
}

void TSHPanelTutorial::Skip() {
    if (!mLesson) return;
    End();
    HideHint();
    TUserData::GetInstance()->GetBlock().tutorialState = 1;
}

void TSHPanelTutorial::SkipFrame() {
    if (mLesson) mLesson->SkipFrame();
}
