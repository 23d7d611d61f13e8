/*
 * Keeps GPU copies of pictures and the framebuffers behind render textures, both found again
 * through the device member of the engine's object. Pictures are uploaded by version: textureOf()
 * sends the rows that changed, with colours multiplied by opacity. For a render texture, begin()
 * binds what is drawn on, and with several samples finish() must follow before the texture is
 * read. Neither puts back the framebuffer that was bound before.
 */
#include "engine/window/gl/pictures.h"

#include <GLES2/gl2ext.h>

#include <cstring>

#include "engine/assets/Texture.h"
#include "engine/space/RenderTexture.h"

namespace engine::gl {
namespace {

struct Picture {
    Object texture = Object::texture();
    // 0 means that nothing was uploaded yet, so a Texture with pixels to show needs a version
    // other than 0.
    uint32_t version = 0;
    int anisotropy = 1;
};

int anisotropy = 1;

struct Target {
    Object texture = Object::texture(), frame = Object::framebuffer(), depth = Object::renderbuffer();
    // With several samples a pixel, those are drawn on first.
    Object samples, samplesFrame;
    bool made = false;
};

// Colours times opacity: so edges keep their colour when pixels are mixed.
const uint8_t* multiplied(std::span<const uint8_t> pixels) {
    // ANDing leaves 255 only if every pixel is opaque; then the caller's own pixels go back
    // uncopied.
    uint8_t opacity = 255;
    for (size_t i = 3; i < pixels.size(); i += 4) opacity &= pixels[i];
    if (opacity == 255) return pixels.data();
    // Shared by all calls: a result holds only until the next one.
    static std::vector<uint8_t> result;
    result.resize(pixels.size());
    for (size_t i = 0; i < pixels.size(); i += 4) {
        const unsigned a = pixels[i + 3];
        // Adding 127 rounds to the nearest: 200 at opacity 128 gives 25727 / 255 = 100.
        for (size_t c = 0; c < 3; ++c) result[i + c] = uint8_t((pixels[i + c] * a + 127) / 255);
        result[i + 3] = uint8_t(a);
    }
    return result.data();
}

void setSampling(GLint smaller, GLint larger, GLint beyond) {
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, smaller);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, larger);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, beyond);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, beyond);
}

Target& targetOf(const RenderTexture& texture) {
    Target& target = Lifetime::copy<Target>(texture.device);
    if (std::exchange(target.made, true)) return target;
    // Asking for a texture can lead here in the middle of drawing, so the framebuffer in use is
    // put back at the end.
    GLint current = 0;
    glGetIntegerv(GL_FRAMEBUFFER_BINDING, &current);
    const GLsizei width = texture.width(), height = texture.height(), samples = texture.samples();
    // Without data the contents would be undefined until something is drawn; zeros make them
    // transparent.
    const std::vector<uint8_t> empty(size_t(width) * size_t(height) * 4);
    glBindTexture(GL_TEXTURE_2D, target.texture);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, empty.data());
    setSampling(GL_LINEAR, GL_LINEAR, GL_CLAMP_TO_EDGE);
    glBindRenderbuffer(GL_RENDERBUFFER, target.depth);
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples > 1 ? samples : 0, GL_DEPTH24_STENCIL8, width, height);
    glBindFramebuffer(GL_FRAMEBUFFER, target.frame);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, target.texture, 0);
    if (samples > 1) {
        target.samples = Object::renderbuffer();
        target.samplesFrame = Object::framebuffer();
        glBindRenderbuffer(GL_RENDERBUFFER, target.samples);
        glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, GL_RGBA8, width, height);
        glBindFramebuffer(GL_FRAMEBUFFER, target.samplesFrame);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, target.samples);
    }
    // Goes to the framebuffer bound last, which is the one drawn on: samplesFrame with several
    // samples, else frame. Its sample count has to match that of the colours.
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, target.depth);
    glBindFramebuffer(GL_FRAMEBUFFER, GLuint(current));
    return target;
}

}  // namespace

GLuint textureOf(const Texture& texture) {
    Picture& picture = Lifetime::copy<Picture>(texture.device);
    if (texture.recedes && picture.anisotropy != anisotropy) {
        picture.anisotropy = anisotropy;
        glBindTexture(GL_TEXTURE_2D, picture.texture);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAX_ANISOTROPY_EXT, anisotropy);
    }
    if (picture.version == texture.version()) return picture.texture;
    glBindTexture(GL_TEXTURE_2D, picture.texture);
    // Rows from top up to, but not including, bottom. With 100 pixels of 4 bytes in a row, top 10
    // and bottom 20 start at byte 4000 and take 4000. For version 0 this must cover all rows, as
    // the full height is uploaded below.
    const auto [top, bottom] = texture.changedSince(picture.version);
    const bool isMask = texture.bytesPerPixel() == 1;
    const GLenum format = isMask ? GL_RED : GL_RGBA;
    const size_t row = size_t(texture.width()) * size_t(texture.bytesPerPixel());
    const auto changed = std::span(texture.pixels()).subspan(size_t(top) * row, size_t(bottom - top) * row);
    const void* pixels = isMask ? changed.data() : multiplied(changed);
    // Rows follow each other without gaps; with the default alignment of 4, a mask 5 wide would be
    // read as 8 bytes a row.
    glPixelStorei(GL_UNPACK_ALIGNMENT, texture.bytesPerPixel());
    if (picture.version == 0) {
        glTexImage2D(GL_TEXTURE_2D, 0, isMask ? GL_R8 : GL_RGBA8, texture.width(), texture.height(), 0, format,
                     GL_UNSIGNED_BYTE, pixels);
        // A mask then reads as (m, m, m, m), which is white already multiplied by its opacity,
        // like the other pictures.
        if (isMask)
            for (const GLenum channel : {GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B, GL_TEXTURE_SWIZZLE_A})
                glTexParameteri(GL_TEXTURE_2D, channel, GL_RED);
        setSampling(texture.shrinks  ? GL_LINEAR_MIPMAP_LINEAR
                    : texture.smooth ? GL_LINEAR
                                     : GL_NEAREST,
                    texture.smooth ? GL_LINEAR : GL_NEAREST, texture.repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE);
    } else {
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, top, texture.width(), bottom - top, format, GL_UNSIGNED_BYTE, pixels);
    }
    // The smaller levels are made from the full one, so each upload outdates them.
    if (texture.shrinks) glGenerateMipmap(GL_TEXTURE_2D);
    picture.version = texture.version();
    return picture.texture;
}

void setAnisotropy(int most) {
    // Asked once, at the first call, so a GL context must be current by then.
    static const auto* const extensions = reinterpret_cast<const char*>(glGetString(GL_EXTENSIONS));
    static const bool isKnown = extensions && std::strstr(extensions, "GL_EXT_texture_filter_anisotropic");
    anisotropy = isKnown ? most : 1;
}

GLuint textureOf(const RenderTexture& texture) { return targetOf(texture).texture; }

void begin(const RenderTexture& texture) {
    const Target& target = targetOf(texture);
    glBindFramebuffer(GL_FRAMEBUFFER, texture.samples() > 1 ? target.samplesFrame : target.frame);
}

void finish(const RenderTexture& texture) {
    if (texture.samples() <= 1) return;
    const Target& target = targetOf(texture);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, target.samplesFrame);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, target.frame);
    const GLint width = texture.width(), height = texture.height();
    // Mixes the samples of each pixel into one; OpenGL ES wants equal rectangles for that.
    glBlitFramebuffer(0, 0, width, height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

}  // namespace engine::gl
