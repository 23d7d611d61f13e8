#pragma once

#include <any>
#include <optional>

#include "engine/canvas/Hold.h"
#include "framework/scene/Base.h"
#include "framework/ugui/Manager.h"
#include "game/common/connect/ask.h"
#include "game/common/ways/Attribute.h"

namespace Ashgrove::Common::Scene {

class Base;

// What plays on a screen, and all that most screens need: `all.screen<Control>()` makes a scene of it.
//
//   receive - load - open - show - begin      the player acts      pause - hide - end
//                            ^--- resume ---- back from a scene that was laid over it
//
// Taps and the back key reach it only while the player is meant to act, so its handlers are set once, in open. All that
// it has made or kept goes with it, and so do its routines.
class Screen : public engine::Component {
public:
    using Attribute = Sys::Scene::Attribute;
    using Handover = ZORNFW::Scene::Handover;
    using Layer = ZORNFW::uGUI::Layer;

    // Whether a way out has been taken.
    bool isLeaving() const { return isLeaving_; }

protected:
    // Steps, in their order

    // A result of another scene that no routine awaits; each comes once. A screen that is made anew on the way back
    // gets it before it loads, and keeps in its argument what it must still know the time after.
    virtual void receive(const Handover&) {}
    // Asks for what the screen shows, while the last one is leaving. If it ends with no, the player goes to the title
    // and no further step is taken.
    virtual Task<bool> load() { co_return true; }
    // For load, when there is nothing to open and the title is too far: `if (!reply) co_return turnsBack();`. The only
    // step that follows is turnBack.
    bool turnsBack() { return isTurningBack_ = true; }
    virtual void turnBack();                  // to the screen that the player comes from
    virtual void open() {}                    // makes the view
    virtual Routine prepare() { return {}; }  // what must still be done unseen, such as setting up a stage
    virtual void show() {}                    // it comes on screen, first or again
    virtual Routine begin() { return {}; }    // the player can act, for the first time
    virtual void resume() {}                  // and again, after a scene that lay over it
    virtual void back() { leave(); }          // the back key
    virtual void pause() {}                   // another scene is coming, and the player can't act any more
    virtual void hide() {}                    // the player has gone on, or a scene is laid over it
    virtual void end() {}

    // The scene that the player has come back from, in all steps that follow; empty before the first.
    std::string closedScene() const;
    // Whether the player can act on it now.
    bool isInControl() const;

    // Makes a template in the screen's layer; takes over what others have made, also another screen; holds anything
    // until the screen ends.
    template <class View = Node>
    Ref<View> create(const std::string& path) {
        if constexpr (std::is_same_v<View, Node>)
            return createNode(path);
        else
            return createNode(path)->template get<View>();
    }
    template <class Part>
    Ref<Part> own(Ref<Part> part) {
        if constexpr (std::is_same_v<Part, Node>)
            take(part);
        else if (part)
            take(&part->node());
        return part;
    }
    void keep(std::any thing) { kept_.push_back(std::move(thing)); }
    // For load: files of the bundle server that stay until the screen ends. No, when one can't be had, as the player
    // knows.
    Task<bool> needs(std::vector<std::string> files);

    // Does what the player asked for; taps and the back key wait until it has ended. One at a time: a second is
    // dropped.
    void act(Routine action);

    // Ways out. The first one stands. `go` leaves a way back.
    //
    //     go(Shop::Argument());
    //     change(Attribute::NoReturn(Map::Argument{.is_tutorial = true}));
    //     const auto result = co_await visit(Offer::Argument{offer});
    void go(Sys::Scene::Destination to) { change(Attribute::Backable(std::move(to))); }
    void change(const Sys::Scene::AttributeRef& way);
    void leave(Handover result = {});
    // Lays a scene over this one; `visit` also waits until the player is back, and gives its result or none.
    void add(const Sys::Scene::Destination& to);
    Task<Handover> visit(Sys::Scene::Destination to);
    template <Sys::Scene::Leading Argument>
    requires requires { typename Argument::Result; }
    Task<std::shared_ptr<typename Argument::Result>> visit(Argument argument) {
        const Handover result = co_await visit(Sys::Scene::Destination(std::move(argument)));
        co_return result.as<typename Argument::Result>();
    }

    // A pop-up lies in the overlay layer and leaves the screen below it in sight. Any other screen hides that one.
    bool isPopUp = false;
    // Whether that is back in sight, too, when another screen has hidden both.
    bool bringsBackBelow = true;

    // For what stands between this class and the screens: called after show, and when a screen hides this one.
    virtual void showFrame() {}
    virtual void hideFrame() {}

private:
    friend class Base;
    template <Sys::Scene::Leading, std::derived_from<Screen>>
    friend class With;

    Ref<Node> createNode(const std::string& path);
    void take(const Ref<Node>& node);
    Routine loading();
    Routine starting();
    Routine acting(Routine action);
    bool mayLeaveFor(const std::string& scene);
    void uncover();
    void setCovered(bool covered);

    Base* scene_ = nullptr;
    Handover argument_;
    std::optional<engine::Signal<Handover>> visit_;
    Handover visitResult_;
    std::vector<Ref<Node>> owned_;
    std::vector<Ref<engine::Component>> covered_;  // switched off while another screen lies over this one
    std::vector<std::any> kept_;
    std::optional<engine::Hold> waiting_;  // while the player isn't meant to act
    engine::RunningRoutine action_;
    int64_t opened_ = 0;  // the moment, as holds count
    bool hasFailed_ = false, isTurningBack_ = false, hasBegun_ = false, isLeaving_ = false;
};

// A small window over a screen.
class PopUp : public Screen {
protected:
    PopUp() { isPopUp = true; }
};

// A screen of any kind that knows what it was entered with:
//
//     class Control : public With<Argument, PopUp> { ... argument()->devil ... };
template <Sys::Scene::Leading Own, std::derived_from<Screen> Kind = Screen>
class With : public Kind {
public:
    using Argument = Own;

protected:
    using Kind::Kind;
    std::shared_ptr<Argument> argument() const {
        const auto given = this->argument_.template as<Argument>();
        if (!given) throw std::logic_error("this isn't the scene of that argument");
        return given;
    }
};

// The scene of a screen, which the function adds to the node. The argument is for players who come without.
std::shared_ptr<ZORNFW::Scene::Base> makeScreen(const std::string& name, const Ref<Node>& parent,
                                                Ref<Screen> (*add)(Node&), Screen::Handover argument);

}  // namespace Ashgrove::Common::Scene
