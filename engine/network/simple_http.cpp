#include "engine/network/simple_http.h"

#include "engine/network/http_transfer.h"

namespace OV51 {

TSimpleHttp::TSimpleHttp() = default;

TSimpleHttp::~TSimpleHttp() {
    AbortTransfer(mTransfer);
}

void TSimpleHttp::Init(const str& url, bool post, const str& downloadPath) {
    AbortTransfer(mTransfer);
    mTransfer.reset();
    mUrl = url;
    mPost = post;
    mPath = downloadPath;
    mArgs.clear();
    mBody = mContentType = str();
}

void TSimpleHttp::AddArg(const str& name, const str& value) {
    mArgs.emplace_back(name, value);
}

void TSimpleHttp::SetBody(const str& body, const str& contentType) {
    mBody = body;
    mContentType = contentType;
}

void TSimpleHttp::SetTimeLimit(int ms) {
    mTimeLimit = ms;
}
void TSimpleHttp::SetSizeLimit(long bytes) {
    mSizeLimit = bytes;
}
void TSimpleHttp::SetFollowRedirects(bool follow) {
    mFollow = follow;
}

void TSimpleHttp::DoRequest(int) {
    AbortTransfer(mTransfer);
    mTransfer = std::make_shared<THttpTransfer>();
    mTransfer->mUrl = mUrl.to_string();
    mTransfer->mPost = mPost;
    mTransfer->mPath = mPath;
    mTransfer->mTimeLimit = mTimeLimit;
    mTransfer->mSizeLimit = mSizeLimit;
    mTransfer->mFollowRedirects = mFollow;
    const std::string form = EncodeForm(mArgs);
    if (mPost) {
        mTransfer->mBody = mContentType.empty() ? form : mBody.to_string();
        mTransfer->mContentType = mContentType.empty() ? kFormType : mContentType.to_string();
    } else if (!form.empty()) {
        mTransfer->mUrl += (mTransfer->mUrl.find('?') == std::string::npos ? "?" : "&") + form;
    }
    StartTransfer(mTransfer);
}

int TSimpleHttp::GetStatus() const {
    if (!mTransfer) return kFailed;
    return !mTransfer->mDone ? kRunning : mTransfer->mComplete ? kFinished : kFailed;
}

int TSimpleHttp::GetResponseCode() const {
    return GetStatus() == kFinished ? mTransfer->mResponseCode : 0;
}
long TSimpleHttp::GetBytesReceived() const {
    return GetStatus() == kFinished ? long(mTransfer->mReply.size()) : 0;
}
const char* TSimpleHttp::GetContents() const {
    return GetStatus() == kFinished ? mTransfer->mReply.data() : "";
}

} // namespace OV51
