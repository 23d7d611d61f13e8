#pragma once

#include <glm/mat4x4.hpp>
#include <glm/vec4.hpp>
#include <map>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "engine/window/gl/Object.h"

namespace engine::gl {

// A shader: the file shaders/NAME.glsl, compiled once with VERTEX defined and once without.
//
//   #include "common.glsl"             another file of that folder
//   #pragma default _Color 1 1 1 1     what a property is when a material doesn't set it
//
// Uniforms whose names begin with _ are the material's properties. So is how the result meets what is there already:
//   _SrcBlend, _DstBlend    factors: 0 zero, 1 one (the first's default), 5 opacity, 10 what the opacity leaves
//   _ZTest, _ZWrite, _Cull  whether nearer things hide it, whether it hides farther ones, whether only its front shows
//   _Queue                  lower is drawn first: 2000 solid, 3000 see-through
//   _Stencil                a mark, 16 to 240 in steps of 16: it is left where this draws (_StencilOp 8), or this draws
//                           only where it is (_StencilComp 4), or only where it isn't (5)
//   _ColorMask              0 draws nothing but the mark
//   _Lit, _Casts            whether lamps and shadows fall on it, and whether it throws a shadow
// Colours are multiplied by their opacity already, in textures and in what a shader gives.
class Program {
public:
    // With these names defined. None when there is no such shader, or it has errors; the log says which.
    static std::unique_ptr<Program> load(const std::string& name, const std::string& defined = "");
    bool isLit() const { return isLit_; }

    struct Uniform {
        std::string name;
        GLint location;
        GLenum type;
        int unit;  // of a texture
        glm::vec4 missing;
    };
    const std::vector<Uniform>& uniforms() const { return uniforms_; }
    // What a property is when a material doesn't set it.
    glm::vec4 missing(const std::string& property) const;

    void use() const { glUseProgram(program_); }
    void setWorld(const glm::mat4& world) const { glUniformMatrix4fv(world_, 1, GL_FALSE, &world[0][0]); }
    void setClip(const glm::vec4& clip) const { glUniform4fv(clip_, 1, &clip[0]); }
    void setSkinned(bool skinned) const { glUniform1i(skinned_, skinned); }
    void setLamps(std::span<const glm::vec4> places, std::span<const glm::vec4> colors) const;
    static constexpr int shadowUnit = 15;  // the texture unit of the shadows' map

private:
    Object program_;
    std::vector<Uniform> uniforms_;
    std::map<std::string, glm::vec4> missing_;
    bool isLit_ = false;
    GLint world_ = -1, clip_ = -1, skinned_ = -1;
    GLint lampCount_ = -1, lampPlaces_ = -1, lampColors_ = -1;
};

}  // namespace engine::gl
