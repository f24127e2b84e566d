#pragma once

#include <netinet/in.h>
#include <string>
#include <sys/socket.h>
#include <unistd.h>

namespace OV51 {

// Takes connections on a free port of the loopback address, for the servers that tests bring along.
class TListeningSocket {
public:
    TListeningSocket() {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof address;
        bind(mSocket, reinterpret_cast<sockaddr*>(&address), size);
        listen(mSocket, 8);
        getsockname(mSocket, reinterpret_cast<sockaddr*>(&address), &size);
        mAddress = "127.0.0.1:" + std::to_string(ntohs(address.sin_port));
    }
    ~TListeningSocket() { close(mSocket); }
    TListeningSocket(const TListeningSocket&) = delete;
    TListeningSocket& operator=(const TListeningSocket&) = delete;

    const std::string& Address() const { return mAddress; }           // "127.0.0.1:port"
    int  Accept() const { return accept(mSocket, nullptr, nullptr); } // the next client; negative after Stop
    void Stop() { shutdown(mSocket, SHUT_RDWR); }                     // ends the wait for one

private:
    const int   mSocket = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    std::string mAddress;
};

} // namespace OV51
