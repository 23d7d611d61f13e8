/*
 * Compiles each shader of the content folder on its own, once for each set of defines in the list
 * below.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "engine/assets/Resources.h"
#include "engine/window/Application.h"
#include "engine/window/gl/Program.h"

using namespace engine;

namespace {

TEST(ShadersTest, AllCanBeCompiled) {
    Resources::mountContent("content");
    // Not used by name, but it has to live through the loop: OpenGL compiles only with a current
    // context.
    const Application application("test", {8, 8});
    for (const auto& file : std::filesystem::recursive_directory_iterator("content/shaders")) {
        if (file.is_directory()) continue;
        // The name is the path below the shaders' folder without its extension, so files in
        // subfolders keep their folder in it.
        const std::string name = std::filesystem::relative(file.path(), "content/shaders").replace_extension().string();
        if (name == "common" || name == "figure" || name == "sun") continue;  // parts of others
        for (const char* light :
             {"", "#define LAMPS\n#define HARD_SHADOWS\n", "#define SOFT_SHADOWS\n", "#define CASTING\n"})
            EXPECT_TRUE(gl::Program::load(name, light)) << name << light;
    }
}

}  // namespace
