/*
 * Declares the screen on which a devil is awakened, and the feature that describes it to the
 * shared growth code. Control overrides the steps where awakening differs: loading, refusing,
 * drawing, the operation and the explanation.
 */
#pragma once

#include "game/features/growth/Screen.h"
#include "game/scenes/Awaken/views.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Awaken {

// Used both by Control's constructor and by listSteps, so the names of the confirm, execute and
// result steps are the same where they are listed and where the screen uses them.
inline constexpr Game::Growth::Feature feature{.screen = Sys::Scene::Destination::to<Argument>,
                                               .confirm = "Awaken.Confirm",
                                               .execute = "Awaken.DoAwaken",
                                               .result = "Awaken.AwakenResult",
                                               .texts = "awaken",
                                               .confirmBanner = "awaken_confirm_msg",
                                               .resultBanner = "awaken_result_msg",
                                               .line = Game::Facility::Serif::DevilAwaken,
                                               .show = Game::Growth::View3D::Mode::Awaken,
                                               .baresAltar = true,
                                               .needsModel = false,
                                               .confirmPart = 3,
                                               .resultPart = 4};

// The player awakens a devil, with the items of its kind or with a scroll.
class Control : public Common::Scene::With<Argument, Game::Growth::Screen> {
public:
    Control() : With(feature, "awaken") {}

private:
    using Refusal = Game::Growth::Refusal;

    Task<bool> load() override;
    void open() override;
    Refusal refuseBase(const SCDevil& entry) const override;
    // Judges the selection together with useScroll_, so its answer is valid only for the way of
    // paying chosen last.
    Refusal refuseOk() const override;
    void dress(Icon& icon) override;
    void draw() override;
    Game::Growth::OperationRef operation() override;
    Routine explain() override;

    void payWith(bool useScroll);

    // Stays 1 until load takes the server's value; draw passes it on for the preview of the raised
    // status.
    float bonus_ = 1;
    bool useScroll_ = false;  // by the button that was pressed last
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Awaken
