/*
 * Connects touch gestures, stored settings, dialogs and other scenes to the input of a battle.
 * StartControl registers the gestures, decides whether auto play and speed are locked, and on its
 * first call takes over the stored settings; StopControl takes the gestures back. step hands the
 * auto settings to the flow before the input moves on. What the player changes is stored by the
 * keep methods, where resumeSettings of a later battle finds it.
 */
#include "game/battle/input/InputBinding.h"

#include "engine/world/World.h"
#include "framework/touch/Manager.h"
#include "game/common/session/Session.h"
#include "game/common/settings/preferences.h"
#include "game/common/sound/se/Player.h"
#include "game/common/ui/dialog/questions.h"
#include "game/common/ui/lockMessage.h"
#include "game/common/ways/Manager.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/Tutorial.h"

namespace Ashgrove::Scenes::Battle {

using Touch = ZORNFW::Touch::Manager;
using TouchInfo = ZORNFW::Touch::Info;
namespace Static = Common::Static;

InputBinding::InputBinding(Control& flow, GameManager& battle, Show& show)
    : input(flow, battle, show, *this), flow_(flow), model_(battle.model) {}

void InputBinding::StartControl() {
    // Without this, a second start would register each gesture twice.
    StopControl();
    const auto bind = [this](auto registerGesture, auto unregister, auto handler) {
        // std::invoke takes the member functions and the lambda for the release alike; the latter
        // drops the position, which onPressedUp has no use for.
        const int registration = registerGesture(
            [this, handler](const TouchInfo& finger) { std::invoke(handler, input, finger.CurrentPosition); });
        unbind_.push_back([=] { unregister(registration); });
    };
    bind(Touch::RegisterTap, Touch::UnRegisterTap, &PlayerInput::onTouchDown);
    bind(Touch::RegisterStart, Touch::UnRegisterStart, &PlayerInput::onPressedDown);
    bind(Touch::RegisterMove, Touch::UnRegisterMove, &PlayerInput::onPressedMove);
    bind(Touch::RegisterRelease, Touch::UnRegisterRelease, [](PlayerInput& input, glm::vec2) { input.onPressedUp(); });

    // Once true it stays so, and a later start doesn't lock auto play again when the model no
    // longer has the lesson.
    isTaught_ |= model_.FindIngameTutorialData(Server::Define::Tutorial::INGAME_AUTO_BATTLE) != nullptr;
    input.isAutoAndSpeedLock =
        model_.IsTutorial() || (!isTaught_ && Common::Context::IsLock(Server::Define::LockMenu::AUTO_BATTLE));
    // Comes after the lock is set, which resumeSettings reads, and just once, so a later start
    // keeps what was changed during the battle.
    if (!std::exchange(hasStarted_, true)) resumeSettings();
    input.StartControl();
}

void InputBinding::StopControl() {
    input.StopControl();
    for (const auto& unbind : std::exchange(unbind_, {})) unbind();
}

// As the player left them in the battle before.
void InputBinding::resumeSettings() {
    const bool isAllowed = !input.isAutoAndSpeedLock && model_.IsEnableAuto();
    auto_.setEnable(isAllowed && Static::QuestAutoModeType.get() == AutoMode::AI);
    auto_.setTalkEnable(Static::BattleDevilTalkAuto.get());
    const int speed = Static::BattleSpeed.get();
    // A stored number outside the enum is ignored, and the speed stays as it was.
    if (!input.isAutoAndSpeedLock && speed >= 0 && speed <= int(GameSpeed::Triple)) flow_.speed = GameSpeed(speed);
}

void InputBinding::step() {
    flow_.isAuto = auto_.Enable();
    flow_.isAutoTalk = auto_.TalkEnable();
    // Unscaled, so the input's timing doesn't follow the time scale.
    input.step(engine::frameTime().unscaledDelta);
}

void InputBinding::play(Sound::SE_SYS_CMN cue) { Sys::Sound::SE::Player::Play(cue); }

void InputBinding::open(const Sys::Scene::Destination& to) { Sys::Scene::Manager::Add(to); }

Task<int> InputBinding::ask(Common::UI::Dialog::Content question) { return choice(std::move(question)); }

void InputBinding::refuse() { Common::Context::DispLockMsg(); }

void InputBinding::keepAuto(bool isAuto) {
    if (isAuto) auto_.setType(AutoMode::AI);
    auto_.setEnable(isAuto);
    // Invalid isn't AI, so resumeSettings starts the next battle with auto play off.
    Static::QuestAutoModeType.set(isAuto ? AutoMode::AI : AutoMode::Invalid);
}

void InputBinding::keepTalkAuto(bool isOn) {
    auto_.setTalkEnable(isOn);
    Static::BattleDevilTalkAuto.set(isOn);
}

void InputBinding::keepSpeed(GameSpeed speed) { Static::BattleSpeed.set(int(speed)); }

void InputBinding::keepCommand(const Common::Context::RepeatAutoSkill& choice) {
    Common::Context::UpdateRepeatAutoSkill(choice);
}

}  // namespace Ashgrove::Scenes::Battle
