#pragma once

#include "framework/common/Array.h"
#include "game/common/ui/dialog/View.h"
#include "game/common/words.h"
#include "game/http/prize/records.h"

namespace Ashgrove::Scenes::Present {

// Tells what came out of the present box, what didn't, and how much stamina it has refilled. It changes no balance.
class PrizeDialog : public Common::UI::Dialog::View {
public:
    using Prizes = ZORNFW::Common::Array<Http::Prize::SCPrize>;
    static Ref<PrizeDialog> Create(const Prizes& presents, bool is_social, bool is_receive_failed, bool is_failed_pp);

private:
    void addLines(const Prizes& presents, bool withStamina);
    void fit(const std::vector<std::string>& sentences);

    Ref<Node> trs_item;
    FIELDS_BEFORE(Common::UI::Dialog::View, trs_item)
};

}  // namespace Ashgrove::Scenes::Present
