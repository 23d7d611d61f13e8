/*
 * Draws the missions of the chosen tab and passes taps on a row up to the screen. UpdateItemList
 * keeps the whole list, counts badges from it and has ListChange copy the chosen tab's missions
 * into shown_; the scroll's rows then read shown_ by place. Setup installs the row dresser and the
 * tab handler before it fills the list, and a tab change filters the stored list again without a
 * new request.
 */
#include "game/scenes/Society/Mission/View.h"

#include "framework/ugui/TextManager.h"
#include "game/common/labels/prizes.h"
#include "game/common/session/Session.h"
#include "game/common/ui/ImageLoader.h"
#include "game/common/ui/lockMessage.h"
#include "game/http/define/Game.h"
#include "game/http/define/LockMenu.h"
#include "game/http/master/master.h"
#include "game/http/summoner/records.h"

namespace Ashgrove::Scenes::Society::Mission {
namespace {

using namespace Http::Society;
namespace Context = Common::Context;

constexpr struct {
    const char* key;
    int type;
} missionTabs[View::TAB_COUNT] = {{"mission_order", TYPE_ORDER},
                                  {"mission_daily", TYPE_DAILY},
                                  {"mission_normal", TYPE_NORMAL},
                                  {"mission_event", TYPE_EVENT}};

std::string categoryName(int category) {
    constexpr const char* names[] = {"none",  "user_param", "fame",    "summoner", "quest",  "dungeon",
                                     "arena", "facility",   "buildup", "fusion",   "friend", "gacha",
                                     "party", "quest",      "quest",   "tower"};
    // The cast turns a negative category into a huge number, so one comparison turns away both
    // ends; such a category gives an empty name.
    return size_t(category) < std::size(names) ? GetText(std::string("mission_category_") + names[category]) : "";
}

// Its icon or else its name, and how many. There is but one of a summoner.
std::string prizeInShort(Http::Prize::SCPrizeText prize) {
    const std::string icon = Context::PrizeToLocalizeIconTag(prize);
    if (!icon.empty()) return icon + std::to_string(prize.num);
    const std::string name = prize.txt.empty() ? Context::PrizeToName(prize) : prize.txt;
    using namespace Server::Define::Game;
    // A magatama or a summoner without its own text goes uncounted; another prize named Ore with
    // num 3 reads Ore×3.
    const bool isCounted = prize.type != PRIZE_TYPE_MAGATAMA && prize.type != PRIZE_TYPE_SUMMONER;
    return isCounted || !prize.txt.empty() ? name + "×" + std::to_string(prize.num) : name;
}

}  // namespace

void ItemView::created() {
    // The buttons are hooked up here and not in Setup, so reusing a row adds no second listener.
    // The lambdas look up onClear and onMove at the tap, so View can replace them whenever it
    // dresses the row.
    clear_btn->onClick.add([this] { onClear(); });
    move_btn->onClick.add([this] { onMove(); });
}

void ItemView::Setup(const SCSocietyMission& mission, engine::Color itemColor) {
    itemImage->setColor(itemColor);
    title->setText(mission.title);
    detail->setText(mission.desc);
    categoly->setText(mission.type == TYPE_NORMAL ? categoryName(mission.category) : "");
    new_icon->setActive(mission.is_new);
    for (int type = 0; const auto& icon : mission_ic) icon->setActive(mission.type == type++);
    mission_ev_ic->setActive(mission.type == TYPE_EVENT);

    const bool isOpen = !mission.is_clear && !mission.is_received;
    clear_btn->node().setActive(mission.is_clear);
    move_btn->node().setActive(isOpen && (mission.type == TYPE_ORDER || mission.type == TYPE_SUMMONER));
    clear_txt->setActive(!isOpen);
    // A mission both cleared and received keeps its collect button and gets no cover; the cover
    // needs received alone.
    complete_cover->setActive(mission.is_received && !mission.is_clear);
    // Progress beyond the goal is cut: 7 of 5 shows as 5 of 5 with a full gauge. With an end_step
    // of 0 the divisor below becomes 1, which avoids a division by zero.
    const int step = std::min(mission.now_step, mission.end_step);
    progress_txt->setText(GetText("mission_step_text", step, mission.end_step));
    progress_gauge->setFillAmount(float(step) / float(std::max(mission.end_step, 1)));

    const auto& summoner = Context::FindSummoner(mission.smn_id);
    chara_img->node().setActive(summoner != nullptr);
    if (summoner)
        Common::UI::ImageLoader::Request(chara_img,
                                         GetImageFilePath(Common::Static::Icon::SummonerBustup, summoner->img));
    restTimeView->node().setActive(mission.end_ts > 0);
    if (mission.end_ts > 0) restTimeView->Setup(mission.end_ts);
    SetPrize(mission.prizes);
}

void ItemView::SetPrize(const Http::Array<Http::Prize::SCPrizeText>& prizes) {
    // A text on the first prize stands for the whole list; otherwise the prizes are strung
    // together, leaving out those with num 0.
    std::string text = prizes.empty() || !prizes[0] ? "" : prizes[0]->txt;
    if (text.empty())
        for (const auto& prize : prizes)
            if (prize.num != 0) text += prizeInShort(prize) + "　";
    ZORNFW::uGUI::TextManager::SetTextRaw(prize_txt, text);
}

void View::Setup(const Http::Array<SCSocietyMission>& list, int first_tab) {
    const bool isLocked = Context::IsLock(Server::Define::LockMenu::MISSION);
    for (int index = 0; index < TAB_COUNT; ++index) {
        tab->SetText(index, GetText(missionTabs[index].key));
        if (isLocked && index != order) tab->SetLock(index, Context::DispLockMsg);
    }
    dressRows<ItemView>(*rscrV, [this](ItemView& row, size_t place) {
        // The event tab shares the order colour. The colour follows the tab, so this array must
        // keep the order of the Tab enum.
        const engine::Color colors[TAB_COUNT] = {orderColor, dailyColor, normalColor, orderColor};
        row.Setup(shown_[place], colors[currentTab_]);
        row.onClear = [this, place] { onClear(shown_[place]); };
        row.onMove = [this, place] { onMove(shown_[place]); };
    });
    // A tab number from outside is forced into 0 to 3, as it indexes missionTabs; 9 opens the
    // event tab.
    currentTab_ = std::clamp(first_tab, 0, TAB_COUNT - 1);
    // SetOn comes before the handler is attached, so it can't filter and draw while list_ is still
    // unfilled.
    tab->SetOn(currentTab_);
    tab->onChangeTab = [this](int chosen) {
        currentTab_ = chosen;
        ListChange();
        enterRows(*rscrV);
    };
    UpdateItemList(list);
    enterRows(*rscrV);
}

void View::UpdateItemList(const Http::Array<SCSocietyMission>& list) {
    list_ = list;
    SetBadge();
    ListChange();
}

Ref<Node> View::firstRow() const {
    const auto rows = rscrV->GetComponentsInChildren<ItemView>();
    return rows.empty() ? Ref<Node>() : &rows.front()->node();
}

// A summoner's missions count on the event tab, though no tab lists them.
void View::SetBadge() {
    for (int index = 0; index < TAB_COUNT; ++index) {
        const auto waiting = std::ranges::count_if(list_, [index](const SCSocietyMission& mission) {
            return mission.is_clear && (mission.type == index || mission.type == missionTabs[index].type);
        });
        waiting > 0 ? tab->SetBadge(index) : tab->ResetBadge(index);
        tab->SetBadgeText(index, std::to_string(waiting));
    }
}

void View::ListChange() {
    shown_.clear();
    for (const SCSocietyMission& mission : list_)
        if (mission.type == missionTabs[currentTab_].type) shown_.push_back(mission);
    list_empty->setActive(shown_.empty());
    // shown_ must be complete by now, as the rows read it by place.
    showRows(*rscrV, shown_.size());
}

}  // namespace Ashgrove::Scenes::Society::Mission
