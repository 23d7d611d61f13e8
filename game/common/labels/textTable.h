#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Ashgrove::Common::Static {

// The flat table of one language, "Ja" or "Zh_hant", out of files that have both side by side.
std::string textTable(const std::vector<std::string>& files, std::string_view language);

// The texts that the client has from the start.
std::string clientTexts(std::string_view language);

}  // namespace Ashgrove::Common::Static
