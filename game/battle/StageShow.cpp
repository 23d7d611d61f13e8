#include "game/battle/StageShow.h"

#include <algorithm>

#include "engine/space/Camera.h"
#include "engine/templates/Template.h"
#include "framework/scene/Manager.h"
#include "framework/ugui/Manager.h"
#include "game/battle/Scene.h"
#include "game/battle/view/BattleLocation.h"
#include "game/common/context/master.h"
#include "game/common/sys/scene/Manager.h"
#include "game/common/sys/sound/bgm/Player.h"
#include "game/common/sys/sound/se/Player.h"
#include "game/common/sys/sound/voice/Player.h"
#include "game/common/utility/TouchPolling.h"

namespace Ashgrove::Scenes::Battle {

namespace {

using Framework = ZORNFW::Scene::Manager;
using Music = Sys::Sound::BGM::Player;
using SE = Sys::Sound::SE::Player;
using Voice = Sys::Sound::Voice::Player;
using enum Sound::SE_SYS_CMN;

constexpr float musicFade = 1;  // seconds

}  // namespace

StageShow::StageShow(GameManager& battle, const Scene& scene, const engine::Node& stage, engine::Node& control)
    : battle_(battle),
      scene_(scene),
      view_(engine::Template::find("Prefabs/Battle/view")->create(&control)),
      sound_(battle.model) {
    place(stage);
}

engine::Ref<engine::Camera> StageShow::camera() const { return engine::Camera::main(); }

// The server says where on the stage; which way the party looks there is left to chance.
void StageShow::place(const engine::Node& stage) {
    const auto locations = stage.below<BattleLocation>();
    if (locations.empty()) return;
    const auto& location = *locations[size_t(std::max(battle_.model.entry().stage_pos, 0)) % locations.size()];
    const float turn = battle_.chance.range(location.minRotY, location.maxRotY);
    view_->setPosition(location.node().position());
    view_->setRotation(glm::angleAxis(glm::radians(turn), glm::vec3(0, 1, 0)) * location.node().rotation());
}

void StageShow::playMusic() {
    const Model& model = battle_.model;
    const char* piece = !model.EnemyGroup().findBossOrGateKeeper() ? "bgm_btl_normal"
                        : model.IsGateKeeper()                     ? "bgm_drama_danger"
                                                                   : "bgm_btl_boss";
    sound_.ChangeBGM(piece);
}

Show::Routine StageShow::loads() {
    if (!battle_.model.IsPark()) playMusic();
    return {};
}

Show::Routine StageShow::battleStarts() {
    ZORNFW::uGUI::Manager::ClearGroup("load");
    say("start");
    return {};
}

Show::Routine StageShow::waveLoads() {
    const bool hasBoss = battle_.model.EnemyGroup().findBossOrGateKeeper() != nullptr;
    if (hasBoss != battle_.data.Wave.IsBossWave) playMusic();
    return {};
}

void StageShow::targetWanted(bool isEnemy, bool isDead) {
    const ModelGroup& side = isEnemy ? battle_.model.EnemyGroup() : battle_.model.PlayerGroup();
    for (ModelDevil* unit : side)
        if (unit->IsDead() == isDead) target_ = unit;
}

// Closes what lies over the battle, one after the other.
Show::Routine StageShow::comeToFront() {
    while (true) {
        while (!Framework::IsAddDone()) co_await engine::nextFrame;
        const auto over = Framework::CurrentScene();
        if (over.get() == &scene_) co_return;
        // Somebody else may have closed it just now, and then the way back leads out of the battle.
        if (const auto way = Framework::Peek(); way && way->added.lock() == over) Sys::Scene::Manager::Back();
        while (Framework::CurrentScene() == over) co_await engine::nextFrame;
    }
}

Show::Routine StageShow::victory(const std::vector<ModelDevil*>&) {
    co_await comeToFront();
    Music::Stop(true, musicFade);
    SE::Play(BTL_WIN_IN);
    const int voice = say("result");
    Utility::TouchPolling tap;
    tap.begin();
    co_await overlay_->wins();
    while (Voice::IsPlaying(voice) && !tap.IsTouched()) co_await engine::nextFrame;
}

Show::Routine StageShow::defeat() {
    co_await comeToFront();
    Music::Fade(1, 0, musicFade);
    SE::Play(BTL_LOSE_IN);
    if (battle_.model.Result == Model::LOSE) say("gameover");
    co_await overlay_->loses();
}

}  // namespace Ashgrove::Scenes::Battle
