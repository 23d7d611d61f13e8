/*
 * Fills in the settings that the framework needs once the singleton awakes: user agents, key and
 * signing texts, the service and its server root, the graphics quality and the loader for pictures
 * in texts. OnSingletonDestroy() takes back the picture hook and disposes of the voice player, and
 * leaves the other settings as they are.
 */
#include "game/common/connect/Manager.h"

#include "engine/device/Device.h"
#include "framework/common/Build.h"
#include "framework/http/Manager.h"
#include "framework/http/signing.h"
#include "framework/ugui/TextManager.h"
#include "game/common/settings/graphics.h"
#include "game/common/settings/release.h"
#include "game/common/settings/service.h"
#include "game/common/sound/voice/Player.h"
#include "game/common/ui/ImageLoader.h"

namespace Ashgrove::Common::Context {

void Manager::OnSingletonAwake() {
    using Servers = ZORNFW::Http::Manager;
    for (const std::string_view server : {"sim", "chat"})
        Servers::SetUserAgent(server, "ORVANE Web Client for Halcyon 2018");
    Servers::DefaultEncryptKey = Settings::defaultEncryptKey;
    ZORNFW::Http::signingTexts() = {std::string(Settings::signingFiller), std::string(Settings::signingSuffix)};

    engine::Device& device = engine::Device::current();
    // Chosen by the build's identifier and the device's language and country. The id and the
    // server root below both come from this one result, so they belong together.
    const Static::Service service =
        Static::findService(ZORNFW::Common::Build::bundleIdentifier, device.language(), device.country());
    Static::CurrentServiceId = service.id;
    Servers::SetServerRoot("root", std::string(service.root) + "/socialsv/");

    // Not idle: the getter clamps the stored level and the setter stores the result, so a value
    // out of range is replaced by the nearest one allowed.
    SetGraphicsQuality(GraphicsQuality());

    ZORNFW::uGUI::TextManager::onCreateRawImage = [](const engine::Ref<engine::RawImage>& image,
                                                     const std::string& name) {
        // The name comes without its ending: "coin" is requested as "coin.png".
        UI::ImageLoader::Request(image, name + ".png");
    };
}

void Manager::OnSingletonDestroy() {
    ZORNFW::uGUI::TextManager::onCreateRawImage = {};
    Sys::Sound::Voice::Player::Dispose();
}

void SetEnableClearCamera(bool enable) {
    // Without the manager or the camera's node nothing happens.
    if (const auto& manager = Manager::Instance())
        if (const auto camera = manager->node().find("clear_camera")) camera->setActive(enable);
}

}  // namespace Ashgrove::Common::Context
