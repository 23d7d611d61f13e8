/*
 * Draws the review board: the devil at the head, the tabs, the comments and the field for a new
 * one. TableView measures and cuts each message, ItemView fills a row and its BalloonView, and a
 * row's buttons pass their comment up through the actions to View and from there to its owner.
 * Height and cut text are kept in the shared comment records, so they outlast the rows.
 */
#include "game/scenes/DevilReview/View.h"

#include "engine/base/utf8.h"
#include "game/common/labels/icons.h"
#include "game/common/labels/texts.h"
#include "game/common/session/Session.h"
#include "game/features/devil/badges.h"
#include "game/http/master/master.h"
#include "game/http/summoner/records.h"

namespace Ashgrove::Scenes::DevilReview {
namespace {

// What stands on the first lines of a text, as it is broken there.
std::string firstLinesOf(const engine::Text& text, int lines) {
    const std::vector<engine::Rect> places = text.places();
    for (size_t i = 1; i < places.size(); ++i) {
        // A character that stands lower than the one before it begins a new line. For two lines
        // with breaks at 5 and 9, the first break leaves one line to go, and the second cuts the
        // text to its first 9 characters.
        if (places[i].min.y >= places[i - 1].min.y || --lines > 0) continue;
        // Decoded first, because i counts characters and not bytes.
        std::u32string kept = engine::decodeUtf8(text.text()).substr(0, i);
        // A line break left at the end would take up a line of its own.
        if (kept.ends_with(U'\n')) kept.pop_back();
        return engine::encodeUtf8(kept);
    }
    return text.text();
}

}  // namespace

void BalloonView::created() {
    // Hands on a copy of the pointer, which stays valid if the handler causes comment_ to be
    // replaced.
    btnDevil->onClick.add([this] { onClick(Comment(comment_)); });
}

void BalloonView::Setup(const Comment& comment) {
    Refresh(comment);
    anim->trigger("entry");
}

void BalloonView::Refresh(const Comment& comment) {
    namespace Static = Common::Static;
    comment_ = comment;
    txtName->setText(comment->user_name);
    txtMsg->setText(comment->msg);
    txtTime->setText(Static::TimeToString(comment->msg_ts, "yyyy/MM/dd HH:mm"));
    btnDevil->node().setActive(comment->is_open);
    const auto& summoner = Common::Context::FindSummoner(comment->smn_id);
    rimgPoster->node().setActive(summoner != nullptr);
    if (summoner) Common::UI::showPicture(rimgPoster, GetImageFilePath(Static::Icon::SummonerBustup, summoner->img));
}

void ItemView::created() {
    balloon->onClick = [this](const Comment& comment) { onDevil(comment); };
    btnDelete->onClick.add([this] { onDelete(Comment(comment_)); });
    btnLike->onClick.add([this] { onLike(Comment(comment_)); });
    btnPlayer->onClick.add([this] { onPlayer(Comment(comment_)); });
}

void ItemView::UpdateContent(const Comment& comment, int) {
    // The balloon is set up only when the row gets another record, so a redraw after a like
    // doesn't play its entry again. What a like changes is set below each time.
    if (std::exchange(comment_, comment) != comment) balloon->Setup(comment);
    node().setName("comment_" + std::to_string(comment->msg_id));
    const bool isOwn = comment->user_id == session.UserID();
    btnDelete->node().setActive(isOwn);
    btnLike->setInteractable(!isOwn && !comment->is_liked);
    goLiked->setActive(comment->is_liked);
    txtLike->setText(std::to_string(comment->like));
    goBest->setActive(comment->is_best);
}

void TableView::Setup(const std::vector<Comment>& comments) {
    Clear();
    // The list is stopped and put back to the top before it gets new data, or an old swing could
    // carry on into it.
    CachedScrollRect().stop();
    CachedScrollRect().content->rect()->setAnchoredPosition({0, 0});
    tableData = comments;
    UpdateContents();
}

float TableView::CellSizeAtIndex(int index) const {
    if (size_t(index) >= tableData.size()) return 0;
    Http::Devil::SCComment& comment = *tableData[size_t(index)];
    // 0 stands for not yet measured. A best comment is in both lists and needs measuring only
    // once.
    if (comment.height != 0) return comment.height;
    txtMeasure->setText(comment.msg);
    comment.msg = firstLinesOf(*txtMeasure, mostLines);
    txtMeasure->setText(comment.msg);
    // With a margin of 40 and a minSize of 120, a text of 60 gives 120, and one of 200 gives 240.
    return comment.height = std::max(txtMeasure->preferredHeight() + margin, minSize);
}

void View::Setup(int kind, SortType sort) {
    showDevil(kind);
    // The rows call the view's actions at the tap, so the owner can set those after Setup.
    tableView->onCreate = [this](const Ref<TableView::Cell>& row, int) {
        const auto item = row->node().get<ItemView>();
        item->onDevil = [this](const Comment& comment) { onClickDevil(comment); };
        item->onDelete = [this](const Comment& comment) { onClickDelete(comment); };
        item->onLike = [this](const Comment& comment) { onClickLike(comment); };
        item->onPlayer = [this](const Comment& comment) { onClickPlayer(comment); };
    };

    // Not whenever the edit ends, or a click beside the field would post half a sentence.
    const auto post = [this] { onPost(inpComment->text(), tglOpen->isOn()); };
    inpComment->characterLimit = Http::Devil::DevilReviewSendRequest::longestMessage;
    inpComment->onSubmit.add([post](const std::string&) { post(); });
    btnSend->onClick.add(post);

    tab->SetTexts({"devil_review_sort_time", "devil_review_sort_like"});
    // Chosen before onChangeTab is set, so the first choice isn't reported as a change. The tabs
    // stand in the order of SortType, which the casts rely on.
    tab->SetOn(int(sort));
    tab->onChangeTab = [this](int chosen) { onChangeSort(SortType(chosen)); };
    anim->trigger("entry");
}

void View::showDevil(int id) {
    const auto& kind = Common::Context::FindDevil(id);
    // For an unknown kind, such as 0, the head stays as it is.
    if (!kind) return;
    Common::UI::showPicture(rimgDevil, GetImageFilePath(Common::Static::Icon::DevilMedium, kind->img));
    illustView->Setup(kind->img);
    txtDevilName->setText(kind->name);
    txtRace->setText(Common::Context::FindDevilRaceName(kind->race));
}

void View::Refresh(const std::vector<Comment>& comments) {
    tableView->Setup(comments);
    goEmpty->setActive(comments.empty());
}

}  // namespace Ashgrove::Scenes::DevilReview
