/*
 * Builds a small battle by hand from made-up master data and checks which asset bundles the loader
 * names for it, and in what order. The master data is set first, then a catalogue is written to a
 * temporary folder and read by the bundle manager while the world is stepped. The battle reply
 * refers to the master data by id, and the names of the files found are compared with a fixed
 * list.
 */
#include <gmock/gmock.h>

#include "engine/base/files.h"
#include "engine/device/Folders.h"
#include "engine/world/World.h"
#include "framework/ab/Manager.h"
#include "game/features/load/battleBundles.h"
#include "game/http/master/master.h"
#include "tests/support/TemporaryFolder.h"

using namespace Ashgrove;
using ZORNFW::Ab::Manager;

namespace {

template <class T>
std::shared_ptr<T> shared(const T& record) {
    return std::make_shared<T>(record);
}

TEST(BattleBundles, AreThoseOfAllWhoComeUp) {
    // Skill 11 is marked is_awake and nothing below awakens the imp, so its knowing 11 does not
    // bring in hit11 beside its model.
    Common::Context::SetBaseData("data2", R"({"dvl": [
        {"id": 1, "img": "imp", "skl": [{"id": 10}, {"id": 11, "is_awake": true}]}, {"id": 2, "img": "ogre"}],
        "smn": [{"id": 5, "img": "dorrin"}]})");
    // Skill 10 leads to 12 and 12 to 11, but only the first step counts: hit12 follows hit10 in
    // the expected list, while hit11 comes after the ogre's model, through the timing_value of its
    // passive skill 13.
    Common::Context::SetBaseData("data3", R"({"dvl_skl": [
        {"id": 10, "active": {"invoke_effect": "cast10", "hit_effect": "hit10", "next_skill": 12}},
        {"id": 11, "active": {"hit_effect": "hit11"}}, {"id": 12, "active": {"hit_effect": "hit12", "next_skill": 11}},
        {"id": 13, "passive": {"cond": {"timing_effect": 1, "timing_value": 11}}}]})");

    // A catalogue of everything that can be asked for.
    const TemporaryFolder folder;
    const engine::Folders folders{folder.path};
    engine::World world;
    engine::Node::create("bundles")->add<Manager>();
    std::string list = "1\n";
    for (const char* name : {"stage.scene", "dvl_mdl_imp.prefab", "dvl_mdl_ogre.prefab", "cast10", "hit10", "hit11",
                             "hit12", "eff_dvl_mdl_ogre_dead.prefab", "eff_hit_normal.prefab"})
        list += std::string(name) + "\t1\tRaw\n";
    engine::writeFile(Manager::AssetPath() / "ab_list.txt", list + "[EOF]\n");
    Manager::Initialize("", "1", ZORNFW::Ab::Define::Language::ja);
    bool isListed = false;
    Manager::LoadInitializeData(false, [&] { isListed = true; }, {});
    while (!isListed) world.step(0.01f);

    Http::Battle::SCDevilPlayer imp;
    imp.id = 1;
    for (const int id : {10, 11}) imp.skl.entries().push_back(shared(Http::DevilSkill::SCSkill{.id = id}));
    Http::Battle::SCParty party;
    party.devils = {shared(imp)};
    const Http::Battle::SCEnemySource ogre{.devil_id = 2, .skill_id = {13}, .enemy_type = 1};
    Http::Battle::BattleEntryResponse battle;
    battle.stage_name = "stage";
    battle.parties = {shared(party)};
    battle.enemy_src = {shared(ogre)};
    std::vector<std::string> names;
    // Entries can be null, so they are skipped before the name is read.
    for (const auto& file : Game::Load::GetBattleAssetBundle(battle))
        if (file) names.push_back(file->name);
    EXPECT_THAT(names,
                testing::ElementsAre("stage.scene", "eff_hit_normal.prefab", "dvl_mdl_imp.prefab", "cast10", "hit10",
                                     "hit12", "dvl_mdl_ogre.prefab", "hit11", "eff_dvl_mdl_ogre_dead.prefab"));
}

}  // namespace
