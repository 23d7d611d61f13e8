#pragma once

#include <sstream>

#include "engine/base/log.h"

namespace ZORNFW::Common {

// A module's own log, switched on for that module alone. Builds without ZORNFW_DEBUG_LOG have none.
//
//     struct Verbose : Common::Verbose<Verbose> {};
//
//     Verbose::Enabled = true;
//     Verbose::Log("entering ", name, " after ", frames, " frames");
template <class Module>
class Verbose {
public:
    static inline bool Enabled = false;

    template <class... Parts>
    static void Log(const Parts&... parts) {
        write(engine::LogLevel::Info, parts...);
    }
    template <class... Parts>
    static void LogWarning(const Parts&... parts) {
        write(engine::LogLevel::Warning, parts...);
    }
    template <class... Parts>
    static void LogError(const Parts&... parts) {
        write(engine::LogLevel::Error, parts...);
    }
    static void LogException(const std::exception& error) { LogError(error.what()); }

private:
    template <class... Parts>
    static void write([[maybe_unused]] engine::LogLevel level, [[maybe_unused]] const Parts&... parts) {
#ifdef ZORNFW_DEBUG_LOG
        if (!Enabled) return;
        std::ostringstream line;
        (line << ... << parts);
        engine::log(level, line.str());
#endif
    }
};

}  // namespace ZORNFW::Common
