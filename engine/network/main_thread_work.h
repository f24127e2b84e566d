#pragma once

#include <functional>

namespace OV51 {

// What other threads have for the main thread. The run loop does it between frames, and also while the program is
// inactive and draws none.
void RunOnMainThread(std::function<void()> work); // from any thread
void DoMainThreadWork();                          // everything that is there
void SetMainThreadWaker(void (*wake)());          // called when work comes, on the thread it comes from

} // namespace OV51
