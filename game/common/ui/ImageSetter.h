#pragma once

#include "engine/base/Action.h"
#include "engine/base/fields.h"
#include "engine/world/Node.h"
#include "engine/world/waits.h"
#include "framework/ab/Manager.h"
#include "game/common/labels/icons.h"
#include "game/common/ui/ImageLoader.h"

namespace Ashgrove::Common::UI {

// Fills the picture beside it from the bundle server, as soon as the client knows what is there:
//
//     <picture><ImageSetter icon="Facility" id="shop"/></picture>
class ImageSetter : public engine::Component {
public:
    engine::Action<const std::shared_ptr<engine::Texture>&> onLoaded;

protected:
    void enabled() override { run(fill()); }

private:
    engine::Routine fill() {
        while (ZORNFW::Ab::Manager::DataList().empty()) co_await engine::nextFrame;
        ImageLoader::Request(node().get<engine::RawImage>(), Static::GetImageFilePath(icon, id),
                             [this](const auto& texture) { onLoaded(texture); });
    }

    Static::Icon icon{};
    std::string id;
    FIELDS(icon, id)
};

}  // namespace Ashgrove::Common::UI
