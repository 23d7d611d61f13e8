#pragma once

#include "game/http/dungeon/eventRecords.h"
#include "game/scenes/Dungeon/hud/panels.h"

namespace Ashgrove::Game::DungeonHud {

// How one stage's gatekeeper stands.
class RankingFloorItemView : public engine::Component {
public:
    static Ref<RankingFloorItemView> Create(const Http::Dungeon::SCGDRanking& ranking, const Ref<Node>& root);

    Ref<engine::Button> btn;
    Ref<Node> choose;

private:
    Ref<engine::RawImage> imgGk;
    Ref<engine::Text> txtGkName, txtFloorDesc, txtStatusDesc;
    Ref<engine::Image> imgGkHp;
    FIELDS(btn, choose, imgGk, txtGkName, txtFloorDesc, txtStatusDesc, imgGkHp)
};

// A player, with their rank and the damage that they have done.
class RankingUserItemView : public engine::Component {
public:
    struct InitParam {
        int smnId = 0, rank = 0;
        std::string name;
        int64_t damage = 0;
        bool isMyRank = false;
    };
    static void Create(const InitParam& user, const Ref<Node>& root);

private:
    Ref<engine::RawImage> imgSmn;
    Ref<Node> goTop;
    Ref<engine::Text> txtName, txtRank, txtDamageNum;
    FIELDS(imgSmn, goTop, txtName, txtRank, txtDamageNum)
};

// The gatekeepers of all stages; and for the chosen one who leads, where the player stands, and what the ranks bring.
class RankingView : public Panel {
public:
    using Rankings = Http::Array<Http::Dungeon::SCGDRanking>;
    static Ref<RankingView> Create(const Rankings& rankings, int current_stage);

private:
    struct RewardItemView {
        Ref<Node> root, goCleared;
        Ref<engine::Text> txtCondition;
        std::vector<Ref<Node>> trnRewardRoot;
        FIELDS(root, goCleared, txtCondition, trnRewardRoot)
    };

    Routine select(Ref<RankingFloorItemView> item, Http::Dungeon::SCGDRanking ranking);
    void show(const Http::Dungeon::SCGDRanking& ranking);
    void dress(RewardItemView& row, const std::string& condition, const Http::Array<Http::Prize::SCPrize>& prizes,
               bool isCleared);

    Ref<engine::Animator> detail;
    Ref<Node> content, goEmpty;
    Ref<engine::RawImage> imgGk;
    Ref<engine::Text> txtFloor;
    std::array<Ref<Node>, 2> trnUserRoot;  // the best, and the player
    RewardItemView taskRewardView;
    std::vector<RewardItemView> rankRewardView;
    engine::Color txtColFound, txtColOther;
    FIELDS_BEFORE(Panel, detail, content, goEmpty, imgGk, txtFloor, trnUserRoot, taskRewardView, rankRewardView,
                  txtColFound, txtColOther)

    engine::RunningRoutine selecting_;
};

}  // namespace Ashgrove::Game::DungeonHud
