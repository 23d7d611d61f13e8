#include "engine/base/utf8.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

TEST(Utf8, GoesBothWaysAndMarksWhatMakesNoSense) {
    const std::string text = "aé魔🎲";
    EXPECT_EQ(decodeUtf8(text), U"aé魔🎲");
    EXPECT_EQ(encodeUtf8(U"aé魔🎲"), text);
    EXPECT_EQ(decodeUtf8("\xe9\xad"), U"\ufffd\ufffd");              // cut short
    EXPECT_EQ(decodeUtf8("\xc0\xaf"), U"\ufffd\ufffd");              // longer than needed
    EXPECT_EQ(decodeUtf8("\xed\xa0\x80z"), U"\ufffd\ufffd\ufffdz");  // half a pair
}

}  // namespace
