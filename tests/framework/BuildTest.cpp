/*
 * Checks how a noted revision is read from a file: -1 without the file, the number despite spaces
 * and line ends, and 0 for what isn't wholly a number.
 */
#include "framework/common/Build.h"

#include <gtest/gtest.h>

#include "engine/base/files.h"
#include "tests/support/TemporaryFolder.h"

TEST(Build, ReadsTheRevisionThatToolsHaveNoted) {
    const TemporaryFolder folder;
    const auto file = folder.path / "gitinfo.txt";
    EXPECT_EQ(ZORNFW::Common::Build::notedRevision(file), -1);
    for (const auto& [text, number] : {std::pair(" 1234\r\n", 1234), {"12a", 0}}) {
        engine::writeFile(file, text);
        EXPECT_EQ(ZORNFW::Common::Build::notedRevision(file), number) << text;
    }
}
