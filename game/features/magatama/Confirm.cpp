#include "game/features/magatama/Confirm.h"

#include "framework/ugui/TextManager.h"
#include "game/common/context/prizes.h"
#include "game/common/ui/flytext/View.h"
#include "game/http/define/Item.h"
#include "game/scenes/MagatamaSimple/Argument.h"

namespace Ashgrove::Game::Magatama {

void Confirm::open() {
    view = create<Growth::ConfirmView>("Prefabs/Buildup/confirm_ui");
    view->onClickNo = [this] { back(); };
    view->onClickYes = [this] {
        if (const auto key = refusal()) return Common::UI::FlyText::View::Add(GetText(*key));
        act(carryOut());
    };
    describe();
}

void Confirm::present(const std::string& banner, const Facility::Serif::Data& line) {
    view->Setup(line);
    view->SetBlocked(refusal().has_value());
    frame({.banner = banner, .back = true, .resources = Resources::Single});
}

void Confirm::showStone(MagaItemView& item, const StoneRef& shown) {
    item.Setup(shown);
    item.onLongPress = [this](const StoneRef& pressed) {
        add("MagatamaSimple", Scenes::MagatamaSimple::Argument{pressed});
    };
}

void Confirm::showMacca(const Ref<engine::Text>& text, std::optional<int> amount) {
    const std::string coin = Common::Context::ItemToLocalizeIconTag(Server::Define::Item::GOLD);
    ZORNFW::uGUI::TextManager::SetTextRaw(text, amount ? coin + std::to_string(*amount) : "");
}

Growth::Refusal Confirm::refuseIfDear(std::optional<int> price, const char* key) {
    return Growth::refusalIfAny(!price ? "buildup_no_price" : *price > PlayerInfo::Model::Macca() ? key : "");
}

}  // namespace Ashgrove::Game::Magatama
