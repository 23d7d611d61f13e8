/*
 * Lays out the devils of a draw in one of three ways. layoutOf picks the layout from the model,
 * pathOf gives the prefab that must be loaded for it, and Setup fills that prefab with plain icons
 * or with an ItemDevilView for each devil. Taps on the items travel up through the actions of the
 * item and the view to the screen.
 */
#include "game/scenes/GachaScene/GachaResult/View.h"

#include "framework/ugui/Manager.h"
#include "game/common/sound/se/Player.h"
#include "game/features/devil/skillViews.h"

namespace Ashgrove::Scenes::GachaScene::GachaResult {

using Game::Devil::IconSBtnView;

Ref<ItemDevilView> ItemDevilView::Create(const Drawn& devil, int idx, bool layoutPremium, const Ref<Node>& parent) {
    const auto view =
        ZORNFW::uGUI::Manager::Create<ItemDevilView>(layoutPremium ? "Prefabs/GachaScene/gacha_premier_result_list_item"
                                                                   : "Prefabs/GachaScene/gacha_premier_result_item",
                                                     {.root = parent});
    view->Setup(devil, idx);
    return view;
}

void ItemDevilView::Setup(const Drawn& devil, int idx) {
    devil_icon_ = IconSBtnView::Create(devil, trs_devil);
    devil_icon_->onClick = devil_icon_->onLongPress = [this](const Game::DevilRef&) { onLongPressDevil(); };
    txtName->setText(devil->BD()->name);
    // Rarity 3 has no mark, 4 and above have it.
    goRare->setActive(devil->BD()->rarity >= 4);
    if (txtNumber) txtNumber->setText(GetText("gacha_result_number", idx + 1));
    // The skills need a prefab with places for them. The second index may be negative, in which
    // case showSkill finds no slot and adds nothing.
    if (trs_skill0 && devil->GetAwakenSkillIndex() >= 0) {
        showSkill(*devil, devil->GetAwakenSkillIndex(), trs_skill0);
        showSkill(*devil, devil->GetPremiumSkillIndex(), trs_skill1);
    }
    if (idx == 0)  // they enter together, and one sound does for all
        anim->onEvent.add(
            [](const engine::AnimationEvent&) { Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::GCH_ADD_SKL_ANM02); });
    anim->trigger("entry");
}

void ItemDevilView::showSkill(const SCGachaExecDevil& devil, int index, const Ref<Node>& root) {
    const auto slot = slotOf(devil, index);
    if (!slot) return;
    const auto icon = Game::Devil::SkillItemView::Create({.skill = slot->skill, .isLearn = slot->isChange}, root);
    icon->onClick = icon->onLongPress = [this](const Game::Devil::SkillRef& skill) { onLongPressSkill(skill); };
}

// Any draw that isn't premium gets plain icons. A premium one becomes a list as soon as a single
// devil has a premium skill, and cards otherwise.
View::Layout View::layoutOf(const Model& model) {
    if (!model.isPremium()) return Layout::DEVIL_ONLY;
    return std::ranges::any_of(model.devils, &SCGachaExecDevil::HasPremiumSkill) ? Layout::PREMIUM_SCROLL
                                                                                 : Layout::PREMIUM_FIXED;
}

std::string View::pathOf(Layout layout) {
    // In the order of Layout: PREMIUM_SCROLL is 1 and gives "gacha_10exec_premier_result_list_ui".
    static constexpr const char* names[] = {"prize_result_ui", "premier_result_list_ui", "premier_result_ui"};
    return std::string("Prefabs/GachaScene/gacha_10exec_") + names[int(layout)];
}

void View::Setup(const Model& model) {
    btn->onClick.add([this] { onClick(); });
    // With three devils the places 0 to 2 stay and the others are hidden. Outside the list there
    // must be a place for each devil, or at() below throws.
    for (size_t i = 0; i < trs_devils.size(); ++i) trs_devils[i]->setActive(int(i) < model.count());
    const Layout layout = layoutOf(model);
    for (size_t i = 0; i < model.devils.size(); ++i) {
        // A copy of the pointer, since the handlers below keep it after the loop has moved on.
        const Drawn devil = model.devils[i];
        if (layout == Layout::DEVIL_ONLY) {
            const auto icon = IconSBtnView::Create(devil, trs_devils.at(i));
            icon->onClick = icon->onLongPress = [this, devil](const Game::DevilRef&) { onLongPressDevil(devil); };
            continue;
        }
        const bool isList = layout == Layout::PREMIUM_SCROLL;
        const auto item = ItemDevilView::Create(devil, int(i), isList, isList ? trsContent : trs_devils.at(i));
        item->onLongPressDevil = [this, devil] { onLongPressDevil(devil); };
        item->onLongPressSkill = [this](const Game::Devil::SkillRef& skill) { onLongPressSkill(skill); };
        // Plain icons never come this far, so firstArchetypeMark is empty for them.
        if (i == 0) first_ = item;
    }
    anim->trigger("entry");
}

}  // namespace Ashgrove::Scenes::GachaScene::GachaResult
