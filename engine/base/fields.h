#pragma once

#include <array>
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
//     item.setFields(7, 1);   // all of them, in their order
//
// The list may stay private, as that of a view does: Fields reaches it.
//
// A name that C++ reserves takes an underscore behind it (`default_`), which visitFields drops.
#define FIELDS(...)                                                           \
    friend struct ::engine::Fields;                                           \
    template <class Visit>                                                    \
    void visitFields(Visit&& visit) {                                         \
        ::engine::visitEach([] { return #__VA_ARGS__; }, visit, __VA_ARGS__); \
    }                                                                         \
    template <class Visit>                                                    \
    void visitFields(Visit&& visit) const {                                   \
        ::engine::visitEach([] { return #__VA_ARGS__; }, visit, __VA_ARGS__); \
    }                                                                         \
    template <class... Values>                                                \
    void setFields(const Values&... values) {                                 \
        ::engine::Assign<Values...>::to(values..., __VA_ARGS__);              \
    }

// The same for a record that adds fields to those of its base; its own come first.
#define FIELDS_BEFORE(Base, ...)                                              \
    friend struct ::engine::Fields;                                           \
    template <class Visit>                                                    \
    void visitFields(Visit&& visit) {                                         \
        ::engine::visitEach([] { return #__VA_ARGS__; }, visit, __VA_ARGS__); \
        Base::visitFields(visit);                                             \
    }                                                                         \
    template <class Visit>                                                    \
    void visitFields(Visit&& visit) const {                                   \
        ::engine::visitEach([] { return #__VA_ARGS__; }, visit, __VA_ARGS__); \
        Base::visitFields(visit);                                             \
    }

namespace engine {

struct Fields {
    template <class T>
    static constexpr bool have = requires(T& record) {
        record.visitFields([](std::string_view, auto&) {});
    };
    template <class T, class Visit>
    static void visit(T& record, Visit&& visit) {
        record.visitFields(visit);
    }
    // A view's list `awaited` (engine/world/ComponentTable.h), which may be private too; null without one.
    template <class T>
    static constexpr auto awaited() {
        if constexpr (requires { T::awaited; })
            return &T::awaited;
        else
            return nullptr;
    }
};

// Not std::tie: that would be compiled for every record in every file, and take half of the build's time.
template <class... Values>
struct Assign {
    template <class... Members>
    static void to(const Values&... values, Members&... members) {
        ((members = values), ...);
    }
};

// Splits a list such as "id, num" while the program is compiled.
template <size_t count>
constexpr std::array<std::string_view, count> splitNames(std::string_view list) {
    std::array<std::string_view, count> names;
    for (auto& name : names) {
        const auto comma = list.find(',');
        name = list.substr(0, comma);
        if (comma != list.npos) list.remove_prefix(comma + 2);
        if (name.ends_with('_')) name.remove_suffix(1);
    }
    return names;
}

template <class List, class Visit, class... Members>
void visitEach(List, Visit& visit, Members&... members) {
    static constexpr auto names = splitNames<sizeof...(Members)>(List{}());
    auto name = names.begin();
    (visit(*name++, members), ...);
}

}  // namespace engine
