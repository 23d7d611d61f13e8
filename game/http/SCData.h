#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "engine/base/fields.h"
#include "framework/common/Array.h"

namespace Ashgrove::Http {

using ZORNFW::Common::Array;

// What nearly every row of master data begins with.
struct SCData {
    int id = 0;
    std::string name;
    FIELDS(id, name)
};

struct SCDataImage : SCData {
    std::string img;  // the picture's name; the kind of picture tells its folder
    FIELDS_BEFORE(SCData, img)
};

struct SCDataNum : SCData {
    int num = 0;
    FIELDS_BEFORE(SCData, num)
};

}  // namespace Ashgrove::Http
