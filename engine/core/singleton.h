#pragma once

// The one object of its class: whoever makes it owns it, everybody may ask for it. Nothing is made on demand, so the
// answer is null before its beginning and after its end.
//
//   class TUtils : public Singleton<TUtils> { ... };
//   if (TUtils* utils = TUtils::GetInstance()) ...
//
// Those that live as long as the program are members of TEngine (engine/app/engine.h) and TGameServices
// (game/services.h), in the order in which they need one another.
template <class T>
class Singleton {
public:
    static T* GetInstance() { return m_this; }

    Singleton(const Singleton&) = delete;
    Singleton& operator=(const Singleton&) = delete;

protected:
    // It is on its way to being a whole T, which the sanitizer cannot know.
    __attribute__((no_sanitize("vptr"))) Singleton() { m_this = static_cast<T*>(this); }
    ~Singleton() {
        if (static_cast<Singleton*>(m_this) == this) m_this = nullptr; // a successor may stand there already
    }

    // A destructor may set it to null at its beginning, for members that ask on their way out.
    static inline T* m_this = nullptr;
};
