#pragma once

#include "engine/core/str.h"

#include <functional>
#include <map>

namespace OV51 {

// The process-wide configuration: texts by exact key. It exists before main and outlives the root object's
// start; everybody reads and writes it through TPlatform. Main thread only.
class TConfig {
public:
    static bool Has(const str& key);
    static str  Get(const str& key, const str& fallback); // a present empty value is not the fallback
    static void Set(const str& key, const str& value);
    static void Clear();

    // A value that is worked out when somebody reads it, whatever is set.
    static void SetSource(const str& key, std::function<str()> read);

    // Called after each Set with its key and value; upper rooms hang their reactions here.
    static void AddObserver(std::function<void(const str&, const str&)> observer);

private:
    static std::map<str, str>& Map();
};

} // namespace OV51
