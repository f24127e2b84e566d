/*
 * Deals out products in shuffled batches of ten. Next fills a batch with the wanted share of bad
 * ones, and for each entry draws a kind from the good or the bad bag.
 */
#include "game/minigames/stacker_queue.h"

#include "engine/files/xml.h"
#include "game/data/random.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"

#include <algorithm>

using namespace OV51;

template <class T>
static void Shuffle(std::vector<T>& values) {
    for (size_t i = 1; i < values.size(); ++i)
        std::swap(values[i], values[size_t(cRandom::RandRange(0, int(i)))]);
}

TZVStackerQueue::TKinds::TKinds(const TiXmlElement* parent) {
    for (auto* e = parent ? parent->FirstChildElement() : nullptr; e; e = e->NextSiblingElement())
        mAll.push_back(e);
    for (const TiXmlElement* kind : mAll)
        for (const char* picture : {"picture", "outline"})
            TResourceManager::GetInstance()->PreloadTexture(XmlAttribute(kind, picture));
}

const TiXmlElement* TZVStackerQueue::TKinds::Draw() {
    if (mAll.empty()) return nullptr;
    // The bag is refilled only when it is empty, so no kind repeats within one bag, though the
    // last of one bag can also be the first of the next.
    if (mBag.empty()) Shuffle(mBag = mAll);
    const TiXmlElement* kind = mBag.back();
    mBag.pop_back();
    return kind;
}

static const TiXmlElement* FindKinds(const char* sort) {
    return XmlChild(FindConfig("config/minigame_stacker/products_{world}.xml"), sort);
}

TZVStackerQueue::TZVStackerQueue()
    : mGood(FindKinds("good"))
    , mBad(FindKinds("bad")) {}

TZVStackerQueue::sProduct TZVStackerQueue::Next(float badRatio) {
    constexpr int kBatch = 10;
    if (mQueue.empty()) {
        std::vector<int> isBad(kBatch);
        // The share is rounded down: 0.25 gives 2 bad ones in ten. A new ratio has no effect until
        // the current batch is used up.
        std::fill_n(isBad.begin(), std::clamp(int(badRatio * kBatch), 0, kBatch), 1);
        Shuffle(isBad);
        for (const int bad : isBad) mQueue.push_back({(bad ? mBad : mGood).Draw(), bad != 0});
    }
    const sProduct next = mQueue.front();
    mQueue.pop_front();
    return next;
}
