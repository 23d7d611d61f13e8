/*
 * Fills a card with what can drop: devils, magatama series and prizes, under a section for each
 * kind. open() takes the record from the argument, adds the entries, and then judges every section
 * by the children that really came to be. An id that the master data doesn't know adds nothing, so
 * a section can end up empty although the record listed something for it.
 */
#include "game/scenes/Drop/Control.h"

#include "game/common/labels/prizes.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/ui/ImageLoader.h"
#include "game/features/devil/IconSView.h"
#include "game/features/prize/View.h"
#include "game/http/devil/records.h"
#include "game/http/magatama/records.h"
#include "game/http/master/master.h"
#include "game/scenes/DevilSimple/Argument.h"

namespace Ashgrove::Scenes::Drop {
namespace {

namespace Context = Common::Context;

void addSeries(int id, const Ref<Node>& root) {
    const auto& series = Context::FindMagatamaSeries(id);
    if (!series) return;
    const auto row =
        ZORNFW::uGUI::Manager::Create<MagatamaView>("Prefabs/Map/DropItem/drop_item_magatama_item", {.root = root});
    Common::UI::ImageLoader::Request(row->rimg, GetImageFilePath(Common::Static::Icon::MagatamaSeries, series->img));
    row->txtName->setText(series->name);
    // A series without a set effect leaves txtEffect as the prefab has it.
    if (const auto& effect = series->set_eff)
        row->txtEffect->setText(GetText("quest_drop_magatama_set", effect->num,
                                        Context::GetMagatamaEffectName(effect->type),
                                        Context::GetMagatamaEffectValue(*effect)));
}

}  // namespace

void Control::open() {
    const auto given = argument()->drop;
    // A default record takes the place of a null one, so nothing below has to check for it.
    const Http::Map::SCDrop drop = given ? *given : Http::Map::SCDrop();
    const auto view = present<View>("Prefabs/Map/DropItem/drop_item_ui", GetText("quest_drop_title"));
    view->SetMessage(drop.desc);

    for (const int id : drop.dvls) addDevil(id, view->devils.root);
    for (const int id : drop.mgtms) addSeries(id, view->magatama.root);
    for (const auto& prize : drop.przs) Game::Prize::View::Create(prize, view->items.root, {.isAnim = true});
    // This has to follow all the adding: if three ids are listed and none is found, childCount()
    // is 0, and the notice shows instead of the root.
    for (const View::Section& section : {view->devils, view->magatama, view->items}) {
        section.nothing->setActive(section.root->childCount() == 0);
        section.root->setActive(section.root->childCount() > 0);
    }
}

void Control::addDevil(int id, const Ref<Node>& root) {
    const auto& kind = Context::FindDevil(id);
    if (!kind) return;
    const auto icon = Game::Devil::IconSView::Create(std::make_shared<Http::Devil::SCDevil>(*kind), root);
    icon->onClick = icon->onLongPress = [this](const Game::DevilRef& devil) {
        add(DevilSimple::Argument{.devil = devil, .isAnalyze = true});
    };
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View, MagatamaView>();
}

}  // namespace Ashgrove::Scenes::Drop
