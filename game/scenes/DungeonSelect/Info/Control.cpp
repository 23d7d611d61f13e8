/*
 * Fills a pop-up with a stage's description, its devils and its magatama series, looking each id
 * up in the master data and leaving out those that are not found. A press on a devil opens its
 * details. Both ways of closing meet in back(), which plays the way out before the screen leaves.
 */
#include "game/scenes/DungeonSelect/Info/Control.h"

#include "engine/animation/waits.h"
#include "game/common/labels/prizes.h"
#include "game/common/ui/HeaderButton.h"
#include "game/common/ui/ImageLoader.h"
#include "game/features/devil/IconSView.h"
#include "game/http/dungeon/floorRecords.h"
#include "game/http/magatama/records.h"
#include "game/http/master/master.h"
#include "game/scenes/DevilSimple/Argument.h"

namespace Ashgrove::Scenes::DungeonSelect::Info {

void Control::open() {
    view_ = create<View>("Prefabs/DungeonSelect/Info/info_ui");
    if (const auto info = argument()->info) {
        view_->txtFeature->setText(info->desc);
        for (const int id : info->devils) addDevil(id);
        for (const int id : info->series_id) addSeries(id);
    }
    // Goes by the lines that were really made, so a stage whose ids are all unknown gets the same
    // notice as one without ids or without info.
    view_->noDevils->setActive(view_->trsDevilRoot->childCount() == 0);
    view_->noSeries->setActive(view_->trsSeriesRoot->childCount() == 0);
    // The wall and the back button share one handler, so both go through close().
    view_->wall->onClick = Common::UI::ButtonBack::Create(&view_->node())->onClick = [this] { back(); };
    view_->anim->trigger("entry");
}

void Control::addDevil(int id) {
    const auto& kind = Common::Context::FindDevil(id);
    if (!kind) return;
    const auto devil = std::make_shared<Http::Devil::SCDevil>(*kind);
    const auto icon = Game::Devil::IconSView::Create(devil, view_->trsDevilRoot);
    icon->levelOff();
    icon->onClick = icon->onLongPress = [this](const Game::DevilRef& shown) {
        add(DevilSimple::Argument{.devil = shown, .isAnalyze = true});
    };
}

void Control::addSeries(int id) {
    namespace Context = Common::Context;
    const auto& series = Context::FindMagatamaSeries(id);
    if (!series) return;
    const auto line = ZORNFW::uGUI::Manager::Create<MagaSeriesView>(
        "Prefabs/DungeonSelect/Info/dungeon_select_info_magatama_item", {.root = view_->trsSeriesRoot});
    Common::UI::ImageLoader::Request(line->rimg, GetImageFilePath(Common::Static::Icon::MagatamaSeries, series->img));
    line->txtName->setText(series->name);
    // A series without a set effect keeps the text that the prefab has.
    if (const auto& set = series->set_eff)
        line->txtEffect->setText(GetText("quest_drop_magatama_set", set->num, Context::GetMagatamaEffectName(set->type),
                                         Context::GetMagatamaEffectValue(*set)));
}

Routine Control::close() {
    // Waits for the animation before leave(), which would otherwise cut it off.
    co_await engine::played(view_->anim, "out", 0);
    leave();
}

}  // namespace Ashgrove::Scenes::DungeonSelect::Info
