#pragma once

#include <memory>
#include <vector>

// What one object tells others without knowing them. Listeners are called at once, in the order in which they were
// added; the event owns them.
//
//   Event1<void, eProduct> mTaken;
//   mTaken.Add(new MethodDelegate1(this, &TLRQuilla::OnTaken));
//   mTaken(product);
//
// A listener may add others; they are called from the next time on.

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

// An object and one of its member functions. The object must outlive the event or clear it.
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
    void Add(Delegate* listener) {
        mListeners.emplace_back(listener);
    } // owned from here on; no check for a second one
    void Clear() { mListeners.clear(); }
    bool Empty() const { return mListeners.empty(); }

protected:
    std::vector<std::unique_ptr<Delegate>> mListeners;
};

template <class R>
class Event0 : public DelegateList<Delegate0<R>> {
public:
    void operator()() {
        const size_t count = this->mListeners.size();
        for (size_t i = 0; i < count && i < this->mListeners.size(); ++i) this->mListeners[i]->Invoke();
    }
};

// Gives the last listener's answer, or R's empty value (false) when nobody listens.
template <class R, class A>
class Event1 : public DelegateList<Delegate1<R, A>> {
public:
    R operator()(A argument) {
        const size_t count = this->mListeners.size();
        if constexpr (std::is_void_v<R>) {
            for (size_t i = 0; i < count && i < this->mListeners.size(); ++i)
                this->mListeners[i]->Invoke(argument);
        } else {
            R answer{};
            for (size_t i = 0; i < count && i < this->mListeners.size(); ++i)
                answer = this->mListeners[i]->Invoke(argument);
            return answer;
        }
    }
};
