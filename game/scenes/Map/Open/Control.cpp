/*
 * Fills the announcement dialog from the argument and leaves with the index and the area once it
 * has closed.
 */
#include "game/scenes/Map/Open/Control.h"

#include "game/common/labels/icons.h"
#include "game/common/ui/ImageLoader.h"

namespace Ashgrove::Scenes::Map::Open {

void Control::open() {
    const auto news = argument();
    view_ = create<View>("Prefabs/Map/Open/open_ui");
    view_->Setup({.msg = news->msg, .buttons = news->buttons, .size = Common::UI::Dialog::Size::None});
    // The area is captured by value, because the dialog closes long after open() has returned.
    view_->onClosed.add([this, area = news->dungeon](int index) { leave(Result{{index}, area}); });
    if (news->dungeon)
        Common::UI::ImageLoader::Request(view_->rimg,
                                         GetImageFilePath(Common::Static::Icon::DungeonSymbol, news->dungeon->img));
}

}  // namespace Ashgrove::Scenes::Map::Open
