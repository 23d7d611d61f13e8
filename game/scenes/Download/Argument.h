#pragma once

namespace Ashgrove::Scenes::Download {

enum class Type {
    First,  // what the client needs to start
    All,    // everything that there is
};

struct Argument {
    Type type = Type::First;
};

}  // namespace Ashgrove::Scenes::Download
