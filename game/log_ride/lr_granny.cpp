/*
 * Lets the cook break off her work to improve a dish on a burner. A press on the burner's button
 * sends her through going, improving and coming back, and each finished walk or wait leads to the
 * next state. Update serves either this errand or the inherited work, which gets no time until she
 * is back and ResumeWork is called.
 */
#include "game/log_ride/lr_granny.h"

#include "engine/core/system.h"
#include "engine/files/xml.h"
#include "game/data/xml_values.h"
#include "game/log_ride/lr_tutorial_manager.h"

using namespace OV51;

TLRGranny::TLRGranny(unsigned level)
    : TLRTableCook(level, {.targets = "primus", .buttonLayer = 3, .ticketLayer = 2}) {}

void TLRGranny::Init(const TiXmlElement* level, const TiXmlElement* root) {
    TLRTableCook::Init(level, root);
    // Read from the root and not from the level, so all levels in the file share it.
    mQualityTime = XmlFloat(root, "quality_time");
}

TLRObject* TLRGranny::NewTarget(const TiXmlElement* element) {
    const str           file = XmlAttribute(element, "file");
    const TiXmlElement* root = FindConfig(file);
    const TiXmlElement* level = XmlChild(root, str::getFormatted("level%d", mLevel));
    if (!level) qkWriteDbg(str::getFormatted("%s has no burner of level %d", file, mLevel));

    TLRPrimus* burner = NewChildObject<TLRPrimus>();
    burner->Init(level, root);
    burner->SetControlPoint(
        XmlPoint(element, "control_pnt", burner->GetControlPoint())); // it may share its file
    mOnButtons.push_back(
        burner->GetAnswer().mClicked.Listen(new MethodDelegate1(this, &TLRGranny::OnPrimusButton)));
    mBurners.push_back(burner);
    return burner;
}

bool TLRGranny::IsFree(size_t burner) const {
    return mBurners[burner]->IsEmpty() && !mBurners[burner]->IsWork();
}

bool TLRGranny::IsWanted(eProduct product) const {
    // A product without a button is always wanted. One with a button is wanted only while she is
    // idle and a burner is free for it.
    return !HasButton(product) || (GetWorkState() == kIdle && FindFree() != kNoTarget);
}

void TLRGranny::Update(float dt) {
    if (mQualityState == kNone)
        UpdateWork(dt);
    else
        UpdateQuality(dt);
}

void TLRGranny::OnPrimusButton(TLRButton* button) {
    for (TLRPrimus* burner : mBurners) {
        // The burner that she is walking to or working at ignores further presses, but on her way
        // back it may call her again. Another burner's button redirects her at once.
        const bool onHerWay = burner == mQualityBurner && mQualityState != kComingBack;
        if (&burner->GetAnswer() != button || onHerWay) continue;
        mQualityBurner = burner;
        SetQualityState(kGoing);
    }
}

void TLRGranny::SetQualityState(eQualityState state) {
    mQualityState = state;
    if (state == kNone) {
        mQualityBurner = nullptr;
        ResumeWork();
        return;
    }
    mFigure.Show(TLRCookFigure::kReturn, "main");
    if (state == kGoing) {
        WalkTo(*mQualityBurner);
    } else if (state == kImproving) {
        mQualityLeft = mQualityTime;
    } else {
        // The dish improves only when the wait is over, so an errand that is redirected earlier
        // changes nothing on the burner she leaves.
        mQualityBurner->Improve();
        WalkBack();
    }
}

void TLRGranny::UpdateQuality(float dt) {
    if (mQualityState == kImproving) {
        // While the tutorial freezes cooking she stays at the burner and the wait stands still.
        // Otherwise a wait of 2 seconds with steps of 0.5 ends in the fourth update.
        if (!TLRTutorialManager::IsCookingFrozen()) mQualityLeft -= dt;
        if (mQualityLeft <= 0) SetQualityState(kComingBack);
    } else if (mFigure.Walk(dt)) {
        SetQualityState(mQualityState == kGoing ? kImproving : kNone);
    }
}
