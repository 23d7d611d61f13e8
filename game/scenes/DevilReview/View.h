#pragma once

#include "engine/canvas/InputField.h"
#include "engine/world/ComponentTable.h"
#include "framework/ugui/TableViewController.h"
#include "game/common/ui/Tab.h"
#include "game/common/ui/parts.h"
#include "game/features/devil/IllustView.h"
#include "game/scenes/DevilReview/Model.h"

namespace Ashgrove::Scenes::DevilReview {

// Who has said what and when, with a button to the devil that they show.
class BalloonView : public engine::Component {
public:
    void Setup(const Comment& comment);
    void Refresh(const Comment& comment);  // without its entry

    engine::Action<const Comment&> onClick;

protected:
    void created() override;

private:
    Ref<engine::Text> txtName, txtMsg, txtTime;
    Ref<engine::RawImage> rimgPoster;
    Ref<engine::Button> btnDevil;
    Ref<engine::Animator> anim;
    FIELDS(txtName, txtMsg, txtTime, rimgPoster, btnDevil, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};

    Comment comment_;
};

// A comment on the board. The player can delete their own, and like each of the others once.
class ItemView : public ZORNFW::uGUI::TableViewCell<Comment> {
public:
    void UpdateContent(const Comment& comment, int index) override;

    engine::Action<const Comment&> onDevil, onDelete, onLike, onPlayer;

protected:
    void created() override;

private:
    Ref<BalloonView> balloon;
    Ref<engine::Button> btnDelete, btnLike, btnPlayer;
    Ref<engine::Text> txtLike;
    Ref<Node> goBest, goLiked;
    FIELDS(balloon, btnDelete, btnLike, btnPlayer, txtLike, goBest, goLiked)

    Comment comment_;
};

// Gives each comment as much room as it needs, for up to eight lines. The rest is cut off.
class TableView : public ZORNFW::uGUI::TableViewController<Comment> {
public:
    static constexpr int mostLines = 8;

    void Setup(const std::vector<Comment>& comments);  // from the top
    void Refresh() { UpdateContents(); }               // scrolled as it is

protected:
    float CellSizeAtIndex(int index) const override;

private:
    Ref<engine::Text> txtMeasure;  // unseen, and set like a row's message
    float minSize = 0, margin = 0;
    FIELDS_BEFORE(TableRows, txtMeasure, minSize, margin)
};

//     | devil       skills, stones |
//     |   latest    |  most liked  |
//     | comments                   |
//     | [x] show my devil          |
//     | ..................    send |
class View : public engine::Component {
public:
    void Setup(int kind, SortType sort);
    void Refresh(const std::vector<Comment>& comments);
    void RefreshItems() { tableView->Refresh(); }
    void ClearText() { inpComment->setText(""); }
    std::vector<Ref<Node>> tabs() const { return tab->node().children(); }

    engine::Action<const std::string&, bool> onPost;  // and whether the player shows their devil with it
    engine::Action<const Comment&> onClickDevil, onClickDelete, onClickLike, onClickPlayer;
    engine::Action<SortType> onChangeSort;
    Ref<engine::Button> btnSkills, btnStones;

private:
    void showDevil(int kind);

    Ref<engine::RawImage> rimgDevil;
    Ref<Game::Devil::IllustView> illustView;
    Ref<engine::Text> txtDevilName, txtRace;
    Ref<Common::UI::Tab> tab;
    Ref<TableView> tableView;
    Ref<Node> goEmpty;
    Ref<engine::InputField> inpComment;
    Ref<engine::Toggle> tglOpen;
    Ref<engine::Button> btnSend;
    Ref<engine::Animator> anim;
    FIELDS(btnSkills, btnStones, rimgDevil, illustView, txtDevilName, txtRace, tab, tableView, goEmpty, inpComment,
           tglOpen, btnSend, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};
};

}  // namespace Ashgrove::Scenes::DevilReview
