#pragma once

#include <cstdint>
#include <string>
#include <type_traits>

namespace ZORNFW::Common::Json {

// One piece of a JSON text. A value of the wrong kind is converted, never refused; only a bracket and the end of the
// text have no value, and asking them for one throws "Json Type Mismatch".
struct Token {
    enum class Type {
        Invalid,
        ObjectBegin,
        ObjectEnd,
        ArrayBegin,
        ArrayEnd,
        Floating,
        Integer,
        String,
        Boolean,
        Null,
        End
    };

    Type type = Type::Invalid;
    double doubleValue = 0;
    int64_t longValue = 0;
    bool boolValue = false;
    std::string stringValue = {};

    bool GetBool() const;
    int64_t GetLong() const;
    double GetDouble() const;
    std::string GetString() const;

    // The value as a field of this type holds it; whole numbers keep their low bits.
    template <class T>
    T as() const {
        if constexpr (std::is_same_v<T, bool>)
            return GetBool();
        else if constexpr (std::is_floating_point_v<T>)
            return T(GetDouble());
        else if constexpr (std::is_same_v<T, std::string>)
            return GetString();
        else
            return T(GetLong());
    }
};

[[noreturn]] void throwTypeMismatch();

}  // namespace ZORNFW::Common::Json
