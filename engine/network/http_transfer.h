#pragma once

#include "engine/files/file.h"

#include <atomic>
#include <functional>
#include <memory>
#include <string>

namespace OV51 {

// One HTTP request on its way, for the clients of this room. Its owner fills in the first half, starts it, reads
// the second once mDone is true, and aborts it when he goes. One thread carries out all transfers.
struct THttpTransfer {
    std::string mUrl;
    bool        mPost = false;
    std::string mBody, mContentType; // a POST's
    str         mPath;               // the file that the reply's body replaces; empty: it comes into memory
    int         mTimeLimit = 0;      // in ms, for all of it; 0: as long as something moves
    long        mSizeLimit = 0;      // of the reply, in bytes; 0: what memory or disk can bear
    bool        mFollowRedirects = true;
    bool        mAddressOnly = false;                  // ends where the last reply's body would begin
    std::function<void(const THttpTransfer&)> mOnDone; // on the main thread, unless aborted by then

    std::atomic<bool> mDone{false};
    bool              mComplete = false; // a response came, and all of it
    int               mResponseCode = 0;
    std::string       mReply, mFinalUrl, mError;

private:
    friend class THttpWorker;
    std::atomic<bool> mAborted{false};
    TFile             mFile;
    str               mPartName;
    void*             mHandle = nullptr;
    long              mReceived = 0;
    bool              mWasSecure = false;
    bool              mArrived = false; // at the final address
};

void StartTransfer(const std::shared_ptr<THttpTransfer>& transfer);
void AbortTransfer(
    const std::shared_ptr<THttpTransfer>& transfer); // nothing more comes of it; null is allowed

// Whether an address may be given a password: https, or http to this very machine.
bool IsSafeForSecrets(const str& url);

} // namespace OV51
