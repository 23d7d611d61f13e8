#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"
#include "game/features/sortfilter/Choices.h"

namespace Ashgrove::Game::SortFilter {

// Above a list: how it is sorted, a light while it is filtered, and how many things there are. 420 by 56.
class Button : public engine::Component {
public:
    static Ref<Button> Create(const Ref<Node>& root, const std::string& sortName);

    engine::Action<> onClickFilter;

    void Show(Choices& choices);  // the name, the order and the light
    void ChangeSort(const std::string& sortName) { txtSort->setText(sortName); }
    void EnableFilter(bool isFiltered);
    void SetNum(const std::string& text, const char* label = "game_num_owned");
    void SetEnabled(bool isShown) { btnSort->node().setActive(isShown); }
    void OnEntry() { anim->trigger("entry"); }
    void OnOut() { anim->trigger("out"); }

protected:
    void created() override;
    void enabled() override;

private:
    Routine open();

    Ref<engine::Button> btnSort;
    Ref<engine::Text> txtSort, txtNum, txtNumLabel;
    Ref<Node> goUp, goDown, goNum;
    Ref<engine::Animator> anim, btn_anim;  // its own, and the light's
    FIELDS(btnSort, txtSort, txtNum, txtNumLabel, goUp, goDown, goNum, anim, btn_anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"},
                                                  {"anim", "out"},
                                                  {"anim", "open", engine::noEvent, "btn_sort_filter_open_stay"},
                                                  {"anim", "close"},
                                                  {"btn_anim", "entry", engine::noEvent, "filter_light_stay"},
                                                  {"btn_anim", "out"}};

    bool isFiltered_ = false;
};

}  // namespace Ashgrove::Game::SortFilter
