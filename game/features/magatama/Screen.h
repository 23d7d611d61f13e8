#pragma once

#include "game/features/growth/AltarScreen.h"
#include "game/features/magatama/Model.h"
#include "game/features/magatama/StoneCard.h"
#include "game/features/magatama/StoneGrid.h"
#include "game/features/sortfilter/Button.h"

namespace Ashgrove::Game::Magatama {

// What the view of a screen with a list of stones has.
class View : public engine::Component {
public:
    Ref<StoneGrid> grid;
    Ref<SortFilter::Button> magaSortBtn;
    Ref<MagaDlgView> maga_dlg;  // for a stone of the list
    FIELDS(grid, magaSortBtn, maga_dlg)
};

// A screen on which the player chooses among their loose stones, part by part. Sorting, new marks,
// and the ways to enhancing, selling and a stone's details are taken care of.
class Screen : public Growth::AltarScreen<Frame::Screen> {
protected:
    // For open: furnishes the view, and sets the handlers of all but what is the screen's own.
    void openView(Ref<View> view, Frame::Parts parts);
    virtual std::shared_ptr<MagatamaResponse> givenReply() const { return {}; }
    virtual void tapped(const StoneRef& stone) = 0;
    // All but the list, from the screen's state.
    virtual void draw() = 0;
    // Nothing is chosen any more; it is drawn afterwards.
    virtual void reset() { selected.clear(); }
    virtual bool allowsLongPress() const { return true; }
    // The screen's share in the lesson. Not every screen can tell the long one.
    virtual Routine explain() { return course->teach(); }
    virtual bool canGuide() const { return false; }

    void list(int part);
    void refresh();
    // Lays one of the confirmations over the screen. Says whether anything was done there.
    Task<bool> confirm(const char* scene, Stones stones);
    void offer(const char* scene, const Stones& stones);  // the same, for a button
    void back() override;

    std::shared_ptr<Model> model;  // none when the server has refused
    std::optional<int> listedPart;
    std::vector<int64_t> selected;

private:
    Task<bool> load() final;
    void show() final;
    Routine begin() final;
    void hide() final;

    void relist(bool fromTop);
    Routine followLesson();

    Ref<View> parts_;
};

}  // namespace Ashgrove::Game::Magatama
