#pragma once

#include "engine/base/Action.h"
#include "engine/base/fields.h"
#include "engine/world/Node.h"
#include "game/common/static/icons.h"
#include "game/common/ui/ImageLoader.h"

namespace Ashgrove::Common::UI {

// Fills the picture beside it from the bundle server: <picture><ImageSetter icon="Facility" id="shop"/></picture>
class ImageSetter : public engine::Component {
public:
    engine::Action<const std::shared_ptr<engine::Texture>&> onLoaded;

protected:
    void created() override {
        ImageLoader::Request(node().get<engine::RawImage>(), Static::GetImageFilePath(icon, id),
                             [this](const auto& texture) { onLoaded(texture); });
    }

private:
    Static::Icon icon{};
    std::string id;
    FIELDS(icon, id)
};

}  // namespace Ashgrove::Common::UI
