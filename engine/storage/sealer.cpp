/*
 * Derives a 256-bit key with HKDF-SHA256 and uses it for AES-256-GCM on strings. The constructor
 * loads the key into two cipher contexts, one for each direction; Seal and Open then restart
 * theirs with just a nonce. Seal lays out nonce, ciphertext and tag in one string, and Open splits
 * it the same way. Although const, both change their context, and Seal also the store of nonces,
 * so one object must not serve two threads at once.
 */
#include "engine/storage/sealer.h"

#include "engine/core/system.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/kdf.h>
#include <openssl/rand.h>

namespace OV51 {

namespace {

// All in bytes but kNoncesDrawn, the number fetched in one go: a refill takes 12 * 64 = 768 random
// bytes.
constexpr size_t kNonce = 12, kTag = 16, kKey = 32, kNoncesDrawn = 64;

unsigned char* Bytes(std::string& text) {
    return reinterpret_cast<unsigned char*>(text.data());
}
const unsigned char* Bytes(const std::string& text) {
    return reinterpret_cast<const unsigned char*>(text.data());
}

// The chain stops at the first step that fails, and the key must then not be used.
bool DeriveKey(const std::string& secret, const std::string& salt, const std::string& purpose,
               unsigned char* key) {
    size_t        length = kKey;
    EVP_PKEY_CTX* context = EVP_PKEY_CTX_new_id(EVP_PKEY_HKDF, nullptr);
    const bool    good = context && EVP_PKEY_derive_init(context) > 0 &&
                      EVP_PKEY_CTX_set_hkdf_md(context, EVP_sha256()) > 0 &&
                      EVP_PKEY_CTX_set1_hkdf_salt(context, Bytes(salt), int(salt.size())) > 0 &&
                      EVP_PKEY_CTX_set1_hkdf_key(context, Bytes(secret), int(secret.size())) > 0 &&
                      EVP_PKEY_CTX_add1_hkdf_info(context, Bytes(purpose), int(purpose.size())) > 0 &&
                      EVP_PKEY_derive(context, key, &length) > 0;
    EVP_PKEY_CTX_free(context);
    return good;
}

} // namespace

void TSealer::TFree::operator()(evp_cipher_ctx_st* context) const {
    EVP_CIPHER_CTX_free(context);
}

TSealer::TSealer(const std::string& secret, const std::string& salt, const std::string& purpose) {
    unsigned char key[kKey];
    // An empty secret is no key; what it seals would be open to all.
    if (!secret.empty() && DeriveKey(secret, salt, purpose, key)) {
        mSealing.reset(EVP_CIPHER_CTX_new());
        mOpening.reset(EVP_CIPHER_CTX_new());
        // Cipher and key are set without a nonce, so that later calls can pass null for both and
        // keep the prepared key.
        EVP_EncryptInit_ex(mSealing.get(), EVP_aes_256_gcm(), nullptr, key, nullptr);
        EVP_DecryptInit_ex(mOpening.get(), EVP_aes_256_gcm(), nullptr, key, nullptr);
    }
    // Unlike a plain memset, this is not optimised away for a buffer about to go out of scope.
    OPENSSL_cleanse(key, sizeof key);
}

TSealer::~TSealer() = default;

// Cuts 12 bytes off the end of the store, so that no stretch of it is handed out twice: a nonce
// repeated under one key breaks GCM.
std::string TSealer::TakeNonce() const {
    if (mNonces.empty()) mNonces = SecureRandom(kNonce * kNoncesDrawn);
    if (mNonces.empty()) return std::string();
    const std::string nonce = mNonces.substr(mNonces.size() - kNonce);
    mNonces.resize(mNonces.size() - kNonce);
    return nonce;
}

std::string TSealer::Seal(const std::string& plain, const std::string& place) const {
    std::string sealed = TakeNonce();
    if (sealed.empty()) return sealed;
    // The nonce stays in front and the rest is written in place behind it: 5 bytes of text make 12
    // + 5 + 16 = 33.
    sealed.resize(kNonce + plain.size() + kTag);
    EVP_CIPHER_CTX* context = mSealing.get();
    unsigned char*  out = Bytes(sealed);
    int             length = 0;
    const bool      good =
        context && EVP_EncryptInit_ex(context, nullptr, nullptr, nullptr, out) == 1 &&
        EVP_EncryptUpdate(context, nullptr, &length, Bytes(place), int(place.size())) == 1 &&
        EVP_EncryptUpdate(context, out + kNonce, &length, Bytes(plain), int(plain.size())) == 1 &&
        EVP_EncryptFinal_ex(context, out + kNonce + plain.size(), &length) == 1 &&
        EVP_CIPHER_CTX_ctrl(context, EVP_CTRL_GCM_GET_TAG, kTag, out + kNonce + plain.size()) == 1;
    return good ? sealed : std::string();
}

bool TSealer::Open(const std::string& sealed, const std::string& place, std::string* plain) const {
    // Without the length check the subtraction below would wrap around. Exactly 28 bytes pass:
    // that is a sealed empty text.
    if (!mOpening || sealed.size() < kNonce + kTag) return false;
    EVP_CIPHER_CTX*      context = mOpening.get();
    const unsigned char* in = Bytes(sealed);
    const size_t         size = sealed.size() - kNonce - kTag;
    std::string          tag = sealed.substr(kNonce + size), opened(size, 0);
    int                  length = 0;
    const bool           good = EVP_DecryptInit_ex(context, nullptr, nullptr, nullptr, in) == 1 &&
                      EVP_DecryptUpdate(context, nullptr, &length, Bytes(place), int(place.size())) == 1 &&
                      EVP_DecryptUpdate(context, Bytes(opened), &length, in + kNonce, int(size)) == 1 &&
                      EVP_CIPHER_CTX_ctrl(context, EVP_CTRL_GCM_SET_TAG, kTag, tag.data()) == 1 &&
                      EVP_DecryptFinal_ex(context, Bytes(opened) + size, &length) == 1;
    // The decrypted bytes count for nothing until the final step has matched the tag, so on
    // failure the caller's string stays untouched.
    if (good) *plain = std::move(opened);
    return good;
}

std::string SecureRandom(size_t count) {
    std::string bytes(count, 0);
    if (RAND_bytes(Bytes(bytes), int(count)) != 1) {
        qkWriteDbg("The system gives no random bytes.");
        return std::string();
    }
    return bytes;
}

} // namespace OV51
