#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"

namespace Ashgrove::Scenes::Battle::UI {

// Words that sweep over the battle and go by themselves: whose turn it is, a boss, the victory.
class Banner : public engine::Component, public engine::AnimationListener {
public:
    // What is empty stays as the template has it.
    struct Content {
        std::string main = {}, sub = {}, note = {};
        std::string picture = {};  // its file
        int summoner = 0;          // is seen in its place
        std::string clip = "entry";
    };
    // An older one of the same template makes way.
    static Ref<Banner> Create(const std::string& name, const Ref<Node>& parent, const Content& content);
    static Routine gone(Ref<Banner> banner);

    // From now on, until it is told.
    void stay() { animator->play("stay"); }
    void leave() { animator->play("out"); }

private:
    void heard(const engine::AnimationEvent&) override { node().destroy(); }

    Ref<engine::Text> txtMain, txtSub, txtNote;
    Ref<engine::RawImage> rimgPicture;
    Ref<engine::Animator> animator;
    FIELDS(txtMain, txtSub, txtNote, rimgPicture, animator)
};

}  // namespace Ashgrove::Scenes::Battle::UI
