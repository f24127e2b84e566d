#pragma once

#include "engine/core/str.h"

#include <functional>
#include <memory>

namespace OV51 {

struct THttpTransfer;

// Finds out where an address leads in the end, for whoever opens it then. One address at a time: a new one takes
// the place of the one before. Main thread only.
class UrlConnection {
public:
    // The final address, http or https; empty when there is none.
    explicit UrlConnection(std::function<void(const str& address)> arrived);
    ~UrlConnection();
    UrlConnection(const UrlConnection&) = delete;
    UrlConnection& operator=(const UrlConnection&) = delete;

    void OpenURL(const str& url);

private:
    std::function<void(const str&)> mArrived;
    std::shared_ptr<THttpTransfer>  mTransfer;
};

} // namespace OV51
