#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/touch/LongPressEvent.h"
#include "game/features/devil/badges.h"

namespace Ashgrove::Game::Devil {

// A devil's face with its stars and level, as parties, results and profiles show it: 96 by 96, in the middle of its
// root. Without a devil it is an empty frame.
class IconSView : public engine::Component {
public:
    struct InitParam {
        int level = 0, devilID = 0, rarity = 0;
        bool isAwaken = false;
    };

    static Ref<IconSView> Create(const DevilRef& devil, const Ref<Node>& root);
    static Ref<IconSView> Create(const Http::Devil::SCDevilSimple& devil, const Ref<Node>& root);
    static Ref<IconSView> Create(int id, const Ref<Node>& root, bool isRarity);

    // Only an icon with a record tells of taps.
    void Setup(const DevilRef& devil);
    void Setup(const InitParam& info);  // with the stars of its kind
    void Setup(int id, bool isRarity);  // a kind, without a level

    engine::Action<const DevilRef&> onClick, onLongPress;

    void OnEntry() { anim->trigger(devilID_ != 0 ? "entry" : "out"); }
    void OnOut() { anim->trigger("out"); }  // the face goes, the frame stays
    void levelOff() { goLevel->setActive(false); }
    void SetRaycastTarget(bool takesTouches) { imgBase->raycastTarget = takesTouches; }

protected:
    void created() override;

private:
    static Ref<IconSView> createIn(const Ref<Node>& root);

    Ref<Common::UI::LongPressEvent> evt;
    Ref<engine::Animator> anim;
    Ref<engine::Image> imgBase;
    Ref<engine::RawImage> iconImg;
    Ref<RarityView> rarityView;
    Ref<engine::Text> levelNum, levelNumLabel;
    Ref<Node> goFace, goLevel, goBoss;
    FIELDS(evt, anim, imgBase, iconImg, rarityView, levelNum, levelNumLabel, goFace, goLevel, goBoss)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}, {"anim", "out"}};

    DevilRef devil_;
    int devilID_ = 0;
};

}  // namespace Ashgrove::Game::Devil
