/*
 * Turns the command line into a running client. The options are read first, since they choose
 * folders, language and first scene; then the application and the mixer are made, start() builds
 * the game on them, and the loop runs. A start with --running ends early, after handing its
 * addresses to the link box, which hearStarts empties in the client that listens.
 */
#include "app/run.h"

#include <iostream>
#include <optional>

#include "app/start.h"
#include "engine/assets/Texture.h"
#include "engine/base/files.h"
#include "engine/device/CrashReport.h"
#include "engine/device/Device.h"
#include "engine/device/Folders.h"
#include "engine/device/HttpExchange.h"
#include "engine/device/LinkBox.h"
#include "engine/sound/SoundMixer.h"
#include "engine/window/Application.h"
#include "framework/http/Manager.h"
#include "game/scenes/Prepare/Control.h"

namespace Ashgrove {
namespace {

// The suffix adds the closing zero that streaming the text relies on.
constexpr char options[] = {
#embed "options.txt" suffix(, 0)
};

// The player has started the client again, or opened links elsewhere.
void hearStarts(engine::Application& application, engine::LinkBox& box) {
    const auto links = box.take();
    if (links.empty()) return;
    // Empty entries aren't kept as addresses, but they still lead to show().
    std::ranges::remove_copy(links, std::back_inserter(engine::Device::current().launchAddresses), "");
    application.show();
}

}  // namespace

int run(int count, char** words, void (*started)(engine::Application&)) {
    std::optional<engine::Folders> folders;
    std::string content = "content", server, picture;
    bool isForRunning = false;
    // An option that needs a value counts only with a word after it: a final "--scene" falls
    // through to the usage text and returns 2.
    for (int i = 1; i < count; ++i) {
        const std::string word = words[i];
        if (word == "--data" && i + 1 < count) {
            folders.emplace(words[++i]);
        } else if (word == "--content" && i + 1 < count) {
            content = words[++i];
        } else if (word == "--server" && i + 1 < count) {
            server = words[++i];
        } else if (word == "--trust" && i + 1 < count) {
            engine::HttpExchange::trust(words[++i]);
        } else if (word == "--language" && i + 1 < count) {
            setenv("LC_ALL", words[++i], true);
        } else if (word == "--scene" && i + 1 < count) {
            Ashgrove::Scenes::Prepare::Control::next = words[++i];
        } else if (word == "--picture" && i + 1 < count) {
            picture = words[++i];
        } else if (word == "--running") {
            isForRunning = true;
        } else if (word.find("://") != word.npos) {
            engine::Device::current().launchAddresses.push_back(word);
        } else {
            (word == "--help" ? std::cout : std::cerr) << "ashgrove [OPTION...] [ADDRESS...]\n" << options;
            return word == "--help" ? 0 : 2;
        }
    }
    // Asked for after the loop, once --data has set up its folders.
    const auto linkPlace = engine::Folders::current().data() / "links";
    if (isForRunning) return engine::LinkBox::post(linkPlace, engine::Device::current().launchAddresses) ? 0 : 1;
    engine::LinkBox links(linkPlace);
    engine::CrashReport::current().writeTo(engine::Folders::current().data() / "crash.txt");
    engine::Application application("Ashgrove");
    const engine::SoundMixer mixer(engine::SoundMixer::Output::Speakers);
    Ashgrove::start(content);
    if (!server.empty()) ZORNFW::Http::Manager::SetServerRoot("root", server + "/socialsv/");
    if (started) started(application);
    // Both locals are held by reference; links is declared before application and so outlives it.
    application.onListen = [&] { hearStarts(application, links); };
    if (picture.empty()) {
        application.run();
    } else {
        // 300 steps of 1/30 s are ten seconds of game time, however long they really take.
        for (int frame = 0; frame < 300; ++frame) application.step(1 / 30.0f);
        engine::writeFile(picture, application.picture()->encode());
    }
    return 0;
}

}  // namespace Ashgrove
