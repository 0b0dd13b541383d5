/*
 * Hashes bytes with OpenSSL: sha256() returns the raw bytes, md5() hexadecimal text.
 */
#include "runtime/digests.h"

#include "runtime/Text.h"

#include <openssl/evp.h>

namespace {

std::string digest(const EVP_MD* kind, std::string_view bytes) {
    // EVP_Digest writes straight into the string, so it must already have the digest's full size.
    std::string result(EVP_MD_size(kind), '\0');
    EVP_Digest(bytes.data(), bytes.size(), reinterpret_cast<unsigned char*>(result.data()), nullptr, kind, nullptr);
    return result;
}

} // namespace

std::string sha256(std::string_view bytes) { return digest(EVP_sha256(), bytes); }

std::string md5(std::string_view bytes) { return hexadecimal(digest(EVP_md5(), bytes)); }
