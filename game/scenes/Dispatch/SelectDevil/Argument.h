#pragma once

#include <memory>

namespace Ashgrove::Scenes::Dispatch {
class Model;
}

namespace Ashgrove::Scenes::Dispatch::SelectDevil {

struct Argument {
    static constexpr const char* scene = "Dispatch.SelectDevil";
    int idx = 0;                           // the slot that is being filled, from 0
    std::shared_ptr<Model> dispatch = {};  // takes the change, and comes back as the result
};

}  // namespace Ashgrove::Scenes::Dispatch::SelectDevil
