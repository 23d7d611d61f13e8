// Takes pictures of templates, for those who write them:
//
//     look Prefabs/Dialog/dialog picture.png [ja|zh-TW] [seconds] [trigger...]
//
// after one second if no other time is given, as screens fade in.
#include <iostream>

#include "app/lists.h"
#include "engine/animation/Animator.h"
#include "engine/assets/Resources.h"
#include "engine/assets/Texture.h"
#include "engine/base/files.h"
#include "engine/base/numbers.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Fonts.h"
#include "engine/templates/Template.h"
#include "engine/window/Application.h"
#include "engine/world/ComponentTable.h"
#include "framework/text/Manager.h"
#include "game/common/labels/textTable.h"
#include "game/tools/tools.h"

using namespace engine;

int main(int count, char** words) {
    if (count < 3) {
        std::cerr << "look template picture.png [language] [seconds] [trigger...]\n";
        return 2;
    }
    // Has to be set before the application starts, as SDL reads it when its video begins. With
    // false, a driver that the shell has already chosen stays.
    setenv("SDL_VIDEODRIVER", "offscreen", false);
    Application application("look");
    Resources::mountContent("content");
    Ashgrove::listExtras = Ashgrove::Tools::list;
    Ashgrove::listAll();
    if (count > 3) Fonts::current().setLanguage(words[3]);
    // There are two sets of texts here: zh-TW, like anything that starts with zh, takes Zh_hant,
    // and any other word takes Ja.
    const bool isChinese = count > 3 && std::string_view(words[3]).starts_with("zh");
    ZORNFW::Text::Manager::Initialize({});
    ZORNFW::Text::Manager::SetJson(Ashgrove::Common::Static::clientTexts(isChinese ? "Zh_hant" : "Ja"));
    Template::setTexts([](const std::string& key) { return ZORNFW::Text::Manager::GetText(key); });
    const auto found = Template::find(words[1]);
    if (!found) {
        std::cerr << "there is no template " << words[1] << '\n';
        return 1;
    }
    auto node = found->create();
    if (node->rect() && !node->get<Canvas>()) {  // it is only a part of a screen
        const auto sheet = Node::create("sheet");
        sheet->add<Canvas>();
        node->setParent(sheet, false);
    }
    // Triggers begin at the fifth argument, so language and seconds must be given before them.
    // Each one goes to all animators below the node before time passes, so that the wait below
    // plays what they start.
    for (const auto& animator : node->below<Animator>())
        for (int i = 5; i < count; ++i) animator->trigger(words[i]);
    // Goes on until nothing is left, so 0.05 seconds take two steps. A word that is no number
    // counts as 0.
    for (float left = count > 4 ? parseNumber<float>(words[4]).value_or(0) : 1; left > 0; left -= 1 / 30.0f)
        application.step(1 / 30.0f);
    // With 0 seconds the loop above does nothing, and this is the only step before the picture is
    // taken.
    application.step(0);
    writeFile(words[2], application.picture()->encode());
    return 0;
}
