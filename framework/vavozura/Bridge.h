#pragma once

#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Service.h"

namespace ZORNFW::VavoZura {

// The native half of a service, called and answering by name. This machine has none: a phone's client, or a test,
// derives its own.
template <class Of>
class Bridge : public engine::Service<Bridge<Of>> {
public:
    virtual ~Bridge() = default;

    virtual bool exists() { return false; }
    // Numbers and truth values travel as their digits.
    virtual std::string call(const std::string& /*method*/, const std::vector<std::string>& /*arguments*/) {
        return {};
    }
    virtual float density() { return 1; }  // pixels for each of the platform's units

    engine::Event<const std::string&, const std::string&> onMessage;  // its name, and what it carries
};

}  // namespace ZORNFW::VavoZura
