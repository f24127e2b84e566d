/*
 * Lets a test see how a client treats a certificate that no authority vouches for. The constructor
 * makes the certificate and then starts a thread, which takes a connection, tries the TLS
 * handshake and reads one byte. Outcome and the destructor both wait for that thread, so a client
 * has to connect at some point or they never return.
 */
#pragma once

#include "tests/support/listening_socket.h"

#include <openssl/err.h>
#include <openssl/ssl.h>
#include <openssl/x509.h>
#include <thread>

// A server with a certificate that it has signed itself. It takes one connection and notes how that ended.
class TSecureServer {
public:
    TSecureServer() {
        MakeCertificate();
        mThread = std::thread([this] { Serve(); });
    }
    ~TSecureServer() {
        End();
        SSL_CTX_free(mContext);
    }
    TSecureServer(const TSecureServer&) = delete;
    TSecureServer& operator=(const TSecureServer&) = delete;

    std::string Address() const { return "https://" + mSocket.Address(); }
    std::string Outcome() { // "unknown ca": the client would not talk to it
        End();
        return mOutcome;
    }

private:
    void End() {
        // After the first join the thread is no longer joinable, so the destructor may call this
        // again after Outcome.
        if (mThread.joinable()) mThread.join();
    }

    void MakeCertificate() {
        EVP_PKEY* key = EVP_EC_gen("P-256");
        X509*     certificate = X509_new();
        // Valid from a minute ago until an hour from now.
        X509_gmtime_adj(X509_getm_notBefore(certificate), -60);
        X509_gmtime_adj(X509_getm_notAfter(certificate), 3600);
        X509_set_pubkey(certificate, key);
        X509_NAME* name = X509_get_subject_name(certificate);
        X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC,
                                   reinterpret_cast<const unsigned char*>("127.0.0.1"), -1, -1, 0);
        // Issuer and subject are the same and the key signs itself, so there is no chain to a
        // known authority.
        X509_set_issuer_name(certificate, name);
        X509_sign(certificate, key, EVP_sha256());
        SSL_CTX_use_certificate(mContext, certificate);
        SSL_CTX_use_PrivateKey(mContext, key);
        // The context holds its own references to both.
        X509_free(certificate);
        EVP_PKEY_free(key);
    }

    void Serve() {
        const int client = mSocket.Accept();
        SSL*      ssl = SSL_new(mContext);
        SSL_set_fd(ssl, client);
        char       byte;
        // If the handshake fails, the read is skipped.
        const bool talked = SSL_accept(ssl) == 1 && SSL_read(ssl, &byte, 1) == 1;
        // OpenSSL keeps errors per thread, so this has to be asked here and not in Outcome.
        const int  reason = ERR_GET_REASON(ERR_peek_last_error());
        mOutcome = talked                                   ? "a request"
                   : reason == SSL_R_TLSV1_ALERT_UNKNOWN_CA ? "unknown ca"
                                                            : "reason " + std::to_string(reason);
        SSL_free(ssl);
        close(client);
    }

    OV51::TListeningSocket mSocket;
    SSL_CTX*               mContext = SSL_CTX_new(TLS_server_method());
    std::string            mOutcome;
    std::thread            mThread;
};
