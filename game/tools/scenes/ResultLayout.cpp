/*
 * Makes up a won battle and its outcome, and leads the result view through its pages with them.
 * start() builds the battle first, because the outcome is derived from the devils in its model,
 * and then a new view for both. From there each click runs turnPage(), which adds the item list on
 * the last page and calls start() again after it. The ids used in the samples have to agree with
 * the rows in SampleTables.
 */
#include "game/tools/scenes/ResultLayout.h"

#include "engine/base/Random.h"
#include "game/battle/rules/GameManager.h"
#include "game/http/define/Game.h"
#include "game/scenes/Result/ItemPage.h"
#include "game/tools/gui/FitGUI.h"
#include "game/tools/gui/Gui.h"

namespace Ashgrove::Tools {

namespace Battle = Scenes::Battle;
namespace Result = Scenes::Result;
using Http::Devil::SCDevil;

namespace {

// Two parties of 4 make devils 1 to 8, which are the rows of "dvl" in SampleTables; a larger party
// needs more rows there.
constexpr int partySize = 4, drops = 8;

// Both ends are included, hence the + 1 for range(), which leaves out its upper end.
int any(int from, int to) { return engine::random().range(from, to + 1); }

template <class Record>
std::shared_ptr<Record> sampleDevil(int id) {
    const auto devil = std::make_shared<Record>();
    devil->id = id;
    devil->uniq = id;
    // Runs through 1 to 5: id 4 gives 5, id 5 gives 1.
    devil->rarity = id % 5 + 1;
    devil->lv = 34;
    // sampleOutcome() starts its level-ups from this value and the level above, so they change
    // together.
    devil->exp = 1040;
    devil->hp = devil->hpmx = any(500, 999);
    devil->mp = devil->mpmx = any(50, 99);
    for (const auto value : {&SCDevil::str, &SCDevil::mag, &SCDevil::vit, &SCDevil::agi, &SCDevil::luk})
        (*devil).*value = any(50, 89);
    return devil;
}

std::shared_ptr<Battle::GameManager> sampleBattle(bool isSecret, bool isGateKeeper) {
    const auto reply = std::make_shared<Http::Battle::BattleEntryResponse>();
    for (const int leader : {1, 2}) {
        const auto party = std::make_shared<Http::Battle::SCParty>();
        party->summoner = std::make_shared<Http::Summoner::SCSummoner>();
        party->summoner->id = leader;
        party->summoner->level = 11;
        party->summoner->exp = 900;
        party->summoner->next_lv_exp = 2000;
        // Ids run on from one party to the next: the second leader's first devil is (2 - 1) * 4 +
        // 0 + 1 = 5.
        for (int place = 0; place < partySize; ++place)
            party->devils.entries().push_back(
                sampleDevil<Http::Battle::SCDevilPlayer>((leader - 1) * partySize + place + 1));
        reply->parties.entries().push_back(party);
    }
    reply->enemies.entries().push_back(sampleDevil<Http::Battle::SCDevilEnemy>(1));
    reply->totalGkDamage = 1'234'567;
    const auto battle = std::make_shared<Battle::GameManager>(
        Battle::Argument{.response = reply,
                         .areaName = "いつまでも雨のやまない運河沿いの町",
                         .isSecretDungeon = isSecret,
                         .dungeonFloor = any(5, 8),
                         .dungeonBattleType = isGateKeeper ? Battle::Argument::GateKeeper : Battle::Argument::Normal});
    // Set by hand, as no battle is played that could decide it.
    battle->model.Result = Battle::Model::WIN;
    battle->model.GateKeeperDamage = 98'765;
    battle->data.Enemy.DeadTotal = 12;
    return battle;
}

// Everybody gains experience; the first summoner, half of the devils and the player reach new levels.
Result::Outcome sampleOutcome(const Battle::Model& battle) {
    using Http::Result::SCLevelUp;
    const auto levelUp = [](int64_t id, int level, int from, int to, std::vector<int> levels) {
        return std::make_shared<SCLevelUp>(SCLevelUp{id, level, from, to, Http::Array<int>(std::move(levels))});
    };
    const auto reward = std::make_shared<Http::Result::SCReward>();
    reward->smn_exp_plus = 640;
    // From and to differ by the gain above, 900 + 640 = 1540, and the last three numbers enclose
    // them: 800 lies below 900, 1200 between the two, 1900 above 1540. The devils' and the
    // player's entries are built the same way.
    reward->smn_lv.entries().push_back(levelUp(1, 12, 900, 1540, {800, 1200, 1900}));
    reward->dbl_exp_plus = 260;
    for (const auto& group : battle.PlayerGroups())
        for (const Battle::ModelDevil* unit : *group) {
            // A copy, so that the battle's model keeps the values from before the gains added
            // below.
            const auto after = std::make_shared<SCDevil>(unit->Data());
            // Devils 2, 4, 6 and 8 level up; each entry is tied to its devil by uniq.
            if (after->id % 2 == 0) {
                reward->dvl_lv.entries().push_back(levelUp(after->uniq, 35, 1040, 1300, {1000, 1200, 1500}));
                for (const auto value : {&SCDevil::str, &SCDevil::mag, &SCDevil::vit, &SCDevil::agi, &SCDevil::luk})
                    (*after).*value += any(5, 8);
            }
            reward->dvl.entries().push_back(after);
        }
    reward->usr_exp_plus = 180;
    reward->usr_lv = levelUp(0, 28, 300, 480, {250, 400, 700});
    reward->get_money = any(100, 199);
    for (int i = 0; i < drops; ++i) {
        const auto drop = std::make_shared<Http::Prize::SCPrizeEx>();
        drop->type = Server::Define::Game::PRIZE_TYPE_ITEM;
        // One of the three rows of "item" in SampleTables. With eight drops some id comes at least
        // three times.
        drop->id = any(0, 2);
        drop->num = any(3, 19);
        reward->item.entries().push_back(drop);
    }
    Result::Outcome outcome;
    outcome.reward = reward;
    outcome.bonus_exp = 20;
    outcome.bonus_gold = 150;
    outcome.bonus_player_exp = 50;
    return outcome;
}

}  // namespace

// Has a row for each id that the samples use: items 0 to 2, devils 1 to 8 with their race 1, and
// summoners 1 and 2.
ResultLayout::SampleTables::SampleTables() {
    take("data1", R"({"consts": {"devil_max_lv": [99], "user_max_lv": 99}, "item": [
        {"id": 0, "name": "よみがえりの羽根", "img": "feather"}, {"id": 1, "name": "傷薬", "img": "salve"},
        {"id": 2, "name": "燃えさかる火炎壺の欠片", "img": "pot_red"}]})");
    take("data2", R"({"dvl_race": [{"id": 1, "name": "堕天使"}], "dvl_lv": [0, 1000], "dvl": [
        {"id": 1, "name": "おき火小僧", "race": 1, "img": "cinder_imp"},
        {"id": 2, "name": "悪魔", "race": 1, "img": "frost_hare"},
        {"id": 3, "name": "夜明けを待つ灯台守", "race": 1, "img": "lantern_wisp"},
        {"id": 4, "name": "ヴァーミリオン・ドラゴン", "race": 1, "img": "moss_golem"},
        {"id": 5, "name": "五月雨", "race": 1, "img": "tide_singer"},
        {"id": 6, "name": "六つ目の猟犬", "race": 1, "img": "copper_hound"},
        {"id": 7, "name": "七曲がりの坂の主", "race": 1, "img": "bell_warden"},
        {"id": 8, "name": "八", "race": 1, "img": "ash_widow"}]})");
    take("data3", R"({"smn": [{"id": 1, "name": "静水のドリン", "hn": "ドリン", "img": "dorrin", "max_lv": 50},
        {"id": 2, "name": "鉄拳のコルビッシュ", "hn": "コルビッシュ", "img": "korvish", "max_lv": 50}]})");
}

void ResultLayout::open() {
    // Comes first, so that whatever start() builds finds the sample tables on this thread.
    tables_.setUsed(true);
    create("Prefabs/BG/Result/bg_result");
    start();
    Gui::show(this, [this] { draw(); });
}

void ResultLayout::draw() {
    static const std::string pages[] = {"Drops", "Quest", "Secret dungeon", "Gatekeeper"};
    ImGui::SetNextWindowPos({0, 1028}, ImGuiCond_Once);
    ImGui::Begin("Result", nullptr, ImGuiWindowFlags_AlwaysAutoResize);
    ImGui::SetNextItemWidth(200);
    // The choice is stored before the comparison, so start() already sees the new kind. Going from
    // 0 to 2 stores 2 and compares 2 with the former 0; an unchanged choice restarts nothing. The
    // labels follow the order of Kind.
    if (const int kind = FitGUI::DropDown("Last page", kind_, pages); std::exchange(kind_, kind) != kind) start();
    ImGui::End();
}

void ResultLayout::start() {
    // Drops and Quest both give an ordinary battle; they part only in turnPage().
    battle_ = sampleBattle(kind_ == SecretDungeon, kind_ == GateKeeper);
    outcome_ = sampleOutcome(battle_->model);
    // Empty the first time. Later the former view has to go, or it would stay beside the new one.
    if (view_) view_->node().destroy();
    view_ = create<Result::View>("Prefabs/Result/result");
    view_->Setup(outcome_, battle_->model);
    view_->onClickNext = [this] { turnPage(); };
    // Called once here, so that the first step needs no click.
    view_->Next();
}

void ResultLayout::turnPage() {
    using Page = Result::View::Page;
    // Asked before Next(): the click that reaches GetItem goes on to build the list, and the one
    // after it ends here.
    if (view_->page() == Page::GetItem) return start();
    view_->Next();
    if (view_->page() != Page::GetItem) return;
    const auto items =
        ZORNFW::uGUI::Manager::Create<Result::ItemPage>("Prefabs/Result/result_list_ui", {.root = view_->itemPageRoot});
    // The list's own node runs the presentation. The cast gives both branches the type void, which
    // the conditional needs.
    kind_ == Drops ? items->showDrops(outcome_) : void(items->run(items->present(outcome_, battle_)));
}

}  // namespace Ashgrove::Tools
