/*
 * Offers a button for each thing that can come over a screen: dialogs, errors, flying texts,
 * toasts, the waiting sign, a wipe, a blurred stage and a sheet of edges. started() pairs labels
 * with actions and makes the buttons from that table. Actions that wait are routines handed to
 * run(), the others finish at once.
 */
#include "game/tools/Widgets/Dialogs.h"

#include "engine/world/waits.h"
#include "framework/common/server/ResCode.h"
#include "game/common/connect/DialogError.h"
#include "game/common/ui/Indicator.h"
#include "game/common/ui/WipePartsEmitter.h"
#include "game/common/ui/dialog/questions.h"
#include "game/common/ui/flytext/View.h"
#include "game/common/words.h"
#include "game/tools/Widgets/Stage.h"

namespace Ashgrove::Scenes::Widgets {
namespace {

using namespace Common::UI;
using namespace ZORNFW::Common::Server::ResCode;

// Waits for the player's choice and then shows the number of the answer. The buttons come by
// value, because the routine may still need them after its caller has returned.
Routine openDialog(Dialog::Size size, std::vector<Dialog::Button> buttons) {
    const int answer = co_await choice(
        {.title = GetText("caution_title"), .msg = GetText("caution_msg"), .buttons = buttons, .size = size});
    FlyText::View::Add("closed: " + std::to_string(answer));
}

// Passes on the dialog's own routine, so there is nothing to await here.
Routine openError(int code) { return DialogError::Open(GetText("common_connect_timeout"), code); }

engine::Routine load() {
    // The sign stands for two seconds while the routine is suspended; Stop() has to come after the
    // wait, or it would hardly be seen.
    Indicator::Start(true);
    co_await engine::seconds(2);
    Indicator::Stop();
}

// Covers the screen and uncovers it again.
void wipe() {
    const auto cells = ZORNFW::uGUI::Manager::Create<WipePartsEmitter>(
        "Prefabs/Widgets/wipe", {.group = "widgets", .layer = ZORNFW::uGUI::Layer::Overlay});
    cells->onEnd = [cells] {
        cells->onEnd = [cells] { cells->node().destroy(); };
        cells->Out();
    };
    cells->Entry();
}

void showEdges() {
    const auto page = ZORNFW::uGUI::Manager::Create("Prefabs/Widgets/edges",
                                                    {.group = "widgets", .layer = ZORNFW::uGUI::Layer::Overlay});
    // Takes the first button found below the page as the one that closes it, so the prefab must
    // have at least one.
    page->below<engine::Button>().front()->onClick.add([page] { page->destroy(); });
}

}  // namespace

void Dialogs::started() {
    // Set up before the buttons exist, so no tap can add a banner too early.
    banners->initialize(0.25f, 51);
    using Dialog::Button;
    // The order here is the order of the buttons. Entries that capture this need the page for
    // run(), for its banners or as the page that the stage replaces.
    const std::pair<const char*, std::function<void()>> all[] = {
        {"Dialog Auto", [this] { run(openDialog(Dialog::Size::Auto, Button::OkCancel())); }},
        {"Dialog S", [this] { run(openDialog(Dialog::Size::S, {Button::Close()})); }},
        {"Dialog L",
         [this] {
             run(openDialog(Dialog::Size::L, {Button::Cancel(), Button::Close(), Button::Ok()}));
         }},
        {"Error", [this] { run(openError(0)); }},
        {"Maintenance", [this] { run(openError(MAINTENANCE_NOW)); }},
        {"Update", [this] { run(openError(CLIENT_VERSION_UPDATE)); }},
        {"FlyText", [] { FlyText::View::Add(GetText("game_lock_msg")); }},
        {"Toast", [this] { addBanner(); }},
        {"Indicator", [this] { run(load()); }},
        {"WipeParts", wipe},
        {"BlurScene", [this] { Stage::Show(*this); }},
        {"Edges", showEdges},
    };
    for (const auto& [name, show] : all)
        ButtonCommon::Create(ButtonCommon::Size::Small, ButtonCommon::Color::Blue, name, show, samples);
}

// Counts before it writes, so the first banner reads "Toast 1".
void Dialogs::addBanner() { banners->addItem("Toast " + std::to_string(++count_)); }

}  // namespace Ashgrove::Scenes::Widgets
