#pragma once

#include <deque>
#include <filesystem>
#include <map>
#include <string>

#include "engine/base/Service.h"

namespace engine {

// What the player did last, for whoever has to find out why the client crashed.
class CrashReport : public Service<CrashReport> {
public:
    virtual ~CrashReport() = default;

    // A short note on each turn; the last hundred are kept.
    virtual void breadcrumb(const std::string& text);
    // Something to know about this run.
    virtual void set(const std::string& label, const std::string& value);

    // From now on a crash leaves the report in this file.
    void writeTo(const std::filesystem::path& file);

private:
    void compose();

    std::map<std::string, std::string> values_;
    std::deque<std::string> breadcrumbs_;
};

}  // namespace engine
