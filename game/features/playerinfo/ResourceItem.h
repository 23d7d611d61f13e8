#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/animation/CountUp.h"
#include "game/common/ui/parts.h"
#include "game/features/playerinfo/Model.h"

namespace Ashgrove::Game::PlayerInfo {

// "+12", "-3", and nothing for 0.
std::string withSign(int64_t value);

// The balloon below AP or PP: how long until it is full, or how much has just come.
class PopupView : public engine::Component {
public:
    void Setup();
    void Refresh(int64_t restTime);
    void PopupValue(int value);

private:
    Ref<engine::Text> txt;
    Ref<engine::Animator> anim;
    FIELDS(txt, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};

    bool showsTime_ = false;
};

// One amount of the resource bar. While AP or PP is in sight, it grows with the time.
class ResourceItem : public engine::Component {
public:
    static Ref<ResourceItem> Create(const Ref<Node>& root, ResourceType type);

    ResourceType Type() const { return type_; }
    Ref<Node> TrsEffectTarget() const { return &rimg->node(); }
    Ref<Node> TrsPopup() const { return trsPop; }

    // What the player has now: at once, or counted up to.
    void Refresh();
    void countUp();
    void PopupAp(int value);
    void OnRestart() { anim->trigger("entry"); }

protected:
    void update() override;

private:
    void show(int value);

    Ref<engine::Animator> anim;
    Ref<engine::Text> txtValue;
    Ref<engine::RawImage> rimg;
    Ref<Node> trsPop;
    Ref<PopupView> popView;  // these three only for stamina
    Ref<engine::Button> btn;
    Ref<engine::Image> gauge;
    FIELDS(anim, txtValue, rimg, trsPop, popView, btn, gauge)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};

    ResourceType type_ = ResourceType::CP;
    Common::Counter<int> count_;
};

}  // namespace Ashgrove::Game::PlayerInfo
