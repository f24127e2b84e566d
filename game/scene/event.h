#pragma once

#include <algorithm>
#include <functional>
#include <memory>
#include <type_traits>
#include <utility>
#include <vector>

// What one object tells others without knowing them. Listeners are called at once, in the order in which they came.
//
//   Event1<void, eProduct> mTaken;                                 a member of whoever tells
//   mTaken(product);
//
//   TSubscription mOnTaken;                                        a member of whoever listens
//   mOnTaken = quilla->mTaken.Listen(new MethodDelegate1(this, &TLRCloud::OnTaken));
//
// The listener leaves with its subscription, and either of the two objects may go first, even during a call. A listener
// that came during a call is called from the next time on.

class TSubscription {
public:
    TSubscription() = default; // to nothing
    explicit TSubscription(std::function<void()> leave)
        : mLeave(std::move(leave)) {}
    ~TSubscription() {
        if (mLeave) mLeave();
    }
    TSubscription(TSubscription&& other) noexcept
        : mLeave(std::exchange(other.mLeave, nullptr)) {}
    TSubscription& operator=(TSubscription&& other) noexcept {
        TSubscription before(std::move(*this));
        mLeave = std::exchange(other.mLeave, nullptr);
        return *this;
    }

private:
    std::function<void()> mLeave;
};

template <class R>
class Delegate0 {
public:
    virtual ~Delegate0() = default;
    virtual R Invoke() = 0;
};

template <class R, class A>
class Delegate1 {
public:
    virtual ~Delegate1() = default;
    virtual R Invoke(A argument) = 0;
};

// An object and one of its member functions
template <class T, class R>
class MethodDelegate0 : public Delegate0<R> {
public:
    MethodDelegate0(T* object, R (T::*method)())
        : mObject(object)
        , mMethod(method) {}
    R Invoke() override { return (mObject->*mMethod)(); }

private:
    T* mObject;
    R (T::*mMethod)();
};

template <class T, class R, class A>
class MethodDelegate1 : public Delegate1<R, A> {
public:
    MethodDelegate1(T* object, R (T::*method)(A))
        : mObject(object)
        , mMethod(method) {}
    R Invoke(A argument) override { return (mObject->*mMethod)(argument); }

private:
    T* mObject;
    R (T::*mMethod)(A);
};

template <class Delegate>
class DelegateList {
public:
    DelegateList() = default;
    ~DelegateList() { Clear(); }
    DelegateList(const DelegateList&) = delete;
    DelegateList& operator=(const DelegateList&) = delete;

    // Both own the listener from here on. An added one stays for good: its object must outlive the event.
    void                        Add(Delegate* listener) { mListeners->emplace_back(listener); }
    [[nodiscard]] TSubscription Listen(Delegate* listener) {
        Add(listener);
        return TSubscription([listeners = std::weak_ptr(mListeners), listener = mListeners->back()] {
            if (const auto alive = listeners.lock()) std::erase(*alive, listener);
        });
    }
    void Clear() { mListeners->clear(); }
    bool Empty() const { return mListeners->empty(); }

protected:
    using TListeners = std::vector<std::shared_ptr<Delegate>>;

    template <class Call>
    void ForEach(Call call) { // calls nothing of this object: it may end meanwhile
        const std::shared_ptr<const TListeners> listeners = mListeners;
        for (const TListeners present = *listeners; const auto& listener : present)
            if (std::find(listeners->begin(), listeners->end(), listener) != listeners->end())
                call(*listener);
    }

private:
    std::shared_ptr<TListeners> mListeners = std::make_shared<TListeners>();
};

template <class R>
class Event0 : public DelegateList<Delegate0<R>> {
public:
    void operator()() {
        this->ForEach([](Delegate0<R>& listener) { listener.Invoke(); });
    }
};

// Gives the last listener's answer, or R's empty value (false) when nobody listens.
template <class R, class A>
class Event1 : public DelegateList<Delegate1<R, A>> {
public:
    R operator()(A argument) {
        if constexpr (std::is_void_v<R>) {
            this->ForEach([&](Delegate1<R, A>& listener) { listener.Invoke(argument); });
        } else {
            R answer{};
            this->ForEach([&](Delegate1<R, A>& listener) { answer = listener.Invoke(argument); });
            return answer;
        }
    }
};
