#pragma once

#include <memory>
#include <typeinfo>

#include "server/saving.h"

namespace GameServer {

// What the features keep, each in a record of its own that names itself with `savedAs`.
class States {
public:
    using Texts = std::map<std::string, std::string>;  // JSON, by the records' names

    States() = default;
    States(const States&) = delete;

    // The same object for as long as its owner lives; as the record's defaults say until somebody changes it.
    template <class T>
    T& get() const {
        constexpr auto make = [] { return std::shared_ptr<void>(std::make_shared<T>()); };
        constexpr auto write = [](const void* record) { return Saving::save(*static_cast<const T*>(record)); };
        constexpr auto read = [](void* record, std::string_view json) {
            *static_cast<T*>(record) = Saving::load<T>(json);
        };
        return *static_cast<T*>(find(T::savedAs, {&typeid(T), make, write, read}));
    }

    Texts save() const;
    void load(Texts texts);

private:
    struct Kind {
        const std::type_info* type;
        std::shared_ptr<void> (*make)();
        std::string (*write)(const void*);
        void (*read)(void*, std::string_view);
    };
    struct Kept {
        Kind kind;
        std::shared_ptr<void> record;
        std::string untouched;
    };
    void* find(const std::string& name, const Kind& kind) const;

    mutable std::map<std::string, Kept> kept_;
    mutable Texts unread_;  // that no feature has asked for yet
};

}  // namespace GameServer
