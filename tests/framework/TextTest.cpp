/*
 * Checks how texts are looked up, filled with arguments and have their bracket tags replaced. The
 * TextTest fixture registers the custom tags and one system value, then each test loads its own
 * JSON into the shared Manager. FormatTest calls Format directly and needs no texts.
 */
#include <gmock/gmock.h>

#include "engine/base/log.h"
#include "framework/text/Manager.h"

using ZORNFW::Text::Format;
using ZORNFW::Text::Manager;

namespace {

struct TextTest : testing::Test {
    TextTest() {
        Manager::Initialize({"icon", "color"});
        Manager::SetSystemData("user_name", "ナナ");
    }
    static std::string process(const std::string& text) { return Manager::Process(text); }
};

TEST_F(TextTest, PutsTogetherTexts) {
    Manager::SetJson(R"({"greet": "{0}と[arg 0]、[arg 3]", "hello": "[sys user_name]さん {{[key raw]}}",
                         "raw": "[sys user_name]{0}", "number": 12, "yes": true, "nothing": null})");
    EXPECT_EQ(Manager::GetText("greet", 7), "7と7、[arg 3]");
    // Double braces become single ones, but the inserted text of "raw" is left alone: its tag and
    // its {0} are not worked on again.
    EXPECT_EQ(Manager::GetText("hello"), "ナナさん {[sys user_name]{0}}");
    EXPECT_EQ(Manager::GetText("missing"), "[未設定]");
    EXPECT_EQ(Manager::GetText("number") + Manager::GetText("yes") + Manager::GetText("nothing"), "12true");
    // "greet" contains {0}, so calling it without an argument throws, whereas an [arg] tag with no
    // matching argument stays in the text.
    EXPECT_THROW(Manager::GetText("greet"), std::invalid_argument);

    EXPECT_EQ(process("[key missing][sys missing]"), "[未設定][未設定]");
    EXPECT_EQ(process("[sys\u3000 user_name ]"), "ナナ");
    for (const char* noTag :
         {"[arg x]", "[SYS user_name]", "[sysuser_name]", "[sys user-name]", "[sys user_name", "[[", "{^o^}"})
        EXPECT_EQ(process(noTag), noTag);
}

TEST_F(TextTest, KeepsItsTextsWhenNewOnesMakeNoSense) {
    Manager::SetJson(R"({"a": "1", "b": "2"})");
    Manager::AddJson(R"({"b": "3"})");
    // Several of these fail only after "a" has been read, so the new texts must not replace the
    // old ones until the whole input has proved good.
    for (const char* broken : {"", "[]", R"({"a": "x", )", R"({"a": "x", "c": {}})", R"({"a": "x", 5: "y"})"}) {
        EXPECT_ANY_THROW(Manager::SetJson(broken)) << broken;
        EXPECT_EQ(Manager::GetText("a") + Manager::GetText("b"), "13");
        EXPECT_FALSE(Manager::Exists("c"));
    }
}

TEST_F(TextTest, HandsCustomTagsToTheListener) {
    std::string tags, with;
    Manager::OnCustomKeyword([&](std::string text, size_t place, size_t length, auto& tag, auto& name) {
        tags += tag + ":" + name + " ";
        if (name == "bad") throw std::runtime_error("no such icon");
        return text.replace(place, length, with);
    });
    // Shorter and longer replacements move the second tag, which must still be found at its new
    // place.
    for (const std::string replacement : {"", "*", "a much longer replacement"}) {
        with = replacement;
        tags.clear();
        EXPECT_EQ(process("[icon ap] and [color c=1]"), with + " and " + with);
        EXPECT_EQ(tags, "icon:ap color:c=1 ");
    }
    const engine::LogListener quiet([](auto...) {});
    // An error in the listener gives up the whole text: the second tag would have been replaced by
    // itself, but stays too.
    EXPECT_EQ(process("[icon bad][icon ap]"), "[icon bad][icon ap]");
}

TEST(FormatTest, WritesArguments) {
    // Halves round away from zero (0.25 gives 0.3), and -0.01 rounded to 0.0 loses its sign. Hex
    // of -1 has 32 bits. Widths count characters, not bytes: "魔" takes three bytes in UTF-8 but
    // gets three spaces to fill four places.
    const std::tuple<const char*, ZORNFW::Text::Argument, const char*> cases[] = {
        {"{0}", 1.5f, "1.5"},         {"{0}", 0.1f, "0.1"},      {"{0}", -3, "-3"},
        {"{0:D2}", 7, "07"},          {"{0:D2}", -123, "-123"},  {"{0:000}", 7, "007"},
        {"{0:f1}", 0.25, "0.3"},      {"{0:F}", 2, "2.00"},      {"{0:N0}", 1234567, "1,234,567"},
        {"{0:#,0}", 1234.5, "1,235"}, {"{0:#,##0}", 0, "0"},     {"{0:0.0#}", 1.25, "1.25"},
        {"{0:0.0#}", 2, "2.0"},       {"{0:0.##}", 2, "2"},      {"{0:0.0}", -0.01, "0.0"},
        {"{0:x8}", 255, "000000ff"},  {"{0:X}", -1, "FFFFFFFF"}, {"{0,4}|", 42, "  42|"},
        {"{0,-4}|", "魔", "魔   |"},  {"{{{0}}}", "x", "{x}"},   {"{0,6:0.0}", 1.25, "   1.3"},
        {"{0:#.0}", 0.5, ".5"},
    };
    for (const auto& [text, argument, expected] : cases) EXPECT_EQ(Format(text, {argument}), expected) << text;
    for (const char* broken : {"{1}", "{", "}", "{x}", "{0", "{0:q}", "{0,x}"})
        EXPECT_THROW(Format(broken, {1}), std::invalid_argument) << broken;
}

}  // namespace
