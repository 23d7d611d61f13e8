#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace engine {

enum class LogLevel { Info, Warning, Error };

// The console that every log line goes to: standard error, unless somebody listens.
void log(LogLevel level, std::string_view text);
inline void logInfo(std::string_view text) { log(LogLevel::Info, text); }
inline void logWarning(std::string_view text) { log(LogLevel::Warning, text); }
inline void logError(std::string_view text) { log(LogLevel::Error, text); }

// The last few hundred lines that have reached the console.
std::string recentLog();

// Takes the lines that are logged while it lives, on every thread; the one made last gets them.
class LogListener {
public:
    using Callback = std::function<void(LogLevel, std::string_view)>;
    explicit LogListener(Callback callback);
    ~LogListener();
    LogListener(const LogListener&) = delete;

private:
    friend void log(LogLevel, std::string_view);
    Callback callback_;
    LogListener* previous_;
};

}  // namespace engine
