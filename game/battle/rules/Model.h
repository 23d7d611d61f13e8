#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/battle/Argument.h"
#include "game/battle/rules/Item.h"
#include "game/battle/rules/Kind.h"
#include "game/battle/rules/ModelGroup.h"
#include "game/http/battle/messages.h"

namespace Ashgrove::Scenes::Battle {

// What a battle is about: its sides and waves, the items that the player brings, the friends who help, and how it ends.
class Model {
public:
    // Throws when the server's reply has no party or no enemies.
    Model(GameManager& battle, const Argument& argument);
    // False when the reply has no enemies: then it is as good as none, and nothing changes.
    bool setNextBattle(std::shared_ptr<const Http::Battle::BattleNextResponse> reply);

    Argument argument;
    // What the server said when the battle began, and when this wave did.
    const Http::Battle::BattleEntryResponse& entry() const { return *argument.response; }
    const Http::Battle::BattleNextResponse& wave() const { return *wave_; }

    bool IsPVP() const { return argument.type == Argument::Pvp; }
    bool IsPark() const { return argument.type == Argument::Quest && argument.isPark; }
    bool IsGateDungeon() const { return argument.type == Argument::Dungeon; }
    bool IsTutorial() const { return argument.type == Argument::Tutorial; }
    bool IsSocial() const { return argument.socBattleInfo != nullptr; }
    bool IsSecretDungeon() const;
    bool IsGateKeeper() const { return argument.dungeonBattleType == Argument::GateKeeper; }
    const Kind& kind() const;
    // The player can go on after a defeat.
    bool EnableContinue() const { return kind().canContinue(entry().is_continue); }
    // The computer may play for the player.
    bool IsEnableAuto() const;

    int ActionNum = 0;  // commands of the player in this turn
    enum BattleResult { LOSE, WIN, WITHDRAW, TIMEUP } Result = LOSE;
    int64_t GateKeeperDamage = 0;  // that the player did to it in this battle

    // Sides
    ModelGroup& PlayerGroup() const { return *playerGroups_[currentPlayerGroup_]; }
    ModelGroup& EnemyGroup() const { return *enemyGroups_.back(); }
    ModelGroup& GetOppGroup(const ModelDevil& unit) const { return unit.IsPlayer() ? EnemyGroup() : PlayerGroup(); }
    const std::vector<std::unique_ptr<ModelGroup>>& PlayerGroups() const { return playerGroups_; }
    void init();
    // Whether another party can take over, and the one that does.
    bool EnableChangeGroup() const { return entry().is_change && nextPlayerGroup() != currentPlayerGroup_; }
    void ChangePlayerGroupToNext() { currentPlayerGroup_ = nextPlayerGroup(); }
    // Everybody who lives is left with so many HP.
    void destroyParty(int restHp);
    // What an enemy is like when it comes back at this level.
    Http::Battle::SCLvStatus GetLvUpStatus(int lv, const ModelDevil& devil) const;

    // After a battle in the gate dungeon
    void ApplyDungeonAutoHeal();
    void ApplyDungeonGKHeal();
    // Of the units about which the server wants to know.
    std::vector<Http::Battle::SCDevilHP> getDevilHP() const;

    // Items, and those used since the last reply
    std::vector<Common::Item> BattleItem;
    Http::Array<Http::Item::SCItem> UseItem() const;
    void UsedItem(int itemId);
    // Given by an enemy in a negotiation, and to one. Neither counts as used.
    void addItem(const Http::Item::SCBattleItem& item);
    const Common::Item* ResetItem(const Http::Item::SCItem& item);

    // Assists: skills that friends have sent ...
    void addRecievedAssist(const Http::Array<Http::Battle::SCAssist>& assists);
    std::shared_ptr<Http::Battle::SCAssist> getCurrentReceivedAssist() const;  // none when all were used
    void consumeReceivedAssist() { ++currentReceivedAssist_; }
    ModelDevil& createAssistUnit(const Http::Battle::SCAssist& assist);
    std::vector<int64_t> getReceiveAssists() const;  // used
    std::vector<int64_t> getThanks() const;          // used, and the player gave thanks
    // ... and one that the player can send.
    struct AssistSkill {
        ModelDevil* unit;
        const Skill* skill;
        int cost;
    };
    std::vector<AssistSkill> getAvailableSkillsForAssist() const;
    bool enableSendAssist() const;
    std::shared_ptr<Http::User::SCUser> AssistTarget;  // none once it was sent

    // Tutorials that can be played here, each once
    void addTutorial(const std::shared_ptr<Http::Tutorial::SCInGameTutorial>& tutorial);
    std::shared_ptr<Http::Tutorial::SCInGameTutorial> FindIngameTutorialData(int id) const;
    void BeginIngameTutorialData(int id);  // one that goes on over several actions
    void FinishIngameTutorialData(int id);
    bool isTaught() const;  // one has begun, and isn't finished

private:
    void takeWave(std::shared_ptr<const Http::Battle::BattleNextResponse> reply);
    void takeAssists();
    int nextPlayerGroup() const;

    GameManager& battle_;
    std::shared_ptr<const Http::Battle::BattleNextResponse> wave_;
    std::vector<std::unique_ptr<ModelGroup>> playerGroups_;
    std::vector<std::unique_ptr<ModelGroup>> enemyGroups_;  // one for each wave
    int currentPlayerGroup_ = 0;
    std::vector<int> itemsBefore_;  // how many there were of each when the last reply came
    std::vector<std::shared_ptr<Http::Battle::SCAssist>> receiveAssists_;
    int currentReceivedAssist_ = 0;
    std::vector<std::unique_ptr<ModelDevil>> assistUnits_;
    struct TutorialData {
        std::shared_ptr<Http::Tutorial::SCInGameTutorial> Data;
        bool IsFinish = false, hasBegun = false;
    };
    std::vector<TutorialData> ingameTutorials_;
};

}  // namespace Ashgrove::Scenes::Battle
