#pragma once

#include "engine/core/singleton.h"
#include "engine/core/str.h"

// The blackboard: values that objects and screens leave for each other, by name. They belong to the current player and
// are saved with the next save of his progress. Cheap to ask many times a frame.
class cDataContainer : public Singleton<cDataContainer> {
public:
    int       GetInt(const OV51::str& key, int fallback) const;
    float     GetFloat(const OV51::str& key, float fallback) const;
    OV51::str GetStr(const OV51::str& key, const OV51::str& fallback) const;
    void      SetInt(const OV51::str& key, int value);
    void      SetFloat(const OV51::str& key, float value);
    void      SetStr(const OV51::str& key, const OV51::str& value);
};
