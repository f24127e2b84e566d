#pragma once

#include "game/progress/data_container.h"

#include <deque>
#include <type_traits>
#include <utility>

// A number or a text out of a key of the blackboard, which is empty from then on. Nothing there: 0, or ""
template <class T = int>
T TakeFrom(const OV51::str& key) {
    cDataContainer* blackboard = cDataContainer::GetInstance();
    T               value;
    if constexpr (std::is_same_v<T, OV51::str>) {
        value = blackboard->GetStr(key, "");
        if (!value.empty()) blackboard->SetStr(key, "");
    } else {
        value = blackboard->GetInt(key, 0);
        if (value) blackboard->SetInt(key, 0);
    }
    return value;
}

// What one object sends another through a single key of the blackboard. The receiver takes a value out with TakeFrom; the
// next one is put there only then, so that two in one frame both arrive.
//
//   TMailbox<OV51::str> mFound{"hog_mg_found_object"};    a member of the sender
//   mFound.Send(label);
//   mFound.Update();                                      the sender, every frame
template <class T>
class TMailbox {
public:
    explicit TMailbox(const OV51::str& key)
        : mKey(key) {
        Put(T());
    }

    void Send(const T& value) {
        mWaiting.push_back(value);
        Update();
    }
    void Update() {
        if (mWaiting.empty() || !IsTaken()) return;
        Put(mWaiting.front());
        mWaiting.pop_front();
    }
    bool Empty() const { return mWaiting.empty() && IsTaken(); }

private:
    static constexpr bool kIsText = std::is_same_v<T, OV51::str>;

    void Put(const T& value) {
        if constexpr (kIsText)
            cDataContainer::GetInstance()->SetStr(mKey, value);
        else
            cDataContainer::GetInstance()->SetInt(mKey, value);
    }
    bool IsTaken() const {
        if constexpr (kIsText)
            return cDataContainer::GetInstance()->GetStr(mKey, "").empty();
        else
            return cDataContainer::GetInstance()->GetInt(mKey, 0) == 0;
    }

    const OV51::str mKey;
    std::deque<T>   mWaiting;
};
