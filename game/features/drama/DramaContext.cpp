/*
 * Walks through a script and looks up what its commands refer to. Decode and Ret move the place
 * ip_, while nextPlace looks ahead from it without moving, so Prefetch can be asked again and
 * again. Answers are kept by the id of their question, starting with those that came with the
 * script.
 */
#include "game/features/drama/DramaContext.h"

#include "engine/base/numbers.h"
#include "game/common/labels/icons.h"
#include "game/features/chara/View.h"
#include "game/http/define/Game.h"
#include "game/http/master/master.h"
#include "game/http/summoner/records.h"

namespace Ashgrove::Game::Drama {
namespace {

// Gives a copy of the first record with this id, or a default one, so callers need no check for a
// missing id.
template <class Record>
Record recordOf(const Http::Array<Record>& table, int id) {
    const auto found = std::ranges::find(table, id, &Record::id);
    return found == table.end() ? Record() : *found;
}

}  // namespace

int asNumber(const std::string& parameter) { return engine::parseNumber<int>(parameter).value_or(0); }

DramaContext::DramaContext(const Http::Drama::DramaResponse& script) : script_(script) {
    for (const auto& earlier : script.selects) answered.push_back({earlier.id, earlier.select});
}

size_t DramaContext::nextPlace() const {
    // With a commandMask of 2, steps whose select is 0 or 2 are played, and those of 1 or 3 are
    // passed over, as are null entries.
    const auto isPlayed = [this](const auto& step) {
        return step && (step->select == 0 || step->select == commandMask);
    };
    size_t place = ip_;
    while (place < script_.commands.size() && !isPlayed(script_.commands[place])) ++place;
    return place;
}

const Command* DramaContext::Prefetch() const {
    const size_t place = nextPlace();
    return place < script_.commands.size() ? script_.commands[place].get() : nullptr;
}

const Command* DramaContext::Decode() {
    const Command* next = Prefetch();
    // At the end this puts ip_ one past the size, which nextPlace still takes as the end, so
    // further calls keep giving nullptr.
    ip_ = nextPlace() + 1;
    return next;
}

std::string DramaContext::FindText(const std::string& id) const {
    std::string text = recordOf(script_.texts, asNumber(id)).text;
    // Each round takes out one tag, so the search from the start comes to an end.
    for (size_t at; (at = text.find("<BR>")) != text.npos;) text.replace(at, 4, "\n");
    return text;
}

Http::Drama::SCChara DramaContext::FindCharacter(const std::string& id) const {
    return recordOf(script_.charas, asNumber(id));
}

std::string DramaContext::FindName(int id) const { return recordOf(script_.names, id).name; }

std::vector<std::string> DramaContext::files() const {
    using namespace Server::Define::Game;
    std::vector<std::string> files;
    const auto add = [&](const std::string& name) {
        if (std::ranges::find(files, name) == files.end()) files.push_back(name);
    };
    const auto addFigure = [&](const std::string& name) { name.empty() ? void() : add(Chara::View::GetPath(name)); };
    for (const Command& step : script_.commands) {
        // These two name their character in param1, so an empty param0 does not mean that they
        // need no file.
        if (IsInvalidID(step.param0) && step.command != DRAMA_COMMAND_TALK && step.command != DRAMA_COMMAND_ANIMATION)
            continue;  // it takes away what was there
        switch (step.command) {
            case DRAMA_COMMAND_BG:
                add(step.param0);
                break;
            case DRAMA_COMMAND_TALK:
            case DRAMA_COMMAND_ANIMATION:
                addFigure(FindCharacter(step.param1).img);
                break;
            case DRAMA_COMMAND_PUT_IMG:
                add(GetImageFilePath(Common::Static::Icon::DramaPict, step.param0));
                break;
            case DRAMA_COMMAND_EFFECT2D:
            case DRAMA_COMMAND_EFFECT3D:
                add(step.param0 + ".prefab");
                break;
            case DRAMA_COMMAND_BGM:
                add(step.param0 + ".acb");
                add(step.param0 + ".awb");
                break;
            case DRAMA_COMMAND_GETSUMMONER:
            case DRAMA_COMMAND_AWAKESUMMONER:
                if (const auto summoner = Common::Context::FindSummoner(asNumber(step.param0)))
                    addFigure(summoner->img);
                break;
        }
    }
    return files;
}

// The pointer goes into the vector, so it may dangle once SaveSelect adds an answer.
const DramaContext::Answered* DramaContext::GetSelect(int id) const {
    const auto found = std::ranges::find(answered, id, &Answered::id);
    return found == answered.end() ? nullptr : &*found;
}

// A new answer to the same question replaces the old one. Answer 2 takes its points from
// selections[1]; answer 0 wraps to a huge place, fails the range check and gets 0 points.
void DramaContext::SaveSelect(int id, int select) {
    const auto found = std::ranges::find(answered, id, &Answered::id);
    const size_t place = size_t(select - 1);
    (found == answered.end() ? answered.emplace_back() : *found) = {
        id, select, place < selections.size() ? selections[place].player_attr : 0};
}

}  // namespace Ashgrove::Game::Drama
