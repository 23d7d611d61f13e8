/*
 * Holds OpenGL objects by number and puts off their deletion. An Object's destructor only drops
 * its number into the shared Bin, under a lock, so it makes no OpenGL call itself; Lifetime::tidy
 * does the deleting and needs the context to be current. Objects made while no Lifetime exists
 * have no bin and are not deleted.
 */
#include "engine/window/gl/Object.h"

#include <mutex>
#include <vector>

namespace engine::gl {

struct Object::Bin {
    std::mutex mutex;
    std::vector<std::pair<GLuint, Free>> content;
};

namespace {

std::shared_ptr<Object::Bin> bin;

template <void (*generate)(GLsizei, GLuint*), void (*erase)(GLsizei, const GLuint*)>
Object make() {
    GLuint number = 0;
    generate(1, &number);
    return {number, [](GLuint number) { erase(1, &number); }};
}

}  // namespace

// Sharing the bin means that an object which outlives the Lifetime still has a mutex to lock.
Object::Object(GLuint number, Free free) : number_(number), free_(free), bin_(bin) {}

Object::~Object() {
    if (!bin_ || number_ == 0) return;
    const std::lock_guard lock(bin_->mutex);
    bin_->content.emplace_back(number_, free_);
}

Object Object::buffer() { return make<glGenBuffers, glDeleteBuffers>(); }
Object Object::vertices() { return make<glGenVertexArrays, glDeleteVertexArrays>(); }
Object Object::texture() { return make<glGenTextures, glDeleteTextures>(); }
Object Object::renderbuffer() { return make<glGenRenderbuffers, glDeleteRenderbuffers>(); }
Object Object::framebuffer() { return make<glGenFramebuffers, glDeleteFramebuffers>(); }
Object Object::program() {
    return {glCreateProgram(), [](GLuint number) { glDeleteProgram(number); }};
}

Lifetime::Lifetime() { bin = std::make_shared<Object::Bin>(); }

Lifetime::~Lifetime() {
    // Emptied first, since tidy works on bin.
    tidy();
    bin = nullptr;
}

const std::shared_ptr<Object::Bin>& Lifetime::current() { return bin; }

void Lifetime::tidy() {
    const std::lock_guard lock(bin->mutex);
    for (const auto& [number, free] : bin->content) free(number);
    bin->content.clear();
}

}  // namespace engine::gl
