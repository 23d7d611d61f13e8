#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <vector>

namespace tests {

// Somebody's web site on this machine. It answers everything with the same page, and notes who asks.
class Site {
public:
    Site(const std::filesystem::path& certificate, const std::filesystem::path& key, std::string page);
    ~Site();

    std::string address() const;  // "https://localhost:<port>/"

    struct Visit {
        std::string path, cookies;
    };
    std::vector<Visit> visits() const;

private:
    struct Http;
    std::unique_ptr<Http> http_;
};

}  // namespace tests
