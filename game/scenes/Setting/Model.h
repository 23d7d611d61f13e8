#pragma once

#include <memory>

namespace Ashgrove::Http::Setting {
struct SCSetting;
}

namespace Ashgrove::Scenes::Setting {

struct Model {
    std::shared_ptr<Http::Setting::SCSetting> setting_data;  // as the server keeps them; none when it doesn't say
};

}  // namespace Ashgrove::Scenes::Setting
