#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "engine/base/Archive.h"

namespace engine {
struct Sprite;
class Template;
}  // namespace engine

namespace ZORNFW::Ab {

// A loaded bundle. As long as it lives, what is in it is found by name like every other resource of the engine.
class Bundle {
public:
    explicit Bundle(std::shared_ptr<engine::Archive> archive);
    ~Bundle();
    Bundle(const Bundle&) = delete;

    std::optional<std::string> read(std::string_view name) const { return archive_->read(name); }
    std::vector<std::string> names() const { return archive_->names(); }

private:
    std::shared_ptr<engine::Archive> archive_;
};

// What a bundle holds under its own name: a picture, or an object that nodes are made from.
struct Asset {
    std::shared_ptr<engine::Sprite> picture;
    std::shared_ptr<const engine::Template> object;
    std::shared_ptr<Bundle> bundle;  // an object's pictures and models are in it

    explicit operator bool() const { return picture || object; }
};

}  // namespace ZORNFW::Ab
