#pragma once

#include "game/features/devil/IconSBtnView.h"
#include "game/features/playerinfo/panels.h"
#include "game/http/friend/records.h"

namespace Ashgrove::Game::Social {

// Another player on a line of a list, 616 by 150 with room at the upper right: their summoner, the devil that they
// lend, their name, when they were last here, and their comment.
// <template path="Prefabs/Social/person" name="person"/>
class PersonView : public engine::Component {
public:
    void Setup(const Http::Friend::SCFriend& person);

    engine::Action<> onPlayer, onDevil;

private:
    Ref<PlayerInfo::PlayerStatusView> status;
    Ref<Devil::IconSBtnView> devil;
    Ref<engine::Text> txtName, txtRankName, txtLoginTime, txtMsg;
    FIELDS(status, devil, txtName, txtRankName, txtLoginTime, txtMsg)
};

}  // namespace Ashgrove::Game::Social
