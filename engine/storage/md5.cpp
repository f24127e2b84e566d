/*
 * Computes MD5 digests through OpenSSL, of bytes in memory or of a file read in blocks. A digest
 * object is ready once constructed, takes any number of Update calls and is ended by one Final.
 */
#include "engine/storage/md5.h"

#include "engine/files/file.h"

#include <openssl/evp.h>

#include <memory>
#include <vector>

namespace OV51 {

namespace {

class TDigest {
public:
    TDigest() { EVP_DigestInit_ex(mContext.get(), EVP_md5(), nullptr); }

    void Update(const void* bytes, size_t count) { EVP_DigestUpdate(mContext.get(), bytes, count); }
    str  Final() {
         unsigned char digest[EVP_MAX_MD_SIZE];
         unsigned      size = 0;
         str           text;
         EVP_DigestFinal_ex(mContext.get(), digest, &size);
         // Two digits even for a small byte: 10 gives "0a", so the length stays 32.
         for (unsigned i = 0; i < size; ++i) text += str::getFormatted("%02x", int(digest[i]));
        return text;
    }

private:
    std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> mContext{EVP_MD_CTX_new(), EVP_MD_CTX_free};
};

} // namespace

str Md5(const str& bytes) {
    TDigest digest;
    digest.Update(bytes.get_utf8(), size_t(bytes.bytes()));
    return digest.Final();
}

str Md5OfFile(const str& name) {
    TFile file;
    if (!file.Open(name)) return str();
    TDigest           digest;
    std::vector<char> block(64 << 10);
    // Ends at the first read that gives no bytes.
    while (const unsigned long count = file.Read(block.data(), block.size()))
        digest.Update(block.data(), count);
    return digest.Final();
}

} // namespace OV51
