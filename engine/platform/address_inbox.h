#pragma once

#include "engine/core/thread.h"

#include <functional>

namespace OV51 {

class str;

// How an address reaches the game that runs: the desktop starts the program anew with it, and that second start hands it
// over here and ends. Owned by the program's start, beside the lock on the player's data; takes them on a thread of its own.
class TAddressInbox : public TThread {
public:
    // Called on the main thread, for each address.
    explicit TAddressInbox(std::function<void(const str&)> receive);
    ~TAddressInbox() override;

    static bool Send(const str& address); // false: nobody takes it

private:
    void Task(const std::atomic<bool>& stop) override;
    void ExitRequest() override;

    std::function<void(const str&)> mReceive;
    int                             mPipe;
};

} // namespace OV51
