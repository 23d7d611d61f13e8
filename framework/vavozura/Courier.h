#pragma once

#include <functional>
#include <memory>
#include <string>

namespace ZORNFW::Http {
class Request;
struct Response;
}  // namespace ZORNFW::Http

// The publisher's own services. Their native halves exist only on phones, each behind a Bridge.
namespace ZORNFW::VavoZura {

// Sends the game server a message for a service, and tells how it ended: with the reply, or with the server's code and
// message.
using Answer = std::function<void(const std::shared_ptr<Http::Response>& reply, int code, const std::string& message)>;
using Courier = std::function<void(const std::shared_ptr<Http::Request>&, Answer)>;

}  // namespace ZORNFW::VavoZura
