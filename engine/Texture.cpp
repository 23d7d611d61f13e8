/*
 * Turns image files into four-channel pixels and pixels into PNG files, and tells which rows have
 * changed since a version.
 */
#include "engine/Texture.h"

#include <stb_image.h>
#include <stb_image_write.h>

namespace engine {

std::shared_ptr<Texture> Texture::decode(std::string_view file) {
    int width = 0, height = 0, channels = 0;
    const std::unique_ptr<uint8_t, decltype(&stbi_image_free)> pixels(
        stbi_load_from_memory(reinterpret_cast<const uint8_t*>(file.data()), int(file.size()), &width, &height,
                              &channels, 4),
        stbi_image_free);
    if (!pixels) return {};
    return std::make_shared<Texture>(
        width, height, std::vector<uint8_t>(pixels.get(), pixels.get() + size_t(width) * size_t(height) * 4));
}

std::string Texture::encode() const {
    std::string file;
    const auto append = [](void* file, void* bytes, int count) {
        static_cast<std::string*>(file)->append(static_cast<const char*>(bytes), size_t(count));
    };
    // The writer may hand over its output in several pieces, so append() adds to the string.
    stbi_write_png_to_func(append, &file, width_, height_, 4, pixels_.data(), width_ * 4);
    return file;
}

Texture::Rows Texture::changedSince(uint32_t version) const {
    if (version < wholeVersion_) return {0, height_};
    Rows rows{height_, 0};
    // With wholeVersion_ 5 and version 7, the ranges from rows_[2] on are merged into one. When
    // there are none, {height_, 0} comes back, an empty range.
    for (size_t i = version - wholeVersion_; i < rows_.size(); ++i)
        rows = {std::min(rows.top, rows_[i].top), std::max(rows.bottom, rows_[i].bottom)};
    return rows;
}

}  // namespace engine
