#include "framework/http/Manager.h"

#include "framework/http/Request.h"

namespace ZORNFW::Http {

const std::string& Manager::find(const Texts& texts, std::string_view key) {
    static const std::string none;
    const auto found = texts.find(key);
    return found == texts.end() ? none : found->second;
}

void Manager::Add(std::shared_ptr<Request> request) {
    if (std::find(requests_.begin(), requests_.end(), request) == requests_.end())
        requests_.push_back(std::move(request));
}

void Manager::Remove(const std::shared_ptr<Request>& request) {
    std::replace(requests_.begin(), requests_.end(), request, std::shared_ptr<Request>());
}

void Manager::Abort(const std::shared_ptr<Request>& request) { request->Abort(); }

void Manager::update() {
    // A message that is made during the pass takes its first step in it.
    for (size_t i = 0; i < requests_.size(); ++i) {
        const auto request = requests_[i];
        if (!request) continue;
        try {
            request->Execute();
        } catch (const std::exception& error) {
            engine::logError(std::string("A reply's handler failed: ") + error.what());
        }
        if (request->isEnded()) Remove(request);
    }
    std::erase(requests_, nullptr);
}

}  // namespace ZORNFW::Http
