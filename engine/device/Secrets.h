#pragma once

#include <map>
#include <string>

#include "engine/base/Service.h"

namespace engine {

// Texts that nobody else may read, such as passwords. They lie in the desktop's keyring. Without one they last only as
// long as the client runs, since they are never written in the clear.
class Secrets : public Service<Secrets> {
public:
    virtual ~Secrets() = default;

    virtual std::string text(const std::string& key);  // empty when there is none
    virtual void set(const std::string& key, const std::string& text);

private:
    std::map<std::string, std::string> withoutKeyring_;
};

}  // namespace engine
