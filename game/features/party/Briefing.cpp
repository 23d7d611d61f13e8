/*
 * Runs the screen before a battle, where the player checks one or two parties and starts.
 * fillSlots picks the parties from remembered summoners and the latest choice, and openBriefing
 * builds a row for each and connects taps to the selection screens, whose result comes back
 * through receive. To start, areReady checks the parties, enterQuest asks the server for entry,
 * and setOut changes to the battle, by way of a story if there is one.
 */
#include "game/features/party/Briefing.h"

#include "game/common/session/Session.h"
#include "game/common/settings/preferences.h"
#include "game/common/ui/dialog/questions.h"
#include "game/features/load/toBattle.h"
#include "game/features/playerinfo/Model.h"
#include "game/http/battle/messages.h"
#include "game/http/define/LockMenu.h"
#include "game/scenes/BattleDevilSelect/Argument.h"
#include "game/scenes/BattlePartySelect/Argument.h"
#include "game/scenes/DevilSimple/Argument.h"
#include "game/scenes/Drama/Argument.h"
#include "game/scenes/Party/Duplicate/Argument.h"

namespace Ashgrove::Game::Party {

// Quests with one party and with two remember their choices apart: prefix "x" gives x1_1, or x2_1
// and x2_2.
std::vector<std::string> Briefing::slotKeys(const std::string& prefix, int parties) {
    if (parties == 2) return {prefix + "2_1", prefix + "2_2"};
    return {prefix + "1_1"};
}

void Briefing::receive(const Handover& result) {
    Screen::receive(result);
    const auto picked = result.as<Scenes::BattlePartySelect::Result>();
    // Results of other screens end here and leave the earlier choice as it is.
    if (!picked) return;
    const auto before = model->GetSCParty(picked->prevPartyIdx), now = model->GetSCParty(picked->partyIdx);
    // Keeps summoners and not party indices, since fillSlots works on remembered summoners.
    if (before && now) choice_ = {size_t(picked->selectIdx), before->summoner, now->summoner};
}

// A party that is picked out of the other slot changes places with the one that it replaces.
void Briefing::fillSlots(const std::vector<std::string>& keys) {
    using Remembered = Common::Static::Preference<int>;
    std::vector<int> summoners;
    for (const std::string& key : keys) summoners.push_back(Remembered{key}.get());
    if (choice_) {
        // With 5 and 8 remembered, picking 8 for slot 0 in place of 5 first gives 5 and 5, then 8
        // and 5. Picking 9 finds nothing to replace and gives 9 and 8. Running again with the same
        // choice changes nothing more. The replacement must come first, or it would overwrite the
        // slot just set.
        std::ranges::replace(summoners, choice_->now, choice_->before);
        summoners.at(choice_->slot) = choice_->now;
    }
    // A slot may come back null; its remembered summoner is then left untouched.
    parties = model->chooseParties(summoners);
    for (size_t slot = 0; slot < keys.size(); ++slot)
        if (parties[slot]) Remembered{keys[slot]}.set(parties[slot]->summonerId());
}

void Briefing::frameBriefing(Tab tab, std::string music, std::string banner) {
    frame({.tab = tab,
           .music = std::move(music),
           .background = Common::Background::party,
           .title = "battle_party_title",
           .banner = std::move(banner),
           .back = true,
           .resources = Resources::DevilBuster,
           .chat = Chat::Normal});
}

void Briefing::openBriefing(std::vector<std::string> keys, HelperRef helper, bool takesHelper) {
    // Must come before the rows are built, as they and the gestures read parties.
    fillSlots(keys);
    helper_ = helper;
    gestures.onChange = [this](const PartyRef& party) {
        // The gesture names the party and not its slot, so one that is not the first counts as
        // slot 1.
        if (mayEditBriefing()) pickParty(party == parties.front() ? 0 : 1);
    };
    gestures.onClickDevil = [this](const PartyRef& party, int position) {
        if (mayEditBriefing()) pickDevil(party, position);
    };

    view = create<BriefingView>("Prefabs/BattleParty/battle_party_ui");
    view->onBattle = [this] { act(start()); };
    view->onQuestDevil = [this](const DevilRef& devil) {
        add(Scenes::DevilSimple::Argument{.isAnalyze = true, .uniqId = devil->uniq});
    };
    view->showLimit(model->limit_type != 0);
    const bool isAlone = parties.size() == 1;
    // The slot counter rises inside the initializer, at isSub. Braces are evaluated from left to
    // right, so otherParty still sees the old value: slot 0 takes parties[1], slot 1 takes
    // parties[0]. Fields that need the current slot must stay ahead of isSub.
    for (size_t slot = 0; const PartyRef& party : parties) {
        const RowView::Content content{
            .party = party,
            .otherParty = isAlone ? nullptr : parties[1 - slot],
            .helper = helper,
            .takesHelper = takesHelper,
            .isSub = slot++ == 1,
            .isLocked = !hidesLocks && Common::Context::IsLock(Server::Define::LockMenu::BRIEFING_EDIT),
            .isBarred = party && model->isBarred(*party)};
        rows.push_back(RowView::Create(content, gestures, isAlone, view->trsRows));
        // Reads helper_ when tapped, so it relies on a row offering this just when there is a
        // helper.
        rows.back()->onHelper = [this] {
            const auto& owner = *helper_->friend_;
            add(Scenes::DevilSimple::Argument{.userId = owner.user_id, .uniqId = owner.helper->uniq});
        };
    }
}

void Briefing::pickParty(int slot, Lesson lesson) {
    go(Scenes::BattlePartySelect::Argument{
        .model = model, .selectIdx = slot, .partyIdx = numberIn(size_t(slot)), .igt = std::move(lesson)});
}

void Briefing::pickDevil(const PartyRef& party, int position, Lesson lesson) {
    go(Scenes::BattleDevilSelect::Argument{.model = model,
                                           .selectedParty = party->idx,
                                           .pos = position,
                                           .party1 = model->GetSCParty(numberIn(0)),
                                           .party2 = model->GetSCParty(numberIn(1)),
                                           .igt = std::move(lesson)});
}

// Gives true if the battle may start. The checks run from devils shared by both parties, through
// empty and barred parties, to the caller's warning, and the first that fails tells the player and
// ends with false.
Task<bool> Briefing::areReady(std::string warning) {
    using Common::UI::Dialog::Button;
    if (parties.size() == 2 && parties[0] && parties[1]) {
        if (const Devils shared = sharedDevils(*parties[0], *parties[1]); !shared.empty()) {
            // The answer is false even after the visit, so the player has to press start again.
            co_await visit(Scenes::Party::Duplicate::Argument{shared});
            co_return false;
        }
    }
    // Has to precede the check for barred parties, which dereferences each one.
    if (std::ranges::any_of(parties, [](const PartyRef& party) { return !party || party->members().empty(); })) {
        co_await reads(GetText("battle_party_empty"));
        co_return false;
    }
    if (std::ranges::any_of(parties, [this](const PartyRef& party) { return model->isBarred(*party); })) {
        co_await reads(GetText("party_limit_dialog_msg") + (warning.empty() ? "" : "\n\n" + warning));
        co_return false;
    }
    if (warning.empty()) co_return true;
    const Button goOn{.size = Common::UI::ButtonCommon::Size::Medium,
                      .color = Common::UI::ButtonCommon::Color::Yellow,
                      .text = GetText("quest_ok")};
    // Buttons count from 0, so 1 is the one that goes on; any other answer keeps the player here.
    co_return co_await choice({.msg = warning, .buttons = {Button::Close(), goOn}}) == 1;
}

// Takes its arguments by value, as they must last through the wait for the server.
Task<bool> Briefing::enterQuest(Http::Quest::SCQuestBase quest, Scenes::Battle::Argument battle, std::string story) {
    battle.id = quest.id;
    battle.use_ap = quest.ap;
    battle.main = numberIn(0);
    battle.sub = numberIn(1);
    // 0 stands for no helper in the request.
    battle.helper = helper_ && helper_->friend_ ? helper_->friend_->user_id : 0;
    const auto reply =
        co_await ask(Http::Battle::BattleEntryRequest::Create(battle.id, battle.main, battle.sub, battle.helper));
    // Without a reply no AP is taken off and the screen stays.
    if (!reply) co_return false;
    // The balances of the reply go in first, and the quest's AP cost is then taken off them.
    PlayerInfo::Model::SetResource(reply->resource);
    PlayerInfo::Model::add(PlayerInfo::ResourceType::AP, -quest.ap);
    battle.response = reply;
    setOut(battle, story);
    co_return true;
}

void Briefing::setOut(const Scenes::Battle::Argument& battle, const std::string& story) {
    Sys::Scene::AttributeRef way = Load::ToBattle(battle);
    // The battle becomes the story's next step, so the flags and the wipe below then apply to the
    // way into the story.
    if (!story.empty()) way = Sys::Scene::Attribute::Backable(Scenes::Drama::Argument{.path = story, .next = way});
    way->backable = way->unload = true;
    way->wipe = Sys::Scene::Wipe::Battle;
    change(way);
}

}  // namespace Ashgrove::Game::Party
