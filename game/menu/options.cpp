#include "game/menu/options.h"

#include "engine/sound/sound_instance.h"
#include "engine/sound/sound_manager.h"
#include "engine/windows/slider.h"

using namespace OV51;

OV_DYNAMIC_CREATE(TOptions, TWindow)

namespace {

constexpr char kEffectsSlider[] = "sfxlevelslider", kMusicSlider[] = "musiclevelslider";
constexpr int kEffects = 0, kMusic = 1;
constexpr float kQuietest = 0.01f; // of the music: it goes on, unheard

TSlider* FindSlider(TWindow* window, const str& name) {
    TWindow* child = window->GetChildWindow(name);
    return child ? child->GetCast<TSlider>() : nullptr;
}

} // namespace

void TOptions::PostChildrenInit(TWindowStyle& style) {
    const TSoundManager* sounds = TSoundManager::GetInstance();
    if (TSlider* slider = FindSlider(this, kEffectsSlider)) slider->SetValue(sounds->GetVolume(kEffects));
    if (TSlider* slider = FindSlider(this, kMusicSlider)) {
        const float volume = sounds->GetVolume(kMusic);
        slider->SetValue(volume > kQuietest ? volume : 0);
    }
    TWindow::PostChildrenInit(style);
}

bool TOptions::OnMessage(const TMessage& message) {
    const TSlider* slider = FindSlider(this, message.text);
    if (!slider) return false;
    const float value = slider->GetValue();
    const bool isEffects = message.text == kEffectsSlider, isMusic = message.text == kMusicSlider;

    if (message.type == TMessage::kSliderValueChanged && (isEffects || isMusic)) {
        TSoundManager::GetInstance()->SetTypeVolume(isEffects ? kEffects : kMusic,
                                                    isMusic ? std::max(value, kQuietest) : value);
        return true;
    }
    if (message.type == TMessage::kSliderMouseUp && isEffects) {
        if (const auto click = TSound::Get("audio/sfx/menu/click_button", true))
            if (const auto playing = click->Play(false, 0)) playing->SetVolume(value);
        return true;
    }
    return false;
}
