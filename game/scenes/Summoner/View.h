#pragma once

#include "game/common/ui/ButtonShift.h"
#include "game/common/ui/Tab.h"
#include "game/scenes/Summoner/items.h"

namespace Ashgrove::Scenes::Summoner {

enum class Page { Skill, Awaken, Desc };

// A summoner in person, with their level, above the pages that tell more of them.
class View : public engine::Component {
public:
    engine::Action<Page> onChangeTab;
    engine::Action<const BoardSkill&> onLearnSp, onSkillClick;
    engine::Action<const Condition&> onClickAwaken;
    engine::Action<> onCharaLoaded;

    void setPages(std::vector<Page> pages);
    // The figure of the one before goes at once; the new one comes when it has loaded.
    void showSummoner(const Http::Summoner::SCSummoner& summoner);
    void say(const std::string& line, const std::string& sheet);

    // Each shows its page.
    void showSkills(const Http::Summoner::SCSummoner& summoner);
    void showAwakening(const Http::Array<Condition>& conditions, const Http::Array<std::string>& effects);
    void showProfile(const std::string& profile);
    // Moves the bar without a report.
    void markTab(Page page);

    Ref<ItemSpView> item(int skill) const { return items_.contains(skill) ? items_.at(skill) : Ref<ItemSpView>(); }

    Ref<Common::UI::ButtonShift> btnShift;
    Ref<engine::Button> btnCv;

private:
    void turnTo(Page page);

    Ref<Node> trsSummonerRoot, iconAwakenRoot, trsTab, trsSkillListRoot, trsAwakenListRoot;
    std::array<Ref<Node>, 3> pages;
    Ref<engine::Text> summonerName, summonerHN, levelNum, levelNumMax, expNextNum, txtSpNum, txtDesc;
    Ref<engine::Image> expGauge;
    Ref<engine::Animator> anim, pageAnim;
    FIELDS(btnShift, btnCv, trsSummonerRoot, iconAwakenRoot, trsTab, trsSkillListRoot, trsAwakenListRoot, pages,
           summonerName, summonerHN, levelNum, levelNumMax, expNextNum, txtSpNum, txtDesc, expGauge, anim, pageAnim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}, {"pageAnim", "entry"}};

    Ref<Common::UI::Tab> tab_;
    std::vector<Page> tabTable_;
    std::map<int, Ref<ItemSpView>> items_;
};

}  // namespace Ashgrove::Scenes::Summoner
