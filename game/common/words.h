#pragma once

#include "engine/world/Node.h"
#include "framework/text/Manager.h"

// The few words that all of the game says without their namespaces.
namespace Ashgrove {

using engine::Node;
using engine::Ref;
using engine::Routine;
using engine::Task;

// The text of a key, with these values in it.
template <class... Values>
std::string GetText(std::string_view key, const Values&... values) {
    return ZORNFW::Text::Manager::GetText(key, values...);
}

// What a person has written, such as a name or a message, so that it is shown as it was written.
inline std::string Literal(std::string_view words) { return ZORNFW::Text::Manager::Literal(words); }

}  // namespace Ashgrove
