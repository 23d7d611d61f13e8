#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "framework/common/Array.h"
#include "framework/json/Reader.h"

namespace ZORNFW::Common::Json {

// A JSON document as a tree, for texts whose keys aren't known beforehand; records are read with the Reader.
//
//     if (auto data = Data::CreateFromJsonText(text))
//         for (const auto& [name, member] : data->Dict()) ...
//
// A new node is unset and becomes what is first asked of it; asked for anything else, it throws "Json Type Mismatch".
class Data {
public:
    enum class Type { Invalid = -1, Null, Dictionary, Array, String, Floating, Integer, Boolean };
    using Members = std::map<std::string, Data, std::less<>>;
    using Items = std::vector<Data>;

    // None when there is an error anywhere. What follows the first value isn't read.
    static std::optional<Data> CreateFromJsonText(std::string_view text);

    Data() = default;
    template <class T>
    Data(T value) {
        set(std::move(value));
    }

    Type JsonType() const { return type_; }

    // Values are converted as those of a Token; a null reads as an empty text.
    bool GetBool() const { return value().GetBool(); }
    int64_t GetLong() const { return value().GetLong(); }
    double GetDouble() const { return value().GetDouble(); }
    std::string GetString() const { return value().GetString(); }

    // Makes it a value of this kind, whatever it was.
    void set(bool value) { set(Type::Boolean, {.type = Token::Type::Boolean, .boolValue = value}); }
    void set(double value) { set(Type::Floating, {.type = Token::Type::Floating, .doubleValue = value}); }
    void set(std::integral auto value) {
        set(Type::Integer, {.type = Token::Type::Integer, .longValue = int64_t(value)});
    }
    void set(const char* value) { set(std::string(value)); }
    void set(std::string value) { set(Type::String, {.type = Token::Type::String, .stringValue = std::move(value)}); }
    void SetNull() { set(Type::Null, {.type = Token::Type::Null}); }

    Members& Dict();
    Items& List();
    size_t Count() const { return members_.size() + items_.size(); }

    // A missing member or item is added, unset.
    Data& operator[](std::string_view name);
    Data& operator[](size_t index);
    // Null when there is none.
    Data* Find(std::string_view name);
    std::optional<Data> Pickout(std::string_view name);

    // Fills the fields that have a member of their name; others stay as they are. A text in place of a record or a list
    // is read as JSON.
    template <Record T>
    void Load(T& record);
    // The same as a new record; none for a null.
    template <Record T>
    std::shared_ptr<T> ToObject() {
        std::shared_ptr<T> record;
        if (type_ > Type::Null) load(record);
        return record;
    }

private:
    void set(Type type, Token value);
    const Token& value() const;
    template <class T>
    void load(T& field);
    template <class T>
    void load(std::shared_ptr<T>& record);
    template <class T>
    void load(Common::Array<T>& array);
    template <class T>
    void loadText(T& field) {
        if (auto data = CreateFromJsonText(GetString()); data && data->type_ > Type::Null) data->load(field);
    }

    Type type_ = Type::Invalid;
    Token value_;
    Members members_;
    Items items_;
};

template <Record T>
void Data::Load(T& record) {
    if (type_ != Type::Dictionary) return;
    record.visitFields([this](std::string_view name, auto& field) {
        if (Data* member = Find(name); member && member->type_ > Type::Null) member->load(field);
    });
}

template <class T>
void Data::load(T& field) {
    if constexpr (!Record<T>)
        field = value().as<T>();
    else if (type_ == Type::String)
        loadText(field);
    else
        Load(field);
}

template <class T>
void Data::load(std::shared_ptr<T>& record) {
    if (type_ == Type::String) return loadText(record);
    auto loaded = std::make_shared<std::remove_const_t<T>>();
    Load(*loaded);
    record = std::move(loaded);
}

template <class T>
void Data::load(Common::Array<T>& array) {
    if (type_ == Type::String) return loadText(array);
    typename Common::Array<T>::Entries entries(List().size());
    for (size_t i = 0; i < entries.size(); ++i)
        if (items_[i].type_ > Type::Null) items_[i].load(entries[i]);
    array = Common::Array<T>(std::move(entries));
}

}  // namespace ZORNFW::Common::Json
