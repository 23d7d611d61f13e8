#pragma once

#include <filesystem>
#include <fstream>

#include "engine/assets/Texture.h"
#include "engine/window/Application.h"

// Leaves what a test sees in build/pictures, for somebody to look at.
inline std::shared_ptr<engine::Texture> keepPicture(const engine::Application& application, const std::string& name) {
    const auto picture = application.picture();
    std::filesystem::create_directories("build/pictures");
    std::ofstream("build/pictures/" + name + ".png", std::ios::binary) << picture->encode();
    return picture;
}
