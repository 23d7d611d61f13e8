#pragma once

#include <deque>

#include "game/features/dungeon/rules.h"

namespace Ashgrove::Game::Dungeon {

// Lines that wait for a ticker, the most urgent first.
class NewsQueue {
public:
    void add(const Http::Dungeon::SCNews& news);
    std::optional<Http::Dungeon::SCNews> take();

private:
    std::deque<Http::Dungeon::SCNews> lines_;
};

// The run as the client has it while the party is on one floor, and how the player likes to walk.
class Model {
public:
    enum { MOVE_MODE_TURN, MOVE_MODE_SLIDE, MOVE_MODE_FLICK, MOVE_MODE_MAX };

    // The context must be whole.
    explicit Model(std::shared_ptr<SCFloorContext> context);

    const std::shared_ptr<SCFloorContext> floorCtx;
    const int currentFloor;
    int mainParty = 0, subParty = 0;  // 0 is none
    const std::shared_ptr<NewsQueue> hlnews_queue = std::make_shared<NewsQueue>();
    const std::shared_ptr<NewsQueue> gknews_queue = std::make_shared<NewsQueue>();

    const Http::Dungeon::SCDungeon& dungeon() const { return *floorCtx->dungeon; }
    const Http::Dungeon::SCStage& CurrentStage() const;
    int gatekeeperId() const { return CurrentStage().info ? CurrentStage().info->gk_id : 0; }

    bool isMainPartyDead() const { return IsPartyDead(*floorCtx, mainParty); }
    // No, when there is no other.
    bool swapParties();

    // As they were when the floor was set up: a devil that falls later keeps its skill.
    const DungeonSkills& skills() const { return skills_; }
    bool SkillAvoidDarkZone() const { return std::ranges::count(skills_.list, PassiveSkillType::DarkZone) > 0; }

    void decActionPoint() { spend(1); }
    void onDarkZone() { spend(SkillAvoidDarkZone() ? 0 : floorCtx->darkzone_dmg); }
    void OnPickupItem(const Http::Array<Http::Prize::SCPrize>& prizes);

    // The cells since the scene began. A report has room for only so many; beyond that the oldest are left out, once
    // the server has had them.
    void addStep(int pos) { steps_.push_back(pos); }
    Http::Array<int> getSteps() const;
    void confirmSteps() { confirmed_ = steps_.size(); }

    // Kept on the device
    static bool SwipeSettingV();
    static bool SwipeSettingH();
    static void setSwipeSettingV(bool isOn);
    static void setSwipeSettingH(bool isOn);
    static int MoveMode();
    static void setMoveMode(int mode);
    // It holds until the dungeon closes.
    bool AutoMode() const;
    void setAutoMode(bool isOn);

private:
    void spend(int points) { floorCtx->dp = std::max(0, floorCtx->dp - points); }

    DungeonSkills skills_;
    std::vector<int> steps_;
    size_t confirmed_ = 0;
};

// Takes the player's AP from a floor's context or from the reply to a refill.
void takeAp(int ap, int maximum, int secondsForOne, int64_t nextAt);

}  // namespace Ashgrove::Game::Dungeon
