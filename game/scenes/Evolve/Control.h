/*
 * Declares the evolving screen and the feature that fits the shared growth steps to it. The base
 * class drives the screen through the overrides; load() must have filled terms_ before cost() is
 * asked, as it is dereferenced there.
 */
#pragma once

#include "game/features/growth/Screen.h"
#include "game/scenes/Evolve/views.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Evolve {

// The parts follow the 2 that explain() passes: 3 for confirming, 4 for the result. LimitedBonus
// also takes the screen to rewind to from here.
inline constexpr Game::Growth::Feature feature{.screen = Sys::Scene::Destination::to<Argument>,
                                               .confirm = "Evolve.Confirm",
                                               .execute = "Evolve.DoEvolve",
                                               .result = "Evolve.EvolveResult",
                                               .texts = "evolve",
                                               .confirmBanner = "master_buildup_confirm_001",
                                               .resultBanner = "evolve_result_msg",
                                               .line = Game::Facility::Serif::DevilEvolve,
                                               .show = Game::Growth::View3D::Mode::Evolve,
                                               .confirmPart = 3,
                                               .resultPart = 4};

// The player gives a devil at its top level one more star, for others of its rarity.
class Control : public Common::Scene::With<Argument, Game::Growth::Screen> {
public:
    Control() : With(feature, "evolve") {}

private:
    using Refusal = Game::Growth::Refusal;

    Task<bool> load() override;
    void open() override;
    // As many materials as the base has stars: a devil of rarity 3 gets three slots.
    size_t slotsFor(const SCDevil& base) const override { return size_t(base.rarity); }
    Refusal refuseBase(const SCDevil& entry) const override;
    Refusal refuseMaterial(const SCDevil& entry) const override;
    Refusal refuseOk() const override;
    Game::Devils listed() override;
    void draw() override;
    Game::Growth::OperationRef operation() override;
    Routine explain() override { return explainChoosing(2, {view_->evoRarity, view_->ok->okBtn}); }

    // Empty when the rules give no price; draw() then shows 0.
    std::optional<int> cost() const;

    std::shared_ptr<Http::Evolve::EvolveResponse> terms_;
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Evolve
