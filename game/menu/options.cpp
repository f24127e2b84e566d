/*
 * Shows the stored settings in the controls and passes slider changes on to TSettings. While a
 * slider moves, its level goes to HearSoundLevels(); only SaveVolumes(), bound for the script,
 * hands both levels to StoreSoundLevels(). In both calls -1 stands in for a slider that gives no
 * value.
 */
#include "game/menu/options.h"

#include "engine/script/bind.h"
#include "engine/sound/sound.h"
#include "engine/sound/sound_instance.h"
#include "engine/windows/button.h"
#include "engine/windows/slider.h"
#include "game/progress/settings.h"

using namespace OV51;

OV_DYNAMIC_CREATE(TOptions, TWindow)

static constexpr char kEffectsSlider[] = "sfxlevelslider", kMusicSlider[] = "musiclevelslider";

TOptions::TOptions()
    : mLua(TPlatform::GetInstance()->GetScript()) {
    mLua.Member("SaveVolumes", this, &TOptions::SaveVolumes);
}

void TOptions::Show(const char* toggle, bool on) {
    TButton* button = FindChild<TButton>(toggle);
    // SetOn() is called only on a difference, so the repeated calls from OnTaskAnimate() leave a
    // toggle alone while its setting holds.
    if (button && button->IsOn() != on) button->SetOn(on);
}

void TOptions::PostChildrenInit(TWindowStyle& style) {
    TSettings* settings = TSettings::GetInstance();
    StartWindowAnimation(0);
    Show("fullscreen", settings->IsFullScreen());
    Show("mutebox", settings->IsMuted());
    if (TSlider* slider = FindChild<TSlider>(kEffectsSlider)) slider->SetValue(settings->GetSoundLevel());
    if (TSlider* slider = FindChild<TSlider>(kMusicSlider)) slider->SetValue(settings->GetMusicLevel());
    Show("onofnotifications", settings->GetNotificationsState());
    settings->UpdateSoundMetric();
    TWindow::PostChildrenInit(style);
}

bool TOptions::OnTaskAnimate() {
    Show("fullscreen", TSettings::GetInstance()->IsFullScreen());
    return true;
}

bool TOptions::OnMessage(const TMessage& message) {
    // The message's text carries the name of the slider it comes from; with another name no slider
    // is looked up and the message is left unhandled.
    const bool     isEffects = message.text == kEffectsSlider, isMusic = message.text == kMusicSlider;
    const TSlider* slider = isEffects || isMusic ? FindChild<TSlider>(message.text) : nullptr;
    if (!slider) return false;
    const float value = slider->GetValue();
    if (message.type == TMessage::kSliderValueChanged) {
        // With the music slider at 0.4 this passes -1 and 0.4.
        TSettings::GetInstance()->HearSoundLevels(isEffects ? value : -1, isMusic ? value : -1);
        return true;
    }
    // Only the effects slider plays a sample when it is let go; the same message from the music
    // slider ends in false.
    if (message.type == TMessage::kSliderMouseUp && isEffects) {
        if (const auto click = TSound::Get("audio/sfx/menu/click_button", true))
            click->Play(false, 0); // the slider has set the volume of all effects
        return true;
    }
    return false;
}

void TOptions::SaveVolumes() {
    TSettings*     settings = TSettings::GetInstance();
    const TSlider* effects = FindChild<TSlider>(kEffectsSlider);
    const TSlider* music = FindChild<TSlider>(kMusicSlider);
    settings->StoreSoundLevels(effects ? effects->GetValue() : -1, music ? music->GetValue() : -1);
    settings->UpdateSoundMetric();
}
