#pragma once

#include "engine/canvas/Canvas.h"
#include "engine/space/Camera.h"
#include "engine/space/Material.h"
#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"

namespace Ashgrove::Game::DungeonStage {

// What stands on a cell and tells that something waits there: a soul, the gatekeeper, a box, a dropped item.
class MapObj : public engine::Component {
public:
    void Stay() { anim->trigger("stay"); }  // without its appearing
    void Diappear();
    void SocialBattleEffect() { anim->trigger("battle"); }

    // A name over it, as this camera sees it, which can be read only from near by.
    void SetName(const std::string& name, const Ref<engine::Camera>& camera);
    void showName(bool shown);

    // A box turns with its wheel of keys, and then opens or bursts.
    void SetRot(float degrees);
    void SocialBoxResult(int result);

    // Its model must be among the loaded files.
    void LoadDevilModel(int devil_id);
    void turnTo(glm::quat rotation);

protected:
    void lateUpdate() override;

private:
    Routine vanish();
    Routine RotateRaidModel(glm::quat rotation);
    Routine FadeOutModel(float duration);

    Ref<engine::Animator> anim;
    Ref<Node> gkRoot;
    Ref<engine::Canvas> sign;
    Ref<engine::Text> tombNameTxt;
    float dissappearWait = 2, follow = 0.1f;
    float nameHeight = 0.19f;
    FIELDS(anim, gkRoot, sign, tombNameTxt, dissappearWait, follow, nameHeight)

    Ref<Node> chest_;  // of the devil
    engine::RunningRoutine turning_;
};

// The devil that deals the cards of a trap.
class MapTrap : public engine::Component {
public:
    bool IsEntryEnd() const { return devilAnim->state() == "stay"; }
    void OnResult() { devilAnim->trigger("disappear"); }
    bool IsResultEnd() const { return devilAnim->state() == "destroy"; }

private:
    Ref<engine::Animator> devilAnim;
    FIELDS(devilAnim)
    static constexpr engine::Awaited awaited[] = {{"devilAnim", "disappear", engine::noEvent, "destroy"}};
};

}  // namespace Ashgrove::Game::DungeonStage
