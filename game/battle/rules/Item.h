#pragma once

namespace Ashgrove::Common {

// Items as a list offers them.
struct Item {
    int ID = 0;
    int Num = 0;
    bool IsBattleUse = false;  // the battle's item command offers it
};

}  // namespace Ashgrove::Common
