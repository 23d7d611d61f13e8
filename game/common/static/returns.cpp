/*
 * Leads back to the title or to the first step, and settles what happens when files can't be
 * loaded or written. Failed loads gather in toRetry while a dialog is up; closing it tries them
 * all again or, on the way to the title, drops them. The two return flags are set here as a change
 * begins, and hold back further requests.
 */
#include "game/common/static/returns.h"

#include "framework/ab/Manager.h"
#include "framework/scene/Manager.h"
#include "framework/text/Manager.h"
#include "game/common/sys/scene/Manager.h"
#include "game/common/sys/sound/bgm/Player.h"
#include "game/common/sys/sound/se/Player.h"
#include "game/common/sys/sound/voice/Player.h"
#include "game/common/ui/dialog/Control.h"
#include "game/common/ui/widgets.h"

namespace Ashgrove::Common::Static {

namespace {

using Files = ZORNFW::Ab::Manager;

// Both handlers of load errors share the first flag, so the dialog that opened first decides what
// closing it does.
bool loadErrorIsShown = false, writeErrorIsShown = false;
Files::Entries toRetry;

// None when no change is under way.
std::string nextScene() {
    const auto& next = ZORNFW::Scene::Manager::NextScene();
    return next ? next->sceneName() : std::string();
}

void returnTo(const std::string& scene, bool& isReturning) {
    const auto attribute = Sys::Scene::Attribute::NoReturnFade();
    attribute->clearStack = true;
    attribute->unload = true;
    // Set before the change, so that a request made during it already finds the flag.
    isReturning = true;
    Sys::Scene::Manager::Change(scene, attribute);
}

// One dialog at a time for each kind of error.
void show(const char* text, bool& isShown, const UI::Callback& closed) {
    // While a dialog of this kind is up, a further error shows nothing and its closed is dropped.
    if (std::exchange(isShown, true)) return;
    // The flag is held by reference, which works because both flags last as long as the program.
    // It is reset before closed runs, so that an error raised in there can open a new dialog.
    UI::showError(ZORNFW::Text::Manager::GetText(text), 0, {}, [&isShown, closed] {
        isShown = false;
        closed();
    });
}

void tryAgain() {
    // The list is emptied first, because a file that fails again is put back into it, which must
    // not disturb this loop.
    for (const auto& data : std::exchange(toRetry, {})) {
        if (data->isDownloadOnly) {
            Files::Download(Files::Entries{data}, {});
        } else {
            Files::Unload(data);
            Files::Load(data, {});
        }
    }
}

void clearCache() {
    // The players let go first, then the files are unloaded, and only then are the caches deleted,
    // so that nothing goes while it is in use.
    Sys::Sound::BGM::Player::Clear();
    Sys::Sound::SE::Player::Clear();
    Sys::Sound::Voice::Player::Clear();
    Files::UnloadAll();
    Files::RemoveCaches();
    Files::Clear();
    const auto attribute = Sys::Scene::Attribute::NoReturn();
    attribute->clearStack = attribute->unload = true;
    Sys::Scene::Manager::Change("Init", attribute);
}

}  // namespace

void ReturnTitle() {
    // Gives way to a return to Init that has already begun.
    if (nextScene() != "Title" && !isReturnTitle && !isReturnInit) returnTo("Title", isReturnTitle);
}

void ReturnInit() {
    const std::string next = nextScene();
    // The flag holds this back only while a change is under way; with no next scene it starts even
    // if the flag is set. A way to the title doesn't stop it: with "Title" next and isReturnInit
    // false, it goes to Init.
    if (next != "Init" && (next.empty() || !isReturnInit)) returnTo("Init", isReturnInit);
}

void AskToClearCache(const char* question) {
    using namespace Common::UI;
    Dialog::Control::Open({.msg = ZORNFW::Text::Manager::GetText(question),
                           .buttons = Dialog::Button::OkCancel(),
                           .closed = [](int index) {
                               // Any other answer leaves the files as they are.
                               if (index == 1) clearCache();
                           }});
}

void OnAbLoadErrorRetry(const std::string&, const ZORNFW::Ab::Entry& data, const std::exception&) {
    // Noted even when the dialog is already up, so closing that one tries this file as well.
    toRetry.push_back(data);
    show("common_connect_failed", loadErrorIsShown, tryAgain);
}

bool isAbRetryPending() { return !toRetry.empty(); }

void OnAbLoadErrorReturnTitle(const std::string&, const ZORNFW::Ab::Entry&, const std::exception&) {
    show("common_connect_failed", loadErrorIsShown, [] {
        toRetry.clear();
        ReturnTitle();
    });
}

void OnAbWriteError(const std::string&, const ZORNFW::Ab::Entry&, const std::exception&) {
    show("common_write_failed", writeErrorIsShown, ReturnTitle);
}

}  // namespace Ashgrove::Common::Static
