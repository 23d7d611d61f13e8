#pragma once

#include "framework/http/Message.h"

namespace ZORNFW::Http {

// Numbers have to be in the text. Anything else also has to be more than null or empty text.
template <class Field>
bool isGiven(const Field& field, const std::vector<const void*>& given) {
    if constexpr (std::is_same_v<Field, std::string>)
        return !field.empty();
    else if constexpr (std::is_class_v<Field>)
        return bool(field);
    else
        return std::ranges::count(given, &field) > 0;
}

// A text in which there is nothing of a reply is none: the server's has its clock at least.
template <class Reply>
std::shared_ptr<Response> readReply(std::string_view text) {
    const auto reply = std::make_shared<Reply>();
    const auto given = Common::Json::Reader(text).fill(*reply);
    const auto check = [&](const auto&... fields) { return (isGiven(fields, given) && ...); };
    reply->isWhole = !given.empty();
    if constexpr (requires { reply->hasWhatItNeeds(check); }) reply->isWhole &= reply->hasWhatItNeeds(check);
    return reply;
}

}  // namespace ZORNFW::Http
