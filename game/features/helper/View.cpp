#include "game/features/helper/View.h"

#include "framework/time/Manager.h"
#include "framework/ugui/Manager.h"
#include "framework/ugui/TextManager.h"

namespace Ashgrove::Game::Helper {

namespace {

std::string sinceLogin(int64_t login) {
    const int64_t minutes = std::max<int64_t>(ZORNFW::Common::Time::Manager::clientTime() - login, 0) / 60'000;
    if (minutes < 60) return GetText("friend_logintime_min", minutes);
    if (minutes < 24 * 60) return GetText("friend_logintime_hour", minutes / 60);
    return GetText("friend_logintime_day", minutes / (24 * 60));
}

}  // namespace

void ItemView::Setup(const Http::Party::SCHelper& helper) {
    ZORNFW::uGUI::TextManager::SetText(txtPoint, "game_icon_num", "item_ic_fame", helper.fame);
    goDecide->setActive(!helper.is_lock);
    goLock->setActive(helper.is_lock);
    goOwner->setActive(helper.friend_ != nullptr);
    if (!helper.friend_) return;

    const Http::Friend::SCFriend& owner = *helper.friend_;
    std::string message = owner.msg;
    std::erase(message, '\n');
    txtHelperName->setText(owner.name);
    txtHelperRankName->setText(owner.rank_name);
    txtMsg->setText(message);
    txtLoginTime->setText(sinceLogin(owner.login_ts));
    PlayerInfo::PlayerStatusView::Create(owner.rank, owner.summoner_id, trsPlayerRoot, owner.lv, 1, 1,
                                         [this] { onFriend(); });
    if (!owner.helper) return;
    const auto icon = Devil::IconSView::Create(*owner.helper, trsDevilRoot);
    icon->onClick = icon->onLongPress = [this](const DevilRef&) { onDevil(); };
}

void View::SetupHelper(const Helpers& helpers, int helperMax, SortFilter::Choices& choices) {
    sortFilterButton->Show(choices);
    txtNum->setText(GetText("game_num_slash_max", int(helpers.size()), helperMax));
    for (const Ref<Node>& earlier : std::exchange(lines_, {})) earlier->destroyNow();
    for (const HelperRef& helper : helpers) {
        const auto line = ZORNFW::uGUI::Manager::Create<ItemView>(
            "Prefabs/Helper/helper_item", {.root = trsContentRoot, .name = "helper_" + std::to_string(lines_.size())});
        line->Setup(*helper);
        line->btn->onClick.add([=, this] { onClickHelper(helper); });
        line->onDevil = [=, this] { onDevil(helper); };
        line->onFriend = [=, this] { onFriend(helper); };
        lines_.emplace_back(&line->node());
    }
}

}  // namespace Ashgrove::Game::Helper
