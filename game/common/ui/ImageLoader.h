#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/canvas/RawImage.h"

namespace Ashgrove::Common::UI {

// Shows pictures of the bundle server.
//
//     ImageLoader::Request(rimgDevil, Static::GetImageFilePath(Static::Icon::DevilMedium, devil.img));
struct ImageLoader {
    // Puts it into the image, now or when it has come. Of several requests for one image the last one counts. A picture
    // that can't be had leaves the image as it is, and loaded uncalled.
    using Loaded = std::function<void(const std::shared_ptr<engine::Texture>& texture)>;
    static void Request(const engine::Ref<engine::RawImage>& rimg, const std::string& name, Loaded loaded = {});
};

// The same for an image that may show something else by now: it is empty until the picture has come.
void showPicture(const engine::Ref<engine::RawImage>& image, const std::string& file);

}  // namespace Ashgrove::Common::UI
