#pragma once

#include <filesystem>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace engine {

class GrowingFile;

// One question to a server and its answer, over TLS with a checked certificate; any other address is refused. It starts
// when made, runs beside the frames, and is asked once a frame. Dropping it gives it up. Cookies that servers set go
// with every later exchange.
class HttpExchange {
public:
    struct Question {
        std::string url;
        std::string userAgent = {};
        bool post = false;
        std::string form = {};    // the body of a post
        bool acceptGzip = false;  // a packed answer arrives unpacked
        // Where the answer goes as it arrives; without one of them it stays in the body.
        std::filesystem::path file = {};
        std::shared_ptr<GrowingFile> stream = {};
        // For a server that isn't the game's: such headers as "Name: value", and none of the game's cookies.
        std::optional<std::vector<std::string>> ownHeaders = {};
    };

    explicit HttpExchange(Question question);
    ~HttpExchange();
    HttpExchange(const HttpExchange&) = delete;

    bool isBusy() const;
    // Once it isn't busy: what went wrong, for the log; empty when the whole answer has come.
    const std::string& error() const;
    std::string& body();
    const std::string& cookie() const;  // that the answer set

    int64_t received() const;  // bytes of the answer so far
    float progress() const;    // from 0 to 1; 0 while the server hasn't said how much will come

    static int count() { return count_; }  // of all that there are just now
    static void clearCookies();
    // The certificates that are trusted in place of the device's own; no path goes back to those.
    static void trust(std::filesystem::path certificates);
    static std::filesystem::path trusted();  // empty: the device's own

    struct Transfer;

private:
    static inline int count_ = 0;
    std::shared_ptr<Transfer> transfer_;
};

}  // namespace engine
