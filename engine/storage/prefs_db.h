#pragma once

#include "engine/storage/prefs_base.h"

#include <memory>

namespace OV51 {

// Everything that is saved: values under exact keys, those that all players share (user -1) and each player
// profile's own (user 0, 1, 2, ...). Reads are answered from memory, so ask as often as you like. Writes are seen
// at once and reach the disk with the next save, all of them or none; the destructor saves too.
//
// Owned by the game's settings; made once the configuration has the game key. Main thread only.
class TPrefsDB : public TPrefsBase {
public:
    explicit TPrefsDB(const str& file = "user:prefsdb.dat");
    ~TPrefsDB() override;

    // An absent key gives the fallback, which is not stored. Another type than the stored one is converted; a text
    // that holds no number reads as 0.
    str   GetStr(const str& key, const str& fallback, int user) override;
    int   GetInt(const str& key, int fallback, int user);
    float GetFloat(const str& key, float fallback, int user);

    // saveNow saves everything that is pending. The first value of a new user makes the profile.
    void SetStr(const str& key, const str& value, int user, bool saveNow = false) override;
    void SetInt(const str& key, int value, int user, bool saveNow = false);
    void SetFloat(const str& key, float value, int user, bool saveNow = false);
    void Erase(const str& key, int user);
    bool Save(); // false: reported, and everything stays pending

    // What the player should hear of; the lines written say more. A file that cannot be read, or not all of it, is set
    // aside. The copy takes its place, which the last good start or end has made of all players; without one, the new
    // file has what could be read.
    enum ETrouble { kNoTrouble, kStartedAnew, kNotSaving };
    ETrouble GetTrouble() const;

    int  GetUserCount() const;
    int  AddUser();            // an empty profile behind the others; its index
    void DeleteUser(int user); // with its values; the profiles behind it move down by one

private:
    struct TData;
    std::unique_ptr<TData> mData;
};

} // namespace OV51
