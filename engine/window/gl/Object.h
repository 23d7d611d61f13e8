#pragma once

#include <GLES3/gl3.h>

#include <memory>

namespace engine::gl {

// A thing that lives on the GPU. Whoever lets go of it last may do so anywhere and at any time, so the renderer frees
// it before its next frame.
class Object {
public:
    using Free = void (*)(GLuint);
    struct Bin;

    Object() = default;
    Object(GLuint number, Free free);
    Object(Object&& other) noexcept { swap(other); }
    Object& operator=(Object&& other) noexcept {
        swap(other);
        return *this;
    }
    ~Object();

    static Object buffer();
    static Object vertices();
    static Object texture();
    static Object renderbuffer();
    static Object framebuffer();
    static Object program();

    operator GLuint() const { return number_; }

private:
    void swap(Object& other) noexcept {
        std::swap(number_, other.number_);
        std::swap(free_, other.free_);
        std::swap(bin_, other.bin_);
    }

    GLuint number_ = 0;
    Free free_ = nullptr;
    std::shared_ptr<Bin> bin_;
};

// The time in which one OpenGL context is there. Objects that outlive it are gone with it.
class Lifetime {
public:
    Lifetime();
    ~Lifetime();
    Lifetime(const Lifetime&) = delete;

    // Frees what nobody holds any more.
    void tidy();

    // The renderer's own copy of something, kept with it; made when there is none yet in this lifetime.
    template <class T>
    static T& copy(std::shared_ptr<void>& device) {
        struct Copy : T {
            std::shared_ptr<Object::Bin> lifetime = current();
        };
        if (auto* known = static_cast<Copy*>(device.get()); known && known->lifetime == current()) return *known;
        const auto made = std::make_shared<Copy>();
        device = made;
        return *made;
    }

private:
    static const std::shared_ptr<Object::Bin>& current();
};

}  // namespace engine::gl
