/*
 * Adds Home's Control to the catalogue's screens, and its view types, the two kinds of notice
 * button among them, to the components.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Home/Control.h"
#include "game/scenes/Home/ModelView.h"
#include "game/scenes/Home/PvpTierView.h"
#include "game/scenes/Home/View.h"

namespace Ashgrove::Scenes::Home {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View, Banner, BannerStrip, NoticeOffer, Notification, ModelView, PvpTierView>();
}

}  // namespace Ashgrove::Scenes::Home
