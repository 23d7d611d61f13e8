#include "game/scenes/Prepare/Control.h"

#include "engine/Device.h"
#include "engine/Resources.h"
#include "engine/Template.h"
#include "framework/text/Manager.h"
#include "game/common/ui/LongPressView.h"
#include "game/common/ui/flytext/View.h"

namespace Ashgrove::Scenes::Prepare {

void Control::OnStart() {
    const std::string language = engine::Device::current().language() == "zh" ? "Zh_hant" : "Ja";
    ZORNFW::Text::Manager::SetJson(engine::Resources::read("texts/" + language + "/client.json").value_or(""));
    Common::UI::LongPressView::Create();
    Common::UI::FlyText::View::Create();
}

void Control::StartControl() { engine::Template::find("Prefabs/welcome")->create(&node()); }

}  // namespace Ashgrove::Scenes::Prepare
