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

    static inline Singleton* m_this = nullptr;
};

// One that the game itself makes and ends. It is null already while it dies: what ends with it may ask for it.
//
//   class TUtils : public GameSingleton<TUtils> {
//       friend GameSingleton;                        its constructor and destructor are private
template <class T>
class GameSingleton : public Singleton<T> {
public:
    static void Create() { // replaces an earlier one
        Delete();
        new T;
    }
    static void Delete() {
        T* last = Singleton<T>::GetInstance();
        Singleton<T>::m_this = nullptr;
        delete last;
    }
};
