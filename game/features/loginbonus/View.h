#pragma once

#include "game/features/loginbonus/PageBaseView.h"

namespace Ashgrove::Game::LoginBonus {

// Where the pages of a login bonus are shown, one at a time, over a screen. A tap hurries the step that is playing,
// unless it can't be hurried.
//
//     const auto view = own(LoginBonus::View::Create());
//     co_await view->present(*reply->limited_bonus);
class View : public engine::Component {
public:
    static Ref<View> Create(bool canBeHurried = true);

    // Takes the place of the page before; it is unseen until it enters.
    template <class Bonus>
    void setPage(const Bonus& bonus) {
        if (page_) page_->node().destroy();
        page_ = PageBaseView::Create(bonus, trsLoginBonusRoot);
    }
    // Without a page these do nothing.
    Routine enterPage();
    Routine stampPage();  // today's stamp and tomorrow's mark; then the player looks at the prizes and taps
    Routine closePage();
    // All four for a campaign.
    Routine present(Http::LoginBonus::SCLoginBonusLimited limited);

    const Ref<Node>& GetBobbetRoot() const { return trsBobbetRoot; }
    // Plays a step that listens to skip().
    Routine hurry(Routine step);
    const SkipRef& skip() const { return skip_; }

private:
    Ref<Node> trsLoginBonusRoot, trsBobbetRoot, touchBlockArea;
    Ref<engine::Button> touchNextArea, touchNextBackArea;  // before the page, and behind it
    FIELDS(trsLoginBonusRoot, trsBobbetRoot, touchBlockArea, touchNextArea, touchNextBackArea)

    Ref<PageBaseView> page_;
    SkipRef skip_ = std::make_shared<Skip>();
};

}  // namespace Ashgrove::Game::LoginBonus
