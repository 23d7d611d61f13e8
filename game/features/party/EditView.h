#pragma once

#include "game/common/ui/ButtonShift.h"
#include "game/features/devil/IconSView.h"
#include "game/features/party/widgets.h"

namespace Ashgrove::Game::Party {

// A devil's place in the order in which its party acts.
struct OrderView : engine::Component {
    Ref<engine::Text> txt;
    Ref<Devil::IconSView> icon;
    FIELDS(txt, icon)
};

// One party in full: its summoner with their skills, its four slots, the order in which its devils act, and its speed.
// "Prefabs/Pvp/Edit/edit_defense_ui" is a whole screen of it, with the summoner on a card that can be tapped.
class DetailView : public engine::Component {
public:
    void Refresh(const PartyRef& party, const Gestures& gestures, const std::string& userName = {});

    std::array<Ref<DevilView>, slotCount> slots;
    Ref<Node> trsSummonerRoot;  // of the card, if it has one

private:
    void showCard(const SummonerRef& leader, const Gestures& gestures);

    Ref<SummonerView> summoner;
    std::array<Ref<OrderView>, slotCount> turns;
    Ref<BattleSpeedView> bsView;
    Ref<Node> trsSkillRoot, goNoSkills, goLock;
    FIELDS(slots, trsSummonerRoot, summoner, turns, bsView, trsSkillRoot, goNoSkills, goLock)
};

// Parties to page through, the last one followed by the first: "Prefabs/Edit/edit_ui". One page is in front; the other
// one brings the next party in.
class EditView : public engine::Component {
public:
    void Setup(std::vector<PartyRef> parties, int index, Gestures gestures, std::string userName = {});
    engine::Action<int> onShift;  // with the place of the one that is now shown
    const Ref<DetailView>& page() const { return pages[size_t(current_)]; }

protected:
    void created() override;
    void enabled() override { showFront(); }

private:
    Routine slide(int step);
    void showFront();
    void show();

    std::array<Ref<DetailView>, 2> pages;
    Ref<Common::UI::ButtonShift> btnShift;
    Ref<engine::Text> txtPage;
    Ref<Node> goLeader;
    Ref<engine::Animator> anim;
    FIELDS(pages, btnShift, txtPage, goLeader, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"},
                                                  {"anim", "slide_l_00", 0},
                                                  {"anim", "slide_l_01", 0},
                                                  {"anim", "slide_r_00", 0},
                                                  {"anim", "slide_r_01", 0}};

    std::vector<PartyRef> parties_;
    Gestures gestures_;
    std::string userName_;
    int index_ = 0, current_ = 0;  // the party, and the page in front
    engine::RunningRoutine sliding_;
};

}  // namespace Ashgrove::Game::Party
