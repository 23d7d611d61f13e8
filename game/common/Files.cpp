/*
 * Loads named bundles over several frames and ties their release to a shared Loaded, so they go
 * when its last holder does.
 */
#include "game/common/Files.h"

#include "engine/base/log.h"
#include "framework/ab/Manager.h"

namespace Ashgrove::Common {

struct Files::Loaded {
    ZORNFW::Ab::Manager::Entries entries;
    bool areKnown = true;

    ~Loaded() {
        // The manager may already be gone when the last holder lets go.
        if (ZORNFW::Ab::Manager::Instance()) ZORNFW::Ab::Manager::Unload(entries);
    }
};

Task<Files> Files::load(std::vector<std::string> names) {
    using Bundles = ZORNFW::Ab::Manager;
    const auto loaded = std::make_shared<Loaded>();
    for (const std::string& name : names) {
        if (const auto entry = Bundles::GetData(name)) {
            loaded->entries.push_back(entry);
        } else {
            engine::logError("the bundle server has no " + name);
            loaded->areKnown = false;
        }
    }
    // The loader holds them too: what is still on its way when the routine is stopped is released when it has come.
    const auto left = std::make_shared<size_t>(loaded->entries.size());
    if (*left > 0) {
        // The wait also ends once the manager is done, so areWhole must tell whether the files
        // came.
        const auto loader = Bundles::Load(loaded->entries, [loaded, left](const ZORNFW::Ab::Entry&) { --*left; });
        while (*left > 0 && loader && !Bundles::IsDone()) co_await engine::nextFrame;
    }
    Files files;
    files.loaded_ = loaded;
    co_return files;
}

bool Files::areWhole() const {
    // One unknown name makes this false even if the rest came; an empty list of names gives true.
    return loaded_ && loaded_->areKnown && std::ranges::all_of(loaded_->entries, &ZORNFW::Ab::Data::IsLoaded);
}

}  // namespace Ashgrove::Common
