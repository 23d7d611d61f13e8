#pragma once

#include "game/battle/Argument.h"
#include "game/common/sound/effects.h"
#include "game/common/ui/dialog/Button.h"
#include "game/features/dungeon/Path.h"
#include "game/http/dungeon/messages.h"
#include "game/scenes/Dungeon/Control.h"
#include "game/scenes/Dungeon/hud/View.h"
#include "game/scenes/Dungeon/hud/panels.h"
#include "game/scenes/Dungeon/stage/Stage.h"

namespace Ashgrove::Scenes::Dungeon {

namespace Rules = Game::Dungeon;
namespace Hud = Game::DungeonHud;
namespace Flag = Game::Dungeon::MapUnitFlag;

// The party on its floor. It does one thing at a time: a step with all that it meets, a panel, an ending. The controls,
// the automatic walk, the moon and the closing of the dungeon wait until that is over.
//
//     Dungeon.cpp  set-up, controls, reports      walking.cpp  steps, zones, stairs      battles.cpp
//     events.cpp   heal spot, drops, box, trap    stories.cpp  and tutorials             endings.cpp  and revivals
class Dungeon : public engine::Component {
public:
    Dungeon(Ref<Control> scene, std::shared_ptr<Rules::Model> model, Argument entry)
        : scene_(std::move(scene)), model_(std::move(model)), entry_(std::move(entry)), run_(*model_->floorCtx) {}

    void Initialize(const Ref<Game::DungeonStage::Stage>& stage, const Ref<Hud::View>& view);

    int pos() const { return pos_; }
    Rules::Direction dir() const { return dir_; }
    bool isBusy() const { return isBusy_; }
    const Rules::Model& model() const { return *model_; }

protected:
    void update() override;
    void destroyed() override;

private:
    using Direction = Rules::Direction;
    using Event = Http::Dungeon::DungeonEventType;
    using DungeonResult = Http::Dungeon::DungeonResult;
    using Reply = std::shared_ptr<Http::Dungeon::GateDungeonFloorUpdateResponse>;
    using Marker = Game::DungeonStage::Stage::Marker;
    using Cue = Sound::SE_SYS_CMN;
    using Way = Hud::View::Way;
    struct Report {
        std::optional<int> pos = {};  // of the event, where that isn't the party's
        bool updatesMap = true;
        int key = -1, trapResult = -1;
    };

    static constexpr float grid_size = 0.3f, eyeHeight = 0.15f;
    static constexpr float walkSpeed = 0.35f, rotSpeed = 0.5f, easeFrom = 0.5f, doorWait = 0.25f;

    // Dungeon.cpp
    void bindControls();
    void start(Routine work);
    Routine alone(Routine work);
    // Ends all that is under way, and never returns to a routine that awaits it.
    Routine interrupt(Routine instead);
    void giveControls();
    void showSight(bool withMap = true);
    void showPoints() { view_->SetActionPoint(run_.dp, run_.dp_max); }
    void showParty(Hud::PartyPanel::Effects effects = {});
    void showHealedParty();
    void hideControls();
    bool refusesInTutorial(const char* key) const;
    void SetAutoMove(bool isOn);
    void OnSetMoveMode(int mode);
    void OnClickPartyChange();
    void move(Way way);
    void swipe(Way way);
    Routine showDevil(int64_t uniq, bool inFull);
    Routine chooseFloor();
    Routine showRanking();
    Routine showPanel(Ref<Hud::Panel> panel, std::string banner);
    Routine SettingProc();
    Routine MoveSettingProc();
    Routine showMoonEffect(Rules::MoonView::Age age);
    // None when the server refused.
    Task<Reply> report(Event event, Report about);
    Task<Reply> report(Event event) { return report(event, {}); }
    void MapUpdate(const Http::Dungeon::GateDungeonFloorUpdateResponse& reply);
    // Never returns when the run is over.
    Routine onRefusal(int code);
    void updateModel();
    Rules::Grid& grid() const { return stage_->grid(); }
    Hud::EventView& events() const { return *view_->eventView; }
    Game::DungeonStage::CameraControl& camera() const { return *stage_->camera(); }

    // walking.cpp
    Routine beginFloor();
    bool goesOn() const { return !isClosed_ && !sceneChanged_; }
    Routine FloorStart();
    Routine MoveStart(Direction way);
    Routine MoveProc(Direction way, bool kickedout);
    Routine CantMoveProc(Direction way);
    Routine RotateCamProc(int quarters);
    Routine AutoMove();
    Routine sufferZone();
    Routine sufferDamage();
    Routine warp();
    Routine MoveToGate(Direction way);
    Routine FloorTransition();
    Routine KickOutFromRoom();
    Routine TurnTo(std::optional<Direction> way);
    Routine DoorOpen(Direction way);
    // Turns, opens the door, pays, and goes in, for a cell with an event.
    struct Entering {
        bool isFree = false, mindsDark = false;
    };
    Routine enter(Direction way, Entering how);
    Routine goIn(Direction way, Entering how);  // the last two of these
    Routine arrive(int to);
    Routine MoveCam();
    Routine HalfMoveCam(Direction way);
    void SetCam();
    void stamp(int pos);
    void UpdateTrailEffect();
    void RaidRotate();
    glm::vec3 eyes() const { return stage_->GetPos(pos_) + glm::vec3(0, eyeHeight, 0); }
    int ahead(Direction way) const { return grid().neighbour(pos_, way).value(); }

    // battles.cpp
    using Soul = std::shared_ptr<const Http::Dungeon::SCSocialBattleInfo>;
    Routine fight(Battle::Argument::DungeonBattle kind, Soul soul = {});
    Routine showEncounter(Battle::Argument::DungeonBattle kind);
    Routine MoveToBossRoom(Direction way);
    Routine MoveToRaidBattle(Direction way);
    Routine RaidBattleProc();
    Routine MoveToSocialBattle(Direction way);
    Routine SocialBattleProc(Reply told);
    Routine afterSocialBattle();
    Routine SocialBattleReceiveProc(Http::Dungeon::SCSocialBattleReceive received);
    bool comesFrom(Battle::Argument::DungeonBattle kind) const {
        return entry_.fromBattle && entry_.dungeonBattleType == kind;
    }

    // events.cpp
    Routine MoveToHeal(Direction way);
    Routine HealSpotProc(bool isAnnounced);
    Routine HealProc();
    Routine PickupProc();
    Routine MoveToSocialBox(Direction way);
    Routine SocialBoxOpenProc(Http::Dungeon::SCSocialBoxInfo info);
    Routine MoveToTrap(Direction way);
    Routine TrapEffect(Http::Dungeon::SCSocialTrapInfo trap, bool withEffect);

    // stories.cpp
    Routine DramaProc();
    // No, when it couldn't be told; one that the player needn't hear again counts as told.
    Task<bool> PlayDrama(Http::Dungeon::SCDungeonDrama drama, bool withMenu);
    Routine TutorialProc(int id);
    Routine teachOnce(int id);
    void onStoryEvent(const std::vector<std::string>& words);
    void TutorialStart(const std::string& step);
    void TutorialEnd(const std::string& step);
    void TutorialEndConnect();
    Routine healInTutorial();

    // endings.cpp
    void OnDungeonClosed();
    Routine DungeonCloseProc();
    Routine DungeonExitProc(DungeonResult result);
    Routine OutOfDungeonPoint();
    Task<bool> offerRefill();
    Task<bool> refill();
    Routine DungeonLeaveDlgProc();
    Routine PartyAllDead();
    Routine PartyHealProc();
    // A dialog that the back key doesn't close.
    Task<int> insist(std::string message, std::vector<Common::UI::Dialog::Button> buttons);
    void leaveFor(const Sys::Scene::AttributeRef& way);

    const Ref<Control> scene_;
    const std::shared_ptr<Rules::Model> model_;
    const Argument entry_;
    Rules::SCFloorContext& run_;  // the model's
    Ref<Game::DungeonStage::Stage> stage_;
    Ref<Hud::View> view_;
    std::optional<Rules::Path> path_;

    int pos_ = 0;
    Direction dir_ = Direction::North;
    int steps_ = 0;                       // every fifth is reported
    std::vector<int> route_;              // of the automatic walk
    Ref<Game::DungeonStage::Door> door_;  // that stands open

    int hearingKeys_ = 0;
    bool isBusy_ = false;
    bool sceneChanged_ = false;
    bool isClosed_ = false;            // the dungeon's time is up
    bool holdsClosing_ = false;        // after an event that the player has declined, until the next step
    Rules::MoonView::Age moonEffect_;  // that is yet to be told

    // The tutorial dungeon
    engine::RunningRoutine aside_;  // what the player does at a story's bidding, while that goes on
    bool skipsGateQuestion_ = false;
    uint8_t tutorialBattleType_ = 0;
    std::string tutorialBattleDrama_;
    int tutorialBattleId_ = 0;
};

}  // namespace Ashgrove::Scenes::Dungeon
