#pragma once

#include "game/http/Message.h"

// Stories aren't shipped with the game: the server sends each as a script.
namespace Ashgrove::Http::Drama {

struct SCText {
    int id = 0;
    std::string text;
    FIELDS(id, text)
};

struct SCName {
    int id = 0;
    std::string name;  // over the line of who speaks
    FIELDS(id, name)
};

struct SCChara {
    int id = 0, name_id = 0;
    std::string img;
    FIELDS(id, name_id, img)
};

// One step of a story, such as a line of a character or a piece of music.
struct SCCommand {
    int select = 0;  // the answer that leads here; 0 for a step that is always played
    int command = 0;
    std::string param0, param1, param2, param3;
    std::string place, voice, face, effect;  // of who speaks
    FIELDS(select, command, param0, param1, param2, param3, place, voice, face, effect)
};

// What the player once answered.
struct SCSelect {
    int id = 0;      // of the question
    int select = 0;  // from 1
    FIELDS(id, select)
};

struct DramaResponse : Response {
    Array<SCText> texts;
    Array<SCName> names;
    Array<SCChara> charas;
    Array<SCCommand> commands;  // in their order
    Array<SCSelect> selects;
    FIELDS_BEFORE(Response, texts, names, charas, commands, selects)
    NEEDS(commands)
};
struct DramaRequest : Message<DramaRequest, DramaResponse> {
    static constexpr Route route{.url = "Drama.do", .key = Key::None};
    int lang = 0;
    std::string path;
    FIELDS(lang, path)
};

// What the player has answered, an entry of each list for each question.
struct DramaEndRequest : Message<DramaEndRequest, Response> {
    static constexpr Route route{.url = "DramaEnd.do", .key = Key::None};
    std::string path;
    Array<int> id, select;
    Array<int> lnc_pt;  // towards law, or below 0 towards chaos
    FIELDS(path, id, select, lnc_pt)
};

// A quest that is nothing but a story has been read.
struct DramaQuestRequest : Message<DramaQuestRequest, Response> {
    static constexpr Route route{.url = "DramaQuest.do", .key = Key::None};
    int quest_id = 0;
    FIELDS(quest_id)
};

struct DramaFetchAllResponse : Response {
    Array<std::string> paths;
    FIELDS_BEFORE(Response, paths)
};
struct DramaFetchAllRequest : Message<DramaFetchAllRequest, DramaFetchAllResponse> {
    static constexpr Route route{.url = "DramaFetchAll.do"};
};

}  // namespace Ashgrove::Http::Drama
