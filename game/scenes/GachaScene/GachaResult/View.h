#pragma once

#include "game/features/devil/IconSBtnView.h"
#include "game/scenes/GachaScene/Model.h"

namespace Ashgrove::Scenes::GachaScene::GachaResult {

// A devil of a premium summoning; in the list also its number and the two skills that set it apart.
class ItemDevilView : public engine::Component {
public:
    engine::Action<> onLongPressDevil;
    engine::Action<const Game::Devil::SkillRef&> onLongPressSkill;

    static Ref<ItemDevilView> Create(const Drawn& devil, int idx, bool layoutPremium, const Ref<Node>& parent);
    Ref<Node> archetypeMark() const { return devil_icon_->TransformArcheType(); }

private:
    void Setup(const Drawn& devil, int idx);
    void showSkill(const SCGachaExecDevil& devil, int index, const Ref<Node>& root);

    Ref<engine::Animator> anim;
    Ref<Node> trs_devil, trs_skill0, trs_skill1, goRare;
    Ref<engine::Text> txtNumber, txtName;
    FIELDS(anim, trs_devil, trs_skill0, trs_skill1, goRare, txtNumber, txtName)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};

    Ref<Game::Devil::IconSBtnView> devil_icon_;
};

// All devils of a draw: their faces, their cards, or a list when one has brought a skill along.
class View : public engine::Component {
public:
    enum class Layout { DEVIL_ONLY, PREMIUM_SCROLL, PREMIUM_FIXED };
    static Layout layoutOf(const Model& model);
    static std::string pathOf(Layout layout);

    engine::Action<> onClick;
    engine::Action<const Drawn&> onLongPressDevil;
    engine::Action<const Game::Devil::SkillRef&> onLongPressSkill;

    void Setup(const Model& model);
    Ref<Node> firstArchetypeMark() const { return first_ ? first_->archetypeMark() : Ref<Node>(); }

private:
    Ref<engine::Button> btn;
    Ref<engine::Animator> anim;
    std::vector<Ref<Node>> trs_devils;
    Ref<Node> trsContent;
    FIELDS(btn, anim, trs_devils, trsContent)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};

    Ref<ItemDevilView> first_;
};

}  // namespace Ashgrove::Scenes::GachaScene::GachaResult
