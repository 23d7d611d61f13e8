#pragma once

#include <array>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "game/battle/rules/forward.h"
#include "game/http/summoner/records.h"

namespace Ashgrove::Scenes::Battle {

// The summoner of a side, whose skills help it by themselves; SkillSummoner says how. A side without one has this, too,
// with no skills.
class ModelSummoner {
public:
    // When the skills that have acted are shown.
    enum MessageTiming { None, Skill, Hit, BadDamage, Pressturn, Quick, BattleStart, Max };

    ModelSummoner(GameManager& battle, std::shared_ptr<const Http::Summoner::SCSummoner> record);

    const Http::Summoner::SCSummoner* SCSummoner() const { return record_.get(); }
    const std::vector<const SummonerSkill*>& Skills() const { return skills_; }
    GameManager& battle() const { return battle_; }

    // The skills of a type add up: param1 is what they give, rounded to the nearest whole number with halves upward,
    // and param2 their chance in percent. 0 when the dice say no.
    int rollSum(int type);

    // A skill has acted.
    void AddUseSkill(const SummonerSkill& skill, MessageTiming timing);
    // Those that wait to be shown at this moment; None for those that acted between the turns.
    std::vector<const SummonerSkill*> takeUsedSkills(MessageTiming timing);
    // Whether this skill, which raises the last unit of the side, has done so.
    bool hasRevived(const SummonerSkill& skill) const;
    void setRevived(const SummonerSkill& skill) { revived_.push_back(&skill); }

    // One of the voice's three cues for a moment: start, backup, gameover, change, assister, assistee or result.
    static std::string voiceCue(std::string_view moment, int which);

private:
    GameManager& battle_;
    std::shared_ptr<const Http::Summoner::SCSummoner> record_;
    std::vector<const SummonerSkill*> skills_;
    std::array<std::vector<const SummonerSkill*>, Max> used_;
    std::vector<const SummonerSkill*> revived_;
};

}  // namespace Ashgrove::Scenes::Battle
