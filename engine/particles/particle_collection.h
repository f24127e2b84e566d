#pragma once

#include <vector>

namespace OV51 {

// The particles of one system: a fixed number of records of floats, each either alive or free. Nothing is allocated
// while particles come and go.
class TParticleCollection {
public:
    void InitNumParticles(int count, int recordWidth); // all free
    void Reset() { InitNumParticles(0, 0); }

    float* NewParticle(); // becomes the newest; null: none is free
    template <class Condition>
    void RemoveIf(Condition condition);

    int                        GetCount() const { return int(mLive.size()); }
    int                        GetCapacity() const { return int(mLive.size() + mFree.size()); }
    int                        GetRecordWidth() const { return mRecordWidth; }
    const std::vector<float*>& GetLive() const { return mLive; } // oldest first

private:
    int                 mRecordWidth = 0;
    std::vector<float>  mBlock;
    std::vector<float*> mLive, mFree;
};

// Asks for the newest first, each one once.
template <class Condition>
void TParticleCollection::RemoveIf(Condition condition) {
    bool removed = false;
    for (auto record = mLive.rbegin(); record != mLive.rend(); ++record) {
        if (!condition(*record)) continue;
        mFree.push_back(*record);
        *record = nullptr;
        removed = true;
    }
    if (removed) std::erase(mLive, nullptr);
}

} // namespace OV51
