#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"
#include "game/http/dungeon/floorRecords.h"

namespace Ashgrove::Game::Dungeon {

// The gate dungeon's moon, 112 units wide, which waxes and wanes by itself and glows while its age has an effect. It
// keeps the record that it was given up to date.
class MoonView : public engine::Component {
public:
    using Age = std::shared_ptr<Http::Dungeon::SCMoonAge>;

    static Ref<MoonView> Create(const std::shared_ptr<Http::Dungeon::SCMoon>& moon, const Ref<Node>& root);

    engine::Action<const Age&> onClick;
    engine::Action<const Age&> onEffect;  // an age with one has begun

    // None when the record doesn't have it.
    Age CurrentMoonAge() const;

protected:
    void update() override;

private:
    void show();

    Ref<engine::Text> txtMoonNum, txtMoonMax;
    Ref<engine::Button> btn;
    Ref<Node> lit, shadow;  // the half that shines, and the oval that covers a part of it or adds to it
    Ref<engine::Image> oval;
    Ref<engine::Animator> anim, eff_anim;
    engine::Color bright, dark;
    FIELDS(txtMoonNum, txtMoonMax, btn, lit, shadow, oval, anim, eff_anim, bright, dark)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}, {"anim", "change"}};

    std::shared_ptr<Http::Dungeon::SCMoon> moon_;
};

// Tells what this age of the moon brings; nothing when it has no effect.
Routine explain(MoonView::Age age);

}  // namespace Ashgrove::Game::Dungeon
