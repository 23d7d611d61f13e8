#pragma once

#include "framework/common/Array.h"
#include "game/common/scene/Card.h"
#include "game/common/ui/parts.h"

namespace Ashgrove::Scenes::DevilReview {

class UsageView : public Common::UI::Dialog::View {
public:
    Ref<Node> trsContent, goEmpty;
    FIELDS_BEFORE(Common::UI::Dialog::View, trsContent, goEmpty)
};

// What every row of such a page has.
class UsageRow : public engine::Component {
protected:
    void showShare(int rank, int percent) {
        txtRank->setText(std::to_string(rank));
        txtRatio->setText(std::to_string(percent) + "%");
    }

    Ref<engine::Text> txtRank, txtRatio;
    FIELDS(txtRank, txtRatio)
};

// What players give to a kind of devil, the most used first.
class UsagePage : public Common::Scene::Card {
protected:
    // For open. Gives the rows that it has made.
    template <class Row, class Record>
    std::vector<Ref<Row>> list(const char* titleKey, const char* rowPath,
                               const ZORNFW::Common::Array<Record>& records) {
        const auto view = present<UsageView>("Prefabs/DevilReview/usage_ui", GetText(titleKey));
        std::vector<Record> ranked(records.begin(), records.end());
        std::ranges::stable_sort(ranked, {}, &Record::rank);
        view->goEmpty->setActive(ranked.empty());
        std::vector<Ref<Row>> rows;
        for (const Record& record : ranked)
            rows.emplace_back(ZORNFW::uGUI::Manager::Create<Row>(rowPath, {.root = view->trsContent}))->Setup(record);
        return rows;
    }
};

}  // namespace Ashgrove::Scenes::DevilReview
