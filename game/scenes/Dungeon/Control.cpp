/*
 * Gets a run of the dungeon, loads what its floor needs, and builds three nodes for it: the stage,
 * the view over it, and the explorer that carries the Dungeon component. load() must have made
 * model_ before the file list or buildFloor() can use it. The model holds the same floor context
 * that fetchRun() put into entry_, so what Dungeon writes there is still present when reloading()
 * builds the floor again.
 */
#include "game/scenes/Dungeon/Control.h"

#include "engine/templates/Template.h"
#include "framework/ab/Manager.h"
#include "game/common/connect/Manager.h"
#include "game/common/labels/texts.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/sound/bgm/Player.h"
#include "game/common/ui/dialog/questions.h"
#include "game/features/facility/Serif.h"
#include "game/http/master/master.h"
#include "game/scenes/Dungeon/Dungeon.h"
#include "game/scenes/Dungeon/Floor/Control.h"
#include "game/scenes/Dungeon/UI/HealDialog/Control.h"
#include "game/scenes/Dungeon/hud/effects.h"
#include "game/scenes/Dungeon/ways.h"

namespace Ashgrove::Scenes::Dungeon {

Task<int> Control::fetchRun() {
    // After a battle the context came with the argument, and 0 counts as success.
    if (entry_.floorCtx) co_return 0;
    if (entry_.is_restart) {
        const auto reply = co_await ask(Http::Dungeon::GateDungeonFloorResumeRequest::Create());
        // A resumed run names its own dungeon, which replaces the one in the argument.
        if (reply) entry_.dungeon = reply->dungeonId;
        if (reply) entry_.floorCtx = reply->ctx;
        co_return reply.code;
    }
    const auto reply = co_await ask(Http::Dungeon::GateDungeonFloorEntryRequest::Create(
        entry_.dungeon, entry_.floor, entry_.main, entry_.sub, entry_.floor_change_type));
    if (reply) entry_.floorCtx = reply->ctx;
    co_return reply.code;
}

Task<bool> Control::load() {
    entry_ = *argument();
    // Code 0 goes on; a positive one turns back, and a negative one ends the load without turning
    // back.
    if (const int code = co_await fetchRun()) co_return code > 0 && turnsBack();
    if (entry_.floorCtx && Rules::isWhole(*entry_.floorCtx)) {
        const std::string stage = entry_.floorCtx->scene_file;
        const std::string file = stage + ".scene";
        // A stage without a data entry skips the download, and the template lookup below decides
        // whether it can be used.
        if (ZORNFW::Ab::Manager::GetData(file) && !co_await needs({file})) co_return false;
        if (engine::Template::find(stage)) model_ = std::make_shared<Rules::Model>(entry_.floorCtx);
    }
    if (model_) co_return co_await needs(GetLoadFilePaths());
    co_await reads(GetText("dungeon_entry_failed"));
    co_return turnsBack();
}

std::vector<std::string> Control::GetLoadFilePaths() const {
    std::vector<std::string> files{Hud::healEffect, Hud::rebirthEffect, Hud::trapEffect};
    if (const auto& gatekeeper = Common::Context::FindDevil(model_->gatekeeperId()))
        files.push_back(Common::Static::GetDevilModelPath(gatekeeper->img));
    files.insert(files.end(), std::begin(Hud::icons_names), std::end(Hud::icons_names));
    return files;
}

void Control::open() {
    node().add<Game::Facility::Serif::Voices>();
    buildFloor();
}

void Control::show() { Sys::Sound::BGM::Player::Play("bgm_gd", false); }

void Control::turnBack() {
    const auto attribute = toMap();
    attribute->wipe = Sys::Scene::Wipe::Fade;
    change(attribute);
}

void Control::end() {
    // Undoes showFloor(true), which had switched the clear camera off.
    Common::Context::SetEnableClearCamera(true);
    ZORNFW::uGUI::Manager::ClearGroup("dungeon");
}

void Control::buildFloor() {
    stage_ = own(engine::Template::find(model_->floorCtx->scene_file)->create(&node()));
    view_ = create("Prefabs/Dungeon/dungeon_ui");
    explorer_ = own(Node::create("explorer", &node()));
    showFloor(true);
    explorer_->add<Dungeon>(this, model_, entry_)
        ->Initialize(stage_->below<Game::DungeonStage::Stage>().at(0), view_->get<Hud::View>());
    // Dungeon has its own copy of the entry by now. Clearing the flags here keeps a later Reload()
    // from treating the rebuilt floor as a return from battle or a restart.
    entry_.fromBattle = entry_.is_restart = false;
}

void Control::showFloor(bool shown) {
    stage_->setActive(shown);
    // The clear camera is on exactly while the stage is hidden.
    Common::Context::SetEnableClearCamera(!shown);
}

Ref<Common::SceneWipe> Control::createWipe() {
    const auto made = create<Common::SceneWipe>("Prefabs/Common/triangle_wipe");
    made->setMode(true);
    return made;
}

Routine Control::reloading() {
    const auto cover = createWipe();
    co_await wipe(cover, true);
    // The explorer goes first because its component refers to the view and the stage. All three
    // are gone before buildFloor() overwrites the references to them.
    for (const auto& part : {explorer_, view_, stage_}) part->destroyNow();
    buildFloor();
    cover->node().destroy();
}

Routine wipe(Ref<Common::SceneWipe> wipe, bool covers) {
    wipe->Play(covers);
    while (!wipe->IsDone()) co_await engine::nextFrame;
    // A wipe that covers stays in place, and its caller has to destroy it, as reloading() does.
    if (!covers) wipe->node().destroy();
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<Floor::Control>();
    all.screen<UI::HealDialog::Control>();
    all.components<Floor::View, UI::HealDialog::View>();
}

}  // namespace Ashgrove::Scenes::Dungeon
