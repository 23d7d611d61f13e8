#pragma once

#include "game/common/labels/icons.h"
#include "game/common/touch/LongPressEvent.h"
#include "game/features/devil/badges.h"
#include "game/features/party/Model.h"

// What all views of a party are made of.
namespace Ashgrove::Game::Party {

// What the player does to a party on screen. A screen has one set of them, and gives it to all its views.
struct Gestures {
    engine::Action<const PartyRef&, int> onClickDevil;  // with the slot, which may be empty
    engine::Action<const PartyRef&, const DevilRef&> onLongPressDevil;
    engine::Action<const SummonerRef&> onClickSummoner, onLongPressSummoner;
    engine::Action<const SummonerRef&, int> onClickSummonerSkill;
    engine::Action<const PartyRef&> onChange, onInfo;
};

// One slot of a party, 146 by 226: the devil standing in it, or a plus.
// <template path="Prefabs/BattleParty/battle_party_devil" name="slots[0]"/>
class DevilView : public engine::Component {
public:
    struct Marks {
        bool showsOrder = false, isDuplicate = false, isLocked = false;
    };
    void Setup(const PartyRef& party, int slot, const Gestures& gestures, Marks marks);
    void SetVisiblePlus(bool isVisible) { goEmpty->setActive(isVisible); }

protected:
    void created() override;

private:
    Ref<Common::UI::LongPressEvent> evt;
    Ref<engine::RawImage> rimg;
    Ref<engine::Text> txtLv, txtLvLabel, txtName, txtOrder, txtOrderTh;
    Ref<Node> goInfo, goOrder, goDuplicate, goEmpty, goLock;
    Ref<Devil::RarityView> rarityView;
    Ref<engine::Animator> anim;
    FIELDS(evt, rimg, txtLv, txtLvLabel, txtName, txtOrder, txtOrderTh, goInfo, goOrder, goDuplicate, goEmpty, goLock,
           rarityView, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};

    engine::Action<> tapped_, pressed_;
};

// Who leads a party: picture, names and level, as far as its template has them.
class SummonerView : public engine::Component {
public:
    // A summoner without a name is a player's self, and goes by that player's.
    void Setup(const SummonerRef& summoner, const Gestures& gestures = {}, const std::string& userName = {});

protected:
    void created() override;

private:
    Ref<Common::UI::LongPressEvent> evt;
    Ref<engine::RawImage> rimgSummoner;
    Ref<engine::Text> txtSummonerLv, txtSummonerName, txtSummonerHN;
    Common::Static::Icon picture = Common::Static::Icon::SummonerTall;
    FIELDS(evt, rimgSummoner, txtSummonerLv, txtSummonerName, txtSummonerHN, picture)

    engine::Action<> tapped_, pressed_;
};

// A party's battle speed, 200 by 40: <template path="Prefabs/Party/battle_speed" name="bsView"/>
class BattleSpeedView : public engine::Component {
public:
    void Setup(const Party& party) { txt->setText(std::to_string(party.speed())); }

private:
    Ref<engine::Text> txt;
    FIELDS(txt)
};

// A summoner's skill as a line of a list. One that the tables don't know stays blank.
class SkillView : public engine::Component {
public:
    // Puts lines of this template for all that they have learned in the place of what the root has.
    static void fill(const Ref<Node>& root, const std::string& path, const SummonerRef& summoner,
                     engine::Action<const SummonerRef&, int> onClick);

private:
    Ref<engine::Button> btn;
    Ref<engine::Text> txt, txt_desc;
    FIELDS(btn, txt, txt_desc)
};

}  // namespace Ashgrove::Game::Party
