#pragma once

#include <glm/mat4x4.hpp>
#include <glm/vec4.hpp>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <variant>

namespace engine {

class Texture;
class RenderTexture;

// How a surface is drawn: a shader by name, and its properties by name. Those that the shader doesn't know do no harm.
class Material {
public:
    using Value = std::variant<float, glm::vec4, glm::mat4, std::shared_ptr<Texture>, std::shared_ptr<RenderTexture>>;

    explicit Material(std::string shader) : shader_(std::move(shader)) {}

    const std::string& shader() const { return shader_; }
    void setShader(std::string shader) { shader_ = std::move(shader); }
    void set(const std::string& property, Value value) { properties_[property] = std::move(value); }
    // The property's value, or this one if it isn't set or of another kind.
    template <class T>
    T get(const std::string& property, T missing = {}) const {
        const auto found = properties_.find(property);
        const T* value = found == properties_.end() ? nullptr : std::get_if<T>(&found->second);
        return value ? *value : missing;
    }
    const std::map<std::string, Value>& properties() const { return properties_; }

    // What all materials have that don't set it themselves.
    static Material& common();

    std::string name;
    int queue = -1;  // lower is drawn first: 2000 solid, 3000 see-through; -1 is the shader's own

private:
    std::string shader_;
    std::map<std::string, Value> properties_;
};

// The shader, and what is set: "particle; _Color 1 0.5 0 1; _MainTex Effects/spark".
bool readValue(std::string_view text, std::shared_ptr<Material>& value);

}  // namespace engine
