#pragma once

#include "engine/templates/Template.h"
#include "game/common/connect/Files.h"

namespace Ashgrove::Tools {

// All devils' models that the bundle server has, for scenes that try them out.
class Models {
public:
    Routine load();

    const std::vector<std::string>& names() const { return names_; }
    // None when it couldn't be loaded.
    std::shared_ptr<const engine::Template> find(size_t index) const;
    // Idle, from some moment on.
    Ref<Node> make(size_t index, const Ref<Node>& parent) const;

private:
    std::vector<std::string> names_;
    Common::Files files_;
};

}  // namespace Ashgrove::Tools
