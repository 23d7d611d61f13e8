#include <gtest/gtest.h>

#include <filesystem>

#include "engine/assets/Resources.h"
#include "engine/window/Application.h"
#include "engine/window/gl/Program.h"

using namespace engine;

namespace {

TEST(ShadersTest, AllCanBeCompiled) {
    Resources::mountContent("content");
    const Application application("test", {8, 8});
    for (const auto& file : std::filesystem::recursive_directory_iterator("content/shaders")) {
        if (file.is_directory()) continue;
        const std::string name = std::filesystem::relative(file.path(), "content/shaders").replace_extension().string();
        if (name == "common" || name == "figure") continue;  // parts of others
        EXPECT_TRUE(gl::Program::load(name)) << name;
    }
}

}  // namespace
