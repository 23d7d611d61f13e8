#pragma once

namespace Ashgrove::Scenes::Download {

enum class Type {
    First,  // what the client needs to start
    All,    // everything that there is
};

struct Argument {
    static constexpr const char* scene = "Download";
    Type type = Type::First;
};

}  // namespace Ashgrove::Scenes::Download
