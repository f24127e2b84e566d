#include "engine/network/url_connection.h"

#include "engine/network/http_transfer.h"

namespace OV51 {

UrlConnection::UrlConnection(std::function<void(const str&)> arrived)
    : mArrived(std::move(arrived)) {}

UrlConnection::~UrlConnection() {
    AbortTransfer(mTransfer);
}

void UrlConnection::OpenURL(const str& url) {
    AbortTransfer(mTransfer);
    mTransfer = std::make_shared<THttpTransfer>();
    mTransfer->mUrl = url.to_string();
    mTransfer->mAddressOnly = true;
    mTransfer->mOnDone = [this](const THttpTransfer& ended) {
        mArrived(ended.mComplete ? str(ended.mFinalUrl) : str());
    };
    StartTransfer(mTransfer);
}

} // namespace OV51
