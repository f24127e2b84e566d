/*
 * Carves one zeroed block into records and hands them out by moving pointers from the free list to
 * the live one; InitNumParticles lays the block out anew and ends all earlier pointers.
 */
#include "engine/particles/particle_collection.h"

namespace OV51 {

void TParticleCollection::InitNumParticles(int count, int recordWidth) {
    mRecordWidth = recordWidth;
    mBlock.assign(size_t(count) * size_t(recordWidth), 0);
    mLive.clear();
    mFree.clear();
    mLive.reserve(size_t(count));
    mFree.reserve(size_t(count));
    for (int i = 0; i < count; ++i) mFree.push_back(mBlock.data() + i * recordWidth);
}

float* TParticleCollection::NewParticle() {
    if (mFree.empty()) return nullptr;
    mLive.push_back(mFree.back());
    mFree.pop_back();
    return mLive.back();
}

} // namespace OV51
