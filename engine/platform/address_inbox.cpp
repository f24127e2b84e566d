/*
 * Carries addresses from one process to another through a named pipe in the player's data folder,
 * one line each. Send writes a line and returns; the inbox's thread cuts what it reads at line
 * ends and posts each address to the main thread. The thread must have ended before the pipe is
 * closed.
 */
#include "engine/platform/address_inbox.h"

#include "engine/core/str.h"
#include "engine/network/main_thread_work.h"
#include "engine/platform/early_setup.h"

#include <climits>
#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

namespace OV51 {

static str GetPipe() {
    return TDataFolders::Get().user + "/addresses";
}

// Open for writing too, it never ends, whoever comes and goes at its other side.
TAddressInbox::TAddressInbox(std::function<void(const str&)> receive)
    : mReceive(std::move(receive)) {
    const str pipe = GetPipe();
    mkfifo(pipe.get_utf8(), 0600);
    struct stat info;
    const bool  isPipe = stat(pipe.get_utf8(), &info) == 0 && S_ISFIFO(info.st_mode);
    mPipe = isPipe ? open(pipe.get_utf8(), O_RDWR | O_CLOEXEC) : -1;
    if (mPipe >= 0) StartTask();
}

TAddressInbox::~TAddressInbox() {
    KillThreadAndWait();
    if (mPipe >= 0) close(mPipe);
}

void TAddressInbox::ExitRequest() {
    TThread::ExitRequest();
    if (mPipe < 0) return;
    // Task blocks in read; this empty line wakes it to look at stop again, and is itself dropped.
    [[maybe_unused]] const ssize_t waking = write(mPipe, "\n", 1);
}

// Short enough lines arrive in one piece.
bool TAddressInbox::Send(const str& address) {
    const std::string line = address.to_string() + "\n";
    // The first line break must be the last byte, or one address would arrive as two.
    if (line.size() > PIPE_BUF || line.find('\n') + 1 != line.size()) return false;
    // With O_NONBLOCK this fails at once when no process reads the pipe, instead of waiting for
    // one.
    const int pipe = open(GetPipe().get_utf8(), O_WRONLY | O_NONBLOCK | O_CLOEXEC);
    if (pipe < 0) return false;
    const bool isSent = write(pipe, line.data(), line.size()) == ssize_t(line.size());
    close(pipe);
    return isSent;
}

void TAddressInbox::Task(const std::atomic<bool>& stop) {
    std::string waiting;
    char        bytes[PIPE_BUF];
    while (!stop) {
        const ssize_t count = read(mPipe, bytes, sizeof bytes);
        if (count <= 0) return;
        waiting.append(bytes, size_t(count));
        // An unfinished line stays in waiting until a later read completes it.
        for (size_t end; (end = waiting.find('\n')) != std::string::npos; waiting.erase(0, end + 1))
            if (end > 0)
                RunOnMainThread(
                    [receive = mReceive, address = str(waiting.substr(0, end))] { receive(address); });
    }
}

} // namespace OV51
