#pragma once

#include <filesystem>
#include <future>
#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "packer/Sculptor.h"

namespace engine {
struct ModelFile;
}

namespace Packing {

// All devils and summoners of the master data, made of clay.
class Cast {
public:
    struct Model {
        std::string bytes;
        std::shared_ptr<const engine::ModelFile> read;
    };
    struct Actor {
        std::string figure;               // as engine::clay::Figure reads it
        std::string color;                // of the light around them
        std::shared_future<Model> model;  // made once, by the first who asks for it
    };

    explicit Cast(const std::filesystem::path& content);

    // By the name of their pictures; throws when there is nobody of that name.
    const Actor& actor(std::string_view img) const;

private:
    void add(const std::string& img, std::string figure, std::string color);

    Sculptor sculptor_;
    std::map<std::string, Actor, std::less<>> actors_;
};

}  // namespace Packing
