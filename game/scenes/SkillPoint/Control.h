/*
 * Declares the feeding screen and the constants that fit it into the shared growth flow. The
 * growth screen it derives from drives the private overrides for loading, listing, refusals and
 * drawing, while this class supplies the answers for skill points.
 */
#pragma once

#include "game/features/growth/Screen.h"
#include "game/features/growth/skillPoints.h"
#include "game/scenes/SkillPoint/views.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::SkillPoint {

// Given to the screen's constructor and to listSteps, so the screen and its confirm, execute and
// result steps work from the same names.
inline constexpr Game::Growth::Feature feature{.screen = Sys::Scene::Destination::to<Argument>,
                                               .confirm = "SkillPoint.Confirm",
                                               .execute = "SkillPoint.DoSkillPoint",
                                               .result = "SkillPoint.SkillPointResult",
                                               .texts = "learn_point",
                                               .confirmBanner = "learn_point_confirm_msg",
                                               .resultBanner = "learn_point_result_msg",
                                               .line = Game::Facility::Serif::DevilSkillPoint,
                                               .show = Game::Growth::View3D::Mode::SkillPoint,
                                               .sameOriginAsks = false,
                                               .confirmPart = 3,
                                               .resultPart = 4,
                                               .lessonGoesOn = true,
                                               .lockedAtYes = "learn_skill_point_confirm_locked"};

// The player feeds a devil with others, for the points that it learns skills with.
class Control : public Common::Scene::With<Argument, Game::Growth::Screen> {
public:
    Control() : With(feature, "skill_point") {}

private:
    using Refusal = Game::Growth::Refusal;
    using SCDevil = Game::SCDevil;

    Task<bool> load() override;
    void open() override;
    void setBase(const DevilRef& base) override;
    Refusal refuseBase(const SCDevil& entry) const override;
    Refusal refuseMaterial(const SCDevil& entry) const override;
    Refusal refuseOk() const override;
    void tag(Icon& icon) const override;
    void arrange(std::vector<DevilRef>& devils) const override;
    Game::Devils listed() override;
    void draw() override;
    Game::Growth::OperationRef operation() override;
    // Points at the OK button and the points, so view_ must exist; open creates it.
    Routine explain() override { return explainChoosing(2, {view_->ok->okBtn, view_->points}); }

    // The base's total after the feeding, not the gain; draw subtracts the present points.
    int afterSkillPoint() const;

    // Set by load, and read to work out points.
    Game::Growth::SkillPoints::Tables tables_;
    // Set by listed from the stock and the unfiltered devils; the refusals judge by it.
    Game::Growth::SkillPoints::Supply supply_;
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::SkillPoint
