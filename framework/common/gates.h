#pragma once

#include "framework/common/Verbose.h"

// The logs of modules, but for those that stand beside their managers.
namespace ZORNFW {

namespace Ab {
struct Verbose : Common::Verbose<Verbose> {};
}  // namespace Ab
namespace Common::Json {
struct Verbose : Common::Verbose<Verbose> {};
}  // namespace Common::Json
namespace Common::Time {
struct Verbose : Common::Verbose<Verbose> {};
}  // namespace Common::Time
namespace Sound {
struct Verbose : Common::Verbose<Verbose> {};
}  // namespace Sound
namespace Text {
struct Verbose : Common::Verbose<Verbose> {};
}  // namespace Text
namespace uGUI {
struct Verbose : Common::Verbose<Verbose> {};
}  // namespace uGUI
namespace VavoZura {
struct Verbose : Common::Verbose<Verbose> {};
}  // namespace VavoZura

}  // namespace ZORNFW
