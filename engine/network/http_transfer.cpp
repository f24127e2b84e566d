/*
 * Runs HTTP transfers on one worker thread with curl's multi interface. Start queues a transfer
 * and wakes the worker, whose loop begins what waits, moves on what runs and ends what is finished
 * or aborted; Finish then queues the callback for the main thread. One lock guards the queue, the
 * running handles and the transfers' progress, and is let go while the worker sleeps. Bodies go to
 * memory or to a part file that is renamed when complete.
 */
#include "engine/network/http_transfer.h"

#include "engine/core/mutex.h"
#include "engine/core/thread.h"
#include "engine/network/main_thread_work.h"

#include <curl/curl.h>

#include <map>
#include <vector>

namespace OV51 {

namespace {

constexpr long kMostInMemory = 16L << 20, kMostInFile = 512L << 20;
constexpr long kConnectMs = 10000, kStalledSeconds = 30, kMostRedirects = 10;
constexpr long kWorkerNapMs = 60000; // a new transfer wakes it

struct TUrlFree {
    void operator()(CURLU* url) const { curl_url_cleanup(url); }
};

// Gives an empty string when the address cannot be parsed or lacks the part, so a comparison with
// a scheme or host simply fails.
std::string UrlPart(const std::string& url, CURLUPart part) {
    const std::unique_ptr<CURLU, TUrlFree> parsed(curl_url());
    char*                                  text = nullptr;
    if (curl_url_set(parsed.get(), CURLUPART_URL, url.c_str(), 0) != CURLUE_OK ||
        curl_url_get(parsed.get(), part, &text, 0) != CURLUE_OK)
        return std::string();
    const std::string result = text;
    curl_free(text);
    return result;
}

// The whole host must match, so a longer name that begins with "localhost" does not. An IPv6 host
// comes with its brackets.
bool IsThisMachine(const std::string& url) {
    const std::string host = UrlPart(url, CURLUPART_HOST);
    return host == "localhost" || host == "127.0.0.1" || host == "[::1]";
}

} // namespace

// Lives from the first transfer to the end of the process.
class THttpWorker : public TThread {
public:
    static THttpWorker& Get() {
        static THttpWorker worker;
        return worker;
    }
    ~THttpWorker() override;

    void Start(const std::shared_ptr<THttpTransfer>& transfer);
    void Abort(THttpTransfer& transfer);

private:
    THttpWorker();
    void Task(const std::atomic<bool>& stop) override;
    void ExitRequest() override;

    void        Begin(const std::shared_ptr<THttpTransfer>& transfer);
    void        End(CURL* handle, CURLcode result);
    static bool OpenPart(THttpTransfer& transfer);
    static void DropPart(THttpTransfer& transfer);
    static void Finish(const std::shared_ptr<THttpTransfer>& transfer, const char* error);

    static size_t Receive(const char* bytes, size_t, size_t count, void* transfer);
    static int    BeforeRequest(void* transfer, char*, char*, int, int);

    TMutex mLock; // held whenever a transfer moves on, but not while all wait
    CURLM* mMulti;
    std::vector<std::shared_ptr<THttpTransfer>> mWaiting;
    struct TRunning {
        std::shared_ptr<THttpTransfer>                              transfer;
        // curl does not copy the header list, so it lives here until the handle has been cleaned
        // up.
        std::unique_ptr<curl_slist, decltype(&curl_slist_free_all)> headers{nullptr, curl_slist_free_all};
    };
    std::map<CURL*, TRunning> mRunning;
};

THttpWorker::THttpWorker() {
    curl_global_init(CURL_GLOBAL_DEFAULT);
    mMulti = curl_multi_init();
}

THttpWorker::~THttpWorker() {
    // The thread must be gone before its handles are freed. Transfers still running are dropped
    // without a callback.
    KillThreadAndWait();
    for (const auto& [handle, running] : mRunning) {
        curl_multi_remove_handle(mMulti, handle);
        curl_easy_cleanup(handle);
    }
    curl_multi_cleanup(mMulti);
}

void THttpWorker::ExitRequest() {
    TThread::ExitRequest();
    // Without this a sleeping worker might look at its stop flag only after a minute.
    curl_multi_wakeup(mMulti);
}

void THttpWorker::Start(const std::shared_ptr<THttpTransfer>& transfer) {
    if (!transfer->mPath.empty() && !OpenPart(*transfer)) {
        Finish(transfer, "the file cannot be written");
        return;
    }
    {
        TLock lock(mLock);
        // Queued before the wakeup, so that the round it sets off finds the transfer.
        mWaiting.push_back(transfer);
    }
    StartTask();
    curl_multi_wakeup(mMulti);
}

void THttpWorker::Abort(THttpTransfer& transfer) {
    TLock lock(mLock);
    transfer.mAborted = true;
    // Once done, the part file has already been renamed or deleted. Before that the lock keeps the
    // worker from writing to it meanwhile.
    if (!transfer.mDone) DropPart(transfer);
    curl_multi_wakeup(mMulti);
}

void THttpWorker::Task(const std::atomic<bool>& stop) {
    while (!stop) {
        {
            TLock lock(mLock);
            for (const auto& transfer : std::exchange(mWaiting, {})) Begin(transfer);
            int running = 0;
            curl_multi_perform(mMulti, &running);
            // End gets handle and result as copies, because removing the handle makes the message
            // invalid.
            while (const CURLMsg* message = curl_multi_info_read(mMulti, &running))
                if (message->msg == CURLMSG_DONE) End(message->easy_handle, message->data.result);
            for (auto next = mRunning.begin(); next != mRunning.end();) {
                // Steps on before End erases the current entry.
                const auto current = next++;
                if (current->second.transfer->mAborted) End(current->first, CURLE_ABORTED_BY_CALLBACK);
            }
        }
        // Sleeps without the lock, so that Start and Abort can get in. A wakeup sent just before
        // the call still ends it at once.
        curl_multi_poll(mMulti, nullptr, 0, kWorkerNapMs, nullptr);
    }
}

void THttpWorker::Begin(const std::shared_ptr<THttpTransfer>& transfer) {
    if (transfer->mAborted) return;
    CURL*                handle = curl_easy_init();
    THttpTransfer* const data = transfer.get();
    // Keeps curl from using signals for its timeouts, which do not go with threads.
    curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(handle, CURLOPT_URL, data->mUrl.c_str());
    curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(handle, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(handle, CURLOPT_FOLLOWLOCATION, long(data->mFollowRedirects));
    curl_easy_setopt(handle, CURLOPT_MAXREDIRS, kMostRedirects);
    // Where an address has moved, the form goes after it; 303 sends to a page that tells what came of the form.
    curl_easy_setopt(handle, CURLOPT_POSTREDIR, long(CURL_REDIR_POST_301 | CURL_REDIR_POST_302));
    curl_easy_setopt(handle, CURLOPT_QUICK_EXIT, 1L); // its end does not wait for the name server
    curl_easy_setopt(handle, CURLOPT_CONNECTTIMEOUT_MS, kConnectMs);
    // Together with the next line: less than 1 byte a second for 30 seconds ends the transfer. A
    // time limit of 0 below means none in all.
    curl_easy_setopt(handle, CURLOPT_LOW_SPEED_LIMIT, 1L);
    curl_easy_setopt(handle, CURLOPT_LOW_SPEED_TIME, kStalledSeconds);
    curl_easy_setopt(handle, CURLOPT_TIMEOUT_MS, long(data->mTimeLimit));
    curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, Receive);
    curl_easy_setopt(handle, CURLOPT_WRITEDATA, data);
    curl_easy_setopt(handle, CURLOPT_PREREQFUNCTION, BeforeRequest);
    curl_easy_setopt(handle, CURLOPT_PREREQDATA, data);
    // An empty proxy also overrides one set in the environment.
    if (IsThisMachine(data->mUrl)) curl_easy_setopt(handle, CURLOPT_PROXY, "");
    TRunning& running = mRunning[handle];
    running.transfer = transfer;
    if (data->mPost) {
        curl_easy_setopt(handle, CURLOPT_POST, 1L);
        curl_easy_setopt(handle, CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(data->mBody.size()));
        // curl reads the body in place, so mBody must not change while the transfer runs.
        curl_easy_setopt(handle, CURLOPT_POSTFIELDS, data->mBody.data());
        running.headers.reset(curl_slist_append(nullptr, ("Content-Type: " + data->mContentType).c_str()));
        curl_slist_append(running.headers.get(), "Expect:"); // no waiting for leave to send a long one
        curl_easy_setopt(handle, CURLOPT_HTTPHEADER, running.headers.get());
    }
    // Set before the handle is added, as BeforeRequest asks it for the address.
    data->mHandle = handle;
    curl_multi_add_handle(mMulti, handle);
}

void THttpWorker::End(CURL* handle, CURLcode result) {
    const std::shared_ptr<THttpTransfer> transfer = mRunning[handle].transfer;
    if (!transfer->mAborted) {
        long        code = 0;
        const char* url = nullptr;
        curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &code);
        curl_easy_getinfo(handle, CURLINFO_EFFECTIVE_URL, &url);
        transfer->mResponseCode = int(code);
        transfer->mFinalUrl = url ? url : "";
        // A transfer that wants only the address is cut off by Receive at its first bytes. curl
        // reports that as a write error, yet it counts as complete.
        const bool complete = result == CURLE_OK || transfer->mArrived;
        Finish(transfer, complete ? nullptr : curl_easy_strerror(result));
    }
    curl_multi_remove_handle(mMulti, handle);
    curl_easy_cleanup(handle);
    mRunning.erase(handle);
}

void THttpWorker::Finish(const std::shared_ptr<THttpTransfer>& transfer, const char* error) {
    transfer->mComplete = !error;
    if (!transfer->mPartName.empty()) {
        // A failed close or rename turns a complete download into a failed one.
        if (transfer->mComplete)
            transfer->mComplete =
                transfer->mFile.Close() && TFile::Rename(transfer->mPartName, transfer->mPath);
        if (!transfer->mComplete) DropPart(*transfer);
    }
    if (!transfer->mComplete) transfer->mError = error ? error : "the file cannot be written";
    transfer->mDone = true;
    if (transfer->mOnDone)
        RunOnMainThread([transfer] {
            // Looked at only now, so an abort between the end and this call still silences the
            // callback. The captured pointer keeps the transfer alive until then.
            if (!transfer->mAborted) transfer->mOnDone(*transfer);
        });
}

// The body grows beside the file and takes its place in one step, so that a broken download leaves the old one.
bool THttpWorker::OpenPart(THttpTransfer& transfer) {
    static std::atomic<unsigned> count{0};
    if (!TFile::IsPlayersName(transfer.mPath)) return false;
    // Numbered, so that two downloads to the same path do not share a part file. A path refused
    // above leaves the name empty, and Finish then has no part to drop.
    transfer.mPartName = str::getFormatted("%s.part%d", transfer.mPath, ++count);
    return transfer.mFile.Open(transfer.mPartName, kFileWrite);
}

void THttpWorker::DropPart(THttpTransfer& transfer) {
    if (transfer.mPartName.empty()) return;
    transfer.mFile.Close();
    TFile::DeleteFile(transfer.mPartName);
}

size_t THttpWorker::Receive(const char* bytes, size_t, size_t count, void* data) {
    THttpTransfer& transfer = *static_cast<THttpTransfer*>(data);
    transfer.mArrived = transfer.mAddressOnly;
    transfer.mReceived += long(count);
    const bool inFile = !transfer.mPath.empty();
    const long most = transfer.mSizeLimit ? transfer.mSizeLimit : inFile ? kMostInFile : kMostInMemory;
    // Any return other than count makes curl stop. With a limit of 1000 and 900 bytes received, a
    // piece of 200 ends the transfer and none of it is kept.
    if (transfer.mAborted || transfer.mArrived || transfer.mReceived > most) return 0; // ends it
    if (inFile) return transfer.mFile.Write(bytes, count);
    transfer.mReply.append(bytes, count);
    return count;
}

// A redirect must not lead out of a secure connection, nor what is posted out of a way that is safe for secrets.
int THttpWorker::BeforeRequest(void* data, char*, char*, int, int) {
    THttpTransfer& transfer = *static_cast<THttpTransfer*>(data);
    const char*    url = nullptr;
    curl_easy_getinfo(transfer.mHandle, CURLINFO_EFFECTIVE_URL, &url);
    const str  address = url ? url : "";
    const bool secure = transfer.mPost ? IsSafeForSecrets(address)
                                       : UrlPart(address.to_string(), CURLUPART_SCHEME) == "https";
    // Called before each request, redirects included, and compares it with the one before. From
    // http to https is allowed, the way back is not; a post may also go from https to plain http
    // on this machine.
    if (transfer.mWasSecure && !secure) return CURL_PREREQFUNC_ABORT;
    transfer.mWasSecure = secure;
    return CURL_PREREQFUNC_OK;
}

void StartTransfer(const std::shared_ptr<THttpTransfer>& transfer) {
    THttpWorker::Get().Start(transfer);
}

void AbortTransfer(const std::shared_ptr<THttpTransfer>& transfer) {
    if (transfer) THttpWorker::Get().Abort(*transfer);
}

// An address without a scheme fails both tests and gives false.
bool IsSafeForSecrets(const str& url) {
    const std::string address = url.to_string(), scheme = UrlPart(address, CURLUPART_SCHEME);
    return scheme == "https" || (scheme == "http" && IsThisMachine(address));
}

} // namespace OV51
