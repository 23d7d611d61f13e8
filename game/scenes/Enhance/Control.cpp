/*
 * Lets the player feed devils and items to a base devil for experience. load() gets the server's
 * terms, on which the cost, the level limit and the preview rest; the shared growth screen then
 * asks the refusals here as the player chooses. operation() wraps the choice and its price in an
 * Enhancement, which sends the request and plays the result.
 */
#include "game/scenes/Enhance/Control.h"

#include "engine/world/waits.h"
#include "game/common/scene/Catalogue.h"
#include "game/features/growth/enhancing.h"
#include "game/http/define/Tutorial.h"

namespace Ashgrove::Scenes::Enhance {
namespace {

namespace Growth = Game::Growth;
namespace Rules = Growth::Enhancing;

class Enhancement : public Growth::PaidOperation {
public:
    using PaidOperation::PaidOperation;

private:
    // A failed request leaves isGreat false, and grow() is still called with the empty reply.
    Task<bool> send() override {
        const auto reply = co_await feed<Http::Enhance::EnhanceExecRequest>(true);
        isGreat = reply && reply->success;
        co_return grow(reply);
    }

    Routine present(Ref<Growth::ResultView> view) override {
        const auto result = view->fill<ResultPanel>("Prefabs/Enhance/enhance_result_ui");
        result->Setup(before, after());
        co_await view->entry();
        view->announce(isGreat ? "enhance_great_success" : "enhance_complete", isGreat);
        result->stats->ShowGains(before, after(), Growth::NoGain::Plus);
        // Once hurried, the pause is dropped. countUp() gets a function and not a flag, so it also
        // notices a hurry that comes during the count.
        if (!view->isHurried()) co_await engine::seconds(0.5f);
        co_await result->countUp(before, after(), [view] { return view->isHurried(); });
    }
};

}  // namespace

Task<bool> Control::load() {
    terms_ = co_await ask(Http::Enhance::EnhanceRequest::Create());
    // Nothing below may run without terms, since cost(), draw() and refuseMaterial() dereference
    // them unchecked.
    if (!terms_) co_return turnsBack();
    take(*terms_, Rules::ITEM_TYPE, Server::Define::Tutorial::INGAME_BUILDUP_ENHANCE);
    takeMoney(*terms_);
    co_return co_await Screen::load();
}

void Control::open() {
    view_ = create<View>("Prefabs/Enhance/enhance_ui");
    view_->autoBtn->onClick.add([this] {
        setBase(selection.base);  // the list keeps what is chosen, also when the filter hides it
        Rules::pickMaterials(*terms_, *stock, listed(), selection);
        refresh();
    });
    openView(view_, {.title = "buildup_btn_1", .hint = "enhance_info_1", .resources = Resources::Single});
}

size_t Control::slotsFor(const SCDevil&) const { return Rules::SLOTS; }

Growth::Refusal Control::refuseBase(const SCDevil& entry) const { return Rules::refuseBase(stock->duties, entry); }

Growth::Refusal Control::refuseMaterial(const SCDevil& entry) const {
    // A devil already in a slot is not refused for the top level, but an item counts as new each
    // time.
    const bool isNew = entry.isItem || selection.slotOf(entry) < 0;
    if (isNew && Rules::reachesTop(*terms_, *stock, selection)) return "enhance_because_level_max";
    return Rules::refuseMaterial(stock->duties, entry);
}

Growth::Refusal Control::refuseOk() const {
    return Rules::refuseOk(selection, cost(), Game::PlayerInfo::Model::Macca());
}

std::optional<int> Control::cost() const {
    // One lent devil among the chosen makes this 0. When the rules give no price the result is
    // empty: draw() shows 0 for it, while refuseOk() passes the empty value on.
    return selection.isAmong(course->lentDevils()) ? 0 : Rules::Cost(*terms_, selection);
}

void Control::draw() {
    view_->RefreshExpData(selection.base, Rules::PlusExp(*terms_, *stock, selection));
    view_->autoBtn->setInteractable(bool(selection.base));
    view_->ok->SetValue(Game::Payment::Price::macca(cost().value_or(0)).text());
    setBanner(GetText(selection.base ? "enhance_info_msg_2" : "enhance_info_msg_1"));
    askFor("enhance_info_1", "enhance_info_2");
}

Growth::OperationRef Control::operation() { return std::make_shared<Enhancement>(Rules::Cost(*terms_, selection)); }

void list(Catalogue& all) {
    all.screen<Control>();
    Game::Growth::listSteps(all, feature);
    all.components<View, ResultPanel>();
}

}  // namespace Ashgrove::Scenes::Enhance
