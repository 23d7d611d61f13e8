/*
 * Runs the compendium: a grid of devils by archetype, a card for the chosen one and a button that
 * summons it. load() must succeed first, as it builds the model that the other methods read.
 * open() then wires the view, and from there a tap goes through select() to showSelected(), while
 * a tab or a new order goes through showList(). selected_ is shared by the card, the grid's icons
 * and the summon, with 0 for none. hide() stores it with the tab in the argument, from which
 * load() and open() restore them.
 */
#include "game/scenes/Pictures/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/common/ui/dialog/questions.h"
#include "game/common/ui/widgets.h"
#include "game/features/devil/compendium.h"
#include "game/features/devillist/DevilBox.h"
#include "game/http/define/Tutorial.h"
#include "game/scenes/Devil/Argument.h"
#include "game/scenes/DevilReview/Argument.h"
#include "game/scenes/DevilSkillSimple/Argument.h"
#include "game/scenes/Pictures/Browse/Confirm/Argument.h"
#include "game/scenes/Pictures/Browse/Confirm/Control.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Pictures {

Task<bool> Control::load() {
    const auto reply = co_await ask(Http::Pictures::PicturesRequest::Create());
    // Nothing has been stored yet, so a failure leaves the shared totals alone and model_ empty.
    if (!reply) co_return false;
    Game::PlayerInfo::Model::set(Game::PlayerInfo::ResourceType::Ticket, reply->cost_resource);
    Game::devilBox().SetOwnDevilNum(reply->have_devil_num);
    Game::devilBox().SetOwnDevilMax(reply->limit_devil_num);
    // The entries are kept beside the model because back() hands them over in the result.
    model_.emplace(entries_ = reply->pictures_devil_data);
    model_->viewing_type = argument()->archetype;
    if (closedScene().empty()) model_->ResetSortAndFilter();  // the player comes afresh
    co_return true;
}

void Control::open() {
    const bool isTaught = Game::Tutorial::isDue(argument()->igt, Server::Define::Tutorial::INGAME_PICTURES);
    frame({.tab = Tab::Facility,
           .music = "bgm_facility",
           .background = Common::Background::party,
           .title = "pictures_title",
           .banner = "pictures_browse_msg",
           .hint = isTaught ? "" : "pictures_info",
           .back = true,
           .resources = Resources::Tickets,
           .chat = Chat::Normal});
    view_ = create<View>("Prefabs/Pictures/Browse/browse_ui");
    view_->sort_txt->setText(model_->counter());
    connectList();
    connectCard();
    // Set before the list is shown, because dress() compares each icon with it.
    selected_ = argument()->selected;
    // A negative index is raised to 0, so the list opens at its top when the search finds no
    // chosen kind.
    showList(std::max(Game::indexOf(model_->SortAndFilter(), selected_), 0));
    // This calls showSelected() and not select(), so a return to the screen restores the card
    // without the animation and the sound.
    if (selected_ != 0) showSelected();
}

void Control::connectList() {
    view_->tab->SetTexts(
        {"devil_arche_basic", "devil_arche_str", "devil_arche_int", "devil_arche_dex", "devil_arche_con"});
    view_->tab->SetOn(model_->viewing_type);
    view_->tab->onChangeTab = [this](int archetype) { TabChange(archetype); };
    view_->btn->onClickFilter = [this] { act(chooseOrder(model_->choices, [this](auto&) { showList(0); })); };
    view_->grid->dress = [this](Game::DevilList::Icon& icon) { dress(icon); };
    // Unregistered entries are marked invalid by dress(), yet both callbacks lead to select(), so
    // their cards can be opened too.
    view_->grid->onClick = view_->grid->onInvalid = [this](const Game::DevilRef& devil) { select(devil->id); };
    view_->grid->onLongPress = [this](const Game::DevilRef& devil) {
        selected_ = devil->id;  // where the player comes back to
        go(Devil::Argument{.devils = Game::Devils(std::vector{devil}), .isUnoperated = true});
    };
}

void Control::connectCard() {
    view_->devil_view->onClickSkill = [this](const auto& skill) { add(DevilSkillSimple::Argument{skill}); };
    view_->devil_view->onClickReview = [this](const Game::DevilRef& devil) { go(DevilReview::Argument{devil}); };
    view_->btn_exec->SetTextLabel(GetText("pictures_browse_confirm_exec"));
    view_->btn_exec->onClick = [this] { act(summon()); };
    // showSelected() greys the button for two reasons, and registration is checked first: a devil
    // that is both unregistered and too dear gives the message that the player does not have it.
    view_->btn_exec->onInvalied = [this] {
        Common::UI::showFlyText(GetText(model_->CheckFlg(selected_) ? "pictures_less_resource" : "pictures_not_have"));
    };
}

Routine Control::begin() {
    const Game::Tutorial::Lesson lesson = argument()->igt;
    if (Game::Tutorial::isDue(lesson, Server::Define::Tutorial::INGAME_PICTURES)) co_await explain(lesson);
}

// Tickets and devil counts are read at this moment, since a summon may have changed them after
// load(). The entries are those that load() received.
void Control::back() {
    const Game::DevilBox& box = Game::devilBox();
    leave(Result{entries_, box.DevilMax(), box.DevilNum(), Game::PlayerInfo::Model::Ticket()});
}

// Writes into the scene's own argument: load() reads the archetype from it and open() the selected
// kind when the player returns.
void Control::hide() {
    const auto kept = argument();
    kept->selected = selected_;
    kept->archetype = model_->viewing_type;
}

void Control::dress(Game::DevilList::Icon& icon) {
    const Game::SCDevil& devil = *icon.Devil();
    icon.SetValueIcon(false);
    icon.SetPriceText(GetText("pictures_no", devil.BD()->pictures_no), false);
    // Validity follows the viewed archetype, so the same devil can be valid on one tab and not on
    // another.
    icon.SetValid(model_->CheckFlg(devil.id));
    icon.SetLongPress(model_->CheckFlg(devil.id));
    icon.SetSelected(devil.id == selected_);
}

void Control::showList(std::optional<int> focus) {
    view_->btn->Show(model_->choices);
    view_->grid->Show(model_->SortAndFilter(), Game::DevilList::Icon::ViewType::Grade, focus);
}

// TabChange() also comes through here, so a new tab replays the animation and the sound for the
// kind already chosen.
void Control::select(int kind) {
    selected_ = kind;
    showSelected();
    view_->cardAnim->trigger("entry");
    Common::SE::Play(Common::SE::Cue::DialogOpen);
}

// Needs selected_ to be a kind that has an entry in the model. It is 0 until something is chosen,
// which is why open() and TabChange() test it before they call.
void Control::showSelected() {
    const Game::DevilRef devil = model_->devilOf(selected_);
    const bool isRegistered = model_->CheckFlg(selected_);
    const int cost = Game::Devil::GetCost(*devil->BD(), devil->arc);
    view_->goHint->setActive(false);
    view_->goSelection->setActive(true);
    view_->goUnregistered->setActive(!isRegistered);
    view_->devil_view->UpdateDevil(devil, {.isAnalyze = !isRegistered, .isReview = true});
    view_->txt_devil_num->setText(GetText("pictures_no", devil->BD()->pictures_no));
    view_->btn_exec->SetTextValue(GetText("pictures_ticket", cost));
    // With a cost of 300, 299 tickets grey the button and 300 do not.
    view_->btn_exec->SetGrayScale(!isRegistered || Game::PlayerInfo::Model::Ticket() < cost);
    // Dresses the icons again, so that the mark moves from the former choice to the new one.
    view_->grid->Redress();
}

// In the order of the numbers the same entries stay in view.
void Control::TabChange(int archetype) {
    model_->viewing_type = archetype;
    // Under another sort or a filter, the archetype can change which entries are listed and where,
    // so the list starts again at its top.
    showList(model_->CheckFilter() ? std::optional(0) : std::nullopt);
    if (selected_ != 0) select(selected_);
}

Routine Control::summon() {
    using Game::DevilBox;
    // Asks whether one more devil fits. NotExec ends with a notice, Safety opens the confirmation,
    // and any other answer offers to expand the box, which leads to the shop if the player
    // accepts.
    const auto room = Game::devilBox().IsCapacityUp(1);
    if (room == DevilBox::NotExec)
        co_await reads(GetText("pictures_summon_limit"));
    else if (room == DevilBox::Safety)
        co_await visit(Browse::Confirm::Argument{model_->devilOf(selected_)});
    else if (co_await DevilBox::expand())
        co_return go(Shop::Argument());
    // The tickets may have dropped in the pop-up, so the price button has to be judged again.
    showSelected();
}

Routine Control::explain(Game::Tutorial::Lesson lesson) {
    // Can be null when the grid has no icon to give, hence the test before it is selected.
    const auto first = view_->grid->icon(0);
    const Game::Tutorial::Targets targets{view_->tab, first, {view_->grid, "tutorial_tgt_wipe_0"}};
    if (!co_await Game::Tutorial::step(lesson, 2, targets)) co_return;
    // Chooses the entry first, so that the card and the price are filled in when the lesson points
    // at the summon button.
    if (first) select(first->Devil()->id);
    co_await Game::Tutorial::teach(lesson, {view_->btn_exec}, 3);
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<Browse::Confirm::Control>();
    all.components<View, Browse::Confirm::View>();
}

}  // namespace Ashgrove::Scenes::Pictures
