/*
 * Turns picture files into textures and textures into PNG files, and finds the rows that a holder
 * of an older version has to copy again. Decoding gives four bytes a pixel, and encoding reads the
 * pixels as such. The PNG is put together here, with zlib for packing and checksums.
 */
#include "engine/assets/Texture.h"

#include <stb_image.h>
#include <zlib.h>

#include "engine/base/Owned.h"

namespace engine {

std::shared_ptr<Texture> Texture::decode(std::string_view file) {
    int width = 0, height = 0, channels = 0;
    // The 4 asks for four channels whatever the file has. The pixels are copied into the texture,
    // since this memory is freed on return.
    const Owned<uint8_t, stbi_image_free> pixels(stbi_load_from_memory(
        reinterpret_cast<const uint8_t*>(file.data()), int(file.size()), &width, &height, &channels, 4));
    if (!pixels) return {};
    return std::make_shared<Texture>(
        width, height, std::vector<uint8_t>(pixels.get(), pixels.get() + size_t(width) * size_t(height) * 4));
}

std::string Texture::encode() const {
    // Each row is written as what it differs from the one above: of all that PNG offers, this packs best and fastest.
    constexpr char asDifference = 2;
    constexpr int effort = 4;
    const size_t stride = size_t(width_) * 4;
    std::string rows;
    rows.reserve(size_t(height_) * (stride + 1));
    for (size_t place = 0; place < pixels_.size(); place += stride) {
        rows += asDifference;
        // Differences wrap around at 256, and the reader's addition wraps back: 7 below 10 is
        // written as 253.
        for (size_t i = place; i < place + stride; ++i)
            rows += char(pixels_[i] - (place > 0 ? pixels_[i - stride] : 0));
    }
    // Says how much room there is on the way in and how much was used on the way out.
    uLongf size = compressBound(rows.size());
    std::string packed(size, '\0');
    compress2(reinterpret_cast<Bytef*>(packed.data()), &size, reinterpret_cast<const Bytef*>(rows.data()), rows.size(),
              effort);
    packed.resize(size);

    std::string file = "\x89PNG\r\n\x1a\n";
    const auto number = [](size_t number) {
        return std::string{char(number >> 24), char(number >> 16), char(number >> 8), char(number)};
    };
    const auto add = [&](const std::string& type, const std::string& data) {
        const std::string chunk = type + data;
        // The length counts the data alone, while the checksum covers the type too.
        file += number(data.size()) + chunk;
        file += number(crc32(0, reinterpret_cast<const Bytef*>(chunk.data()), uInt(chunk.size())));
    };
    constexpr char format[] = {8, 6, 0, 0, 0};  // bits a channel; with opacity
    add("IHDR", number(size_t(width_)) + number(size_t(height_)) + std::string(format, sizeof format));
    add("IDAT", packed);
    add("IEND", "");
    return file;
}

Texture::Rows Texture::changedSince(uint32_t version) const {
    if (version < wholeVersion_) return {0, height_};
    Rows rows{height_, 0};
    // With wholeVersion_ 5 and three partial changes since, version 6 starts at index 1, the
    // change that made version 7. Who is up to date gets top = height and bottom = 0, an empty
    // range.
    for (size_t i = version - wholeVersion_; i < rows_.size(); ++i)
        rows = {std::min(rows.top, rows_[i].top), std::max(rows.bottom, rows_[i].bottom)};
    return rows;
}

}  // namespace engine
