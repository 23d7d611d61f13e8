/*
 * Runs a screen that lists loose stones, from the server's reply to the confirmations. load gets
 * the reply, begins the lesson and makes the model; openView ties the buttons, the grid and the
 * card to it. A change of part or order ends in relist, which lays out the grid again, while
 * refresh only dresses the items anew. Both finish with the subclass's draw.
 */
#include "game/features/magatama/Screen.h"

#include "game/common/ui/flytext/View.h"
#include "game/features/magatama/Confirm.h"
#include "game/http/define/Tutorial.h"
#include "game/scenes/MagatamaSimple/Argument.h"

namespace Ashgrove::Game::Magatama {

Task<bool> Screen::load() {
    auto reply = givenReply();
    if (!reply) reply = co_await ask(Http::Magatama::MagatamaRequest::Create());
    if (!reply) co_return turnsBack();
    const bool isLong = reply->igt && reply->igt->id == Server::Define::Tutorial::INGAME_BUILDUP_MAGATAMA;
    // Comes before the model, whose constructor already asks whether the long lesson is on. A
    // screen that can't guide that lesson begins with none.
    course->begin(!isLong || canGuide() ? reply->igt : nullptr, *reply);
    model = std::make_shared<Model>(reply);
    co_return co_await AltarScreen::load();
}

void Screen::openView(Ref<View> view, Frame::Parts parts) {
    parts_ = view;
    furnish(std::move(parts));
    parts_->magaSortBtn->onClickFilter = [this] {
        const auto follow = [this](auto&) { relist(true); };
        act(chooseOrder(model->choices, follow, Scenes::SortFilter::Argument::stones));
    };
    parts_->maga_dlg->onClickEnhance = [this](const StoneRef& stone) { offer(Errand::enhance, {stone}); };
    parts_->maga_dlg->onClickSell = [this](const StoneRef& stone) { offer(Errand::sell, {stone}); };
    parts_->maga_dlg->onClickClose = [this] {
        reset();
        refresh();
    };
    parts_->grid->dress = [this](MagaItemView& item) {
        const int64_t uniq = item.stone()->uniq;
        item.SetMarks(model->IsNewMaga(uniq), std::ranges::count(selected, uniq) > 0);
        item.SetLongPress(allowsLongPress());
    };
    parts_->grid->onClick = [this](const StoneRef& stone) { tapped(stone); };
    parts_->grid->onLongPress = [this](const StoneRef& stone) { add(Scenes::MagatamaSimple::Argument{stone}); };
}

void Screen::show() {
    // After a look at a stone's details, the selection and the list stay as they were.
    if (closedScene() == Scenes::MagatamaSimple::Argument::scene) return;
    reset();
    relist(false);
}

Routine Screen::begin() {
    // The lesson is handed to act, so begin itself doesn't wait for it.
    if (course->isOn()) act(followLesson());
    return {};
}

void Screen::hide() {
    // If no part was chosen before leaving, relist shows them all on return.
    if (!listedPart) listedPart = allParts;
    // Reports the stones that have lost their new mark. Nothing depends on the answer, hence the
    // empty handler and no indicator.
    if (const auto& seen = model->GetUsedMaga(); !seen.empty())
        Connect::Request(Http::Magatama::MagatamaCheckedRequest::Create(Http::Array<int64_t>(seen)),
                         [](const Http::Response&) {}, {.indicator = false});
}

void Screen::back() {
    if (course->isOn()) return Common::UI::FlyText::View::Add(GetText("magatama_tut_back"));
    close();
}

void Screen::list(int part) {
    listedPart = part;
    reset();
    relist(true);
}

void Screen::relist(bool fromTop) {
    // Until a part is chosen, the grid is left alone.
    if (listedPart) parts_->grid->Show(model->SortedMaga(*listedPart), fromTop);
    parts_->magaSortBtn->Show(model->choices);
    // Counts the stones of all parts, whichever part is listed.
    parts_->magaSortBtn->SetNum(
        GetText("game_num_slash_max", model->GetMagatamaPartNum(allParts), model->res->mgtm_max));
    draw();
}

void Screen::refresh() {
    parts_->grid->Redress();
    draw();
}

Task<bool> Screen::confirm(const char* scene, Stones stones) {
    // Shared with the confirmation, so that isDone can be read here once the visit ends.
    const auto errand = std::make_shared<Errand>(scene, model, std::move(stones));
    co_await visit(errand);
    co_return errand->isDone;
}

void Screen::offer(const char* scene, const Stones& stones) { add(Errand{scene, model, stones}); }

Routine Screen::followLesson() {
    co_await course->share(*this, explain());
    // SortedMaga orders the stones differently during a lesson, so they are laid out again after
    // it.
    relist(false);
}

}  // namespace Ashgrove::Game::Magatama
