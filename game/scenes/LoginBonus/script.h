#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

// What the mascot says and does, a command to a line: "word: login_bonus_hello, lb_000". They are the bundles
// content/bundles/*.txt.script.
namespace Ashgrove::Scenes::LoginBonus {

enum class CommandType {
    WORD = 1,   // text, voice, and perhaps a name
    WORD_RND,   // one of several pairs of text and voice
    WORD_COMP,  // a pair, another for a cycle's last day, and perhaps a name
    OUT,        // the mascot goes
    ANIM,       // his face
    ANIM_COMP,  // one, and another for a last day
    WAIT,       // seconds
    LB_IN,      // the page comes, is stamped, and goes
    LB,
    LB_OUT,
    OPENING,  // the logo
    FAQ_TITLE,
    FAQ_IN,
    TOPIC_IN,
    FAQ_SS,  // a picture
    FAQ_OUT
};

struct Command {
    CommandType type = CommandType::WORD;
    std::vector<std::string> param = {};
    bool operator==(const Command&) const = default;
};
using Script = std::vector<Command>;

// A line with an unknown word or a second colon is left out.
Script ParseText(std::string_view text);

// Keys of texts, and a cue.
struct Balloon {
    std::string text, voice, name = "login_bonus_name_bobbet";
    bool operator==(const Balloon&) const = default;
};
// What one of the three commands for words says; none when its arguments don't fit.
std::optional<Balloon> balloonOf(const Command& command, bool isLastDay);

}  // namespace Ashgrove::Scenes::LoginBonus
