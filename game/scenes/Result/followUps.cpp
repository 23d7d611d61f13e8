/*
 * Leads the player through the last page and all that may follow it. showItems creates the page,
 * connects its clicks, waits until it has been presented, and then awaits prizes, orders, warnings
 * and news one after another, so that no two dialogs compete. Tutorials come last, since they
 * point at rows of the page, which must be free by then. What is shown depends on the fields of
 * outcome_ and on the battle, and a step whose field is empty is passed over.
 */
#include "engine/world/Scoped.h"
#include "engine/world/waits.h"
#include "game/battle/rules/Model.h"
#include "game/common/ui/dialog/questions.h"
#include "game/features/order/orders.h"
#include "game/features/prize/RewardDialog.h"
#include "game/features/prize/prizes.h"
#include "game/features/tutorial/steps.h"
#include "game/http/define/Game.h"
#include "game/http/define/Item.h"
#include "game/http/define/Tutorial.h"
#include "game/http/master/master.h"
#include "game/scenes/DevilSimple/Argument.h"
#include "game/scenes/Result/Control.h"

namespace Ashgrove::Scenes::Result {

Routine Control::showItems() {
    using Game::RewardDialog::Type;
    const Battle::Argument& fought = battle().argument;
    items_ = ZORNFW::uGUI::Manager::Create<ItemPage>("Prefabs/Result/result_list_ui", {.root = view_->itemPageRoot});
    items_->onClickMagatama = [this](const auto& stone, const auto& drop) { act(chooseSale(stone, drop)); };
    items_->onClickFriendOffer = [this](const auto& assist) { act(offerFriendship(assist.user->usr_id)); };
    items_->onAssistDevil = [this](const auto& assist) {
        add(DevilSimple::Argument{.userId = assist.user->usr_id, .uniqId = assist.helper->uniq});
    };
    // Playing again is offered for quests outside the park, and not when the outcome is marked as
    // a first one.
    if (fought.type == Battle::Argument::Quest && !fought.isPark && !outcome_.is_first) {
        view_->showAgain(fought.use_ap);
        showFrameWith(Resources::Result);
    }
    // In the arena the next button is hidden until the page has been presented, so the rows can
    // play to their end.
    view_->showNext(!outcome_.pvp);
    co_await items_->present(outcome_, battle_);
    view_->showNext(true);

    if (outcome_.first_prize) co_await showFirstPrize();
    if (outcome_.floor_reward)
        co_await Game::RewardDialog::show(outcome_.floor_reward,
                                          {.type = Type::GdFloorReward, .lv = fought.dungeonFloor});
    // The prize decides whether the dialog appears. The mission only gives the message, which is
    // empty when there is no mission.
    if (const auto& mission = battle().entry().twr_msn; outcome_.mission_prize)
        co_await Game::RewardDialog::show(outcome_.mission_prize,
                                          {.type = fought.isPark ? Type::ParkReward : Type::MissionReward,
                                           .message = mission ? mission->desc() : ""});
    co_await Game::Order::showNewest();
    // An empty text means that there is nothing to warn about.
    if (const std::string warning = Game::Prize::boxFullText(outcome_.is_magatama_max, outcome_.is_card_max);
        !warning.empty())
        co_await reads(warning);
    if (outcome_.is_secret_open) co_await showSecretQuest();
    co_await explainItems();
}

// Shows the first prize, and in the tutorial makes two lessons of it: one at the dialog's button,
// one at the first drop on the page.
Routine Control::showFirstPrize() {
    if (!teaches(Server::Define::Tutorial::INGAME_BATTLE_RESULT))
        co_return co_await Game::RewardDialog::show(outcome_.first_prize);
    // Created by hand, because the lesson needs the dialog's button to point at.
    const auto prize = Game::RewardDialog::View::Create(outcome_.first_prize, {});
    {
        const engine::Scoped dialog(prize);
        // When the step gives false, the dialog is still there to be answered, and the lesson
        // about the drop is left out. The block around it ends the dialog's scope before that
        // lesson points at the page.
        if (!co_await Game::Tutorial::step(outcome_.igt, 3, {prize->BtnTrs()}))
            co_return void(co_await answerOf(prize));
    }
    const Ref<DropView> drop = items_->firstDrop([](const auto&) { return true; });
    co_await Game::Tutorial::teach(outcome_.igt, {drop, {}, view_->goIgtForcus}, 4);
}

// Holds the news for a second before any lesson. The inner await asks for the tutorial first, and
// its result is what teach plays; after that the player has to touch the news to go on.
Routine Control::showSecretQuest() {
    const engine::Scoped news(ViewSecretDungeon::Create(outcome_.secret_devil_id, outcome_.secret_name));
    co_await engine::seconds(1);
    co_await Game::Tutorial::teach(
        co_await Game::Tutorial::check(Server::Define::Tutorial::INGAME_SECRET_QUEST_APPEAR));
    co_await news->waitForTouch();
}

Routine Control::explainItems() {
    using namespace Server::Define::Game;
    using namespace Server::Define::Tutorial;
    using Http::Prize::SCPrize;
    const auto isMagnetite = [](const SCPrize& prize) {
        return prize.type == PRIZE_TYPE_ITEM && prize.id == Server::Define::Item::MAGNETITE;
    };
    // The type is tested as well as the item that was found, because the id alone does not say
    // what kind of prize it belongs to.
    const auto awakens = [](const SCPrize& prize) {
        const auto& item = Common::Context::FindItem(prize.id);
        return prize.type == PRIZE_TYPE_ITEM && item && item->effect_type == ITEM_EFFECT_AWAKEN_MATERIAL;
    };
    const Ref<DropView> stone =
        items_->firstDrop([](const SCPrize& prize) { return prize.type == PRIZE_TYPE_MAGATAMA; });

    // Stands apart from the chain below, so it can be followed by one of those lessons.
    if (battle().IsGateDungeon() && battle().argument.dungeonTutorialType == 1)
        co_await Game::Tutorial::tell("tutorial/gd_p1_03/003", {items_->firstDrop(isMagnetite)});
    // At most one of these three runs. A friend lesson without an assist row falls through to the
    // next ones instead of ending the chain. If its step succeeds, the offer goes to the very
    // assist that was pointed at.
    if (teaches(INGAME_FRIEND_OFFER) && items_->firstAssist()) {
        if (co_await Game::Tutorial::step(outcome_.igt, 1, {items_->firstAssist()}))
            co_await offerFriendship(items_->firstAssist()->UserID());
    } else if (teaches(INGAME_AWAKEN_GET)) {
        co_await Game::Tutorial::teach(outcome_.igt, {items_->firstDrop(awakens)});
    } else if (teaches(INGAME_MAGATAMA_GET) && stone) {
        // Needs a stone on the page, and looks for new orders once more when the lesson is over.
        co_await Game::Tutorial::teach(outcome_.igt, {stone});
        co_await Game::Order::showNewest();
    }
}

}  // namespace Ashgrove::Scenes::Result
