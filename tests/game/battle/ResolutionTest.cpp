/*
 * Plays fixed fights and compares each action with a line of text that holds everything it did. A
 * Fight names the units, the seed and the commands; the test starts the battle, seeds the dice and
 * hands each command to fight, which resolves it, applies it and writes it down with show. The
 * actions of a fight build on each other: HP, statuses, icons and dice carry over from one to the
 * next. A line therefore cannot be moved, added or taken out without new numbers for those behind
 * it.
 */
#include <sstream>

#include "game/http/define/Game.h"
#include "tests/game/battle/BattleFixture.h"

namespace Ashgrove::Scenes::Battle {

namespace {

// Whole fights, action by action, against numbers that were worked out from the formulas by other means.
//
//     "p0 101 1"    the player's first unit uses skill 101, or attacks with 0, on the unit in the second place
//     "e1 6 hp-171 +2 | p0 0 -11 = 13, 475 560 371 429, 7207"
//
// For each hit: the unit, the flags of its result, the change of its HP and MP, its stages, and its statuses with their
// strength. Behind the line the same for who acted. Then the half icons that are left to its side, the HP of all units,
// and the next roll of the dice.
struct Fight {
    // Becomes part of the test's name, so it has to be unique among the fights and may hold only
    // letters, digits and underscores.
    const char* name;
    // The position in a list is the place in the commands: with players {109, 106}, p0 is 109 and
    // p1 is 106.
    std::vector<int> players, enemies, summonerSkills, learned;
    int seed;
    // The command first, then the line expected for it, in the order in which they are played.
    std::vector<std::pair<std::string, std::string>> actions;
};

// GoogleTest prints the parameter of a failed test with this. Otherwise it would show the bytes of
// the struct.
std::ostream& operator<<(std::ostream& out, const Fight& fight) { return out << fight.name; }

class Resolution : public BattleFixture, public testing::WithParamInterface<Fight> {
protected:
    // Writes one effect, and leaves out what did not change, so a miss is as short as "p0 256".
    // The flags are added up to one number: 10 is 8 + 2, and 66048 is 65536 + 512. The sign is
    // switched on only after them, so that flags look different from changes.
    static std::string show(const Action::Effect& effect) {
        std::ostringstream out;
        out << (effect.unit->IsPlayer() ? 'p' : 'e') << effect.unit->Index() << ' ' << effect.result << std::showpos;
        if (effect.hp) out << " hp" << effect.hp;
        if (effect.mp) out << " mp" << effect.mp;
        // All three stages appear as soon as one of them changes, in the order Atk, Vit, Agi:
        // "buff+0-1+0" lowers the second.
        if (effect.buff != StageChanges()) out << " buff" << effect.buff[Atk] << effect.buff[Vit] << effect.buff[Agi];
        // The statuses carry their own plus or minus for coming and going, so a sign before the
        // type would double it.
        out << std::noshowpos;
        for (const auto& change : effect.conditions()) {
            out << (change.kind == Action::ConditionChange::Action_Add ? " +" : " -") << int(change.condition.type);
            // A strength of 0 is not written: "+11(125)" is status 11 with strength 125, and "-11"
            // its end.
            if (change.condition.value) out << '(' << change.condition.value << ')';
        }
        return out.str();
    }

    // As the view shows an action: repelled hits fall back on the attacker, and targets may hit back.
    std::string fight(ModelDevil& unit, int skill, int target) {
        std::string shown;
        // Works out the hits without touching any HP yet. They are written down here, before later
        // steps put the effects of a repel or a counter into the same action.
        resolve(unit, skill, target);
        for (const auto& effect : action().targets()) shown += (shown.empty() ? "" : "; ") + show(effect);
        shown += " | " + show(action().unitEffect);
        // The turn is paid for once for each action, before hits fall back or are returned, so
        // counters cost the side nothing more.
        ActionEffect::consumeTurn(action());

        // A repelled hit is listed for the target but takes nothing from it. In Resistances "p1
        // 116 0" shows hp-103 for e0, which stays at 853, while p1 falls from 600 to 502 by the 98
        // behind "back:".
        if (action().isAnySetResult(ActionResultType::Repel)) {
            action().setRepeling(0);
            shown += " back: " + show(action().unitEffect);
            // The attacker's result is set before those of the targets, and there are no counters
            // on this path.
            action().setResultUnit();
            action().setResultTargets();
        } else {
            // The HP have to be changed before the counters are asked for, since these depend on
            // who is still alive.
            apply();
            const Skill* used = action().command.skill();
            // An attack without a skill is physical. A skill is so only if it is physical and does
            // damage, so nobody hits back at magic or at a mere status.
            const bool isPhysical = !used || (used->active->IsPhy() && used->active->IsDamage());
            // Each target may hit back once, in the order of the hits.
            for (int i = 0; isPhysical && i < int(action().targets().size()); ++i) {
                auto& effect = action().targets()[size_t(i)];
                // The target is asked even if the attacker has died meanwhile. With the two
                // conditions swapped that call would be left out, along with any roll it makes.
                if (!effect.tryCounter() || unit.IsDead()) continue;
                const std::string name(effect.getCounterSkillName());
                // setCounter replaces the attacker's effect by the one of this counter, so it is
                // written down and applied before the next target has its turn. In
                // RepelsAndCounters "e0 101 1" costs e0 67 HP for the skill and 42 for the
                // counter: 517 - 67 - 42 = 408.
                action().setCounter(i);
                shown += " " + name + ": " + show(action().unitEffect);
                action().setResultUnit();
                action().setResultTarget(i);
            }
        }
        // The icons are those of the side that acted. An ordinary action takes two halves, hence
        // 14 after the first one in many fights.
        shown += " = " + std::to_string(unit.Group().PressTurn.Count()) + ",";
        // The player's side comes first, whoever acted. The dead stay in the list with 0, so the
        // columns keep their places.
        for (const ModelGroup* group : {&battle().model.PlayerGroup(), &battle().model.EnemyGroup()})
            for (const ModelDevil* devil : *group) shown += ' ' + std::to_string(devil->HP());
        // Rolls on a copy, so looking ahead does not disturb the fight. The number gives away
        // whether an action rolled more or less often than before, even when its result is the
        // same. An action without any roll repeats it: both 355 and 354 at the start of
        // RepelsAndCounters end with 2856.
        auto dice = battle().random;
        return shown + ", " + std::to_string(dice.rand() % 10000);
    }
};

TEST_P(Resolution, ComesToTheSameNumbers) {
    start(GetParam().players, GetParam().enemies, GetParam().summonerSkills, GetParam().learned);
    // Seeded after the start, so that rolls made while the battle is set up do not shift those of
    // the fight.
    battle().random.srand(GetParam().seed);
    for (const auto& [command, outcome] : GetParam().actions) {
        std::istringstream words(command);
        char side = 0;
        int place = 0, skill = 0, target = 0;
        // "p0 101 1" is read as the side p, place 0, skill 101 and target 1. The blanks between
        // them are skipped.
        words >> side >> place >> skill >> target;
        // Stops the fight at the first difference, because all later lines would differ as well
        // and hide the cause.
        ASSERT_EQ(fight(side == 'p' ? player(place) : enemy(place), skill, target), outcome) << command;
    }
}

// The changes are those worked out, not those that had room. In Healing "p0 301 0" shows hp+156 at
// 552, yet p0 ends at its full 680 and not at 708. Likewise in LastOnes p0 has 104 left, takes 147
// and stands at 0, and from then on "e0 131 0" lists only p1. In Drains a hit of 43 gives back 21,
// half of it rounded down, which does not show in p1's HP because it is at its full 440 already;
// e0 does rise by 16, from 937 to 953.
const Fight fights[] = {
    {"Attacks",
     {109, 106},
     {103, 114},
     {505, 506, 529, 526},
     {},
     7,
     {{"p0 0 0", "e0 10 hp-111 | p0 0 = 15, 540 560 409 600, 940"},
      {"p1 0 0", "e0 18 hp-38 | p1 0 = 14, 540 560 371 600, 8742"},
      {"e0 0 0", "p0 256 | e0 0 = 12, 540 560 371 600, 4955"},
      {"p0 101 1", "e1 6 hp-171 | p0 0 = 13, 475 560 371 429, 7207"},
      {"p1 208 1", "e1 6 hp-124 +2 | p1 0 = 12, 475 560 371 305, 3876"},
      {"e1 111 0", "p0 18 hp-63 | e1 0 = 10, 412 560 371 305, 107"},
      {"p0 0 1", "e1 128 hp+121 | p0 0 = 0, 412 560 371 426, 2312"},
      {"p0 102 0", "e0 18 hp-70 | p0 0 = 0, 412 560 301 426, 9714"},
      {"e0 105 1", "p1 256 | e0 0 = 6, 412 560 301 426, 5975"}}},
    {"Resistances",
     {116, 114},
     {118, 116},
     {502, 525, 526, 508},
     {},
     3,
     {{"p0 123 0", "e0 10 hp-88; e1 128 hp+64 | p0 0 = 0, 980 600 952 980, 3290"},
      {"p1 111 0", "e0 2 hp-99 | p1 0 = 0, 980 600 853 980, 9872"},
      {"p1 116 0", "e0 64 hp-103 | p1 0 back: p1 2 hp-98 = 0, 980 502 853 980, 6565"},
      {"p0 113 1", "e1 128 hp+84 | p0 0 = 0, 980 502 853 980, 2879"},
      {"p0 124 0", "e0 2 hp-45; e1 10 hp-76 | p0 0 = 0, 980 502 808 904, 3440"},
      {"e0 116 0", "p0 2 hp-84 | e0 0 = 14, 896 502 808 904, 4393"},
      {"e1 0 1", "p1 2 hp-115 | e1 0 = 12, 896 387 808 904, 183"},
      {"e1 113 0", "p0 128 hp+97 | e1 0 = 0, 980 387 808 904, 9270"},
      {"p1 111 1", "e1 2 hp-101 | p1 0 = 0, 980 387 808 803, 4924"}}},
    {"RepelsAndCounters",
     {120, 106},
     {106, 117},
     {501, 534},
     {},
     5,
     {{"p0 355 0", "p0 0 +9(1) | p0 0 = 14, 1120 560 560 820, 2856"},
      {"p0 354 0", "p0 0 -9 +8(1) | p0 0 = 12, 1120 560 560 820, 2856"},
      {"e1 125 0", "p0 2 hp-88; p1 2 hp-125 | e1 0 = 14, 1032 435 560 820, 6002"},
      {"e0 0 0", "p0 64 hp-47 -8 | e0 0 back: e0 18 hp-43 = 0, 1032 435 517 820, 4878"},
      {"e1 112 0", "p0 10 hp-171 | e1 0 = 0, 861 435 517 820, 7142"},
      {"p1 355 1", "p1 0 +9(1) | p1 0 = 10, 861 435 517 820, 7142"},
      {"e1 112 1", "p1 64 hp-153 -9 | e1 0 back: e1 18 hp-109 = 0, 861 435 517 711, 1282"},
      {"e0 101 1", "p1 18 hp-46 | e0 0 反撃: e0 18 hp-42 = 0, 861 389 408 711, 2566"},
      {"p1 0 0", "e0 22 hp-53 | p1 0 = 8, 861 389 355 711, 2238"},
      {"e0 0 1", "p1 18 hp-34 | e0 0 = 0, 861 355 355 711, 5659"},
      {"p0 0 0", "e0 2 hp-151 | p0 0 大反撃: p0 18 hp-36 = 6, 825 355 204 711, 3625"},
      {"e0 0 1", "p1 18 hp-35 | e0 0 = 0, 825 320 204 711, 3122"}}},
    {"Charges",
     {118, 114},
     {120, 119},
     {517, 518, 505, 512},
     {},
     11,
     {{"p0 351 0", "p0 0 +11(125) | p0 0 = 14, 1040 600 1120 1180, 6957"},
      {"p0 0 0", "e0 18 hp-142 | p0 0 -11 = 12, 1040 600 978 1180, 7619"},
      {"p1 352 0", "p1 0 +12(125) | p1 0 = 10, 1040 600 978 1180, 7619"},
      {"p1 131 0", "e0 2 hp-195; e1 2 hp-175 | p1 0 -12 = 8, 1040 600 783 1005, 6926"},
      {"p1 353 0", "p0 0 +13(1); p1 0 +13(1) | p1 0 = 6, 1040 600 783 1005, 6926"},
      {"p0 103 0", "e0 22 hp-73; e1 6 hp-154 | p0 0 -13 = 5, 1040 600 710 851, 2524"},
      {"e1 358 1", "p1 0 -13 | e1 0 = 14, 1040 600 710 851, 2524"},
      {"p0 351 0", "p0 0 +11(125) | p0 0 = 4, 1040 600 710 851, 2524"},
      {"p0 101 1", "e1 2 hp-390 | p0 0 -11 = 2, 915 600 710 461, 6219"}}},
    {"Healing",
     {115, 104},
     {108, 113},
     {520},
     {},
     2,
     {{"e0 207 0", "p0 2 hp-40; p1 10 hp-85 +1 | e0 0 = 15, 640 255 440 590, 3864"},
      {"e1 126 1", "p0 2 hp-88; p1 10 hp-161 | e1 0 = 14, 552 94 440 590, 9984"},
      {"e0 205 0", "p0 0 | e0 0 = 12, 552 94 440 590, 6844"},
      {"e0 205 1", "p1 0 +5 | e0 0 = 10, 552 94 440 590, 3705"},
      {"p0 301 0", "p0 512 hp+156 | p0 0 = 14, 680 94 440 590, 4552"},
      {"p1 302 0", "p0 512 hp+85; p1 512 hp+42 | p1 0 = 12, 680 136 440 590, 5193"},
      {"p0 307 0", "p0 512 hp+325; p1 512 hp+81 | p0 0 = 10, 680 217 440 590, 5193"},
      {"p0 304 0", "p0 0 | p0 0 = 8, 680 217 440 590, 5193"},
      {"p1 308 1", "p1 512 mp+3 | p1 0 = 6, 680 217 440 590, 5193"},
      {"e1 145 0", "p0 16384; p1 16384 | e1 0 = 8, 680 217 440 590, 3308"},
      {"e0 126 0", "p0 2 hp-53; p1 10 hp-103 | e0 0 = 7, 627 114 440 590, 7837"},
      {"p0 303 1", "p1 66048 hp+170 | p0 0 = 4, 627 284 440 590, 7837"}}},
    {"Ailments",
     {108, 107},
     {103, 117},
     {},
     {},
     4,
     {{"p0 201 0", "e0 0 +1 | p0 0 = 14, 440 470 520 820, 8102"},
      {"p1 203 0", "e0 0 | p1 0 = 12, 440 470 520 820, 8392"},
      {"p0 206 0", "e0 0 | p0 0 = 10, 440 470 520 820, 186"},
      {"p0 206 1", "e1 0 +6 | p0 0 = 8, 440 470 520 820, 2360"},
      {"p0 204 1", "e1 0 +4 | p0 0 = 6, 440 470 520 820, 6745"},
      {"p0 202 1", "e1 0 +2 | p0 0 = 4, 440 470 520 820, 3031"},
      {"p1 208 1", "e1 10 hp-29 +2 | p1 0 = 3, 440 470 520 791, 4660"},
      {"e0 0 0", "p0 2 hp-58 | e0 0 = 14, 382 470 520 791, 1203"},
      {"p1 356 0", "p0 0 +14(3); p1 0 +14(3) | p1 0 = 2, 382 470 520 791, 1203"},
      {"e1 201 0", "p0 0 | e1 0 = 12, 382 470 520 791, 1203"},
      {"p0 0 0", "e0 18 hp-15 | p0 0 = 0, 382 470 505 791, 5023"}}},
    {"Buffs",
     {110, 106},
     {108, 118},
     {},
     {},
     6,
     {{"p0 321 0", "p0 1024 buff+1+0+0; p1 1024 buff+1+0+0 | p0 0 = 14, 560 580 440 1040, 9221"},
      {"p0 332 0", "e0 1024 buff+0-1+0; e1 1024 buff+0-1+0 | p0 0 = 12, 560 580 440 1040, 9221"},
      {"p1 0 0", "e0 256 | p1 0 = 8, 560 580 440 1040, 3857"},
      {"p1 0 1", "e1 18 hp-25 | p1 0 = 6, 560 580 440 1015, 3555"},
      {"e0 341 0", "p0 1024 buff-1+0+0; p1 1024 buff-1+0+0 | e0 0 = 14, 560 580 440 1015, 3555"},
      {"e0 322 0", "e0 1024 buff+0+1+0; e1 1024 buff+0+1+0 | e0 0 = 12, 560 580 440 1015, 3555"},
      {"p1 101 1", "e1 22 hp-20 | p1 0 = 4, 560 510 440 995, 1107"},
      {"p0 341 0", "e0 1024; e1 1024 | p0 0 = 2, 560 510 440 995, 1107"},
      {"e0 331 0", "p0 1024 buff-1+0+0; p1 1024 buff-1+0+0 | e0 0 = 10, 560 510 440 995, 1107"},
      {"p1 0 1", "e1 18 hp-6 | p1 0 = 0, 560 510 440 989, 6882"},
      {"p0 342 0", "p0 1024 buff+1+0+0; p1 1024 buff+1+0+0 | p0 0 = 0, 560 510 440 989, 6882"},
      {"p1 333 0", "e0 1024 buff+0+0-1; e1 1024 buff+0+0-1 | p1 0 = 0, 560 510 440 989, 6882"},
      {"p1 0 0", "e0 2 hp-50 | p1 0 = 0, 560 510 390 989, 5591"}}},
    {"Drains",
     {120, 108},
     {116, 113},
     {524},
     {},
     9,
     {{"p1 141 0", "e0 2 hp-43 | p1 4096 hp+21 = 14, 1120 440 937 590, 1375"},
      {"p1 142 0", "e0 0 mp-3 | p1 8192 mp+3 = 12, 1120 440 937 590, 6463"},
      {"p0 143 1", "e1 32778 hp-127 mp-2 | p0 0 = 11, 1120 440 937 463, 7033"},
      {"p1 144 1", "e1 2058 hp-463 | p1 0 = 10, 1120 440 937 0, 7123"},
      {"p1 144 0", "e0 16384 | p1 0 = 8, 1120 440 937 0, 70"},
      {"p0 145 0", "e0 16384 | p0 0 = 6, 1120 440 937 0, 1164"},
      {"e0 141 0", "p0 2 hp-32 | e0 4096 hp+16 = 14, 1088 440 953 0, 8042"},
      {"p0 361 0", "p0 0 | p0 0 = 4, 1088 440 953 0, 5678"}}},
    {"LastOnes",
     {109, 103},
     {120, 102},
     {533, 519, 532},
     {},
     9,
     {{"e0 131 0", "p0 2 hp-156; p1 2 hp-120 | e0 0 = 14, 384 400 1120 280, 1375"},
      {"e0 131 0", "p0 2 hp-143; p1 2 hp-123 | e0 0 = 12, 241 277 1120 280, 2495"},
      {"p1 103 0", "e0 18 hp-11; e1 256 | p1 0 = 12, 241 277 1109 280, 6381"},
      {"e0 123 0", "p0 2 hp-137; p1 2 hp-113 | e0 0 = 10, 104 164 1109 280, 8042"},
      {"p0 0 1", "e1 10 hp-136 | p0 0 = 11, 104 164 1109 144, 3919"},
      {"e0 131 0", "p0 2 hp-147; p1 2 hp-126 | e0 0 = 8, 0 38 1109 144, 4655"},
      {"p1 0 1", "e1 2 hp-67 | p1 0 = 10, 0 38 1109 77, 7687"},
      {"e0 105 1", "p1 2 hp-356 | e0 0 = 6, 0 100 1109 77, 1491"},
      {"p1 0 0", "e0 18 hp-13 | p1 0 = 8, 0 100 1096 77, 4361"},
      {"e0 131 0", "p1 2 hp-115 | e0 0 = 4, 0 0 1096 77, 5922"}}},
    {"Learned",
     {111, 112},
     {119, 117},
     {505, 514},
     {448, 449, 438, 447, 446, 442, 433, 441, 440, 101, 111, 201, 301, 102, 367},
     13,
     {{"p0 101 0", "e0 256 | p0 0 大反撃: p0 2 hp-206 = 12, 331 720 1180 820, 9100"},
      {"e0 0 0", "p0 2 hp-136 | e0 0 +1 大反撃: e0 2 hp-74 +1 = 14, 195 720 1106 820, 533"},
      {"p0 111 1", "e1 18 hp-41 | p0 0 = 10, 195 720 1106 779, 436"},
      {"p1 201 1", "e1 0 +1 | p1 0 = 8, 195 720 1106 779, 4746"},
      {"p0 367 0", "e0 2 hp-60 | p0 0 大反撃: p0 2 hp-204 = 6, 0 720 1046 779, 3820"},
      {"p1 301 0", "p0 512 hp+100 | p1 0 = 4, 100 720 1046 779, 555"},
      {"e1 208 0", "p0 2 hp-82 | e1 0 大反撃: e1 10 hp-205 = 12, 18 720 1046 574, 8311"},
      {"p0 0 1", "e1 10 hp-147 | p0 0 = 3, 18 720 1046 427, 2696"},
      {"p1 102 1", "e1 14 hp-281 | p1 0 大反撃: p1 18 hp-64 = 2, 18 656 1046 146, 2369"},
      {"e1 203 1", "p1 0 | e1 0 = 10, 18 656 1046 146, 5288"},
      {"p1 0 1", "e1 10 hp-104 | p1 0 +1 大反撃: p1 18 hp-65 +1 = 1, 18 591 1046 42, 4159"},
      {"p0 103 0", "e0 2 hp-42; e1 10 hp-95 | p0 0 +1 = 0, 18 591 1004 0, 5652"},
      {"e1 0 1", "p1 22 hp-66 | e1 0 = 10, 18 525 1004 0, 6018"},
      {"p0 0 1", "e1 10 hp-150 | p0 0 +1 = 0, 18 525 1004 0, 3015"}}},
    {"Grudges",
     {108, 106},
     {103, 119},
     {},
     {452, 453, 454, 106, 201, 111},
     21,
     {{"p0 201 0", "e0 0 +1 | p0 0 = 14, 440 560 520 1180, 2124"},
      {"p1 106 0", "e0 18 hp-70 | p1 0 = 12, 440 520 450 1180, 4883"},
      {"p1 201 1", "e1 0 | p1 0 = 10, 440 520 450 1180, 1349"},
      {"e1 111 1", "p1 10 hp-244 | e1 0 = 15, 440 276 450 1180, 6864"},
      {"p0 0 0", "e0 18 hp-19 | p0 0 = 8, 440 276 431 1180, 2105"},
      {"p0 201 1", "e1 0 +1 | p0 0 = 6, 440 276 431 1180, 7236"},
      {"e0 0 1", "p1 18 hp-22 | e0 0 大反撃: e0 18 hp-66 = 14, 440 254 365 1180, 1189"},
      {"p1 0 1", "e1 2 hp-58 | p1 0 = 4, 440 254 365 1122, 5998"},
      {"e1 201 0", "p0 0 | e1 0 = 12, 440 254 365 1122, 9091"},
      {"e1 0 0", "p0 2 hp-134 | e1 0 = 10, 306 254 365 1122, 1298"}}},
};

// Makes one test of each fight, named after it, so that a single one can be run by its name.
INSTANTIATE_TEST_SUITE_P(Fights, Resolution, testing::ValuesIn(fights),
                         [](const auto& info) { return std::string(info.param.name); });

}  // namespace
}  // namespace Ashgrove::Scenes::Battle
