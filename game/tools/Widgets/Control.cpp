/*
 * Shows the widget samples as five pages behind a row of tabs, with one page in existence at a
 * time. A change of tab leads to show(), which replaces the page below the view's node. What is
 * created here joins the group "widgets", by which end() clears it.
 */
#include "game/tools/Widgets/Control.h"

#include "engine/canvas/Button.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/Text.h"
#include "framework/text/Manager.h"
#include "framework/ugui/Manager.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/ui/InfoView.h"
#include "game/common/ui/ObjectUtil.h"
#include "game/common/ui/Tab.h"
#include "game/tools/Widgets/Buttons.h"
#include "game/tools/Widgets/Dialogs.h"
#include "game/tools/Widgets/Flight.h"
#include "game/tools/Widgets/Lists.h"
#include "game/tools/Widgets/Stage.h"
#include "game/tools/Widgets/View.h"

namespace Ashgrove::Scenes::Widgets {

using namespace Common::UI;
using ZORNFW::uGUI::Manager;

// Names of classes need no translation, and neither do those of the pages.
void Control::open() {
    view_ = Manager::Create<View>("Prefabs/Widgets/widgets_ui", {.group = "widgets"});
    // The names serve both as labels and as the last part of the prefab paths. They are static
    // because the tab handler still reads them after open() has returned.
    static constexpr const char* pages[] = {"dialogs", "buttons", "lists", "pictures", "particles"};
    const auto tabs = Tab::Create(Tab::Num::Five, view_->tabs);
    for (int i = 0; i < 5; ++i) tabs->SetText(i, pages[i]);
    tabs->onChangeTab = [this](int index) { show(pages[index]); };
    // Follows the handler, since nothing else here opens the first page.
    tabs->SetOn(0);
    InfoView::Create(ZORNFW::Text::Manager::GetText("setting_quality_info"), "widgets");
}

void Control::end() { Manager::ClearGroup("widgets"); }

void Control::show(const std::string& page) {
    // The old page goes first, so two are never kept; at the first call page_ is still empty.
    Utility::ObjectUtil::destroyObject(page_);
    page_ = Manager::Create("Prefabs/Widgets/" + page, {.group = "widgets", .root = view_->page});
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<Banner, Banners, Buttons, Conversation, Dialogs, Line, Lists, Stage, View>();
    // Gives Flight's two fields names, "points" and "speed", in the table.
    all.table.add<Flight>().with("points", &Flight::points).with("speed", &Flight::speed);
}

}  // namespace Ashgrove::Scenes::Widgets
