#pragma once

#include <string>
#include <utility>
#include <vector>

#include "game/http/drama/messages.h"

namespace Ashgrove::Game::Drama {

using Command = Http::Drama::SCCommand;

// A parameter as a number; 0 when it is none.
int asNumber(const std::string& parameter);
inline bool IsInvalidID(const std::string& id) { return id.empty() || id == "0"; }

// How far a story has come: its place in the script, the branch that it is on, and what was said and answered.
class DramaContext {
public:
    static constexpr size_t MaxSelections = 4;
    struct Selection {
        int id = 0;  // the branch that it leads to
        std::string text;
        int player_attr = 0;  // towards law, or below 0 towards chaos
    };
    struct Answered {
        int id = 0, select = 0;  // the question, and the answer from 1
        int lnc_pt = 0;          // nothing for one of an earlier reading
    };
    struct TextHistory {
        std::string name, text;
    };

    DramaContext() = default;
    explicit DramaContext(const Http::Drama::DramaResponse& script);

    // The next command of this branch; none at the end. Decode also moves on behind it.
    const Command* Decode();
    const Command* Prefetch() const;
    bool isNext(int command) const { return Prefetch() && Prefetch()->command == command; }
    // One place in the script can be kept, to go back to.
    void Call() { stack_ = ip_; }
    void Ret() { ip_ = std::exchange(stack_, 0); }
    void ClearStack() { stack_ = 0; }

    // Empty ones for ids that the script lacks.
    std::string FindText(const std::string& id) const;
    Http::Drama::SCChara FindCharacter(const std::string& id) const;
    std::string FindName(int id) const;
    // All that the script may need of the bundle server, each once.
    std::vector<std::string> files() const;

    const Answered* GetSelect(int id) const;
    void SaveSelect(int id, int select);  // one of the selections

    int commandMask = 0;
    std::vector<Selection> selections;
    std::vector<Answered> answered;
    std::vector<TextHistory> history;
    TextHistory lastTalk;

private:
    size_t nextPlace() const;

    Http::Drama::DramaResponse script_;
    size_t ip_ = 0, stack_ = 0;
};

}  // namespace Ashgrove::Game::Drama
