/*
 * Builds a banner from its template, fills in words and a picture, and starts its clip. From then
 * on the animation decides how long it lives: the event that the banner hears destroys its node,
 * and gone lets a routine wait for that.
 */
#include "game/battle/hud/parts/Banner.h"

#include "engine/templates/Template.h"
#include "framework/ugui/TextManager.h"
#include "game/battle/hud/parts/FilmedFigure.h"
#include "game/battle/hud/parts/Panel.h"
#include "game/battle/hud/parts/pictures.h"
#include "game/battle/view/Effects.h"
#include "game/common/ui/ImageLoader.h"

namespace Ashgrove::Scenes::Battle::UI {

Ref<Banner> Banner::Create(const std::string& name, const Ref<Node>& parent, const Content& content) {
    // Older banners are found by node name, which is why the new one is given the template's name
    // below.
    for (const auto& older : parent->children())
        if (older->name() == name) older->destroy();
    const auto banner = createPart<Banner>(name, parent);
    banner->node().setName(name);
    for (const auto& [text, words] :
         {std::pair(banner->txtMain, content.main), {banner->txtSub, content.sub}, {banner->txtNote, content.note}})
        if (!words.empty()) ZORNFW::uGUI::TextManager::SetTextRaw(text, words);
    // A filmed model comes first, then the summoner's still figure; the content's own picture
    // counts only when summoner is 0.
    if (const auto figure = findPrefab(summonerModel(content.summoner)))
        figure->create()->get<FilmedFigure>()->showIn(banner->rimgPicture);
    else if (const auto picture = content.summoner ? summonerFigure(content.summoner) : content.picture;
             !picture.empty())
        Common::UI::ImageLoader::Request(banner->rimgPicture, picture);
    banner->animator->play(content.clip);
    return banner;
}

Routine Banner::gone(Ref<Banner> banner) {
    while (banner && banner->isLive()) co_await engine::nextFrame;
}

}  // namespace Ashgrove::Scenes::Battle::UI
