#include <gtest/gtest.h>

#include <filesystem>

#include "engine/Application.h"
#include "engine/Resources.h"
#include "engine/gl/Program.h"

using namespace engine;

namespace {

TEST(ShadersTest, AllCanBeCompiled) {
    Resources::mountContent("content");
    const Application application("test", {8, 8});
    for (const auto& file : std::filesystem::directory_iterator("content/shaders")) {
        const std::string name = file.path().stem();
        if (name == "common" || name == "figure") continue;  // parts of others
        EXPECT_TRUE(gl::Program::load(name)) << name;
    }
}

}  // namespace
