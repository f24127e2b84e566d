/*
 * Runs a small HTTP server on a thread of its own, so that a test can talk to it over a real
 * socket while its own thread goes on. The constructor starts the thread, which takes one client
 * at a time: it reads the request, notes it in a list under the lock, asks the test's function for
 * the answer and sends that. The destructor first stops the socket to end the wait for clients,
 * and then joins the thread. The answer function runs on the server's thread, so what it shares
 * with the test needs protection of its own.
 */
#pragma once

#include "tests/support/listening_socket.h"

#include <algorithm>
#include <atomic>
#include <chrono>
#include <functional>
#include <mutex>
#include <poll.h>
#include <thread>
#include <vector>

namespace OV51 {

// A web server on the loopback address for one test. It answers one request after the other with what its
// function makes of them, the whole response; an empty answer just closes the connection.
class TWebServer {
public:
    using TAnswer = std::function<std::string(const std::string& request)>;

    explicit TWebServer(TAnswer answer)
        : mAnswer(std::move(answer)) {
        mThread = std::thread([this] { Serve(); });
    }
    ~TWebServer() {
        mSocket.Stop();
        mThread.join();
    }
    TWebServer(const TWebServer&) = delete;
    TWebServer& operator=(const TWebServer&) = delete;

    void SetSpeed(size_t bytesPerMs) { mSpeed = bytesPerMs; } // of answers; 0: as fast as this machine can

    std::string              Address() const { return "http://" + mSocket.Address(); }
    std::vector<std::string> Requests() const {
        std::lock_guard lock(mLock);
        return mRequests;
    }
    static std::string Ok(const std::string& body) {
        return "HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: " + std::to_string(body.size()) +
               "\r\n\r\n" + body;
    }

private:
    void Serve() {
        // The client is closed in the step of the loop, so that happens also when sending breaks
        // off early.
        for (int client; (client = mSocket.Accept()) >= 0; close(client)) {
            const std::string request = Receive(client);
            {
                std::lock_guard lock(mLock);
                // Noted before the answer is made, so a client that holds its answer finds its
                // request in Requests().
                mRequests.push_back(request);
            }
            const std::string answer = mAnswer(request);
            const size_t      speed = mSpeed;
            for (size_t sent = 0; sent < answer.size();) {
                // With a speed of 100, an answer of 250 bytes is offered in pieces of 100, 100 and
                // 50, a millisecond apart.
                const size_t  size = std::min(speed ? speed : answer.size(), answer.size() - sent);
                // MSG_NOSIGNAL turns a client that has hung up into a failed send; otherwise
                // SIGPIPE would end the test program.
                const ssize_t count = send(client, answer.data() + sent, size, MSG_NOSIGNAL);
                if (count <= 0) break;
                sent += size_t(count);
                if (speed) std::this_thread::sleep_for(std::chrono::milliseconds(1));
            }
        }
    }
    static std::string Receive(int client) {
        std::string request;
        char        block[4096];
        pollfd      ready{client, POLLIN, 0};
        while (poll(&ready, 1, 2000) > 0) {
            const ssize_t count = recv(client, block, sizeof block, 0);
            if (count <= 0) break;
            request.append(block, size_t(count));
            const size_t body = request.find("\r\n\r\n");
            const size_t length = request.find("Content-Length: ");
            // A length found behind the blank line, or not at all, belongs to no header, and the
            // request is complete. Otherwise the body is awaited: with the blank line at 50 and a
            // length of 10, until 64 bytes are there. Two seconds of silence end the wait too.
            if (body != std::string::npos &&
                (length > body || request.size() >= body + 4 + std::stoul(request.substr(length + 16))))
                break;
        }
        return request;
    }

    TAnswer                  mAnswer;
    std::atomic<size_t>      mSpeed{0};
    TListeningSocket         mSocket;
    mutable std::mutex       mLock;
    std::vector<std::string> mRequests;
    std::thread              mThread;
};

} // namespace OV51
