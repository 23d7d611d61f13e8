#include "engine/window/gl/Program.h"

#include <sstream>

#include "engine/assets/Resources.h"
#include "engine/base/log.h"
#include "engine/base/numbers.h"

namespace engine::gl {
namespace {

// The place in this list is the attribute's location. The renderer's Attribute enum counts in the
// same order, so change both together.
constexpr const char* attributes[] = {"vertexPosition", "vertexUv",    "vertexColor",
                                      "vertexNormal",   "vertexBones", "vertexWeights"};
// Here the place is the binding point: the Renderer's constructor binds its buffers for Scene at 0
// and for Bones at 1.
constexpr const char* blocks[] = {"Scene", "Bones"};

// With the files that it includes.
std::string readSource(const std::string& file) {
    const auto text = Resources::read("shaders/" + file);
    if (!text) throw std::runtime_error("there is no shaders/" + file);
    std::string source, line;
    std::istringstream lines(*text);
    for (int number = 2; std::getline(lines, line); ++number) {
        constexpr std::string_view include = "#include \"";
        if (line.starts_with(include))
            source += readSource(line.substr(include.size(), line.rfind('"') - include.size())) + "#line " +
                      std::to_string(number);
        else
            source += line;
        source += '\n';
    }
    return source;
}

std::map<std::string, glm::vec4> readDefaults(const std::string& source) {
    std::map<std::string, glm::vec4> defaults{{"_SrcBlend", glm::vec4(1)}};
    for (const std::string_view line : split(source, '\n')) {
        constexpr std::string_view pragma = "#pragma default ";
        if (!line.starts_with(pragma)) continue;
        const auto words = split(line.substr(pragma.size()), ' ');
        glm::vec4& value = defaults[std::string(words.front())];
        for (size_t i = 1; i < words.size() && i <= 4; ++i)
            value[int(i) - 1] = parseNumber<float>(words[i]).value_or(0);
    }
    return defaults;
}

template <auto getStatus, auto getLog>
void check(GLuint object, GLenum status) {
    GLint fine = 0;
    getStatus(object, status, &fine);
    if (fine) return;
    std::string log(4096, '\0');
    GLsizei length = 0;
    getLog(object, GLsizei(log.size()), &length, log.data());
    throw std::runtime_error(log.substr(0, size_t(length)));
}

void compile(GLuint program, GLenum stage, const std::string& source) {
    // #version has to be the very first line, so it goes ahead even of the names that load
    // defines.
    const std::string text = "#version 300 es\nprecision highp float;\nprecision highp int;\n" +
                             std::string(stage == GL_VERTEX_SHADER ? "#define VERTEX\n" : "") + source;
    const Object shader(glCreateShader(stage), [](GLuint number) { glDeleteShader(number); });
    const char* start = text.c_str();
    glShaderSource(shader, 1, &start, nullptr);
    glCompileShader(shader);
    check<glGetShaderiv, glGetShaderInfoLog>(shader, GL_COMPILE_STATUS);
    // Once attached, the shader lasts as long as the program needs it, although its Object lets go
    // of it here.
    glAttachShader(program, shader);
}

}  // namespace

std::unique_ptr<Program> Program::load(const std::string& name, const std::string& defined) try {
    const std::string source = defined + readSource(name + ".glsl");
    auto made = std::make_unique<Program>();
    made->missing_ = readDefaults(source);
    made->isLit_ = made->missing("_Lit").x != 0;
    made->program_ = Object::program();
    const GLuint program = made->program_;
    compile(program, GL_VERTEX_SHADER, source);
    compile(program, GL_FRAGMENT_SHADER, source);
    // Locations given this way take effect at the next link, so this stands before it.
    for (GLuint i = 0; i < std::size(attributes); ++i) glBindAttribLocation(program, i, attributes[i]);
    glLinkProgram(program);
    check<glGetProgramiv, glGetProgramInfoLog>(program, GL_LINK_STATUS);

    for (GLuint i = 0; i < std::size(blocks); ++i)
        if (const GLuint block = glGetUniformBlockIndex(program, blocks[i]); block != GL_INVALID_INDEX)
            glUniformBlockBinding(program, block, i);
    made->world_ = glGetUniformLocation(program, "world");
    made->clip_ = glGetUniformLocation(program, "clip");
    made->skinned_ = glGetUniformLocation(program, "skinned");
    made->lampCount_ = glGetUniformLocation(program, "lampCount");
    made->lampPlaces_ = glGetUniformLocation(program, "lampPlaces");
    made->lampColors_ = glGetUniformLocation(program, "lampColors");

    // glUniform writes to the program in use. It ignores location -1, which stands for a name that
    // the shader lacks.
    made->use();
    glUniform1i(glGetUniformLocation(program, "shadows"), shadowUnit);
    GLint count = 0;
    glGetProgramiv(program, GL_ACTIVE_UNIFORMS, &count);
    int units = 0;
    for (GLint i = 0; i < count; ++i) {
        char uniform[128] = "";
        GLint size = 0;
        GLenum type = 0;
        glGetActiveUniform(program, GLuint(i), sizeof uniform, nullptr, &size, &type, uniform);
        if (uniform[0] != '_') continue;
        const GLint location = glGetUniformLocation(program, uniform);
        // Samplers count up from unit 0, so more than 15 of them would run into shadowUnit.
        const int unit = type == GL_SAMPLER_2D ? units++ : 0;
        if (type == GL_SAMPLER_2D) glUniform1i(location, unit);
        made->uniforms_.push_back({uniform, location, type, unit, made->missing(uniform)});
    }
    return made;
} catch (const std::exception& error) {
    logError("shader " + name + ": " + error.what());
    return {};
}

void Program::setLamps(std::span<const glm::vec4> places, std::span<const glm::vec4> colors) const {
    // Set even when it is 0, or the lamps of the last draw would stay on.
    glUniform1i(lampCount_, GLint(places.size()));
    if (places.empty()) return;
    glUniform4fv(lampPlaces_, GLsizei(places.size()), &places[0][0]);
    glUniform4fv(lampColors_, GLsizei(colors.size()), &colors[0][0]);
}

glm::vec4 Program::missing(const std::string& property) const {
    const auto found = missing_.find(property);
    return found == missing_.end() ? glm::vec4(0) : found->second;
}

}  // namespace engine::gl
