#pragma once

#include <gmock/gmock.h>

#include "app/lists.h"
#include "engine/assets/Resources.h"
#include "engine/canvas/Fonts.h"
#include "engine/space/Camera.h"
#include "engine/templates/Template.h"
#include "engine/window/Application.h"
#include "engine/world/ComponentTable.h"
#include "framework/scene/BackKey.h"
#include "framework/text/Manager.h"
#include "framework/ugui/Manager.h"
#include "framework/ugui/TextManager.h"
#include "game/common/labels/textTable.h"
#include "tests/pictures.h"
#include "tests/support/Player.h"

namespace tests {

// The flat of the screen with nothing on it yet, and a player in front of it.
struct Interface {
    explicit Interface(glm::ivec2 size = {640, 1136}, const std::string& language = "Ja")
        : application("test", size), player(application) {
        using engine::Node;
        engine::Resources::mountContent("content");
        Ashgrove::listAll();
        engine::Template::setTexts([](const std::string& key) { return ZORNFW::Text::Manager::GetText(key); });
        engine::Template::forgetAll();
        engine::Fonts::current().setLanguage(language == "Ja" ? "ja" : "zh-TW");
        ZORNFW::Text::Manager::Initialize({ZORNFW::uGUI::TextManager::keyword});
        ZORNFW::Text::Manager::SetJson(Ashgrove::Common::Static::clientTexts(language));
        ZORNFW::uGUI::Manager::Initialize(Node::create("ui"), {});
        Node::create("managers")->add<ZORNFW::Scene::BackKey>();
        player.wait(0.1f);
    }

    engine::Application application;
    Player player;
};

// Runs what puts something on the screen, and leaves pictures of it in both languages on a small and on a tall phone.
inline void takePictures(const std::string& name, const std::function<void(Interface&)>& show) {
    for (const char* language : {"Ja", "Zh_hant"})
        for (const glm::ivec2 size : {glm::ivec2(640, 1136), {1080, 2340}}) {
            Interface interface(size, language);
            engine::Template::read("backdrop", "<canvas><panel style='sheet'/></canvas>")->create();
            show(interface);
            interface.player.wait(0.5f);
            interface.player.keepPicture(name + "_" + language + (size.x == 640 ? "" : "_tall"));
        }
}

}  // namespace tests
