/*
 * Serves one page over HTTPS from a background thread and records each GET. Server threads write
 * the visits while the test reads them, so both sides take the mutex.
 */
#include "tests/support/Site.h"

#include <httplib.h>

#include <mutex>
#include <thread>

namespace tests {

struct Site::Http {
    httplib::SSLServer server;
    int port = 0;
    std::thread thread{};
    std::mutex mutex{};
    std::vector<Visit> visits{};
};

Site::Site(const std::filesystem::path& certificate, const std::filesystem::path& key, std::string page)
    : http_(new Http{.server{certificate.c_str(), key.c_str()}}) {
    // The raw pointer stays good because http_ owns the Http on the heap until the thread is
    // joined.
    http_->server.Get(".*", [http = http_.get(), page = std::move(page)](const auto& request, auto& response) {
        const std::lock_guard lock(http->mutex);
        http->visits.push_back({request.path, request.get_header_value("Cookie")});
        response.set_content(page, "text/html");
    });
    // Binding comes first, so the port is known before the thread listens.
    http_->port = http_->server.bind_to_any_port("localhost");
    http_->thread = std::thread([http = http_.get()] { http->server.listen_after_bind(); });
    while (!http_->server.is_running()) std::this_thread::yield();
}

Site::~Site() {
    http_->server.stop();
    // Destroying a thread still joinable would terminate the program.
    http_->thread.join();
}

std::string Site::address() const { return "https://localhost:" + std::to_string(http_->port) + "/"; }

std::vector<Site::Visit> Site::visits() const {
    const std::lock_guard lock(http_->mutex);
    return http_->visits;
}

}  // namespace tests
