/*
 * Lets the player fuse by naming the two ingredients first. The state is picks_, two uniqs in
 * which 0 marks an empty place; taps on the list or on the preview's slots change it, and
 * showPicks() turns it into a plan for the preview, the button and the banner. fuse() passes a
 * plan with a result on to the confirm scene. While the course is on, begin() starts a lesson that
 * drives the same tapped() and fuse().
 */
#include "game/scenes/Fusion/FromIngredient/Control.h"

#include "game/common/ui/widgets.h"
#include "game/scenes/DevilSkillSimple/Argument.h"

namespace Ashgrove::Scenes::Fusion::FromIngredient {

void Control::open() {
    hall_ = *argument();
    frame(frameOf("fusion_double_ingredient", "fusion_double_from_ingredient_msg", "fusion_double_info"));
    view_ = create<View>("Prefabs/Fusion/Double/FromIngredient/from_ingredient_ui");
    showPlayerLevel(view_->expRoot);
    // During the course each choice but the filter type falls back to its default.
    if (hall_.course->isOn()) model.choices.set({.filterType = model.choices.get().filterType});
    view_->list->viewType = Icon::ViewType::Grade;
    openList(view_->list);

    for (const auto& slot : view_->preview->slots) {
        // A slot holds a devil already picked, so tapped() finds it in picks_ and empties its
        // place.
        slot->onClick = [this](const DevilRef& devil) {
            if (devil) tapped(devil);
        };
        slot->onLongPress = [this](const DevilRef& devil) { pressed(devil); };
    }
    view_->preview->skillView->onClickSkill = [this](const auto& skill) { add(DevilSkillSimple::Argument{skill}); };
    view_->chartBtn->onClick.add([this] { add(Chart::Argument{hall_}); });
    view_->fusionBtn->btnFuse->onClick.add([this] { act(fuse()); });
}

void Control::show() {
    for (int64_t& pick : picks_)
        if (!hall_.fusionMng->GetStockDevilUniq(pick)) pick = 0;  // it has been fused
    resort();
    showPicks();
}

void Control::showPicks() {
    // The local name hides the method, hence this->.
    const Plan plan = this->plan();
    view_->preview->Show(*hall_.fusionMng, plan);
    view_->fusionBtn->Show(*hall_.fusionMng, plan);
    if (plan.result != 0) setHint("");  // the player knows by now
    setBanner(
        GetText(plan.result != 0 ? "fusion_double_from_ingredient_result_msg" : "fusion_double_from_ingredient_msg"));
}

// The picks stay in sight whatever the filter.
Game::Devils Control::listed() {
    std::vector<DevilRef> devils;
    // Only picks that the model's order lacks are added here; the others come with the model's
    // devils below, so a pick isn't listed twice.
    for (const DevilRef& pick : hall_.fusionMng->devilsOf(picks_))
        if (model.GetOrderedIndex(pick->uniq) < 0) devils.push_back(pick);
    std::ranges::copy(model.Devils().present(), std::back_inserter(devils));
    hall_.course->putFirst(devils);
    return Game::Devils(std::move(devils));
}

void Control::dress(Icon& icon) {
    const Manager& manager = *hall_.fusionMng;
    mark(icon, manager);
    // The mark is the place counted from 1: with picks_ {0, 7}, devil 7 gets 2.
    if (const auto slot = std::ranges::find(picks_, icon.Devil()->uniq); slot != picks_.end())
        return icon.SetMaterial(true, int(slot - picks_.begin()) + 1);
    const auto picked = manager.devilsOf(picks_);
    // With both places taken, each devil that isn't picked is refused; with one taken, the manager
    // judges the devil against that pick, and with none, on its own.
    const std::string refusal = picked.size() == 2
                                    ? "fusion_because_select_done"
                                    : manager.refusal(*icon.Devil(), picked.empty() ? nullptr : picked[0].get());
    if (!refusal.empty()) icon.Refuse(refusal);
}

// Places don't shift: from {5, 8} a tap on 5 leaves {0, 8}, and a tap on 9 then gives {9, 8}. With
// both taken, a tap on a third devil changes nothing.
void Control::tapped(const DevilRef& devil) {
    if (const auto slot = std::ranges::find(picks_, devil->uniq); slot != picks_.end())
        *slot = 0;
    else if (const auto empty = std::ranges::find(picks_, 0); empty != picks_.end())
        *empty = devil->uniq;
    redress();
    showPicks();
}

Routine Control::fuse() {
    // Two empty places ask for the first devil, one for the second.
    const auto missing = std::ranges::count(picks_, 0);
    if (missing > 0)
        Common::UI::showFlyText(
            GetText(missing == 2 ? "fusion_double_select_devil_1" : "fusion_double_select_devil_2"));
    else if (plan().result != 0 && co_await mayFuse(hall_.fusionMng, plan()))
        add(Planned{ofTwo.confirm, hall_, plan()});
}

Routine Control::begin() {
    if (hall_.course->isOn()) act(teach());
    return {};
}

Routine Control::teach() {
    co_await hall_.course->share(*this, explain());
    if (!isLeaving()) resort();
}

Routine Control::explain() {
    // The lambdas below refer to this array, which lives in the routine's frame and so outlasts
    // the wait on leads().
    const DevilRef lent[] = {hall_.course->lent(0), hall_.course->lent(1)};
    const auto& grid = listView()->grid;
    const Game::Tutorial::Targets targets{{grid->icon(lent[0]), [&] { tapped(lent[0]); }},
                                          {grid->icon(lent[1]), [&] { tapped(lent[1]); }},
                                          view_->preview,
                                          view_->fusionBtn};
    if (co_await hall_.course->leads(3, targets)) co_await fuse();
}

}  // namespace Ashgrove::Scenes::Fusion::FromIngredient
