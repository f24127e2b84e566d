#pragma once

// The one object of its class: whoever makes it owns it, everybody may ask for it. Nothing is made on demand, so the
// answer is null before its beginning and after its end.
//
//   class TLRLevel : public Singleton<TLRLevel> { ... };
//   if (TLRLevel* level = TLRLevel::GetInstance()) ...
template <class T>
class Singleton {
public:
    static T* GetInstance() { return static_cast<T*>(m_this); }

    Singleton(const Singleton&) = delete;
    Singleton& operator=(const Singleton&) = delete;

protected:
    Singleton() { m_this = this; }
    ~Singleton() {
        if (m_this == this) m_this = nullptr; // a successor may stand there already
    }

private:
    static inline Singleton* m_this = nullptr;
};
