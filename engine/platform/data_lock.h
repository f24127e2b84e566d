#pragma once

namespace OV51 {

// Keeps a second running game out of the player's data, for as long as it lives: each keeps the whole progress in
// memory, and would write its own over the other's.
class TDataLock {
public:
    TDataLock();
    ~TDataLock();
    TDataLock(const TDataLock&) = delete;
    TDataLock& operator=(const TDataLock&) = delete;

    bool IsHeld() const { return mHeld; } // false: the game runs already

    static void TellThatItRuns();

private:
    int  mFile;
    bool mHeld;
};

} // namespace OV51
