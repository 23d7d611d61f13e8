/*
 * Checks the JSON reader at three levels: the tokens it cuts from a text, the conversion of a
 * token to a C++ type, and the filling of whole records through their FIELDS. pieces() turns a
 * text into a list of strings for the first level, while Skill and Devil are the records for the
 * last. The reader is lenient about punctuation and kinds of values, but a text that breaks off or
 * holds an invalid token must throw and not give a half-filled record.
 */
#include "framework/json/Reader.h"

#include <gmock/gmock.h>

#include "engine/base/fields.h"
#include "framework/json/writing.h"

using namespace ZORNFW::Common::Json;
using testing::ElementsAre;
using ZORNFW::Common::Array;

namespace {

// Every piece of a text up to its end or first error, as its kind and value.
std::vector<std::string> pieces(std::string_view text) {
    // The token type is the index here, so the order must be that of Token::Type up to ArrayEnd.
    static constexpr const char* marks[] = {"invalid", "{", "}", "[", "]"};
    Reader reader(text);
    std::vector<std::string> pieces;
    while (true) {
        const Token token = reader.GetToken();
        if (token.type == Token::Type::End) return pieces;
        if (token.type <= Token::Type::ArrayEnd)
            pieces.push_back(marks[int(token.type)]);
        else
            pieces.push_back(token.GetString());
        if (token.type == Token::Type::Invalid) return pieces;
    }
}

struct Skill {
    int id = 0;
    std::string name;
    FIELDS(id, name)
};

struct Devil {
    int64_t uniq = 0;
    uint8_t rarity = 0;
    float rate = 0;
    bool is_new = false;
    std::string name;
    std::shared_ptr<Skill> active;
    Array<Skill> skl;
    Array<int> lv;
    FIELDS(uniq, rarity, rate, is_new, name, active, skl, lv)
};

}  // namespace

TEST(Reader, GivesThePiecesOfAText) {
    EXPECT_THAT(pieces(R"({"a":1,"b":[true,null],"c":"x"})"),
                ElementsAre("{", "a", "1", "b", "[", "true", "null", "]", "c", "x", "}"));
    // A byte order mark, comments, a missing colon and doubled commas are all passed over without
    // a token.
    EXPECT_THAT(pieces("\xEF\xBB\xBF{\"a\" 1,, // one\n \"b\" /* two */ 2}"),
                ElementsAre("{", "a", "1", "b", "2", "}"));
    // Two escaped surrogates join into one character, and a lone one becomes the replacement
    // character. Single quotes give the character's code as a number, so 'A' is 65.
    EXPECT_THAT(pieces(R"("\u00e9\ud83d\ude00\n" "\ud83d!" 'A' '\n' 'é')"),
                ElementsAre("é😀\n", "\uFFFD!", "65", "10", "233"));
    EXPECT_THAT(pieces("-0 1.5e3 2.50 9223372036854775807"), ElementsAre("0", "1500", "2.5", "9223372036854775807"));
    // An exponent is accepted only after a fraction: 1.5e3 above is a number, 1e5 is not.
    // 9223372036854775808 is one more than an int64_t holds.
    for (const char* wrong :
         {"-", "1e5", "1-2", "9223372036854775808", "+1", "tru", "\"open", "\"\\x\"", "\"\\u12g4\"", "'a", "/"})
        EXPECT_THAT(pieces(wrong), ElementsAre("invalid")) << wrong;
}

TEST(Reader, ConvertsValuesOfTheWrongKind) {
    const auto next = [](const char* text) { return Reader(text).GetToken(); };
    EXPECT_EQ(next("2.9").as<int>(), 2);
    EXPECT_EQ(next("-2.9").as<int>(), -2);
    // Only the low eight bits are kept: 300 - 256 = 44.
    EXPECT_EQ(next("300").as<uint8_t>(), 44);
    EXPECT_EQ(next("\" 12 \"").as<int>(), 12);
    // Blanks around a number in a string do no harm, but other characters make the whole value 0.
    EXPECT_EQ(next("\"12x\"").as<int>(), 0);
    EXPECT_EQ(next("\"1.5\"").as<float>(), 1.5f);
    EXPECT_TRUE(next("\"True\"").as<bool>());
    EXPECT_FALSE(next("\"1\"").as<bool>());
    EXPECT_EQ(next("null").as<std::string>(), "null");
    EXPECT_EQ(next("?").as<std::string>(), "");
    EXPECT_THROW(next("}").GetString(), std::runtime_error);
}

TEST(Reader, FillsRecordsInAnyOrder) {
    const auto devil =
        Reader(R"({"lv":[1,"2",3.5],"unknown":{"x":[{"y":1}]},"\u0075niq":9007199254740993,"rarity":257,"rate":0.5,
        "is_new":1,"name":"\u30a2","skl":[{"name":"a","id":7},null,{}],"active":{"id":3}})")
            .read<Devil>();
    EXPECT_THAT(devil.lv.size(), 3);
    // The string "2" becomes 2 and 3.5 is cut to 3, which makes 5.
    EXPECT_EQ(devil.lv[1] + devil.lv[2], 5);
    // This is 2^53 + 1, which a double can't hold, so the number must not pass through one. Its
    // key is written with an escape and still finds the field.
    EXPECT_EQ(devil.uniq, 9007199254740993);
    EXPECT_EQ(devil.rarity, 1);
    EXPECT_EQ(devil.rate, 0.5f);
    EXPECT_TRUE(devil.is_new);
    EXPECT_EQ(devil.name, "ア");
    EXPECT_EQ(devil.active->id, 3);
    ASSERT_EQ(devil.skl.size(), 3);
    EXPECT_EQ(devil.skl[0]->id, 7);
    // An array of records holds pointers, so a null keeps its place and the entries after it keep
    // their index.
    EXPECT_EQ(devil.skl[1], nullptr);
}

TEST(Reader, TellsAbsentArraysFromEmptyOnes) {
    const auto devil = Reader(R"({"active":null,"skl":null,"lv":[],"name":"after"})").read<Devil>();
    EXPECT_FALSE(devil.active);
    EXPECT_FALSE(devil.skl);
    // An array that was given but is empty counts as true; one that was null or never came counts
    // as false.
    EXPECT_TRUE(devil.lv && devil.lv.empty());
    EXPECT_EQ(devil.name, "after");
}

TEST(Reader, ReadsWhatWasWritten) {
    // The name holds what a writer has to escape, a control character among them, and a character
    // of several bytes.
    const Skill skill{.id = -7, .name = "\"火\"\\\n\t\x01/"};
    const Skill read = Reader(toJson(skill)).read<Skill>();
    EXPECT_EQ(read.id, skill.id);
    EXPECT_EQ(read.name, skill.name);
}

TEST(Reader, RefusesWhatIsNoCompleteObject) {
    // The errors sit at different depths: in the record, in a list, in a nested record, and in the
    // unknown field "x", whose value is skipped but still has to be valid.
    for (const char* wrong :
         {"", "null", "[]", "12", "<html>", "{", "{\"uniq\":1", "{\"name\":\"cut", "{\"skl\":[", "{\"skl\":[{\"id\":1",
          "{\"lv\":[1,2", "{\"lv\":[1,@]}", "{\"skl\":[@]}", "{\"lv\":[{}]}", "{\"x\":[[@", "{@}", "{\"uniq\":@}"})
        EXPECT_THROW(Reader(wrong).read<Devil>(), std::runtime_error) << wrong;
}
