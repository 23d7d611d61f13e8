#pragma once

#include "engine/Archive.h"

namespace ZORNFW::Ab {

// A loaded bundle. What is in it can be used by name as long as it is loaded.
class Bundle {
public:
    explicit Bundle(std::shared_ptr<engine::Archive> archive) : archive_(std::move(archive)) {}

    std::optional<std::string> read(std::string_view name) const { return archive_->read(name); }
    std::vector<std::string> names() const { return archive_->names(); }

private:
    std::shared_ptr<engine::Archive> archive_;
};

}  // namespace ZORNFW::Ab
