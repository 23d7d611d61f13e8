#include "engine/base/gzip.h"

#include <gtest/gtest.h>

TEST(Gzip, GivesBackOnlyWholeStreams) {
    std::string text;
    for (int i = 0; text.size() < 500000; ++i) text += std::to_string(i * 7919);
    const std::string packed = engine::gzip(text);
    EXPECT_EQ(engine::gunzip(packed), text);
    EXPECT_EQ(engine::gunzip(engine::gzip("")), "");
    for (const size_t cut : {size_t(0), size_t(1), packed.size() / 2, packed.size() - 1})
        EXPECT_EQ(engine::gunzip(packed.substr(0, cut)), std::nullopt);
    std::string damaged = packed;
    damaged[packed.size() / 2] ^= 1;
    EXPECT_EQ(engine::gunzip(damaged), std::nullopt);
}
