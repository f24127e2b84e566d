/*
 * Looks a name up in a table read from XML, drops requests that come too soon after the last one,
 * and plays the rest at once or through a delayed task. Each sound's file is loaded when first
 * played or by Preload, and stays with its entry.
 */
#include "game/audio/sound_player.h"

#include "engine/core/anim_task.h"
#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/files/xml.h"
#include "game/audio/extended_sound.h"
#include "game/data/resource_manager.h"
#include "game/data/str_utils.h"

using namespace OV51;

static constexpr uint32_t kOneMoment = 50; // ms

class TSoundPlayer::TDelayedSound : public TAnimTask {
public:
    TDelayedSound(TSoundPlayer& player, TEntry& entry)
        : mPlayer(player)
        , mEntry(entry) {
        // The table counts in seconds and the task in milliseconds: 0.2 becomes 200.
        SetDelay(uint32_t(entry.delay * 1000), kFromFiring);
    }
    bool Animate() override {
        mPlayer.PlayNow(mEntry);
        // The task is done after one playing.
        return false;
    }

    TSoundPlayer& mPlayer;
    // The reference stays good while the task waits, because a std::map doesn't move its entries
    // and none is erased here.
    TEntry&       mEntry;
};

TSoundPlayer::TSoundPlayer() = default;
TSoundPlayer::~TSoundPlayer() = default;

void TSoundPlayer::ReadTable() {
    TiXmlDocument*      table = TResourceManager::GetInstance()->GetXml("config/sounds.xml");
    const TiXmlElement* root = table ? table->RootElement() : nullptr;
    for (auto* e = root ? root->FirstChildElement() : nullptr; e; e = e->NextSiblingElement()) {
        const str name = XmlAttribute(e, "name");
        if (name.empty()) continue;
        // A name that comes twice keeps one entry, with the later line's values.
        TEntry& entry = mSounds[name];
        entry.file = XmlAttribute(e, "file", name);
        entry.volume = XmlFloat(e, "volume", 1);
        entry.delay = XmlFloat(e, "delay");
        entry.vary = XmlFloat(e, "vary");
        entry.rest = XmlFloat(e, "rest");
    }
}

TSoundPlayer::TEntry* TSoundPlayer::Find(const str& name) {
    if (mSounds.empty()) ReadTable(); // it comes with the configuration
    const auto found = mSounds.find(name);
    return found == mSounds.end() ? nullptr : &found->second;
}

void TSoundPlayer::Play(const str& name) {
    TEntry* entry = Find(name);
    if (!entry) return;
    const uint32_t now = qkGetMilliseconds();
    // With rest 2 the gap is 2000 ms, with rest 0 it is 50. Unsigned subtraction gives the right
    // distance even when the clock wraps round to zero. Refused requests don't touch lastTime, so
    // steady asking can't silence a sound for good.
    if (entry->lastTime && now - *entry->lastTime < std::max(kOneMoment, uint32_t(entry->rest * 1000)))
        return;
    entry->lastTime = now;
    if (entry->delay <= 0) return PlayNow(*entry);
    std::erase_if(mDelayed, [](const auto& delayed) { return !delayed; }); // these have played
    mDelayed.emplace_back(new TDelayedSound(*this, *entry));
    TPlatform::GetInstance()->AdoptTask(mDelayed.back().Get());
}

void TSoundPlayer::Preload(const str& folder) {
    Find(""); // reads the table
    for (auto& [name, entry] : mSounds)
        if (strUtils::startWith(name, folder)) Load(entry);
}

void TSoundPlayer::Load(TEntry& entry) {
    // A file that failed to load leaves this null and is tried again next time.
    if (!entry.sound) entry.sound = TExtendedSound::Get(entry.file);
}

void TSoundPlayer::PlayNow(TEntry& entry) {
    Load(entry);
    const auto playing = entry.sound ? entry.sound->Play(entry.volume) : nullptr;
    if (playing && entry.vary > 0)
        playing->SetPitch(1 + std::uniform_real_distribution(-entry.vary, entry.vary)(mChance));
}

void TSoundPlayer::Stop(const str& name) {
    TEntry* entry = Find(name);
    if (!entry) return;
    entry->lastTime.reset(); // it may begin anew at once
    // Handles whose task has gone are empty and must be tested before mEntry is read.
    std::erase_if(mDelayed, [entry](const auto& delayed) { return delayed && &delayed->mEntry == entry; });
    if (entry->sound) entry->sound->StopAll();
}
