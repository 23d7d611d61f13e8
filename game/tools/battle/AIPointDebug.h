#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "game/battle/ai/PointLog.h"

namespace Ashgrove::Scenes::Battle {

// While it lives, writes a table for each command that the computer player rates: a column for each target of each
// candidate, a row for each rule. The files lie below the client's data, in Battle/AIAuto/.
class AIPointDebug : public PointLog {
public:
    AIPointDebug() { installed = this; }
    ~AIPointDebug() override { installed = nullptr; }

    void Create(int wave, int turn, std::string_view devilName) override;
    void New(std::string_view command) override;
    void AddAction(std::string_view skillName, bool follows) override;
    void AddTarget(std::string_view name) override;
    void AddPoint(int condition, int refValue, int point) override;
    void SetOtherInfo(std::string_view note) override;
    void Write() override;

    std::string table() const;  // in UTF-8; the file is in code page 932
    std::filesystem::path file() const;

private:
    struct Target {
        std::string name;
        std::map<std::pair<int, int>, int> points = {};
        std::vector<std::string> notes = {};
        int total() const;
    };
    struct Action {
        std::string skillName;
        std::vector<Target> targets = {};
        std::vector<Action> children = {};
        int total() const;
        size_t childColumns() const;
    };
    struct Info {
        std::string name;
        std::vector<Action> actions = {};
    };
    using Cells = std::function<std::string(const Action&)>;

    Target* currentTarget() { return current_ && !current_->targets.empty() ? &current_->targets.back() : nullptr; }
    std::string row(const std::string& label, const Cells& cells, bool withChildren = true) const;
    std::string rowOfTargets(const std::string& label, const std::function<std::string(const Target&)>& cell) const;

    std::vector<Info> infos_;
    Action* current_ = nullptr;
    std::string devilName_;
    int wave_ = 0, turn_ = 0;
    int64_t tick_ = 0;  // of 100 nanoseconds since the year 1, by the local clock
};

}  // namespace Ashgrove::Scenes::Battle
