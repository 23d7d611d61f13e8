#pragma once

#include "game/http/battle/messages.h"

// The first hours of a new player. The server notes after each of these how far the player has come.
namespace Ashgrove::Http::Tutorial {

struct TutorialUserCreateResponse : Response {
    std::string tutorial_quest_name;
    int tutorial_quest_id = 0;
    FIELDS_BEFORE(Response, tutorial_quest_name, tutorial_quest_id)
};
struct TutorialUserCreateRequest : Message<TutorialUserCreateRequest, TutorialUserCreateResponse> {
    static constexpr Route route{.url = "TutorialUserCreate.do"};
    std::string name;
    int gender = 0;  // GENDER_...
    FIELDS(name, gender)
};

struct TutorialBattleEntryRequest : Message<TutorialBattleEntryRequest, Battle::BattleEntryResponse> {
    static constexpr Route route{.url = "TutorialBattleEntry.do"};
};

struct TutorialBattleNextRequest : Message<TutorialBattleNextRequest, Battle::BattleNextResponse> {
    static constexpr Route route{.url = "TutorialBattleNext.do"};
    int wave = 0;
    std::string an_info;  // what was analysed, as JSON
    FIELDS(wave, an_info)
};

struct TutorialSocietyResponse : Response {
    bool is_clear_mission = false, is_rankup = false;
    FIELDS_BEFORE(Response, is_clear_mission, is_rankup)
};
struct TutorialSocietyRequest : Message<TutorialSocietyRequest, TutorialSocietyResponse> {
    static constexpr Route route{.url = "TutorialSociety.do"};
};

struct TutorialFinishResponse : Response {
    std::shared_ptr<SCInGameTutorial> igt;  // the explanation that comes next
    FIELDS_BEFORE(Response, igt)
};
struct TutorialFinishRequest : Message<TutorialFinishRequest, TutorialFinishResponse> {
    static constexpr Route route{.url = "TutorialFinish.do"};
    int step = 0;
    FIELDS(step)
};

}  // namespace Ashgrove::Http::Tutorial
