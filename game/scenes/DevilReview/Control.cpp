/*
 * Runs the review board of one kind of devil. load fetches the board and fills the model, open
 * builds the view and ties its actions to requests, and begin teaches the board's lesson. What the
 * player does is sent first, and the model and the view change only once the server has answered.
 * The skills and stones pages get their rankings from the board as it was loaded.
 */
#include "game/scenes/DevilReview/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/common/session/Session.h"
#include "game/common/ui/dialog/questions.h"
#include "game/features/tutorial/steps.h"
#include "game/http/define/Game.h"
#include "game/http/define/Tutorial.h"
#include "game/scenes/DevilReview/Magatama/Argument.h"
#include "game/scenes/DevilReview/Magatama/Control.h"
#include "game/scenes/DevilReview/Skill/Argument.h"
#include "game/scenes/DevilReview/Skill/Control.h"
#include "game/scenes/DevilSimple/Argument.h"
#include "game/scenes/PlayerSimple/Argument.h"

namespace Ashgrove::Scenes::DevilReview {

// Gives 0 when the argument has no devil.
int Control::kind() const {
    const Game::DevilRef devil = argument()->devil;
    return devil ? devil->id : 0;
}

Task<bool> Control::load() {
    board_ = co_await ask(Http::Devil::DevilReviewRequest::Create(kind()));
    // open and begin use board_ without a check, so they need a load that gave true.
    if (board_) model_.Initialize(*board_);
    co_return board_ != nullptr;
}

void Control::open() {
    frame({.tab = argument()->is_party ? Tab::Party : Tab::Facility,
           .background = Common::Background::party,
           .title = "devil_review",
           .back = true});
    view_ = create<View>("Prefabs/DevilReview/devil_review_ui");
    view_->Setup(kind(), model_.Sort);
    view_->onPost = [this](const std::string& text, bool isOpen) { act(post(text, isOpen)); };
    view_->onClickLike = [this](const Comment& comment) { act(like(comment->msg_id)); };
    view_->onClickDelete = [this](const Comment& comment) { act(remove(comment->msg_id)); };
    view_->onClickDevil = [this](const Comment& comment) { act(showDevil(comment->msg_id)); };
    view_->onClickPlayer = [this](const Comment& comment) { showPoster(comment->user_id); };
    view_->onChangeSort = [this](SortType sort) {
        // The model has the new order before showComments reads it. A tap on the tab that is
        // already on changes nothing, and so doesn't scroll the list back to the top.
        if (std::exchange(model_.Sort, sort) != sort) showComments();
    };
    view_->btnSkills->onClick.add([this] { add(Skill::Argument{board_->skills}); });
    view_->btnStones->onClick.add([this] { add(Magatama::Argument{board_->mgtms}); });
    showComments();
}

Routine Control::begin() {
    if (!board_->igt || board_->igt->id != Server::Define::Tutorial::INGAME_DEVIL_REVIEW) co_return;
    const auto tabs = view_->tabs();
    co_await Game::Tutorial::teach(board_->igt, {tabs.begin(), tabs.end()});
}

void Control::back() {
    const Game::DevilRef devil = argument()->devil;
    leave(Result{devil ? devil->uniq : 0});
}

// The text is taken by value, because the coroutine still needs it after the field's handler has
// returned.
Routine Control::post(std::string text, bool isOpen) {
    if (text.empty()) co_return;
    const auto reply = co_await ask(Http::Devil::DevilReviewSendRequest::Create(kind(), text, isOpen ? 1 : 0));
    if (!reply) co_return;
    // The reply brings the comments anew, so the model is filled again and not added to. Without a
    // reply the text stays in the field for another try.
    model_.Initialize(*reply);
    showComments();
    view_->ClearText();
    if (isOpen && reply->is_unhas) co_await reads(GetText("devil_review_unhas_msg"));
}

Routine Control::like(int64_t msg_id) {
    if (!co_await ask(Http::Devil::DevilReviewLikeRequest::Create(msg_id))) co_return;
    model_.LikeIt(msg_id);
    // Only the rows are drawn again, which keeps the scroll position. showComments would start
    // from the top.
    view_->RefreshItems();
}

Routine Control::remove(int64_t msg_id) {
    if (!co_await agrees(GetText("devil_review_delete_msg"))) co_return;
    if (!co_await ask(Http::Devil::DevilReviewDeleteRequest::Create(msg_id))) co_return;
    model_.Remove(msg_id);
    showComments();
}

Routine Control::showDevil(int64_t msg_id) {
    const auto reply = co_await ask(Http::Devil::DevilReviewInfoRequest::Create(msg_id));
    if (reply && reply->devil) add(DevilSimple::Argument{reply->devil});
}

void Control::showPoster(int user_id) {
    // The player's own comments lead nowhere.
    if (user_id == session.UserID()) return;
    add(PlayerSimple::Argument{user_id, Server::Define::Game::FRIEND_OFFER_ROUTE_DEVIL_REVIEW});
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<Skill::Control>();
    all.screen<Magatama::Control>();
    all.components<View, TableView, ItemView, BalloonView, UsageView, Skill::ItemView, Magatama::ItemView>();
}

}  // namespace Ashgrove::Scenes::DevilReview
