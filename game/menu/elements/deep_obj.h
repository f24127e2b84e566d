#pragma once

// What a menu scene draws, by depth: the deeper numbers lie on top.
class TDeepObj {
public:
    TDeepObj() = default;
    virtual ~TDeepObj() = default;
    TDeepObj(const TDeepObj&) = delete;
    TDeepObj& operator=(const TDeepObj&) = delete;

    virtual float GetDeep() const = 0;
    virtual void  Draw() = 0; // in 2D mode

    // For a stable sort: those of one depth keep the order in which they were made.
    static bool Less(const TDeepObj* a, const TDeepObj* b) { return a->GetDeep() < b->GetDeep(); }
};
