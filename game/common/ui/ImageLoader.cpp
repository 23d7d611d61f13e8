/*
 * Loads pictures by name through a LoadProxy on the image's node. getOrAdd finds the same proxy
 * again, so a new request replaces the callback of the last.
 */
#include "game/common/ui/ImageLoader.h"

#include "engine/assets/Sprite.h"
#include "engine/world/Node.h"
#include "framework/ab/ProxyManager.h"

namespace Ashgrove::Common::UI {

void ImageLoader::Request(const engine::Ref<engine::RawImage>& rimg, const std::string& name, Loaded loaded) {
    if (!rimg) return;
    const auto proxy = rimg->node().getOrAdd<ZORNFW::Ab::LoadProxy>();
    // Set before Load, which may have the picture already. An asset without a picture passes on a
    // null texture.
    proxy->onLoaded = [rimg, loaded = std::move(loaded)](const ZORNFW::Ab::Asset& asset, auto&) {
        const auto texture = asset.picture ? asset.picture->texture : nullptr;
        rimg->setTexture(texture);
        if (loaded) loaded(texture);
    };
    ZORNFW::Ab::ProxyManager::Load(name, proxy);
}

void showPicture(const engine::Ref<engine::RawImage>& image, const std::string& file) {
    image->setTexture({});
    ImageLoader::Request(image, file);
}

}  // namespace Ashgrove::Common::UI
