#pragma once

#include "game/log_ride/lr_button.h"
#include "game/log_ride/lr_cooker.h"

// One of the helper cook's burners. She puts the food on and answers its requests herself; the player only presses the button
// beside it, and Quilla takes what is ready.
class TLRPrimus : public TLRCooker {
public:
    TLRPrimus();

    eObjectID  GetObjectID() const override { return kObjectGrannyPrimus; }
    void       Init(const TiXmlElement* level, const TiXmlElement* root) override;
    void       SetQuality(bool on) override; // on: its request ends too
    void       Improve(); // the cook has: what cooks or has just been cooked is of quality now
    TLRButton& GetAnswer() const override { return *mButton; }

private:
    void SetAnswerActive(bool active) override { mButton->SetActive(active); }
    bool IsKeptForLesson() const override;
    bool IsRequestForLesson() const override;
    void ReportRequest(bool open) const override;
    void CloseRequest(); // at once

    TLRButton* const mButton; // the level's
};
