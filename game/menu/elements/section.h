#pragma once

#include "game/data/resource_manager.h"
#include "game/data/str_utils.h"

// One section of a scene's file, which the resource manager has read. What is missing reads as nothing and 0.
class TSceneSection {
public:
    TSceneSection(const OV51::str& iniPath, const OV51::str& section)
        : mIni(TResourceManager::GetInstance()->GetIni(iniPath))
        , mName(section) {}

    OV51::str   Get(const char* key) const { return mIni ? mIni->Get(mName, key) : OV51::str(); }
    float       GetFloat(const char* key) const { return Get(key).to_float(); }
    OV51::TVec2 GetVec2(const char* key) const { return strUtils::strToVec2(Get(key)); }

private:
    const TIni*     mIni;
    const OV51::str mName;
};
