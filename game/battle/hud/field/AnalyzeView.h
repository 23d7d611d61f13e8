#pragma once

#include <map>

#include "game/battle/hud/parts/Panel.h"
#include "game/battle/rules/forward.h"

namespace Ashgrove::Scenes::Battle::UI {

// An attribute, and the word for how the enemy takes it.
class AttrResistItemView : public engine::Component {
public:
    Ref<engine::RawImage> rimgIcon;
    Ref<engine::Text> txtResist;
    Ref<engine::Animator> animator;
    FIELDS(rimgIcon, txtResist, animator)
};

// What the player knows of how an enemy takes each attribute. What a blow has just found out is revealed with a flash,
// and stays to be read.
class AnalyzeView : public Panel {
public:
    // A wave begins.
    void SetModelDevil(const ModelGroup& enemies);
    // An action begins, and only what it finds out is news.
    void note(const ModelGroup& enemies);
    // The enemy to show, or none; the attributes that the commanded unit can use flash where they do well or badly.
    void dress(const ModelDevil* enemy, int usable);
    // After a blow. What is new of an enemy that isn't aimed at is only noted.
    void learn(const ModelDevil& enemy, bool isAimedAt);
    // Something else begins, so they have been read.
    void dropNews() { hasNews_ = false; }
    bool IsAnimation() const { return revealing_.isRunning(); }

    engine::Action<const std::string&> onExposed;  // a line for the log: a resistance isn't what the player knew
    Ref<Node> center;

private:
    struct Knowledge {
        int known = 0, fake = 0;  // attributes
        bool operator==(const Knowledge&) const = default;
    };
    static Knowledge knowledgeOf(const ModelDevil& enemy);
    void draw(const ModelDevil& enemy, Knowledge knowledge, int usable);
    Routine reveal(const ModelDevil& enemy, Knowledge before, int found, int exposed);

    std::vector<Ref<AttrResistItemView>> icons;  // by the number of the attribute's bit
    Ref<engine::Text> txtLevel, txtRace, txtName;
    FIELDS_BEFORE(Panel, center, icons, txtLevel, txtRace, txtName)

    std::map<int, int> known_;     // by the kind of devil
    std::map<int64_t, int> fake_;  // by the unit
    struct Drawn {
        const ModelDevil* enemy = nullptr;
        Knowledge knowledge;
        int usable = 0;
        bool operator==(const Drawn&) const = default;
    } drawn_;
    engine::RunningRoutine revealing_;
    bool hasNews_ = false;  // of an enemy that lives
};

}  // namespace Ashgrove::Scenes::Battle::UI
