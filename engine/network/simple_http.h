#pragma once

#include "engine/network/form_fields.h"

#include <memory>

namespace OV51 {

struct THttpTransfer;

// One HTTP request at a time, polled by its owner. The transfer runs on a thread of its own, so it goes on while
// the owner sleeps, and it needs neither the frame loop nor the root object.
//
//     mHttp.Init("https://host/path", false, "cache:promo/list.xml");
//     mHttp.DoRequest();
//     ... if (mHttp.GetStatus() == TSimpleHttp::kFinished) ...
class TSimpleHttp {
public:
    static constexpr int kAnswerMs = 60000; // for a service's answer, however slowly it drips

    enum EStatus { kRunning = 0, kFinished = 1, kFailed = 2 };

    TSimpleHttp();
    ~TSimpleHttp(); // aborts
    TSimpleHttp(const TSimpleHttp&) = delete;
    TSimpleHttp& operator=(const TSimpleHttp&) = delete;

    // With a path, "user:" or "cache:", the body replaces that file once it is complete.
    void Init(const str& url, bool post, const str& downloadPath = str());
    void AddArg(const str& name, const str& value); // a GET's go into the address, a POST's into the form
    void SetBody(const str& body, const str& contentType); // a POST's, in place of a form
    void SetTimeLimit(int ms);                             // for all of it; none at first
    void SetSizeLimit(long bytes);                         // of the reply; at first 16 MiB in memory
    void SetFollowRedirects(bool follow);                  // true at first
    void DoRequest(int = 0);                               // starts, or starts anew

    int         GetStatus() const;        // any complete response is kFinished; without a request kFailed
    int         GetResponseCode() const;  // 200, 404, ...; 0 until finished
    long        GetBytesReceived() const; // of the body in memory, once finished
    const char* GetContents() const;

private:
    str                            mUrl, mPath, mBody, mContentType;
    TFormFields                    mArgs;
    bool                           mPost = false, mFollow = true;
    int                            mTimeLimit = 0;
    long                           mSizeLimit = 0;
    std::shared_ptr<THttpTransfer> mTransfer;
};

} // namespace OV51
