/*
 * Declares the screen of the town, whose work is split between the taps on the houses and the
 * tutorials. Both sides share the town's records, the current lesson and the view. The loading
 * step sets the first two and the opening step makes the view, so the routines below can count on
 * them.
 */
#pragma once

#include "game/features/frame/Screen.h"
#include "game/features/tutorial/steps.h"
#include "game/http/facility/messages.h"
#include "game/scenes/Facility/Argument.h"
#include "game/scenes/Facility/View.h"

namespace Ashgrove::Scenes::Facility {

// The town, from where the player enters the facilities and collects what the producers have made.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
protected:
    // What is handed over isn't looked at; the argument goes back to its defaults.
    void receive(const Handover&) override { *argument() = {}; }
    Task<bool> load() override;
    void open() override;
    Routine begin() override;
    void back() override;

private:
    using FacilityRef = std::shared_ptr<SCFacility>;

    // Gives the shared record itself, so writing through the result changes what the view reads.
    // Null when the town has no such facility.
    FacilityRef find(int id);
    void replace(const FacilityRef& facility);
    Routine choose(int id);
    void enter(int type);
    Routine harvest(int id);

    // tutorials.cpp
    Routine leadToSociety();
    Routine finishFirstRun();
    Routine welcome();
    Routine explain();
    Routine explainMenu();
    Routine explainHarvest();
    Ref<Node> menuButton(Game::MainMenu::View::Type type) const { return menuBar()->button(type); }

    std::shared_ptr<Http::Facility::FacilityResponse> town_;
    std::shared_ptr<Http::Tutorial::SCInGameTutorial> igt_;
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Facility
