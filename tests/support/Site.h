#pragma once

#include <filesystem>
#include <memory>
#include <string>

namespace tests {

// Somebody's web site on this machine: one page, and what browsers send along with their questions for it.
class Site {
public:
    Site(const std::filesystem::path& certificate, const std::filesystem::path& key, std::string page);
    ~Site();

    std::string page() const;  // its address
    int visits() const;
    std::string cookies() const;  // of the last visit

private:
    struct Http;
    std::unique_ptr<Http> http_;
};

}  // namespace tests
