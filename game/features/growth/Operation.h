#pragma once

#include "framework/scene/Attribute.h"
#include "game/features/devillist/DevilBox.h"
#include "game/features/facility/Serif.h"
#include "game/features/growth/Confirm.h"
#include "game/features/growth/Selection.h"
#include "game/features/growth/View3D.h"
#include "game/features/tutorial/Course.h"

namespace Ashgrove {
struct Catalogue;
}

namespace Ashgrove::Game::Growth {

// The names by which one way of growing differs from the others.
struct Feature {
    Sys::Scene::Destination (*screen)();     // on which the player chooses
    const char *confirm, *execute, *result;  // the scenes after OK
    // "<texts>_devil_warning_title" and "_msg", "_confirm_because_lock", "_same_devil_warn", "_ng" and "_ok"
    const char* texts;
    const char *confirmBanner, *resultBanner;  // keys
    Facility::Serif::BuildupConfirm line;
    View3D::Mode show;
    bool warnsOfRare = false;
    bool sameOriginAsks = true;           // before a devil of the base's own kind becomes a material
    bool baresAltar = false;              // behind the confirmation, once the player comes back to it
    bool needsModel = true;               // for its show; when that can't be had, the player ends at the title
    int confirmPart = 0, resultPart = 0;  // of its tutorial; 0 is yes, and the last target Next
    bool lessonGoesOn = false;            // at the hub; else it is over, and leads to the town
    const char* lockedAtYes = nullptr;    // a key in place of "_confirm_because_lock"; an empty one says nothing
    const char* otherResult = nullptr;    // a second name of the result, for operations that ask for it
};

// For a feature's list: enters its three scenes after OK.
void listSteps(Catalogue& all, const Feature& feature);

// What the player has pressed OK for. The three scenes after that hand it on, and leave to it what is the feature's
// own.
//
//     Screen --OK--> confirm --yes, warnings--> execute --------------> result --Next--> Screen, cleared
//                    describe()                 send(), the stage's show   present()
class Operation {
public:
    using Handover = ZORNFW::Scene::Handover;

    virtual ~Operation() = default;

    // The screen fills these in.
    const Feature* feature = nullptr;
    Selection selection;
    std::shared_ptr<Stock> stock;
    SCDevil before;  // a copy, since the base changes when the reply comes

    bool hasGrown = false;  // the server has agreed
    bool isGreat = false, hasOtherResult = false;
    Tutorial::Targets explained;  // of the result: the tutorial's targets before Next

    // Fills the emptied confirmation, at first and after every pop-up.
    virtual void describe(ConfirmView& view) = 0;
    // Asks the server, and hands its answer to grow.
    virtual Task<bool> send() = 0;
    // Fills the result and plays it; Next comes when this ends.
    virtual Routine present(Ref<ResultView> view) = 0;

    // What Next does; it has gone back to the screen unless this gives a scene to lay over the result.
    virtual std::optional<Sys::Scene::Destination> sequel() const { return {}; }

protected:
    // Sends the selection as one of the feeding messages.
    template <class Request>
    auto feed(bool withZeros = false) const {
        const auto [base, devils, items, numbers] = selection.feeding(withZeros);
        return ask(Request::Create(base, devils, items, numbers));
    }
    // Applies an answer to the box and the purse. With no nothing has changed, and the player knows why.
    template <class Reply>
    bool grow(const Answer<Reply>& reply) {
        if (!reply) return false;
        devilBox().UpdateOwnDevils({reply->result_devil});
        Tutorial::Course::ofVisit()->give(*reply->result_devil);
        stock->spend(selection);
        hasGrown = true;
        if constexpr (requires { reply->money; }) PlayerInfo::Model::set(PlayerInfo::ResourceType::Gold, reply->money);
        return true;
    }
    const SCDevil& after() const { return *selection.base; }  // once it has grown
};
using OperationRef = std::shared_ptr<Operation>;

// One that takes materials and macca, unless all of the devils are lent.
class PaidOperation : public Operation {
public:
    explicit PaidOperation(std::optional<int> cost) : cost_(cost) {}
    void describe(ConfirmView& view) override;

protected:
    // As it is now: a lent devil that is locked behind the question becomes the player's.
    Payment::Price price() const;

private:
    std::optional<int> cost_;
};

// The argument of the three scenes.
struct Pending {
    const char* scene = "";  // the feature's
    OperationRef operation = {};
};

}  // namespace Ashgrove::Game::Growth
