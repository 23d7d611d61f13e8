#pragma once

#include "game/features/party/widgets.h"
#include "game/features/playerinfo/RestTimeView.h"

namespace Ashgrove::Game::Party {

using HelperRef = std::shared_ptr<Http::Party::SCHelper>;

// A party that is about to fight, with the buttons that change it and tell more of it.
class RowView : public engine::Component {
public:
    struct Content {
        PartyRef party = {}, otherParty = {};
        HelperRef helper = {};
        bool takesHelper = true, isSub = false, isLocked = false, isBarred = false;
    };
    // The whole root for a party that fights alone, else half of it.
    static Ref<RowView> Create(const Content& content, const Gestures& gestures, bool isAlone, const Ref<Node>& root);

    engine::Action<> onHelper;

    Ref<engine::Button> btnChange;
    Ref<Node> goHelper;
    std::array<Ref<DevilView>, slotCount> slots;

private:
    void Setup(const Content& content, const Gestures& gestures);

    Ref<SummonerView> summoner;
    Ref<BattleSpeedView> bsView;
    Ref<engine::Button> btnInfo, btnLimit;
    Ref<engine::Text> txtRole;
    Ref<Node> goParty, goNoParty, trsHelper, goNoHelper, goLock;
    FIELDS(btnChange, goHelper, slots, summoner, bsView, btnInfo, btnLimit, txtRole, goParty, goNoParty, trsHelper,
           goNoHelper, goLock)
};

// A screen before a battle: what is to be fought, the parties, and the button that starts it.
class BriefingView : public engine::Component {
public:
    engine::Action<> onBattle;
    engine::Action<const DevilRef&> onQuestDevil;

    void showQuest(const std::string& name, int ap);
    void addLabel(const std::string& text);  // under the name, such as the quest's category
    void showDifficulty(int level);          // QUEST_LEVEL_...
    void showLimit(bool isLimited) { go_limit_title->setActive(isLimited); }
    void showEnd(int64_t time);
    void addDevil(const Http::Devil::SCDevilSimple& devil);  // that is met there, while there is room

    Ref<engine::Button> btnBattle;
    Ref<Node> trsRows;

protected:
    void created() override;

private:
    Ref<engine::Text> txtTitle, txtAp;
    Ref<Node> trsLabels, go_limit_title;
    std::vector<Ref<Node>> goDifficulty, trsDevilArray;
    Ref<RestTimeView> restTimeView;
    Ref<engine::Animator> anim;
    FIELDS(btnBattle, trsRows, txtTitle, txtAp, trsLabels, go_limit_title, goDifficulty, trsDevilArray, restTimeView,
           anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}, {"anim", "battle"}};
};

}  // namespace Ashgrove::Game::Party
