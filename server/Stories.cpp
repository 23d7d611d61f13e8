/*
 * Compiles stories written as plain lines into numbered drama commands, one script for each
 * language. The shared cast is read first, then every ".story" file. StoryLine takes a line apart
 * into branch, verb, words and texts, and one ScriptWriter per language turns it into a command.
 * The writers hold the numbering of speakers, answers and questions, so each script gets new ones.
 * A mistake throws with the file's path and the line's number, and ends the loading.
 */
#include "server/Stories.h"

#include <ranges>

#include "engine/base/files.h"
#include "engine/base/numbers.h"
#include "game/http/define/Game.h"

namespace GameServer {
namespace {

using namespace Ashgrove::Server::Define::Game;
namespace Drama = Ashgrove::Http::Drama;

// [branch] verb words: Japanese | Chinese
struct StoryLine {
    // "[female] note top: A | B" gives branch 2, the verb "note", the word "top" and two texts.
    // The texts only point into the line, which must outlive this object.
    explicit StoryLine(std::string_view line) {
        // Only the first colon divides the line, so the texts may contain more of them.
        const size_t colon = line.find(':');
        for (const auto word : engine::split(line.substr(0, colon), ' '))
            if (!word.empty()) words.emplace_back(word);
        if (!words.empty() && words.front().starts_with('[')) {
            const int gender = takeOneOf({"[male]", "[female]"});
            // "[male]" and "[1]" both give 1, "[female]" and "[2]" both give 2. An unknown mark
            // gives 1 + -1 = 0, which is otherwise the value of a line without a mark.
            branch = 1 + (gender >= 0 ? gender : takeOneOf({"[1]", "[2]", "[3]", "[4]"}));
            if (branch == 0) throw std::runtime_error("there is no branch " + words.front());
        }
        verb = take();
        if (colon == line.npos) return;
        texts = engine::split(line.substr(colon + 1), '|');
    }

    // Gives an empty string when no words are left, which is how parameters that were left out
    // stay empty.
    std::string take() {
        if (words.empty()) return {};
        std::string word = std::move(words.front());
        words.erase(words.begin());
        return word;
    }
    // The place among these of the word that stands anywhere in the line, or -1.
    int takeOneOf(std::initializer_list<std::string_view> choices) {
        // The order of the choices decides, not that of the words. The word found is removed
        // wherever it occurs, so that it isn't taken for a parameter later.
        for (int place = 0; const auto choice : choices) {
            if (std::erase(words, choice)) return place;
            ++place;
        }
        return -1;
    }
    bool takes(std::string_view word) { return takeOneOf({word}) == 0; }
    // From "voice=v01" the name "voice=" takes "v01"; without such a word the value is empty.
    std::string takeValue(std::string_view name) {
        const auto found = std::ranges::find_if(words, [&](const auto& word) { return word.starts_with(name); });
        if (found == words.end()) return {};
        std::string value = found->substr(name.size());
        words.erase(found);
        return value;
    }
    // Both languages must be there even though one is asked for, so a missing translation is
    // noticed while compiling.
    std::string text(Language language) const {
        if (texts.size() != 2 || texts[0].empty() || texts[1].empty())
            throw std::runtime_error("\": Japanese | Chinese\" is missing");
        return std::string(texts[language == Language::Chinese]);
    }

    int branch = 0;
    std::string verb;
    std::vector<std::string> words;
    std::vector<std::string_view> texts;
};

// Those whose words are their parameters as they stand.
constexpr std::pair<std::string_view, int> plainStoryVerbs[] = {{"nothing", DRAMA_COMMAND_NONE},
                                                                {"background", DRAMA_COMMAND_BG},
                                                                {"leave", DRAMA_COMMAND_DELTALK},
                                                                {"picture", DRAMA_COMMAND_PUT_IMG},
                                                                {"fade", DRAMA_COMMAND_TRANSITION},
                                                                {"shake", DRAMA_COMMAND_SHAKE_SCREEN},
                                                                {"music", DRAMA_COMMAND_BGM},
                                                                {"sound", DRAMA_COMMAND_SE},
                                                                {"enemy", DRAMA_COMMAND_SET3D},
                                                                {"motion", DRAMA_COMMAND_MOTION3D},
                                                                {"effect3d", DRAMA_COMMAND_EFFECT3D},
                                                                {"unfocus", DRAMA_COMMAND_TUTORIALENDFOCUS},
                                                                {"event", DRAMA_COMMAND_SENDEVENT},
                                                                {"wait", DRAMA_COMMAND_IDLE_WAIT},
                                                                {"gender", DRAMA_COMMAND_CHECKPLAYERTYPE},
                                                                {"auto", DRAMA_COMMAND_AUTOTALK},
                                                                {"manual", DRAMA_COMMAND_AUTOTALKEND}};

// Turns lines into the commands of one script in one language.
class ScriptWriter {
public:
    ScriptWriter(Stories::Script& script, Language language, const Stories::Cast& cast)
        : script_(script), language_(language), cast_(cast) {}

    // Takes a copy of the line, because each language's writer uses up the words.
    void write(StoryLine line) {
        if (line.verb == "subtitle" || line.verb == "text")
            continuePage(line);
        else
            script_.commands.entries().push_back(std::make_shared<Drama::SCCommand>(command(line)));
        // Each verb removes the words it understands; whatever is left is a mistake in the story.
        if (!line.words.empty()) throw std::runtime_error("\"" + line.words.front() + "\" means nothing here");
    }

private:
    // Options that may stand anywhere are taken out first, then the words that count by position.
    // So "effect behind spark" and "effect spark behind" both give "spark" and "1".
    Drama::SCCommand command(StoryLine& line) {
        Drama::SCCommand command;
        command.select = line.branch;
        // Returns a copy of the command, so fields such as face or voice must be set before this
        // is called.
        const auto set = [&](int id, std::string first = {}, std::string second = {}, std::string third = {}) {
            command.command = id;
            command.param0 = first, command.param1 = second, command.param2 = third;
            return command;
        };
        const std::string& verb = line.verb;
        for (const auto& [name, id] : plainStoryVerbs) {
            if (verb != name) continue;
            // Taken in statements of their own, because C++ doesn't fix the order in which
            // arguments are evaluated.
            const std::string first = line.take(), second = line.take();
            return set(id, first, second, line.take());
        }
        if (verb == "narration") return set(DRAMA_COMMAND_NARRATION, text(line));
        if (verb == "dialog") return set(DRAMA_COMMAND_SYSMSG, text(line));
        if (verb == "note") {
            // The numbers follow the list: "top" is 1, "low" is 3, and a note that names no place
            // is in the middle, 0.
            const int place = std::max(0, line.takeOneOf({"middle", "top", "bottom", "low"}));
            return set(DRAMA_COMMAND_TUTORIALSYSMSG, text(line), std::to_string(place));
        }
        if (verb == "page") return set(DRAMA_COMMAND_TUTORIALILLUSTRATED, line.take(), text(line));
        if (verb == "effect") {
            const bool isBehind = line.takes("behind");
            return set(DRAMA_COMMAND_EFFECT2D, line.take(), isBehind ? "1" : "0");
        }
        if (verb == "answer")
            return set(DRAMA_COMMAND_SELECTION_SET, text(line), std::to_string(++answers_), line.take());
        if (verb == "choose") {
            // The answers after this start at 1 again, while the questions are counted through the
            // whole script.
            answers_ = 0;
            return set(DRAMA_COMMAND_SELECTION, line.takes("must") ? "1" : "", std::to_string(++questions_));
        }
        if (verb == "focus" || verb == "tap" || verb == "press") {
            const bool isSilent = line.takes("silent");
            const int size = line.takeOneOf({"small", "medium", "large"});
            // Without a second word the shape is the target. It is taken from the line even when
            // "silent" puts "-1" in its place, or it would be left over and refused.
            const std::string target = tag(line.take()), shape = line.words.empty() ? target : tag(line.take());
            return set(verb == "focus" ? DRAMA_COMMAND_TUTORIALFOCUS
                       : verb == "tap" ? DRAMA_COMMAND_TUTORIALTAP
                                       : DRAMA_COMMAND_TUTORIALLONGPRESS,
                       target, isSilent ? "-1" : shape, std::to_string(size < 0 ? 3 : size));
        }
        if (verb == "joins" || verb == "awakens") {
            const std::string summoner = line.take();
            command.face = line.take();
            return set(verb == "joins" ? DRAMA_COMMAND_GETSUMMONER : DRAMA_COMMAND_AWAKESUMMONER, summoner);
        }
        if (verb == "animation") {
            const int kind = line.takeOneOf({"mascot", "mascot_end", "link", "link_end", "to_be_continued", "clear"});
            if (kind < 0) throw std::runtime_error("there is no such animation");
            // The first word left must be somebody of the cast, and the next is the face:
            // "animation link anna smile" gives kind 2, anna's number and "smile".
            const std::string who = line.words.empty() ? "" : std::to_string(speaker(line.take()));
            command.face = line.take();
            return set(DRAMA_COMMAND_ANIMATION, std::to_string(kind), who);
        }

        // Any other verb is the key of somebody who speaks; speaker throws if the cast doesn't
        // have it.
        const int who = speaker(verb), place = line.takeOneOf({"right", "left", "center"});
        if (place >= 0) places_[who] = place;
        // A place holds for the speaker's later lines until another is given. Without one, the
        // first speaker gets 1 % 2 = 1, left, and the second 2 % 2 = 0, right.
        command.place = std::to_string(places_.try_emplace(who, who % 2).first->second);
        command.voice = line.takeValue("voice=");
        command.effect = line.takes("remote") ? "1" : "";
        // Has to come after the options above, since whatever word is left is taken as the face.
        command.face = line.words.empty() ? "idle" : line.take();
        return set(DRAMA_COMMAND_TALK, text(line), std::to_string(who));
    }

    // Fills in the page that was written last and adds no command, so "text" and "subtitle" can
    // follow a page in either order, but nothing may come between.
    void continuePage(const StoryLine& line) {
        const auto& commands = script_.commands.entries();
        if (commands.empty() || commands.back()->command != DRAMA_COMMAND_TUTORIALILLUSTRATED)
            throw std::runtime_error("this follows no page");
        (line.verb == "text" ? commands.back()->param2 : commands.back()->param3) = text(line);
    }

    // A plain number such as "12" becomes "tgt_node_12"; any other name stays as it is.
    static std::string tag(const std::string& target) {
        return engine::parseNumber<int>(target) ? "tgt_node_" + target : target;
    }

    std::string text(const StoryLine& line) {
        // Ids start at 1 in each script. Both languages' writers go through the same lines, so a
        // text has the same id in both.
        const int id = int(script_.texts.size()) + 1;
        script_.texts.entries().push_back(std::make_shared<Drama::SCText>(Drama::SCText{id, line.text(language_)}));
        return std::to_string(id);
    }

    int speaker(const std::string& key) {
        const auto member = cast_.find(key);
        if (member == cast_.end()) throw std::runtime_error("\"" + key + "\" is no command and nobody of the cast");
        // The first line in a script gives the speaker the next number, from 1, and adds the name
        // and figure under it. Later lines only look the number up, so a "cast" line that comes
        // afterwards no longer changes them in this script.
        const auto [known, isNew] = speakers_.try_emplace(key, int(speakers_.size()) + 1);
        const int id = known->second;
        if (!isNew) return id;
        const auto& [figure, name, name_zh] = member->second;
        script_.names.entries().push_back(
            std::make_shared<Drama::SCName>(Drama::SCName{id, language_ == Language::Chinese ? name_zh : name}));
        script_.charas.entries().push_back(std::make_shared<Drama::SCChara>(Drama::SCChara{id, id, figure}));
        return id;
    }

    Stories::Script& script_;
    Language language_;
    // Refers to the cast that compile is still filling, so people added further down in the file
    // are known from there on.
    const Stories::Cast& cast_;
    std::map<std::string, int> speakers_;
    std::map<int, int> places_;  // by speaker
    int answers_ = 0, questions_ = 0;
};

}  // namespace

Stories::Stories(const std::filesystem::path& folder) {
    // Must come before the stories, each of which starts from a copy of this cast. Throws if the
    // file can't be read.
    compile("cast", engine::readFile(folder / "cast.txt").value(), cast_);
    for (const auto& file : std::filesystem::recursive_directory_iterator(folder))
        if (file.path().extension() == ".story")
            add(file.path().lexically_relative(folder).replace_extension(), engine::readFile(file).value());
}

void Stories::add(const std::string& path, std::string_view text) {
    // A copy, so that people a story adds or changes stay within that story.
    Cast cast = cast_;
    compile(path, text, cast);
}

void Stories::compile(const std::string& path, std::string_view text, Cast& cast) {
    std::vector<ScriptWriter> writers;
    const auto begin = [&](const std::string& name) {
        // Checked first, because a second script of the same name would otherwise be appended to
        // the first.
        if (scripts_.contains(name)) throw std::runtime_error(name + " is there twice");
        writers.clear();
        for (const Language language : languages) writers.emplace_back(scripts_[name][language], language, cast);
    };
    // Blank lines and comments are counted too, so the number in an error is that of the line in
    // the file.
    for (int number = 1; const auto& piece : std::views::split(text, '\n')) {
        const std::string_view written = engine::trim({piece.begin(), piece.end()});
        try {
            if (!written.empty() && !written.starts_with('#')) {
                StoryLine line(written);
                if (line.verb == "==") {
                    begin(path + "/" + line.take());
                } else if (line.verb == "cast") {
                    // Without a figure the key serves as one, and "unseen" stands for none. A key
                    // given again replaces the earlier person.
                    const std::string key = line.take(), figure = line.words.empty() ? key : line.take();
                    cast[key] = {figure == "unseen" ? "" : figure, line.text(Language::Japanese),
                                 line.text(Language::Chinese)};
                } else {
                    // Lines before the first "==" make a script named after the file itself. If
                    // there are none, no such script is made.
                    if (writers.empty()) begin(path);
                    for (auto& writer : writers) writer.write(line);
                }
            }
        } catch (const std::runtime_error& error) {
            throw std::runtime_error("stories/" + path + ", line " + std::to_string(number) + ": " + error.what());
        }
        ++number;
    }
}

const Stories::Script* Stories::find(const std::string& path, Language language) const {
    const auto found = scripts_.find(path);
    // Unknown paths give a null pointer. For known ones the language is there, because begin makes
    // the script in all of `languages`.
    return found == scripts_.end() ? nullptr : &found->second.at(language);
}

std::vector<std::string> Stories::paths() const {
    std::vector<std::string> paths;
    for (const auto& [path, script] : scripts_) paths.push_back(path);
    return paths;
}

}  // namespace GameServer
