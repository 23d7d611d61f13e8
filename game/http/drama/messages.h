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
};
struct DramaRequest : Message<DramaRequest, DramaResponse> {
    static constexpr Route route{.url = "Drama.do", .key = Key::None};
    int lang = 0;
    std::string path;
    FIELDS(lang, path)
};

}  // namespace Ashgrove::Http::Drama
