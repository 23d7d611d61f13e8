/*
 * Builds the lines of a battle as keys with up to two words to fill in, and looks them up in the
 * text manager no sooner than toString is called. Small functions map a side, stat, attribute or
 * resistance to a key, and statusChanges puts them together from what an action did to its
 * targets. It returns its lines in the order of the targets, but the banner for an action without
 * any result goes out as an event instead.
 */
#include "game/battle/rules/texts.h"

#include <algorithm>
#include <bit>

#include "framework/text/Manager.h"
#include "game/battle/rules/GameManager.h"

namespace Ashgrove::Scenes::Battle {

// A word is either a key to look up or finished text, such as a unit's name, which passes through
// unchanged.
std::string toString(const Text::Word& word) {
    return word.isKey ? ZORNFW::Text::Manager::GetText(word.text) : std::string(word.text);
}

std::string toString(const Text& text) {
    return ZORNFW::Text::Manager::GetText(text.key, toString(text.first), toString(text.second));
}

Text::Word sideName(bool isPlayer) { return Text::Word::key(isPlayer ? "battle_part_party" : "battle_opp_party"); }

// The keys stand in the order of Stat, and the stat is used as the index without a range check.
Text::Word statName(Stat stat) {
    constexpr std::string_view keys[] = {"battle_atk_pow", "battle_def_pow", "battle_agi"};
    return Text::Word::key(keys[stat]);
}

Text::Word attributeName(int attr) {
    constexpr std::string_view keys[] = {"devil_skill_attr_phy",  "devil_skill_attr_fire",    "devil_skill_attr_ice",
                                         "devil_skill_attr_elec", "devil_skill_attr_force",   "devil_skill_attr_light",
                                         "devil_skill_attr_dark", "devil_skill_attr_almighty"};
    // The number of the lowest set bit is the index: 6 has bits 1 and 2, so it gives 1, fire. For
    // 0 the count is 32, past the end of the keys, and the word stays empty.
    const auto lowest = size_t(std::countr_zero(unsigned(attr)));
    return lowest < std::size(keys) ? Text::Word::key(keys[lowest]) : Text::Word();
}

Text::Word resistanceName(Resistance resistance) {
    switch (resistance) {
        case Resistance::None:
            return {};
        case Resistance::Weak:
            return Text::Word::key("battle_action_result_weakpoint");
        case Resistance::Strong:
            return Text::Word::key("battle_action_result_resist");
        case Resistance::Void:
            return Text::Word::key("battle_action_result_void");
        case Resistance::Repel:
            return Text::Word::key("battle_action_result_repel");
        case Resistance::Drain:
            return Text::Word::key("battle_action_result_drain");
    }
    return {};
}

namespace BattleCommon::Text {

namespace {

constexpr const char* nothing = "なし";

template <size_t size>
const char* labelAt(const char* const (&labels)[size], int place) {
    // Takes any number, also a negative one, and falls back to the label for nothing.
    return place >= 0 && place < int(size) ? labels[place] : nothing;
}

}  // namespace

std::string Attr(int attr) {
    // attributeName would name the lowest bit of a mixture, so anything but a single bit is turned
    // away first: 4 gives ice, while 6 and 0 give the label for nothing.
    return std::has_single_bit(unsigned(attr)) && unsigned(attr) <= Game::Attribute::All ? toString(attributeName(attr))
                                                                                         : nothing;
}

std::string Target(int target) {
    constexpr const char* labels[] = {"[敵-単体]",   "[敵-全体]",       "[敵-ランダム]", "[味方-単体]",
                                      "[味方-全体]", "[味方-ランダム]", "[自身]"};
    return labelAt(labels, target);
}

std::string Cost(int cost) {
    constexpr const char* labels[] = {nothing, "MP", "HP", "MP %", "HP %"};
    return labelAt(labels, cost);
}

}  // namespace BattleCommon::Text

Text buffReset(Stat stat, bool isPlayer) { return {"battle_buff_reset", sideName(isPlayer), statName(stat)}; }

std::vector<Text> ailmentTexts(const ModelDevil& unit) {
    std::vector<Text> texts;
    // Good conditions are passed over. The entry found for a bad one is used unchecked, so each
    // bad type a unit can have needs its entry in StatusRules.
    for (const Condition& condition : unit.Conditions)
        if (isBadCondition(condition.type))
            texts.push_back(
                {"battle_be_status", {unit.Name()}, Text::Word::key(StatusRules::find(condition.type)->name)});
    return texts;
}

std::vector<Text> statusChanges(const Action& action) {
    const Skill* skill = action.command.skill();
    const auto targets = action.targets();
    // Leaves before the banner below, so a command without a skill or without targets is silent
    // here.
    if (!skill || targets.empty()) return {};

    // A skill for several units is told once, for their whole side.
    const auto& active = *skill->active;
    const bool forSide = active.IsTargetAll() || active.IsTargetRandom();
    const auto nameOf = [forSide](const ModelDevil& unit) {
        return forSide ? sideName(unit.IsPlayer()) : Text::Word{unit.Name()};
    };
    std::vector<Text> texts;
    // One flag for each stat by its number, then 3 for purgeup and 4 for purgedown.
    bool told[5]{};
    const auto tell = [&](int what, const Text& text) {
        // For a side the first text sets its flag and later ones are dropped: when three enemies
        // lose attack, one line comes out. For a single target the flag is set to false again each
        // time, so nothing is held back.
        if (!std::exchange(told[what], forSide)) texts.push_back(text);
    };
    for (const Action::Effect& target : targets) {
        // Conditions are told of the living alone and by the unit's own name, even when the skill
        // hits a whole side. The stat changes below are told of the dead too.
        if (!target.unit->IsDead())
            for (const auto& change : target.conditions()) {
                const bool isAdd = change.kind == Action::ConditionChange::Action_Add;
                // A good one that has ended was told with the hit.
                if (!isAdd && !isBadCondition(change.condition.type)) continue;
                const Text text = StatusRules::changeText(change.condition.type, isAdd, {target.unit->Name()});
                if (!text.empty()) texts.push_back(text);
            }
        for (const Stat stat : {Atk, Vit, Agi})
            if (const int change = target.buff[stat])
                tell(stat, {change < 0 ? "battle_go_down" : "battle_go_up", nameOf(*target.unit), statName(stat)});
        // A purge is told when it really moved a stage of this target, not merely because the
        // skill can purge.
        if (target.buff == StageChanges() || !active.buff) continue;
        if (active.buff->purgeup) tell(3, {"battle_purgeup"});
        if (active.buff->purgedown) tell(4, {"battle_purgedown"});
    }
    const auto worked = [](const Action::Effect& target) {
        return target.InfoSkillWorked || target.IsWorked() || !target.conditions().empty();
    };
    // An empty list isn't enough for the banner, since a plain hit or the end of a good condition
    // leaves no line here either. The last target exists because an empty list of targets has
    // returned above.
    if (texts.empty() && std::ranges::none_of(targets, worked))
        action.battle().events.Trigger(EventPlayAction{{"battle_no_worked", nameOf(*targets.back().unit)}});
    return texts;
}

}  // namespace Ashgrove::Scenes::Battle
