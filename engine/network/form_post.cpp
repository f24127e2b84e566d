/*
 * Keeps each running form post under a number until its reply is delivered or it is cancelled.
 * Whichever comes first takes the entry out of the shared map, so the callback runs at most once.
 */
#include "engine/network/form_post.h"

#include "engine/network/http_transfer.h"
#include "engine/network/simple_http.h"

#include <map>

namespace OV51 {

namespace {

struct TPost {
    std::shared_ptr<THttpTransfer>         transfer;
    std::function<void(const TFormReply&)> done;
};

std::map<int, TPost>& Posts() {
    static std::map<int, TPost> posts;
    return posts;
}

void Deliver(int id, const THttpTransfer& transfer) {
    const auto post = Posts().extract(id); // first: what hears of it may post again or cancel all
    if (post.mapped().done)
        post.mapped().done({id, transfer.mComplete, transfer.mComplete ? transfer.mReply : transfer.mError,
                            transfer.mResponseCode});
}

} // namespace

int PostForm(const str& url, const TFormFields& fields, std::function<void(const TFormReply&)> done) {
    static int lastId = 0;
    const int  id = ++lastId;
    auto       transfer = std::make_shared<THttpTransfer>();
    transfer->mUrl = url.to_string();
    transfer->mPost = true;
    transfer->mBody = EncodeForm(fields);
    transfer->mContentType = kFormType;
    transfer->mTimeLimit = TSimpleHttp::kAnswerMs;
    // Holds the number and not the transfer, which would otherwise own itself through its
    // callback.
    transfer->mOnDone = [id](const THttpTransfer& ended) { Deliver(id, ended); };
    // Entered before the start, since Deliver finds the callback here.
    Posts()[id] = {transfer, std::move(done)};
    StartTransfer(transfer);
    return id;
}

void CancelFormPost(int id) {
    // An unknown or finished number yields an empty node, and nothing happens.
    const auto post = Posts().extract(id);
    if (post) AbortTransfer(post.mapped().transfer);
}

void CancelFormPosts() {
    while (!Posts().empty()) CancelFormPost(Posts().begin()->first);
}

} // namespace OV51
