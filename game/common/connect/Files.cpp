/*
 * Loads bundles by name and ties their stay in memory to a shared Loaded, which unloads them when
 * its last holder lets go. load() looks the names up, starts the loader and waits frame by frame.
 * require() repeats that after failures, but in the end returns what it has, so its callers still
 * have to check areWhole().
 */
#include "game/common/connect/Files.h"

#include "engine/base/log.h"
#include "engine/world/World.h"
#include "framework/ab/Manager.h"
#include "game/common/ui/dialog/questions.h"
#include "game/common/ui/widgets.h"

namespace Ashgrove::Common {
namespace {

using Bundles = ZORNFW::Ab::Manager;

constexpr int attempts = 3;

// Kept in the current World and not in a Watch, so that the message comes once however many loads
// fail to write.
struct FullDisk {
    bool isKnown = false;  // to the player
};

// Hears, as long as it lives, that a file can't be kept.
class Watch {
public:
    Watch() : listener_(Bundles::On().failedWrite.add([](auto&&...) { tell(); })) {}
    ~Watch() {
        // Asks first whether the manager is still there, since it can be gone before this.
        if (Bundles::Instance()) Bundles::On().failedWrite.remove(listener_);
    }
    // A copy would remove the same listener a second time.
    Watch(const Watch&) = delete;

private:
    static void tell() {
        if (!std::exchange(engine::World::current().part<FullDisk>().isKnown, true))
            outliveScreens(UI::showError(GetText("common_write_failed"), 0));
    }
    int listener_;
};

}  // namespace

struct Files::Loaded {
    Bundles::Entries entries;
    bool areKnown = true;

    ~Loaded() {
        if (Bundles::Instance()) Bundles::Unload(entries);
    }
};

Task<Files> Files::load(std::vector<std::string> names) {
    const auto loaded = std::make_shared<Loaded>();
    for (const std::string& name : names) {
        if (const auto entry = Bundles::GetData(name)) {
            loaded->entries.push_back(entry);
        } else {
            engine::logError("the bundle server has no " + name);
            // The names that are known are loaded all the same; only areWhole() turns false.
            loaded->areKnown = false;
        }
    }
    // The loader holds them too: what is still on its way when the routine is stopped is released when it has come.
    const auto left = std::make_shared<size_t>(loaded->entries.size());
    if (*left > 0) {
        const Watch watch;
        // The loop also ends when there is no loader or the manager is done, so its end is no
        // proof of success; areWhole() asks the entries themselves.
        const auto loader = Bundles::Load(loaded->entries, [loaded, left](const ZORNFW::Ab::Entry&) { --*left; });
        while (*left > 0 && loader && !Bundles::IsDone()) co_await engine::nextFrame;
    }
    Files files;
    files.loaded_ = loaded;
    co_return files;
}

Task<Files> Files::require(std::vector<std::string> names) {
    Files files = co_await load(names);
    for (int attempt = 1; !files.areWhole(); ++attempt) {
        co_await UI::showError(GetText("common_connect_failed"), 0);
        // Comes after the dialog, so the player reads of the third failure too. An unknown name
        // ends it after the first, without another try.
        if (attempt == attempts || !files.loaded_->areKnown) break;
        files = co_await load(names);
    }
    co_return files;
}

bool Files::areWhole() const {
    // A Files made without load() isn't whole, but one loaded with an empty list of names is.
    return loaded_ && loaded_->areKnown && std::ranges::all_of(loaded_->entries, &ZORNFW::Ab::Data::IsLoaded);
}

}  // namespace Ashgrove::Common
