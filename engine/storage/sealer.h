#pragma once

#include <memory>
#include <string>

struct evp_cipher_ctx_st;

namespace OV51 {

// Seals small pieces of data so that nobody without the key can read, change or swap them: AES-256-GCM, the random
// nonce in front and the tag behind. What a piece belongs to (its place, its name) is sealed along with it and must
// be the same when it is opened. It guards saved data against casual editing and copied files, not against the
// device's owner.
// A forked process must make its own: two with the same store of nonces would use one twice.
class TSealer {
public:
    // The key is drawn from a secret, a salt and the purpose, so that no two purposes share one.
    TSealer(const std::string& secret, const std::string& salt, const std::string& purpose);
    ~TSealer();
    TSealer(const TSealer&) = delete;
    TSealer& operator=(const TSealer&) = delete;

    bool        HasKey() const { return mSealing != nullptr; }
    std::string Seal(const std::string& plain, const std::string& place) const; // empty when it failed
    bool        Open(const std::string& sealed, const std::string& place, std::string* plain) const;

private:
    struct TFree {
        void operator()(evp_cipher_ctx_st* context) const;
    };
    using TContext = std::unique_ptr<evp_cipher_ctx_st, TFree>;

    std::string TakeNonce() const;

    TContext            mSealing, mOpening; // each keeps the key, whose set-up costs more than a small piece
    mutable std::string mNonces;            // drawn many at a time: one costs as much as all of them
};

// Random bytes fit for keys
std::string SecureRandom(size_t count);

} // namespace OV51
