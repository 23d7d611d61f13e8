#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/device/HttpExchange.h"

namespace ZORNFW::Http {

// One attempt to get a message to the server and its reply back: collects the form fields, signs and sends them, and is
// polled until it isn't busy.
class Connection {
public:
    void AddField(std::string_view name, std::string_view data);
    const std::string& Fields() const { return fields_; }

    void Request(std::string url);
    bool IsBusy() const { return exchange_ && exchange_->isBusy(); }
    bool IsError() const { return !exchange_ || !exchange_->error().empty(); }
    const std::string& Error() const { return exchange_->error(); }  // for the log
    std::string& Bytes() { return exchange_->body(); }

    std::string UserAgent;
    std::string EncryptKey;  // without one the fields go as they are
    bool IsPostMethod = false;

private:
    std::string fields_;
    std::optional<engine::HttpExchange> exchange_;
};

}  // namespace ZORNFW::Http
