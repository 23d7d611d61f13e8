/*
 * Turns script text into commands, and a word command into the balloon to show. ParseText() cuts
 * the text into lines, each line at its colon and the arguments at commas; balloonOf() later reads
 * those arguments by their position and number.
 */
#include "game/scenes/LoginBonus/script.h"

#include <algorithm>

#include "game/common/numbers/RandomWELL.h"

namespace Ashgrove::Scenes::LoginBonus {
namespace {

// In the order of their types
constexpr std::string_view commandWords[] = {"word",   "word_rnd", "word_comp", "out",    "anim",    "anim_comp",
                                             "wait",   "lb_in",    "lb",        "lb_out", "opening", "faq_title",
                                             "faq_in", "topic_in", "faq_ss",    "faq_out"};

// Empty pieces are kept: "a,,b" gives three, and an empty text gives one, so the first piece can
// be read without a check.
std::vector<std::string> trimmedPieces(std::string_view text, std::string_view separators) {
    std::vector<std::string> pieces;
    for (size_t begin = 0; begin <= text.size();) {
        const size_t end = std::min(text.find_first_of(separators, begin), text.size());
        std::string& piece = pieces.emplace_back(text.substr(begin, end - begin));
        // For a blank piece find_last_not_of() gives npos, and npos + 1 is 0, so the whole piece
        // is erased.
        piece.erase(piece.find_last_not_of(" \t") + 1);
        piece.erase(0, piece.find_first_not_of(" \t"));
        begin = end + 1;
    }
    return pieces;
}

}  // namespace

Script ParseText(std::string_view text) {
    Script script;
    for (const std::string& line : trimmedPieces(text, "\r\n")) {
        const auto halves = trimmedPieces(line, ":");
        const auto word = std::ranges::find(commandWords, halves[0]);
        if (halves.size() > 2 || word == std::end(commandWords)) continue;
        // The types count from 1: "wait" at index 6 becomes 7, WAIT.
        script.push_back({CommandType(word - commandWords + 1)});
        if (halves.size() == 2) script.back().param = trimmedPieces(halves[1], ",");
    }
    return script;
}

std::optional<Balloon> balloonOf(const Command& command, bool isLastDay) {
    const auto& param = command.param;
    const auto pair = [&](size_t number) { return Balloon{param[2 * number], param[2 * number + 1]}; };
    if (param.size() < 2) return {};
    if (command.type == CommandType::WORD_COMP) {
        // On a last day with fewer than four arguments the first pair serves.
        Balloon balloon = pair(isLastDay && param.size() >= 4);
        if (param.size() >= 5) balloon.name = param[4];
        return balloon;
    }
    if (param.size() == 3) return Balloon{param[0], param[1], param[2]};
    if (param.size() == 2) return pair(0);
    if (command.type != CommandType::WORD_RND || param.size() % 2 != 0) return {};
    // Six arguments make three pairs; number 2 reads param[4] and param[5].
    return pair(size_t(Common::RandomWELL::shared().Range(0, int(param.size() / 2))));
}

}  // namespace Ashgrove::Scenes::LoginBonus
