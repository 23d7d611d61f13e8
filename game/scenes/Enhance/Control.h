/*
 * Declares the enhancing screen on top of the shared growth screen, and the feature that fits the
 * shared steps to it. The base class calls the overrides; they lean on terms_, which load() fills,
 * and on view_, which open() creates.
 */
#pragma once

#include "game/features/growth/Screen.h"
#include "game/scenes/Enhance/views.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Enhance {

// The parts go on from the 1 that explain() passes: confirming is 2 and the result 3.
inline constexpr Game::Growth::Feature feature{.screen = Sys::Scene::Destination::to<Argument>,
                                               .confirm = "Enhance.Confirm",
                                               .execute = "Enhance.DoEnhance",
                                               .result = "Enhance.EnhanceResult",
                                               .texts = "enhance",
                                               .confirmBanner = "enhance_info_msg_3",
                                               .resultBanner = "enhance_result_msg",
                                               .line = Game::Facility::Serif::DevilEnhance,
                                               .show = Game::Growth::View3D::Mode::Enhance,
                                               .warnsOfRare = true,
                                               .confirmPart = 2,
                                               .resultPart = 3};

// The player feeds a devil with others, for its level.
class Control : public Common::Scene::With<Argument, Game::Growth::Screen> {
public:
    // Must be the same feature that list() hands to listSteps(), or the screen and its steps would
    // disagree.
    Control() : With(feature, "enhance") {}

private:
    using Refusal = Game::Growth::Refusal;

    Task<bool> load() override;
    void open() override;
    size_t slotsFor(const SCDevil& base) const override;
    Refusal refuseBase(const SCDevil& entry) const override;
    Refusal refuseMaterial(const SCDevil& entry) const override;
    Refusal refuseOk() const override;
    void draw() override;
    Game::Growth::OperationRef operation() override;
    Routine explain() override { return explainChoosing(1, {view_->goExp, view_->ok->okBtn}); }

    std::optional<int> cost() const;

    // Null until load() has its answer; the screen turns back if none comes.
    std::shared_ptr<Http::Enhance::EnhanceResponse> terms_;
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Enhance
