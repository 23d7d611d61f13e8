/*
 * Builds the dialog that reports what was received, with sentences for the sums and failures and a
 * line for each prize shown singly. Create() picks the sentences and adds the lines first, then
 * sets title and button; fit() comes last because it measures the words and counts the lines
 * already there. Stamina is told in points, apart from the other prizes.
 */
#include "game/scenes/Present/PrizeDialog.h"

#include "framework/ugui/Manager.h"
#include "game/features/prize/PrizeDialog.h"
#include "game/http/define/Game.h"
#include "game/http/define/TimeRecover.h"
#include "game/http/item/records.h"
#include "game/http/master/master.h"

namespace Ashgrove::Scenes::Present {
namespace {

bool isStamina(const Http::Prize::SCPrize& prize) { return prize.type == Server::Define::Game::PRIZE_TYPE_STAMINA; }

// Sums the points of the stamina prizes of one kind. The item is looked up by id before the type
// is checked, so isStamina() must stay in the condition: another prize may share its id with a
// stamina item.
int pointsRefilled(const PrizeDialog::Prizes& presents, int recoverType) {
    int points = 0;
    for (const auto& prize : presents)
        if (const auto& refill = Common::Context::FindStaminaItem(prize.id); isStamina(prize) && refill)
            points += refill->recover_type == recoverType ? refill->point : 0;
    return points;
}

}  // namespace

Ref<PrizeDialog> PrizeDialog::Create(const Prizes& presents, bool is_social, bool is_receive_failed,
                                     bool is_failed_pp) {
    namespace TimeRecover = Server::Define::TimeRecover;
    const auto view = ZORNFW::uGUI::Manager::Create<PrizeDialog>("Prefabs/Present/present_get_dialog",
                                                                 {.layer = ZORNFW::uGUI::Layer::Overlay});
    const int received = int(presents.size());
    std::vector<std::string> sentences;
    if (is_receive_failed) {
        sentences.push_back(received > 0 ? GetText("present_get_part", received) : GetText("present_receive_failed"));
    } else if (is_social || received == 1) {
        // Outside the social tab a single stamina prize adds no line, and its refill sentence
        // below speaks for it.
        view->addLines(presents, is_social);
    } else if (const int things = received - int(std::ranges::count_if(presents, isStamina));
               things > 0 || (!received && !is_failed_pp)) {
        // Stamina is left out of this number: five prizes, two of them stamina, are told as three.
        // If nothing came at all, 0 is told unless the arena sentence already explains it.
        sentences.push_back(GetText("present_get_all", things));
    }
    if (is_failed_pp) sentences.push_back(GetText("present_get_not_pvp"));
    if (const int ap = pointsRefilled(presents, TimeRecover::STAMINA))
        sentences.push_back(GetText("present_get_ap", ap));
    if (const int pp = pointsRefilled(presents, TimeRecover::PVP)) sentences.push_back(GetText("present_get_pvp", pp));

    view->Setup({.title = GetText("present_get_title"),
                 .buttons = {Game::PrizeDialog::closeButton()},
                 .size = Common::UI::Dialog::Size::None});
    view->fit(sentences);
    return view;
}

void PrizeDialog::addLines(const Prizes& presents, bool withStamina) {
    for (const auto& prize : presents)
        if (withStamina || !isStamina(prize))
            ZORNFW::uGUI::Manager::Create<Game::PrizeDialog::DialogItem>("Prefabs/PrizeDialog/prize_dialog_item",
                                                                         {.root = trs_item})
                ->Setup({prize, {}});
}

// The words stand above the lines, and the dialog grows by both.
void PrizeDialog::fit(const std::vector<std::string>& sentences) {
    constexpr float linePitch = 96, mostLinesSeen = 5.5f, wordsMargin = 36;
    std::string words;
    // The line break goes in front of each sentence but the first, so the text has no empty line
    // at either end.
    for (const std::string& sentence : sentences) words += (words.empty() ? "" : "\n") + sentence;
    SetMessage(words);
    const auto grow = [](Node& node, float height) {
        node.rect()->setSizeDelta(node.rect()->sizeDelta() + glm::vec2(0, height));
    };
    // The height can be measured only once the message is set. Without words the margin is dropped
    // as well.
    const float wordsHeight = words.empty() ? 0 : txtMsg->preferredHeight() + wordsMargin;
    // Three lines add 288, but eight add only 528, the height of five and a half; the count is
    // capped, not the lines themselves.
    const float linesHeight = linePitch * std::min(float(trs_item->childCount()), mostLinesSeen);
    grow(txtMsg->node(), wordsHeight);
    grow(*trs_item->parent()->parent(), linesHeight);
    // The base holds both words and lines, so it grows by the sum of what the two parts have
    // grown.
    grow(*imgBase, wordsHeight + linesHeight);
}

}  // namespace Ashgrove::Scenes::Present
