/*
 * Declares the learning screen as a special case of the shared growth screen. The constant feature
 * gives that screen its names, texts and lesson parts, and Control overrides its hooks for
 * refusing, listing, drawing and operating. Slot and skill are kept here, while the base and the
 * material lie in the inherited selection.
 */
#pragma once

#include "game/features/growth/Screen.h"
#include "game/scenes/Learn/views.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Learn {

// explain tells parts 7 to 10 itself; confirmPart and resultPart go on from there.
inline constexpr Game::Growth::Feature feature{.screen = Sys::Scene::Destination::to<Argument>,
                                               .confirm = "Learn.Confirm",
                                               .execute = "Learn.DoLearn",
                                               .result = "Learn.LearnResult",
                                               .texts = "learn",
                                               .confirmBanner = "learn_confirm_msg",
                                               .resultBanner = "learn_result_msg",
                                               .line = Game::Facility::Serif::DevilLearn,
                                               .show = Game::Growth::View3D::Mode::SkillLearn,
                                               .confirmPart = 11,
                                               .resultPart = 12,
                                               .lockedAtYes = "",
                                               .otherResult = "Learn.LearnLvResult"};

// The player lets a devil inherit a skill from another, or raise one that it has. Back undoes one step.
//
//     empty --a devil--> basedv --a slot, inherit--> skill --a skill--> matdv --a devil--> confirm
//                           '-------a slot, rank up-----------------------^
class Control : public Common::Scene::With<Argument, Game::Growth::Screen> {
public:
    Control() : With(feature, "learn") {}

private:
    // Keep this order: draw turns the number into the key of the hint.
    enum class Mode { empty, basedv, skill, matdv };

    Task<bool> load() override;
    void open() override;
    Refusal refuseBase(const SCDevil& entry) const override;
    Refusal refuseMaterial(const SCDevil& entry) const override;
    // addMaterial presses OK itself once the single material is in, so there is no half-filled
    // choice to refuse.
    Refusal refuseOk() const override { return {}; }
    void tag(Icon& icon) const override;
    Game::Devils listed() override;
    void draw() override;
    Game::Growth::OperationRef operation() override;
    Routine explain() override;

    void show() override;
    void back() override;
    void setBase(const DevilRef& base) override;
    void addMaterial(const DevilRef& material) override;

    void openMenu(size_t place);
    // Give a skill only together with a place, since isRankUp and pointsLeft dereference slot_
    // once there is one.
    void choose(std::optional<size_t> place, Skill skill = {});
    void chooseNewSkill(const Skill& skill);
    void drawSlots();

    Mode mode() const;
    SkillSlot slotAt(size_t place) const;
    bool isRankUp() const;
    int pointsLeft() const;
    std::vector<Skill> skillsOnOffer() const;

    std::optional<size_t> slot_;  // of the base
    Skill skill_;
    // The slot the menu was last opened on, read by the menu's buttons.
    size_t menuSlot_ = 0;
    Game::Growth::Learning::Carriers carriers_;
    // Null until open().
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Learn
