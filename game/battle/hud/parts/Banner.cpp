#include "game/battle/hud/parts/Banner.h"

#include "framework/ugui/TextManager.h"
#include "game/battle/hud/parts/Panel.h"
#include "game/common/ui/ImageLoader.h"

namespace Ashgrove::Scenes::Battle::UI {

Ref<Banner> Banner::Create(const std::string& name, const Ref<Node>& parent, const Content& content) {
    for (const auto& older : parent->children())
        if (older->name() == name) older->destroy();
    const auto banner = createPart<Banner>(name, parent);
    banner->node().setName(name);
    for (const auto& [text, words] :
         {std::pair(banner->txtMain, content.main), {banner->txtSub, content.sub}, {banner->txtNote, content.note}})
        if (!words.empty()) ZORNFW::uGUI::TextManager::SetTextRaw(text, words);
    if (!content.picture.empty()) Common::UI::ImageLoader::Request(banner->rimgPicture, content.picture);
    banner->animator->play(content.clip);
    return banner;
}

Routine Banner::gone(Ref<Banner> banner) {
    while (banner && banner->isLive()) co_await engine::nextFrame;
}

}  // namespace Ashgrove::Scenes::Battle::UI
