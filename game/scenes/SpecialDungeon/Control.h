#pragma once

#include "game/common/scene/Card.h"
#include "game/features/specialdungeon/Screen.h"
#include "game/features/specialdungeon/tiles.h"
#include "game/scenes/SpecialDungeon/Argument.h"

namespace Ashgrove::Scenes::SpecialDungeon {

class View : public engine::Component {
public:
    Ref<Node> trsContentRoot;
    FIELDS(trsContentRoot)
};

// The door to the special dungeons: a picture for each kind.
class Control : public Common::Scene::With<Argument, Game::SpecialDungeon::Screen> {
protected:
    void receive(const Handover& result) override;
    Task<bool> load() override;
    void open() override;
    Routine begin() override;

private:
    using Category = Http::SpecialDungeon::SCCategory;

    Routine explain();
    void choose(const Category& category);

    Http::Array<Category> categories_;
    std::optional<std::shared_ptr<Http::Tutorial::SCInGameTutorial>> igt_;  // the list's, or else the argument's
    std::vector<Ref<Node>> slots_;                                          // as the categories
};

// Tells how a secret dungeon is found.
class SecretDialog : public Common::Scene::Card {
public:
    struct Argument {
        static constexpr const char* scene = "SpecialDungeon.SecretDialog";
    };

protected:
    void open() override;
};

}  // namespace Ashgrove::Scenes::SpecialDungeon
