/*
 * Raises a devil by one star, for macca and other devils. load() gets the server's terms, the
 * shared growth screen asks the refusals here while the player chooses, and operation() wraps the
 * choice in an Evolution. That sends the request, shows the result and, if the reply brought a
 * campaign card, names the card's screen as what follows.
 */
#include "game/scenes/Evolve/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/features/growth/evolving.h"
#include "game/http/define/Tutorial.h"
#include "game/scenes/Evolve/LimitedBonus.h"

namespace Ashgrove::Scenes::Evolve {
namespace {

namespace Growth = Game::Growth;
namespace Rules = Growth::Evolving;

class Evolution : public Growth::PaidOperation {
public:
    using PaidOperation::PaidOperation;

private:
    // The base class describes first, so that this has the last word on the button: a price that
    // can't be paid blocks the confirmation.
    void describe(Growth::ConfirmView& view) override {
        PaidOperation::describe(view);
        view.btnYes->setInteractable(price().canBePaid());
    }

    Task<bool> send() override {
        const auto reply = co_await feed<Http::Evolve::EvolveExecRequest>();
        // Kept for sequel(), which leads nowhere when no reply came or it brought no card.
        if (reply) card_ = reply->limited_bonus;
        co_return grow(reply);
    }

    Routine present(Ref<Growth::ResultView> view) override {
        const auto result = view->fill<ResultPanel>("Prefabs/Evolve/evolve_result_ui");
        result->Setup(before, after());
        co_await view->entry();
        // The stars come one by one and the gauges after them; the gains wait until both are done.
        co_await result->lightStars(after().rarity);
        co_await result->stats->fillGauges(before);
        view->announce("evolve_complete");
        result->stats->ShowGains(before, after(), Growth::NoGain::Blank);
    }

    std::optional<Sys::Scene::Destination> sequel() const override {
        if (!card_) return {};
        return LimitedBonus::Argument{card_};
    }

    std::shared_ptr<Http::LoginBonus::SCLoginBonusLimited> card_;
};

}  // namespace

Task<bool> Control::load() {
    terms_ = co_await ask(Http::Evolve::EvolveRequest::Create());
    if (!terms_) co_return turnsBack();
    take(*terms_, Rules::ITEM_TYPE, Server::Define::Tutorial::INGAME_BUILDUP_EVOLVE);
    takeMoney(*terms_);
    co_return co_await Screen::load();
}

void Control::open() {
    view_ = create<View>("Prefabs/Evolve/evolve_ui");
    openView(view_, {.title = "buildup_btn_4", .resources = Resources::Single});
}

Growth::Refusal Control::refuseBase(const SCDevil& entry) const { return Rules::refuseBase(stock->duties, entry); }

Growth::Refusal Control::refuseMaterial(const SCDevil& entry) const {
    return Rules::refuseMaterial(stock->duties, selection, entry);
}

Growth::Refusal Control::refuseOk() const {
    return Rules::refuseOk(selection, cost(), Game::PlayerInfo::Model::Macca());
}

Game::Devils Control::listed() {
    std::vector<int64_t> ready;
    // The model gets the devils that are ready before Screen::listed() is asked for the list;
    // during a course it gets none.
    if (!course->isOn())
        for (const SCDevil& devil : model.Devils())
            if (Rules::isReady(devil)) ready.push_back(devil.uniq);
    model.SortSelected(ready);
    return Screen::listed();
}

std::optional<int> Control::cost() const {
    // The price depends on the base alone, but one lent devil among the chosen makes it 0.
    return selection.isAmong(course->lentDevils()) ? 0 : Rules::Cost(*terms_, selection.base);
}

void Control::draw() {
    view_->ShowPreview(selection.base);
    view_->ok->SetValue(Game::Payment::Price::macca(cost().value_or(0)).text());
    // No base, a choice that is still refused, and a choice that is ready each have their own
    // banner.
    setBanner(GetText(!selection.base ? "evolve_info_msg_1" : refuseOk() ? "evolve_info_msg_2" : "evolve_info_msg_3"));
    askFor("evolve_info_1", "evolve_info_2");
}

Growth::OperationRef Control::operation() { return std::make_shared<Evolution>(Rules::Cost(*terms_, selection.base)); }

void list(Catalogue& all) {
    all.screen<Control>();
    Game::Growth::listSteps(all, feature);
    all.screen<LimitedBonus>();
    all.components<View, ResultPanel>();
}

}  // namespace Ashgrove::Scenes::Evolve
