/*
 * Renders an SVG with librsvg onto a Cairo surface and makes a sprite with its own texture from
 * that. The size is the drawing's, multiplied by a scale that the file can set. Scale and borders
 * don't come from the library but from a search in the raw text of the file's head.
 */
#include "engine/assets/svg.h"

#include <librsvg/rsvg.h>

#include <cstring>

#include "engine/assets/Sprite.h"
#include "engine/assets/Texture.h"
#include "engine/base/Owned.h"
#include "engine/base/log.h"
#include "engine/base/numbers.h"

namespace engine {
namespace {

// The attribute is passed with its equals sign and opening quote, so the value runs to the next
// quote. A missing attribute and an unreadable value both give an empty list.
std::vector<float> numbers(std::string_view file, std::string_view attribute) {
    const auto head = file.substr(0, file.find('>', file.find("<svg")));
    const auto place = head.find(attribute);
    if (place == head.npos) return {};
    const auto value = head.substr(place + attribute.size());
    return parseNumbers(value.substr(0, value.find('"')), ' ').value_or(std::vector<float>());
}

// Cairo keeps colours multiplied by their opacity, and in the order of one 32-bit number.
void readPixels(const uint8_t* from, int stride, Texture& texture) {
    uint8_t* to = texture.change().data();
    for (int y = 0; y < texture.height(); ++y, from += stride)
        for (int x = 0; x < texture.width(); ++x, to += 4) {
            uint32_t pixel;
            std::memcpy(&pixel, from + 4 * x, 4);
            const uint32_t alpha = pixel >> 24;
            // Divides by the opacity and rounds: 64 at opacity 128 becomes (16320 + 64) / 128 =
            // 128. At opacity 0 there is nothing to divide by, and the bytes stay as they were.
            for (int channel = 0; alpha && channel < 3; ++channel)
                to[channel] = uint8_t(std::min(255u, ((pixel >> (16 - 8 * channel) & 255) * 255 + alpha / 2) / alpha));
            to[3] = uint8_t(alpha);
        }
}

}  // namespace

std::shared_ptr<Sprite> drawSvg(std::string_view file) {
    GError* error = nullptr;
    const Owned<RsvgHandle, g_object_unref> drawing(
        rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(file.data()), file.size(), &error));
    double width = 0, height = 0;
    if (!drawing || !rsvg_handle_get_intrinsic_size_in_pixels(drawing.get(), &width, &height)) {
        logError(std::string("no SVG drawing: ") + (error ? error->message : "it has no size"));
        g_clear_error(&error);
        return {};
    }
    const auto scales = numbers(file, "data-scale=\"");
    const float scale = scales.empty() ? 2 : scales[0];
    const glm::vec2 size = glm::vec2(std::ceil(width * scale), std::ceil(height * scale));
    constexpr float longestSide = 4096;  // what every phone takes
    // Written as a negation so that a size that is not a number fails too. A scale of zero or less
    // also ends here.
    if (!(size.x >= 1 && size.y >= 1 && size.x <= longestSide && size.y <= longestSide)) {
        logError("an SVG drawing is too large, or has no size");
        return {};
    }

    const auto texture = std::make_shared<Texture>(int(size.x), int(size.y));
    const Owned<cairo_surface_t, cairo_surface_destroy> surface(
        cairo_image_surface_create(CAIRO_FORMAT_ARGB32, int(size.x), int(size.y)));
    const Owned<cairo_t, cairo_destroy> painter(cairo_create(surface.get()));
    // Not rounded up like the surface, so that the drawing keeps its proportions: 10.3 units at
    // scale 2 fill 20.6 of 21 pixels.
    const RsvgRectangle place{0, 0, width * scale, height * scale};
    rsvg_handle_render_document(drawing.get(), painter.get(), &place, nullptr);
    // Has to come before the pixels are read directly, as Cairo may still hold back drawing.
    cairo_surface_flush(surface.get());
    readPixels(cairo_image_surface_get_data(surface.get()), cairo_image_surface_get_stride(surface.get()), *texture);

    auto borders = numbers(file, "data-border=\"");
    // Any count but four falls back to the first number for all sides, or to 0.
    if (borders.size() != 4) borders.assign(4, borders.empty() ? 0 : borders[0]);
    return std::make_shared<Sprite>(Sprite{texture,
                                           {{0, 0}, size},
                                           borders[0] * scale,
                                           borders[1] * scale,
                                           borders[2] * scale,
                                           borders[3] * scale,
                                           scale});
}

}  // namespace engine
