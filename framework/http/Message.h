#pragma once

#include <type_traits>

#include "engine/base/fields.h"
#include "framework/common/Array.h"
#include "framework/http/Manager.h"
#include "framework/http/Request.h"
#include "framework/json/Reader.h"
#include "framework/text/Format.h"

namespace ZORNFW::Http {

// Slow to compile, so only files that include framework/http/replies.h make it.
template <class Reply>
std::shared_ptr<Response> readReply(std::string_view text);

// A message to the server: its route, its form fields in the order in which they are sent, and its reply.
//
//     struct GreetingResponse : Response {
//         Array<SCGreeting> greetings;
//         FIELDS_BEFORE(Response, greetings)
//     };
//     struct GreetingRequest : Message<GreetingRequest, GreetingResponse> {
//         static constexpr Route route{.url = "Greeting.do", .timeout = 10};
//         int devil_id = 0;
//         FIELDS(devil_id)
//     };
//
//     GreetingRequest::Create(devilId)   // queues it; hand it to the request wrapper in the same frame
template <class Self, class Reply>
struct Message : Request {
    using ReplyType = Reply;

    // The fields' values in their order, or none.
    template <class... Values>
    static std::shared_ptr<Self> Create(const Values&... values) {
        auto message = std::make_shared<Self>();
        if constexpr (sizeof...(values) > 0) message->setFields(values...);
        message->Setting(Self::route);
        Manager::Add(message);
        return message;
    }

protected:
    void SetupField(Connection& connection) const override {
        if constexpr (Common::Json::Record<Self>)
            static_cast<const Self*>(this)->visitFields(
                [&](std::string_view name, const auto& field) { addField(connection, name, field); });
    }
    std::shared_ptr<Response> Parse(std::string_view text) const override { return readReply<Reply>(text); }

private:
    static void addField(Connection& connection, std::string_view name, const std::string& text) {
        connection.AddField(name, text);
    }
    template <class Number>
    static void addField(Connection& connection, std::string_view name,
                         Number number) requires std::is_arithmetic_v<Number> {
        connection.AddField(name, Text::Argument(number).text());
    }
    // One field for each entry.
    template <class T>
    static void addField(Connection& connection, std::string_view name, const Common::Array<T>& array) {
        for (const T& entry : array) addField(connection, name, entry);
    }
};

}  // namespace ZORNFW::Http
