#pragma once

#include <string_view>

#include "engine/device/Device.h"
#include "framework/ab/Define.h"

// The client speaks Traditional Chinese on Chinese devices and Japanese on all others.
namespace Ashgrove::Common::Static {

inline bool isChinese() { return engine::Device::current().language() == "zh"; }

// The folder of the texts.
inline std::string_view LanguageString() { return isChinese() ? "Zh_hant" : "Ja"; }
// What messages call it.
inline int LanguageServerCode() { return isChinese() ? 3 : 0; }
inline ZORNFW::Ab::Define::Language LanguageAssetBundleCode() {
    using enum ZORNFW::Ab::Define::Language;
    return isChinese() ? zh_hant : ja;
}

}  // namespace Ashgrove::Common::Static
