#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "framework/common/Singleton.h"
#include "framework/common/Verbose.h"

namespace ZORNFW::Http {

class Request;

struct Verbose : Common::Verbose<Verbose> {};

// Moves every queued message by one step a frame, and knows the servers and keys of this session. The servers are
// "root", which tells the addresses of the others, "sim", the game's, and "chat".
class Manager : public Common::Singleton<Manager> {
public:
    static void SetServerRoot(std::string_view key, std::string url) { roots_[std::string(key)] = std::move(url); }
    static void SetUserAgent(std::string_view key, std::string text) {
        userAgents_[std::string(key)] = std::move(text);
    }
    // Empty before they are set.
    static const std::string& ServerRoot(std::string_view key) { return find(roots_, key); }
    static const std::string& UserAgent(std::string_view key) { return find(userAgents_, key); }

    static inline std::string DefaultEncryptKey, AccountEncryptKey;
    static inline std::string SessionID;  // for the web pages of this login

    static void Add(std::shared_ptr<Request> request);
    static void Remove(const std::shared_ptr<Request>& request);
    static void Abort(const std::shared_ptr<Request>& request);

protected:
    void OnSingletonAwake() override { Verbose::Enabled = true; }
    void OnSingletonDestroy() override { requests_.clear(); }
    void update() override;

private:
    using Texts = std::map<std::string, std::string, std::less<>>;
    static const std::string& find(const Texts& texts, std::string_view key);

    static inline Texts roots_, userAgents_;
    // In the order in which they were made; a removed one leaves its place empty until the pass is over.
    static inline std::vector<std::shared_ptr<Request>> requests_;
};

}  // namespace ZORNFW::Http
