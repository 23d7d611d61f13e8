/*
 * Sets up drawing depth into a square texture, then offers it to shaders on a texture unit of its
 * own. begin() makes new storage when the size differs from the last one, and clears it; finish()
 * binds the result. Neither puts back the earlier framebuffer, viewport or scissor.
 */
#include "engine/window/gl/ShadowMap.h"

#include "engine/window/gl/Program.h"

namespace engine::gl {

void ShadowMap::begin(int size) {
    glActiveTexture(GL_TEXTURE0 + Program::shadowUnit);
    // A texture must not be sampled while it is drawn on.
    glBindTexture(GL_TEXTURE_2D, 0);
    if (std::exchange(size_, size) != size) {
        // Storage from glTexStorage2D can't change its size, so a new size needs a new texture.
        texture_ = Object::texture();
        target_ = Object::framebuffer();
        glBindTexture(GL_TEXTURE_2D, texture_);
        glTexStorage2D(GL_TEXTURE_2D, 1, GL_DEPTH_COMPONENT16, size, size);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
        glBindFramebuffer(GL_FRAMEBUFFER, target_);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, texture_, 0);
    }
    glBindFramebuffer(GL_FRAMEBUFFER, target_);
    glViewport(0, 0, size, size);
    glScissor(0, 0, size, size);
    glDepthMask(GL_TRUE);
    glClear(GL_DEPTH_BUFFER_BIT);
    // At size 1024, texels 1 to 1022 can be drawn on.
    glScissor(1, 1, size - 2, size - 2);  // the rim stays empty, and so does all that lies beyond it
}

void ShadowMap::finish() {
    glActiveTexture(GL_TEXTURE0 + Program::shadowUnit);
    glBindTexture(GL_TEXTURE_2D, texture_);
    glActiveTexture(GL_TEXTURE0);
}

}  // namespace engine::gl
