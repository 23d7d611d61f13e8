/*
 * Keeps the master data on the device in step with the versions that the login announces. For each
 * group, load first tries the cached file and asks the server only if that fails; a fetched group
 * is installed and then saved for the next start. Preferences hold the version of each group and a
 * comma-separated list of group names, while the packed data lies in one cache file per group.
 * SaveBaseDataVersionType has to run before the load, so that RemoveBaseDataCaches can find every
 * file that the load writes.
 */
#include "game/scenes/Title/basedata/Connect.h"

#include <ranges>

#include "engine/base/digest.h"
#include "engine/base/files.h"
#include "engine/base/gzip.h"
#include "engine/base/log.h"
#include "engine/device/Folders.h"
#include "engine/device/Preferences.h"
#include "game/common/connect/ask.h"
#include "game/common/ui/widgets.h"
#include "game/common/ways/returns.h"
#include "game/http/master/master.h"
#include "game/http/messages.h"

namespace Ashgrove::Game::BaseData::Connect {

using namespace Http;

namespace {

constexpr std::string_view groupList = "basedata_type_list";

// The name becomes part of a path.
bool isGroupName(std::string_view name) {
    // The allowed characters leave out dots and slashes, so "../x" is refused and a name can't
    // lead out of the cache folder. The comma is left out too, which keeps the stored list
    // unambiguous.
    return !name.empty() && name.find_first_not_of(
                                "0123456789abcdefghijklmnopqrstuvwxyz"
                                "ABCDEFGHIJKLMNOPQRSTUVWXYZ_-") == name.npos;
}

std::filesystem::path cacheFile(const std::string& group) {
    return engine::Folders::current().cache() / (group + ".d");
}
std::string versionKey(const std::string& group) { return "basedata_version_" + group; }

std::vector<std::string> knownGroups() {
    std::vector<std::string> groups;
    const std::string list = engine::Preferences::current().text(groupList);
    // Names are checked again on reading, which also drops empty pieces, as in "a,,b".
    for (const auto group : std::views::split(list, ','))
        if (const std::string name(group.begin(), group.end()); isGroupName(name)) groups.push_back(name);
    return groups;
}

// Hands the tables to the game if the packed text is whole.
bool install(const SCBDVersion& group, const std::string& packed) {
    const auto text = engine::gunzip(packed);
    if (!text) return false;
    // Tables that can't be read count as a failed install, so the caller can fetch the group or
    // give up.
    try {
        Common::Context::SetBaseData(group.type, *text);
        return true;
    } catch (const std::exception& error) {
        engine::logError("Master data " + group.type + " can't be read: " + error.what());
        return false;
    }
}

bool installCached(const SCBDVersion& group) {
    // The cheap comparison comes first and spares reading an outdated file.
    if (engine::Preferences::current().text(versionKey(group.type)) != group.version) return false;
    const auto packed = engine::readFile(cacheFile(group.type));
    // The version is the MD5 of the packed file in hex, so a damaged or half-written file fails
    // here and is fetched anew.
    return packed && engine::hex(engine::md5(*packed)) == group.version && install(group, *packed);
}

// Without a cache the next start fetches the group again.
void save(const SCBDVersion& group, const std::string& packed) {
    auto& preferences = engine::Preferences::current();
    try {
        // The file goes first: if writing fails, the new version isn't recorded for it.
        engine::writeFile(cacheFile(group.type), packed);
        preferences.set(versionKey(group.type), group.version);
        preferences.save();
    } catch (const std::exception& error) {
        engine::logError(std::string("Master data can't be kept: ") + error.what());
    }
}

// Takes the groups by value, because the coroutine can outlive the caller's array.
engine::Routine load(Array<SCBDVersion> groups, std::function<void()> finished) {
    for (const SCBDVersion& group : groups) {
        if (!isGroupName(group.type)) {
            engine::logError("The server announces master data without a proper name");
            // One bad name is skipped without stopping the other groups.
            continue;
        }
        if (installCached(group)) continue;

        const auto reply = co_await ask(GetBaseDataRequest::Create(group.type));
        if (!reply) co_return Common::Static::ReturnInit();
        const std::string packed = engine::fromBase64(reply->data);
        if (!install(group, packed)) {
            co_await Common::UI::showError(GetText("common_connect_failed"), 0);
            co_return Common::Static::ReturnInit();
        }
        // Saved only after a successful install, so data that can't be read never enters the
        // cache.
        save(group, packed);
    }
    if (finished) finished();
}

}  // namespace

void GetBaseDataStart(const Array<SCBDVersion>& groups, std::function<void()> finished) {
    ZORNFW::Http::Manager::Instance()->run(load(groups, std::move(finished)));
}

void SaveBaseDataVersionType(const Array<SCBDVersion>& groups) {
    auto known = knownGroups();
    // Adds to the known names instead of replacing them, so groups no longer announced can still
    // be removed. With "a,b" stored and b and c announced, the list becomes "a,b,c".
    for (const SCBDVersion& group : groups)
        if (isGroupName(group.type) && std::ranges::find(known, group.type) == known.end()) known.push_back(group.type);
    std::string list;
    for (const auto& group : known) list += (list.empty() ? "" : ",") + group;
    engine::Preferences::current().set(groupList, list);
}

void RemoveBaseDataCaches() {
    auto& preferences = engine::Preferences::current();
    for (const auto& group : knownGroups()) {
        preferences.remove(versionKey(group));
        // With an error code the removal doesn't throw, so a missing file doesn't keep the rest
        // from being cleared.
        std::error_code ignored;
        std::filesystem::remove(cacheFile(group), ignored);
    }
    preferences.remove(groupList);
}

}  // namespace Ashgrove::Game::BaseData::Connect
