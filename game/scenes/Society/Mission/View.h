/*
 * Declares the mission list and its row. View owns the data: rows hold no mission, only widgets
 * and two actions that View points at an entry of its shown_ list, so a tap travels from the row
 * to View and on to whoever set View's own actions.
 */
#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/Tab.h"
#include "game/common/ui/parts.h"
#include "game/common/ui/rows.h"
#include "game/features/playerinfo/RestTimeView.h"
#include "game/http/society/records.h"

namespace Ashgrove::Scenes::Society::Mission {

using Http::Society::SCSocietyMission;

// One mission: what to do, how far the player is, and what it brings.
class ItemView : public engine::Component {
public:
    engine::Action<> onClear, onMove;
    void Setup(const SCSocietyMission& mission, engine::Color itemColor);

protected:
    void created() override;

private:
    void SetPrize(const Http::Array<Http::Prize::SCPrizeText>& prizes);

    Ref<engine::Text> title, detail, progress_txt, categoly, prize_txt;
    Ref<engine::Button> clear_btn, move_btn;
    Ref<engine::RawImage> chara_img;
    Ref<engine::Image> itemImage, progress_gauge;
    Ref<Node> clear_txt, new_icon, mission_ev_ic, complete_cover;
    std::vector<Ref<Node>> mission_ic;  // by type
    Ref<Game::RestTimeView> restTimeView;
    FIELDS(title, detail, progress_txt, categoly, prize_txt, clear_btn, move_btn, chara_img, itemImage, progress_gauge,
           clear_txt, new_icon, mission_ev_ic, complete_cover, mission_ic, restTimeView)
};

// Four tabs over the list of their missions.
class View : public engine::Component {
public:
    // The values index missionTabs, the row colours and the tab widget's children, so all of these
    // must keep this order.
    enum Tab { order, daily, normal, Event, TAB_COUNT };
    engine::Action<const SCSocietyMission&> onClear, onMove;

    void Setup(const Http::Array<SCSocietyMission>& list, int first_tab);
    void UpdateItemList(const Http::Array<SCSocietyMission>& list);
    void turnTo(Tab chosen) { tab->SetOn(chosen); }
    Ref<Node> tabNode(Tab which) const { return tab->node().children().at(which); }
    Ref<Node> firstRow() const;  // none in an empty tab

private:
    void SetBadge();
    void ListChange();

    Ref<Common::UI::Tab> tab;
    Ref<ZORNFW::uGUI::ReuseScroll> rscrV;
    Ref<Node> list_empty;
    engine::Color orderColor, dailyColor, normalColor;
    FIELDS(tab, rscrV, list_empty, orderColor, dailyColor, normalColor)

    int currentTab_ = order;
    // The list as last handed in, whatever the type; badges are counted from it.
    Http::Array<SCSocietyMission> list_;
    // Copies of the chosen tab's missions; a row's place is an index here, so a change of content
    // needs the rows shown again.
    std::vector<SCSocietyMission> shown_;
};

}  // namespace Ashgrove::Scenes::Society::Mission
