/*
 * Fills a line about another player from a friend record and turns taps on summoner and devil into
 * onPlayer and onDevil.
 */
#include "game/features/social/PersonView.h"

#include "framework/time/Manager.h"
#include "game/features/social/words.h"

namespace Ashgrove::Game::Social {

void PersonView::Setup(const Http::Friend::SCFriend& person) {
    std::string comment = person.msg;
    // Line breaks are taken out of a copy, which puts the comment on one line.
    std::erase(comment, '\n');
    txtName->setText(person.name);
    txtRankName->setText(person.rank_name);
    txtMsg->setText(comment);
    txtLoginTime->setText(timeAgo(ZORNFW::Common::Time::Manager::clientTime() - person.login_ts));
    status->Setup(person.rank, person.summoner_id, person.lv, 1, 1, [this] { onPlayer(); });
    // Somebody who lends nothing gets an empty reference, and the handler below ignores taps on
    // it.
    devil->Setup(person.helper ? std::make_shared<SCDevil>(*person.helper) : DevilRef());
    devil->SetValueIcon(false);
    devil->onClick = devil->onLongPress = [this](const DevilRef& lent) {
        if (lent) onDevil();
    };
}

}  // namespace Ashgrove::Game::Social
