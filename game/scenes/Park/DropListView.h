#pragma once

#include "game/common/ui/dialog/View.h"
#include "game/features/prize/View.h"
#include "game/scenes/Park/Model.h"

namespace Ashgrove::Scenes::Park {

// A prize, and where it is won.
class DropItemView : public engine::Component {
public:
    void Setup(const std::string& area, const std::string& quest, const Http::Prize::SCPrize& prize);

private:
    Ref<Game::Prize::View> icon;
    Ref<engine::Text> area_txt, quest_txt, prize_txt;
    FIELDS(icon, area_txt, quest_txt, prize_txt)
};

// What the quests of one level bring: first what all areas have in common, then each boss's own.
class DropListView : public Common::UI::Dialog::View {
public:
    static Routine show(Areas areas, int level);

private:
    void list(const Areas& areas, int level);
    void add(const std::string& area, const std::string& quest, const std::shared_ptr<Http::Prize::SCPrize>& prize);

    Ref<Node> dropRoot;
    FIELDS_BEFORE(Common::UI::Dialog::View, dropRoot)
};

}  // namespace Ashgrove::Scenes::Park
