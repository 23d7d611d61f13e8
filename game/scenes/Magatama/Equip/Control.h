#pragma once

#include "game/features/devil/tabs.h"
#include "game/features/growth/widgets.h"
#include "game/features/magatama/Screen.h"
#include "game/scenes/Magatama/Equip/Argument.h"

namespace Ashgrove::Scenes::Magatama::Equip {

using Game::Magatama::StoneRef;

//     | devil | stats | sums |   A dialog over the stats for the stone on a slot,
//     | five slots           |
//     | stones |   dialog    |   and one beside the list for a stone of it.
class View : public Game::Magatama::View {
public:
    void ShowDevil(const Game::DevilRef& devil);
    void ShowListed(std::optional<int> part, bool hasStones);

    std::array<Ref<engine::Button>, 5> maga_btns;  // by the part, from 1
    Ref<Game::Magatama::MagaDlgView> equip_dlg;
    Ref<Node> goStatusRect;
    Ref<engine::Animator> anim;

private:
    Ref<Game::Growth::BasePanel> basePanel;
    Ref<Game::Devil::TabMagatamaView> worn;
    std::array<Ref<engine::Text>, 5> txt_value, txt_plus;
    std::array<Ref<Node>, 5> goListed;
    Ref<Node> goDevil, goNoDevil, goUnlisted, goPrompt;
    FIELDS_BEFORE(Game::Magatama::View, maga_btns, equip_dlg, goStatusRect, anim, basePanel, worn, txt_value, txt_plus,
                  goListed, goDevil, goNoDevil, goUnlisted, goPrompt)
    static constexpr engine::Awaited awaited[] = {{"anim", "num_switching"}};
};

// The player fits stones to one devil, and takes them off again.
class Control : public Common::Scene::With<Argument, Game::Magatama::Screen> {
    void open() override;
    std::shared_ptr<Http::Magatama::MagatamaResponse> givenReply() const override;
    void tapped(const StoneRef& stone) override;
    void draw() override;
    void reset() override;
    Routine explain() override;
    bool canGuide() const override { return true; }
    void close() override;

    StoneRef wornOn(int part) const;
    void chooseSlot(int part);
    Routine fit(StoneRef stone);

    Ref<View> view_;
    StoneRef onSlot_;  // that the player has opened
};

}  // namespace Ashgrove::Scenes::Magatama::Equip
