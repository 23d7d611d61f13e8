#pragma once

#include "game/features/devillist/ListScreen.h"
#include "game/features/growth/AltarScreen.h"
#include "game/features/growth/Operation.h"
#include "game/features/growth/widgets.h"

namespace Ashgrove::Game::Growth {

// What the view of a growth screen has. Its own derives from this, and leaves out by `without` what it doesn't have.
class View : public engine::Component {
public:
    Ref<DevilList::View> list;
    Ref<BasePanel> basePanel;
    Ref<Slots> slots;
    Ref<OkButton> ok;
    FIELDS(list, basePanel, slots, ok)
};

// A screen on which the player chooses a devil to grow, and what to feed it with. The choice is `selection`, and all
// that is seen is drawn from it anew by refresh. Stage, list, marks, slots, pop-ups and the three scenes after OK are
// taken care of. game/scenes/Enhance is a whole example; a new way of growing is
//
//     constexpr Growth::Feature feature{.screen = Destination::to<Argument>, .confirm = "Awaken.Confirm", ...};
//     class Awakening : public Growth::Operation { describe, send, present };
//     class Control : public With<Argument, Growth::Screen> {
//         Control() : With(feature, "awaken") {}
//         Task<bool> load() override {
//             const auto reply = co_await ask(AwakenRequest::Create());
//             if (!reply) co_return turnsBack();
//             take(*reply, noItems, Tutorial::INGAME_BUILDUP_AWAKEN);
//             co_return co_await Screen::load();
//         }
//         void open() override {
//             view_ = create<View>("Prefabs/Awaken/awaken_ui");
//             openView(view_, {.title = "buildup_btn_2"});
//         }
//         refuseBase, refuseOk, draw, operation
//     };
//     void list(Catalogue& all) { all.screen<Control>(); Growth::listSteps(all, feature); }
class Screen : public AltarScreen<DevilList::ListScreen> {
protected:
    static constexpr int noItems = -1;

    Screen(const Feature& feature, const std::string& identifier);

    // For load. The reply's tutorial is this screen's if it has this id.
    void take(const Http::Devil::StockResponse& reply, int itemType, int lessonId);
    static void takeMoney(const Http::Growth::PricedResponse& reply);
    // For open: furnishes the view, and sets the handlers of all but what is the screen's own.
    void openView(Ref<View> view, Frame::Parts parts);

    // The rules. A base without slots is replaced by a tap on another devil, which refuseBase is then asked about.
    virtual size_t slotsFor(const SCDevil&) const { return 0; }
    virtual Refusal refuseBase(const SCDevil& entry) const = 0;
    virtual Refusal refuseMaterial(const SCDevil&) const { return {}; }
    virtual Refusal refuseOk() const = 0;
    virtual void tag(Icon& icon) const { icon.SetDuty(stock->duties); }
    // The devils that follow the items in the list, as the player has sorted and filtered them.
    virtual void arrange(std::vector<DevilRef>&) const {}

    // What is the screen's own in its view; also the banner and the hint.
    virtual void draw() = 0;
    virtual OperationRef operation() = 0;
    virtual Routine explain() { return {}; }  // the screen's share in the lesson

    // In the bar below the list: what to choose next, until nothing more fits.
    void askFor(const char* base, const char* material = "") {
        setHint(!selection.base ? base : selection.isFull() ? "" : material);
    }
    void refresh(std::optional<int> focus = {});  // the list stays scrolled as it is, or goes to this entry
    virtual void setBase(const DevilRef& base);   // empties the slots; none clears all
    virtual void addMaterial(const DevilRef& material);
    engine::Action<const Devil::SkillRef&> showsSkill();  // a handler that opens its details
    void pressOk();
    // A part in which the player taps 0 for the first lent devil as the base, 1 for the second as a material, and then
    // OK. That is one of the targets from 2 on, which are the screen's own.
    Routine explainChoosing(int part, Tutorial::Targets targets);

    // Whoever overrides these calls them too.
    void dress(Icon& icon) override;
    void tapped(const DevilRef& entry) override;
    Devils listed() override;
    void show() override;

    Selection selection;
    std::shared_ptr<Stock> stock;

private:
    Routine begin() final;

    void release(size_t slot);
    Routine teach();
    Routine addOfSameOrigin(DevilRef devil);

    const Feature& feature_;
    Ref<View> parts_;
    OperationRef operation_;
};

}  // namespace Ashgrove::Game::Growth
