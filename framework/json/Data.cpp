/*
 * Builds a JSON tree from text and gives access to its nodes. Maker descends through nested values
 * with a Reader and adds the checks on commas and colons that the Reader leaves out. A node's
 * type_ tells which of value_, members_ and items_ counts; Dict and List settle an unset node's
 * type, and the lookups go through them.
 */
#include "framework/json/Data.h"

#include "framework/common/gates.h"

namespace ZORNFW::Common::Json {

namespace {

// Bounds the recursion: 256 nested brackets pass, the 257th makes the text invalid.
constexpr int deepest = 256;  // brackets inside each other

// Builds a tree from its text. Commas and colons have to be where they belong, but for a comma before a closing
// bracket.
class Maker {
public:
    explicit Maker(std::string_view text) : reader_(text) {}

    bool make(Data& data, int depth = 0) {
        const bool isObject = reader_.pass('{');
        if (isObject || reader_.pass('[')) {
            if (depth == deepest) return false;
            return isObject ? makeObject(data.Dict(), depth + 1) : makeArray(data.List(), depth + 1);
        }
        // GetToken would pass over these marks, so [1,,2] has to be refused here.
        if (reader_.peek() == ',' || reader_.peek() == ':') return false;
        Token token = reader_.GetToken();
        switch (token.type) {
            case Token::Type::String:
                data.set(std::move(token.stringValue));
                return true;
            case Token::Type::Integer:
                data.set(token.longValue);
                return true;
            case Token::Type::Floating:
                data.set(token.doubleValue);
                return true;
            case Token::Type::Boolean:
                data.set(token.boolValue);
                return true;
            case Token::Type::Null:
                // The node stays unset, so its type is Invalid and not Null; Load skips both.
                return true;
            default:
                return false;
        }
    }

private:
    bool makeObject(Data::Members& members, int depth) {
        // Looking for the bracket first in each round accepts both {} and a comma before the end.
        while (!reader_.pass('}')) {
            Data name, member;
            if (!make(name, depth) || name.JsonType() != Data::Type::String) return false;
            if (!reader_.pass(':') || !make(member, depth)) return false;
            // When a name comes twice, the later member wins.
            members.insert_or_assign(name.GetString(), std::move(member));
            if (!reader_.pass(',') && reader_.peek() != '}') return false;
        }
        return true;
    }

    bool makeArray(Data::Items& items, int depth) {
        while (!reader_.pass(']')) {
            if (!make(items.emplace_back(), depth)) return false;
            if (!reader_.pass(',') && reader_.peek() != ']') return false;
        }
        return true;
    }

    Reader reader_;
};

}  // namespace

std::optional<Data> Data::CreateFromJsonText(std::string_view text) {
    Verbose::Enabled = true;
    Data data;
    if (Maker(text).make(data)) return data;
    Verbose::LogWarning("a text of ", text.size(), " bytes is no JSON");
    return std::nullopt;
}

// Drops the children too, so a former list or dictionary no longer adds to Count.
void Data::set(Type type, Token value) {
    type_ = type;
    value_ = std::move(value);
    members_.clear();
    items_.clear();
}

const Token& Data::value() const {
    if (type_ == Type::Dictionary || type_ == Type::Array) throwTypeMismatch();
    return value_;
}

Data::Members& Data::Dict() {
    if (type_ == Type::Invalid) type_ = Type::Dictionary;
    if (type_ != Type::Dictionary) throwTypeMismatch();
    return members_;
}

Data::Items& Data::List() {
    if (type_ == Type::Invalid) type_ = Type::Array;
    if (type_ != Type::Array) throwTypeMismatch();
    return items_;
}

Data& Data::operator[](std::string_view name) { return Dict()[std::string(name)]; }

Data& Data::operator[](size_t index) {
    // List comes first, since it settles the type or throws. Index 3 in an empty list makes four
    // unset items; growing may move the others, so references to them don't last.
    if (index >= List().size()) items_.resize(index + 1);
    return items_[index];
}

// Looking into an unset node turns it into an empty dictionary.
Data* Data::Find(std::string_view name) {
    const auto found = Dict().find(name);
    return found == members_.end() ? nullptr : &found->second;
}

std::optional<Data> Data::Pickout(std::string_view name) {
    const auto found = Dict().find(name);
    if (found == members_.end()) return std::nullopt;
    // Takes the member out of the tree; references to the other members stay good.
    return std::move(members_.extract(found).mapped());
}

}  // namespace ZORNFW::Common::Json
