#pragma once

#include "engine/base/for_each.h"
#include "framework/http/replies.h"

// Makes the code that reads an area's replies, once, in its messages.cpp and outside any namespace:
//
//     REPLIES(Greeting::GreetingResponse, Greeting::GreetingSendResponse)
#define REPLIES(...) FOR_EACH(REPLY, __VA_ARGS__)
#define REPLY(Reply) \
    template std::shared_ptr<ZORNFW::Http::Response> ZORNFW::Http::readReply<Ashgrove::Http::Reply>(std::string_view);
