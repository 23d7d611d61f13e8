/*
 * Runs a battle as a screen: load fetches the bundles, setUp builds the battle, its show, its flow
 * and its input, and update steps the last three. When setUp throws before input_ is made, the
 * empty input_ tells the other methods that there is no battle, and begin shows a message and
 * returns to the title. The flow answers through callbacks, which lead to the result or the title
 * or take the loading page away.
 */
#include "game/battle/Scene.h"

#include "engine/base/log.h"
#include "engine/world/World.h"
#include "framework/ab/Manager.h"
#include "framework/ugui/Manager.h"
#include "game/battle/hud/HudShow.h"
#include "game/battle/result/Wipe.h"
#include "game/battle/skip.h"
#include "game/common/connect/Manager.h"
#include "game/common/settings/preferences.h"
#include "game/common/sound/bgm/Player.h"
#include "game/common/ui/dialog/questions.h"
#include "game/common/ways/returns.h"
#include "game/features/devillist/DevilBox.h"
#include "game/features/load/battleBundles.h"
#include "game/scenes/BattleItem/Argument.h"
#include "game/scenes/Result/Argument.h"

namespace Ashgrove::Scenes::Battle {

using Files = ZORNFW::Ab::Manager;

void Scene::receive(const Handover& result) {
    if (const auto used = result.as<BattleItem::Result>(); used && input_) flow_->OnItemUse(used->itemID);
}

Task<bool> Scene::load() {
    own(argument()->loadingPage);
    // Those that the page before has loaded stay.
    if (const auto reply = argument()->response) Files::Load(Game::Load::GetBattleAssetBundle(*reply), {});
    co_return true;
}

void Scene::open() {
    Common::RandomWELL::shared().srandUTC();  // which the screens use, too, and which begins alike at each start
    try {
        setUp();
    } catch (const std::exception& error) {
        // The error stops here, so that the screen still opens and begin can tell the player.
        engine::logError(error.what());
    }
}

void Scene::setUp() {
    const auto battle = std::make_shared<GameManager>(*argument());
    // One seed goes to the battle's dice, to the shared ones, replacing what open has just given
    // them, and to chance.
    if (fixedSeed) {
        for (auto* dice : {&battle->random, &Common::RandomWELL::shared()}) dice->srand(*fixedSeed);
        battle->chance.seed(uint32_t(*fixedSeed));
    }
    const Model& model = battle->model;
    if (model.PlayerGroup().isAllDead() || model.EnemyGroup().isAllDead())
        throw std::runtime_error("there is nobody to fight");
    for (const auto& party : model.PlayerGroups())
        if (!party->Summoner.SCSummoner()) throw std::runtime_error("a party has no summoner");
    const std::string& name = model.entry().stage_name;
    const auto stage = Files::LoadScene(name);
    if (!stage) throw std::runtime_error("there is no battle stage " + name);
    // Kept only after the checks above, so a reply that fails them leaves battle_ empty.
    battle_ = battle;
    battle_->events.AddListener<EventTimeScale>(
        this, [](EventTimeScale& event) { engine::World::current().setTimeScale(event.scale); });
    show_ = std::make_shared<HudShow>(*battle_, *stage, node());
    flow_ = std::make_unique<Control>(*battle_, *show_, connect_, computer_);
    flow_->isDramaSkip = Common::Static::DramaSkip.get();
    flow_->hasRoom = [] { return Game::devilBox().room() > 0; };
    flow_->onReturnTitle = [] { Common::Static::ReturnTitle(); };
    flow_->onDamagedReply = [this] { run(giveUp()); };
    flow_->onResult = [this] { showResult(); };
    // Registered before start, so that the first change of state isn't missed.
    flow_->onState([this](Flow::State state) {
        if (state != Flow::State::LoadInit) removeLoadingPage();
    });
    flow_->start();
    input_ = std::make_unique<InputBinding>(*flow_, *battle_, *show_);
    show_->attach(*flow_, input_->input);
}

void Scene::show() { Common::Context::SetEnableClearCamera(!input_); }

void Scene::hide() { Common::Context::SetEnableClearCamera(true); }

// Whichever way the player leaves.
void Scene::end() {
    ZORNFW::uGUI::Manager::ClearGroup("battle");
    engine::World::current().clear();
    // Names the same bundles as load did, so the two calls must change together.
    if (const auto reply = argument()->response) Files::Unload(Game::Load::GetBattleAssetBundle(*reply));
}

Routine Scene::giveUp() {
    co_await choice({.msg = GetText("common_connect_failed"),
                     .buttons = {Common::UI::Dialog::Button::Ok()},
                     .size = Common::UI::Dialog::Size::S});
    Common::Static::ReturnTitle();
}

Routine Scene::begin() {
    if (input_) {
        // Set only once there is an input_, which is why update can use input_, flow_ and show_
        // unchecked.
        isOnScreen_ = true;
        resume();
        return {};
    }
    removeLoadingPage();
    return giveUp();
}

// The stage is there, or there will be none.
void Scene::removeLoadingPage() {
    if (const auto page = argument()->loadingPage) page->destroy();
}

void Scene::back() {
    if (input_) show_->opensMenu();
}

bool Scene::skip() {
    // Possible only at the battle's start or while the flow has an asked unit; otherwise nothing
    // changes and the caller gets false.
    if (!input_ || (flow_->state() != Flow::State::BattleStart && !flow_->askedUnit())) return false;
    battle_->model.Result = Model::WIN;
    flow_->skip();
    return true;
}

bool skipBattle() {
    const auto control = engine::World::current().find<Scene>();
    return control && control->skip();
}

void Scene::update() {
    if (!isOnScreen_) return;
    // In this order a touch can reach the flow, and its outcome the show, within the same frame.
    input_->step();
    flow_->step();
    show_->step();
}

void Scene::showResult() {
    Sys::Sound::BGM::Player::Stop(true);
    const auto attribute = Attribute::NoReturn(Result::Argument{battle_});
    // The usual wipe is off because the result brings its own transition.
    attribute->wipe = Sys::Scene::Wipe::None;
    attribute->transition = Game::Result::Wipe::Create();
    attribute->unload = true;
    change(attribute);
}

void Scene::destroyed() {
    // The time scale belongs to the world, so a changed speed would otherwise last beyond the
    // battle.
    engine::World::current().setTimeScale(1);
    // Others may hold the battle longer than this scene lives, so the listener added under this
    // has to go.
    if (battle_) battle_->events.AllRemove(this);
}

}  // namespace Ashgrove::Scenes::Battle
