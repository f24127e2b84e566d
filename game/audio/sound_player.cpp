#include "game/audio/sound_player.h"

#include "engine/core/anim_task.h"
#include "engine/core/platform.h"
#include "engine/files/xml.h"
#include "game/audio/extended_sound.h"
#include "game/data/resource_manager.h"

using namespace OV51;

class TSoundPlayer::TDelayedSound : public TAnimTask {
public:
    TDelayedSound(TSoundPlayer* player, TEntry* entry)
        : mPlayer(player)
        , mEntry(entry) {
        SetDelay(uint32_t(entry->delay * 1000), kFromFiring);
    }
    bool Animate() override {
        if (mWaiting) {
            std::erase(mPlayer->mDelayed, this);
            mPlayer->PlayNow(*mEntry);
        }
        return false;
    }

    TSoundPlayer* mPlayer;
    TEntry*       mEntry;
    bool          mWaiting = true;
};

TSoundPlayer::TSoundPlayer() {
    TResourceManager*   resources = TResourceManager::GetInstance();
    TiXmlDocument*      table = resources ? resources->GetXml("config/sounds.xml") : nullptr;
    const TiXmlElement* root = table ? table->RootElement() : nullptr;
    for (auto* e = root ? root->FirstChildElement() : nullptr; e; e = e->NextSiblingElement()) {
        const str name = XmlAttribute(e, "name");
        if (name.empty()) continue;
        mSounds[name] = {XmlAttribute(e, "file", name), XmlFloat(e, "volume", 1), XmlFloat(e, "delay"),
                         nullptr};
    }
}

TSoundPlayer::~TSoundPlayer() {
    for (TDelayedSound* delayed : mDelayed) delayed->mWaiting = false;
}

void TSoundPlayer::Play(const str& name) {
    const auto found = mSounds.find(name);
    if (found == mSounds.end()) return;
    if (found->second.delay <= 0) return PlayNow(found->second);
    mDelayed.push_back(new TDelayedSound(this, &found->second));
    TPlatform::GetInstance()->AdoptTask(mDelayed.back());
}

void TSoundPlayer::PlayNow(TEntry& entry) {
    if (!entry.sound) entry.sound = TExtendedSound::Get(entry.file);
    if (entry.sound) entry.sound->Play(entry.volume);
}

void TSoundPlayer::Stop(const str& name) {
    const auto found = mSounds.find(name);
    if (found == mSounds.end()) return;
    std::erase_if(mDelayed, [&](TDelayedSound* delayed) {
        if (delayed->mEntry != &found->second) return false;
        delayed->mWaiting = false; // it ends when it is due
        return true;
    });
    if (found->second.sound) found->second.sound->StopAll();
}
