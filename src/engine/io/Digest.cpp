/*
 * Hashes a text with OpenSSL and writes each byte of the digest as two digits, high half first, so
 * 0x3F becomes "3f".
 */
#include "engine/io/Digest.h"

#include <openssl/evp.h>

namespace engine {

std::string md5(std::string_view text) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned int size = 0;
    EVP_Digest(text.data(), text.size(), digest, &size, EVP_md5(), nullptr);
    std::string digits;
    for (unsigned int i = 0; i < size; ++i) {
        digits += "0123456789abcdef"[digest[i] >> 4];
        digits += "0123456789abcdef"[digest[i] & 15];
    }
    return digits;
}

}  // namespace engine
