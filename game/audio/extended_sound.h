#pragma once

#include "engine/sound/sound_instance.h"
#include "engine/sound/sound_manager.h"

#include <functional>
#include <map>

// A sound of the game that tells when a playing has ended. The asset manager knows it by its file's name with "extended:"
// in front; it is shared by all who play it.
class TExtendedSound : public OV51::TSoundCallBack, public OV51::TAsset {
    OV_CLASS(TExtendedSound, OV51::TAsset)
public:
    static std::shared_ptr<TExtendedSound> Get(const OV51::str& name); // null: no such file

    explicit TExtendedSound(std::shared_ptr<OV51::TSound> sound);

    std::shared_ptr<OV51::TSoundInstance> Play(float volume = 1, bool loop = false, float fadeIn = 0,
                                               std::function<void()> onDone = nullptr);
    void                                  StopAll(float fadeOut = 0);
    int                                   GetPlayingCount() const { return int(mPlaying.size()); }

    void OnSoundDone(OV51::TSoundInstance* instance) override;

private:
    std::shared_ptr<OV51::TSound>                          mSound;
    std::map<OV51::TSoundInstance*, std::function<void()>> mPlaying;
};
