#pragma once

#include "game/common/ui/parts.h"
#include "game/http/dungeon/eventRecords.h"

namespace Ashgrove::Game::DungeonHud {

// Whose party has fallen here, its devils, and what setting it free brings.
class SocialBattleView : public engine::Component {
public:
    // The record must have its user.
    static Ref<SocialBattleView> Create(const Http::Dungeon::SCSocialBattleInfo& info, const Ref<Node>& parent);

private:
    void showRewards(const Http::Array<Http::Prize::SCPrize>& rewards);

    Ref<Node> playerRoot;
    Ref<engine::Text> playerName, devilSoulTxt;
    std::vector<Ref<Node>> devilIcon;
    std::vector<Ref<engine::Text>> rewardTxt;
    FIELDS(playerRoot, playerName, devilSoulTxt, devilIcon, rewardTxt)
};

// The card of a player whom the party has met.
void createCard(const Http::Dungeon::SCSocialUser& user, const Ref<Node>& root);

}  // namespace Ashgrove::Game::DungeonHud
