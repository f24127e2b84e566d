/*
 * Ties a cooker to one button and to the tutorial: turning quality on also ends the open request,
 * and the tutorial decides whether food is kept and hears when a request opens or ends.
 */
#include "game/log_ride/lr_primus.h"

#include "engine/files/xml.h"
#include "game/log_ride/lr_tutorial_manager.h"

TLRPrimus::TLRPrimus()
    : TLRCooker(3)
    , mButton(NewChildObject<TLRButton>()) {}

void TLRPrimus::Init(const TiXmlElement* level, const TiXmlElement* root) {
    const TiXmlElement* button = root ? root->FirstChildElement("quality_button") : nullptr;
    mButton->Init(button, button);
    SetSafeFlame(OV51::XmlAttribute(level, "is_safe_flame") == "1");
    TLRCooker::Init(level, root);
}

void TLRPrimus::SetQuality(bool on) {
    TLRCooker::SetQuality(on);
    if (on) CloseRequest();
}

// When there is nothing to improve the request is closed all the same; otherwise SetQuality closes
// it on the way.
void TLRPrimus::Improve() {
    if (CanBeImproved())
        SetQuality(true);
    else
        CloseRequest();
}

void TLRPrimus::CloseRequest() {
    mCloud.Hide(true);
    SetRequestState(kRequestClosed);
}

bool TLRPrimus::IsKeptForLesson() const {
    return TLRTutorialManager::TakesCare(kBurnersKeepFood);
}

bool TLRPrimus::IsRequestForLesson() const {
    return TLRTutorialManager::TakesCare(kBurnerWaits);
}

void TLRPrimus::ReportRequest(bool open) const {
    TLRTutorialManager::Report(open ? kBurnerAsks : kBurnerIsSeenTo);
}
