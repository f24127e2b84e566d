#pragma once

#include <deque>
#include <vector>

class TiXmlElement;

// What falls next. Tens of products come mixed, with as many bad ones among them as the level wants at that time, and every
// kind comes once before any comes again. "config/minigame_stacker/products_{world}.xml":
//
//   <products><good> <donut .../> ... </good><bad> <boot .../> ... </bad></products>
class TZVStackerQueue {
public:
    struct sProduct {
        const TiXmlElement* kind; // null: the file has none of that sort
        bool                isBad;
    };

    TZVStackerQueue();

    sProduct            Next(float badRatio);
    const TiXmlElement* GetFirst(bool bad) const { return (bad ? mBad : mGood).GetFirst(); }

private:
    class TKinds {
    public:
        explicit TKinds(const TiXmlElement* parent);

        const TiXmlElement* Draw();
        const TiXmlElement* GetFirst() const { return mAll.empty() ? nullptr : mAll.front(); }

    private:
        std::vector<const TiXmlElement*> mAll, mBag; // the resource manager keeps their file
    };

    TKinds               mGood, mBad;
    std::deque<sProduct> mQueue;
};
