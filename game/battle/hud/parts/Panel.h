#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"

namespace Ashgrove::Scenes::Battle::UI {

// A part of the HUD that slides in and out: <hudPanel>. It takes touches only while it is meant to be seen.
class Panel : public engine::Component, public engine::AnimationListener {
public:
    void show(bool isShown);
    bool isShown() const { return isShown_; }

protected:
    void disabled() override;

    Ref<engine::Animator> animator;
    FIELDS(animator)
    static constexpr engine::Awaited awaited[] = {{"animator", "entry"}, {"animator", "out", 0}};

private:
    void heard(const engine::AnimationEvent&) override;

    bool isShown_ = false;
};

// Makes one of the HUD's templates.
Ref<Node> createPart(const std::string& name, const Ref<Node>& parent);
template <class View>
Ref<View> createPart(const std::string& name, const Ref<Node>& parent) {
    return createPart(name, parent)->template get<View>();
}

// A colour of the theme.
engine::Color colorOf(std::string_view name);

// Lays a flag down again, however the routine ends that has raised it.
class Raised {
public:
    explicit Raised(bool& flag) : flag_(flag) { flag_ = true; }
    Raised(const Raised&) = delete;
    ~Raised() { flag_ = false; }

private:
    bool& flag_;
};

}  // namespace Ashgrove::Scenes::Battle::UI
