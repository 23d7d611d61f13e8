#pragma once

#include <string>

#include "engine/world/Component.h"

// What the masters of the facilities say.
//
//     node().add<Serif::Voices>();                     // in open
//     const auto line = Serif::GetShopEntry();         // any of them; with a number, that one
//     txtBalloon->setText(line.text);
//     line.play();
namespace Ashgrove::Game::Facility::Serif {

constexpr const char* CueSheetName = "vo_master";

// The masters can be heard as long as any node has one of these. A CharaView has its own.
class Voices : public engine::Component {
protected:
    void created() override;
    void destroyed() override;
};

// Both are empty when there is no such line.
struct Data {
    std::string text, voice;

    void play() const;  // on the first voice player
};

// The lines for one occasion, called "<prefix>_000" and so on.
struct Lines {
    const char* prefix;
    int count = 1, first = 0;

    Data operator()(int index = -1) const;
};

constexpr Lines GetFusionEntry{"fusion_entry", 3}, GetFusionConfirm{"fusion_confirm"},
    GetFusionResult{"fusion_result", 3};
constexpr Lines GetShopEntry{"shop_entry", 3}, GetShopConfirm{"shop_confirm"}, GetShopResult{"shop_result", 3};
constexpr Lines GetGachaEntry{"gacha_entry", 3}, GetGachaConfirm{"gacha_confirm"}, GetGachaResult{"gacha_result", 3},
    GetGachaSell{"gacha_sell"};
constexpr Lines GetSocietyEntry{"hq_entry", 3}, GetSocietyEntryMissionClear{"hq_entry_mission", 3},
    GetSocietyOrder{"hq_order"}, GetSocietyMission{"hq_mission"}, GetSocietyRank{"hq_rank"},
    GetSocietyRankup{"hq_rankup", 2, 1}, GetSocietyExit{"hq_exit"};
constexpr Lines GetBuildupEntry{"buildup_entry", 3}, GetBuildupConfirm{"buildup_confirm", 14},
    GetBuildupMaxLevel{"buildup_maxlevel"}, GetBuildupResult{"buildup_result"};
constexpr Lines GetHeal{"heal", 2};
constexpr Lines GetTrapEntry{"trap_entry", 2}, GetTrapSuccess{"trap_success"}, GetTrapFailed{"trap_failed"};
constexpr Lines GetGameOverEntry{"go_entry", 2}, GetGameOverContinue{"go_continue"}, GetGameOverShort{"go_short"},
    GetGameOverDead{"go_dead"};

// The numbers for GetBuildupConfirm.
enum BuildupConfirm {
    Random = -1,
    DevilEnhance,
    DevilEvolve,
    DevilLearn,
    DevilSkillPoint,
    DevilAwaken,
    Generic_00,
    Generic_01,
    DevilSell,
    MagatamaEnhance,
    MagatamaEnhanceTrue,
    MagatamaEquip,
    MagatamaDetach,
    MagatamaSell,
    MagatamaOverride
};

}  // namespace Ashgrove::Game::Facility::Serif
