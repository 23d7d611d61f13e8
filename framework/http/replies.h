#pragma once

#include "framework/http/Message.h"

namespace ZORNFW::Http {

template <class Reply>
std::shared_ptr<Response> readReply(std::string_view text) {
    return std::make_shared<Reply>(Common::Json::Reader(text).read<Reply>());
}

}  // namespace ZORNFW::Http
