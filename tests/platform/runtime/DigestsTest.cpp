/*
 * Compares MD5, written as hexadecimal text, and SHA-256, given as raw bytes, with known digests.
 */
#include "runtime/digests.h"

#include <gtest/gtest.h>

namespace {

TEST(Digests, AreWhatOthersWorkOut) {
    EXPECT_EQ(md5(""), "d41d8cd98f00b204e9800998ecf8427e");
    EXPECT_EQ(md5("Ember Pairs \xF0\x9F\x80\x84"), "f0ab2d2e8b542621becb1bbf2b8ed5de");
    EXPECT_EQ(sha256("abc").substr(0, 4), "\xBA\x78\x16\xBF");
}

} // namespace
