/*
 * Checks the game's texts by reading content and source files as plain text and searching them
 * with regular expressions. textsOf gives the table of one language, and visitFiles hands over the
 * whole contents of each file of the wanted kinds. The tests compare the languages with each
 * other, the letters with the fonts, and the keys and refusal codes in the code with the texts
 * that exist. Paths are relative, so the tests have to run from the folder that holds content,
 * app, game and server.
 */
#include <gmock/gmock.h>

#include <filesystem>
#include <regex>
#include <set>
#include <sstream>

#include "engine/base/files.h"
#include "engine/base/utf8.h"
#include "engine/canvas/Font.h"
#include "engine/canvas/Fonts.h"
#include "framework/json/Data.h"
#include "game/common/labels/textTable.h"

using testing::IsEmpty;

namespace {

using Texts = std::map<std::string, std::string>;

// Group 0 gives whole matches, 1 what the first parentheses caught.
std::vector<std::string> findAll(const std::string& text, const std::regex& pattern, int group = 0) {
    return {std::sregex_token_iterator(text.begin(), text.end(), pattern, group), {}};
}

Texts textsOf(const std::string& language) {
    static const std::regex keys(R"re("\w+": \[)re");
    Texts texts;
    for (const char* folder : {"content/texts", "content/texts/bundled"})
        for (const auto& file : engine::filesIn(folder)) {
            if (file.extension() != ".json") continue;
            const std::string written = engine::readFile(file).value();
            const auto table = Ashgrove::Common::Static::textTable({written}, language);
            auto data = ZORNFW::Common::Json::Data::CreateFromJsonText(table).value();
            // A dictionary keeps a key once, so a repeated one would vanish in parsing: written
            // twice, it counts 2 in the file and 1 in the table.
            EXPECT_EQ(findAll(written, keys).size(), data.Dict().size()) << file << " has a text twice";
            for (auto& [key, text] : data.Dict())
                EXPECT_TRUE(texts.emplace(key, text.GetString()).second) << key << " of " << file << " is there twice";
        }
    return texts;
}

// The kinds are extensions with their dot, and folders are searched to the bottom.
template <class Visit>
void visitFiles(std::initializer_list<const char*> folders, const std::set<std::string>& kinds, Visit visit) {
    for (const auto* folder : folders)
        for (const auto& file : std::filesystem::recursive_directory_iterator(folder))
            if (kinds.contains(file.path().extension()) && file.path().stem() != "dvl_vo")  // voices are never seen
                visit(engine::readFile(file.path()).value());
}

}  // namespace

// Both languages have the same texts, with the same numbers and names in them.
TEST(TextsTest, SayTheSameInBothLanguages) {
    // Finds places for values, which begin with a digit, such as {0}, and tags with something
    // after a blank, such as [name 3].
    static const std::regex parts(R"(\{\d[^}]*\}|\[[a-z]+ [^\]]*\])");
    const Texts japanese = textsOf("Ja"), chinese = textsOf("Zh_hant");
    std::vector<std::string> faults;
    // Goes both ways, as a key that only one language has is seen only from that side. A key whose
    // parts differ is listed twice.
    for (const auto& [texts, others] : {std::pair(&japanese, &chinese), {&chinese, &japanese}})
        for (const auto& [key, text] : *texts) {
            const auto other = others->find(key);
            // The order of the parts may differ between languages but not their number: {0} {1}
            // equals {1} {0}, while {0} {0} isn't the same as {0}.
            const auto sorted = [](std::vector<std::string> list) { return std::multiset(list.begin(), list.end()); };
            if (other == others->end() || sorted(findAll(text, parts)) != sorted(findAll(other->second, parts)))
                faults.push_back(key);
        }
    EXPECT_THAT(faults, IsEmpty());
}

// No letter of the game is an empty box.
TEST(TextsTest, CanBeWrittenInEveryFont) {
    std::set<char32_t> letters;
    // The letters of all files go into one set, so the fonts for either language have to show the
    // texts of both.
    visitFiles({"content"}, {".json", ".story", ".txt"}, [&](const std::string& text) {
        for (const char32_t letter : engine::decodeUtf8(text))
            if (letter > ' ') letters.insert(letter);
    });
    engine::Fonts fonts;
    const auto symbols = fonts.file("Symbola", false);
    for (const char* language : {"ja", "zh-TW"}) {
        fonts.setLanguage(language);
        for (const char* family : {"Noto Sans CJK", "Noto Serif CJK"}) {
            const auto font = fonts.file(family, false);
            for (const char32_t letter : letters)
                EXPECT_TRUE(font.has(letter) || symbols.has(letter)) << family << " U+" << std::hex << int(letter);
        }
    }
}

// What code and templates ask for is there. Keys that are put together show in the tests that play.
TEST(TextsTest, HaveEveryKeyThatIsUsed) {
    // The first takes the literal key from a call of one of these functions. The second stops at a
    // brace: key="quest_{id}" gives quest_, which is then looked up as a beginning.
    static const std::regex call(R"re((?:GetText|\btext|\bkey|agrees|tells)\(\s*"(\w+)")re"),
        attribute(R"re(\bkey="([^"{]+))re");
    const Texts texts = textsOf("Ja");
    const auto has = [&](const std::string& key) {  // also the beginning of several
        // lower_bound finds the first key that isn't before the wanted one, which is either the
        // key itself or the first that begins with it. So quest_ is there if quest_1 is, but quest
        // without the underscore has to exist as it stands.
        const auto next = texts.lower_bound(key);
        return next != texts.end() && (next->first == key || (key.ends_with('_') && next->first.starts_with(key)));
    };
    std::set<std::string> missing;
    visitFiles({"app", "game"}, {".cpp"}, [&](const std::string& code) {
        std::istringstream lines(code);
        // Cheap filter before the regular expression, as few lines have a literal as a first
        // argument.
        for (std::string line; std::getline(lines, line);)
            if (line.find("(\"") != line.npos)
                for (const auto& key : findAll(line, call, 1))
                    if (!has(key)) missing.insert(key);
    });
    visitFiles({"content/templates"}, {".xml"}, [&](const std::string& xml) {
        for (const auto& key : findAll(xml, attribute, 1))
            if (!has(key)) missing.insert(key);
    });
    EXPECT_THAT(missing, IsEmpty());
}

// Who is refused reads why. What leads to the title has one sentence for all.
TEST(TextsTest, SayWhyTheServerRefuses) {
    // The first needs a value that doesn't start with 0, so a code of 0 needs no sentence.
    static const std::regex constant(R"((\w+) = ([1-9]\d*))"), capitals(R"(\b[A-Z][A-Z0-9_]+\b)");
    const std::string words = engine::readFile("content/world/words.json").value();
    std::set<std::string> wordless, missing;
    for (const char* table : {"game/http/define/ResCode.h", "framework/common/server/ResCode.h"}) {
        const std::string codes = engine::readFile(table).value();
        // The quotes on both sides belong to the search: without them 12 would be found inside
        // 112.
        for (std::sregex_iterator code(codes.begin(), codes.end(), constant), end; code != end; ++code)
            if (words.find('"' + (*code)[2].str() + "\": ") == words.npos) wordless.insert((*code)[1]);
    }
    // Only codes that the server's sources mention have to have words; the others may go without.
    visitFiles({"server"}, {".cpp", ".h"}, [&](const std::string& code) {
        for (const auto& used : findAll(code, capitals))
            if (wordless.contains(used)) missing.insert(used);
    });
    EXPECT_THAT(missing, IsEmpty());
}

// Whatever a player reads in the tables of the world has its translation beside it, and nothing is in English.
TEST(TextsTest, OfTheWorldAreInBothLanguages) {
    // Group 1 is the field, 2 its value as a string or list, and 3 the key of the translation, if
    // it follows directly after white space. The back reference ties the two together: "name" has
    // to be followed by "name_zh".
    static const std::regex value(
        R"re("(name|desc|desc_s|hn|msgs?|text|title|advice|rnknm)": ("[^"]*"|\["[^\]]*\]),?(\s+"\1_zh": )?)re"),
        word("[a-z]{2,}");
    std::set<std::string> faults;
    visitFiles({"content/master", "content/world"}, {".json"}, [&](const std::string& json) {
        for (std::sregex_iterator match(json.begin(), json.end(), value), end; match != end; ++match) {
            const std::string text = (*match)[2];
            // In UTF-8 the bytes of letters beyond ASCII are negative in a signed char, so this
            // tells Japanese from mere numbers or signs.
            const bool isWritten = std::ranges::any_of(text, [](char c) { return c < 0; });
            // Tags such as [b] go first, or their names would be taken for English words.
            const std::string words = std::regex_replace(text, std::regex(R"(\[[\w =]+\])"), "");
            // A translation has to be there exactly when there is something to translate. Two
            // small letters in a row count as English: Lv 3 passes, Level 3 doesn't.
            if (isWritten != (*match)[3].matched || std::regex_search(words, word)) faults.insert(text);
        }
    });
    EXPECT_THAT(faults, IsEmpty());
}
