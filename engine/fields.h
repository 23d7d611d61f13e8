#pragma once

#include <string_view>

// A record names its fields once, and everything that goes through fields by name uses that list:
// reading JSON, filling a view from its template, writing a record to the log.
//
//     struct SCItem {
//         int id = 0;
//         int num = 0;
//         FIELDS(id, num)
//     };
//
//     item.visitFields([](std::string_view name, auto& field) { ... });
//
// A name that C++ reserves takes an underscore behind it (`default_`), which visitFields drops.
#define FIELDS(...)                                            \
    template <class Visit>                                     \
    void visitFields(Visit&& visit) {                          \
        ::engine::visitEach(visit, #__VA_ARGS__, __VA_ARGS__); \
    }                                                          \
    template <class Visit>                                     \
    void visitFields(Visit&& visit) const {                    \
        ::engine::visitEach(visit, #__VA_ARGS__, __VA_ARGS__); \
    }

// The same for a record that adds fields to those of its base; its own come first.
#define FIELDS_BEFORE(Base, ...)                               \
    template <class Visit>                                     \
    void visitFields(Visit&& visit) {                          \
        ::engine::visitEach(visit, #__VA_ARGS__, __VA_ARGS__); \
        Base::visitFields(visit);                              \
    }                                                          \
    template <class Visit>                                     \
    void visitFields(Visit&& visit) const {                    \
        ::engine::visitEach(visit, #__VA_ARGS__, __VA_ARGS__); \
        Base::visitFields(visit);                              \
    }

namespace engine {

// Takes the first name off a list such as "id, num".
constexpr std::string_view takeName(std::string_view& names) {
    const auto comma = names.find(',');
    auto name = names.substr(0, comma);
    names = comma == names.npos ? std::string_view() : names.substr(comma + 2);
    if (name.ends_with('_')) name.remove_suffix(1);
    return name;
}

template <class Visit, class... Members>
void visitEach(Visit& visit, std::string_view names, Members&... members) {
    (visit(takeName(names), members), ...);
}

}  // namespace engine
