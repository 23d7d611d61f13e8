/*
 * Keeps three places in step: the entries of the catalogue, the cache folder and memory.
 * Initialize must come first, because DownloadUrl is built from what it stores; LoadInitializeData
 * then reads the list that fills the catalogue. Requests go through a pool of loaders, which call
 * the callers' callbacks and pass errors to the shared listeners. An entry's reference count
 * decides how long its contents stay in memory, and release sets its state back to what lies on
 * the disk. The static methods share one State that belongs to the current world.
 */
#include "framework/ab/Manager.h"

#include "engine/assets/Resources.h"
#include "engine/base/files.h"
#include "engine/base/log.h"
#include "engine/device/Folders.h"
#include "engine/templates/Template.h"
#include "engine/world/World.h"
#include "framework/ab/CRC32.h"
#include "framework/ab/Exception.h"
#include "framework/common/gates.h"

namespace ZORNFW::Ab {

struct Manager::State {
    Catalogue catalogue;
    std::string hostUrl, dataVersion;
    Define::Language language = Define::Language::ja;
    // A Ref here may have lost its loader, so whoever walks the list tests each one first.
    std::vector<engine::Ref<Loader>> loaders;
    // Kept apart from the pool, so that IsDone, LoadProgress, LoadDataNum and Abort pass over it.
    engine::Ref<Loader> fetcher;
    Listeners listeners;
};

namespace {

// Where files lie while they are written, so that the next start finds at once what a killed client has left.
Manager::Path unfinished() { return Manager::AssetPath() / "unfinished"; }

// Writes a draft first and then renames it, so the old file stays whole until the new one is
// complete. The drafts lie under the asset folder, which keeps the rename within one folder tree.
// On failure the draft goes and the error is thrown; removing it uses a second error code so that
// the first is the one reported.
void replaceFile(const Manager::Path& file, std::string_view bytes) {
    const Manager::Path draft = unfinished() / file.filename();
    engine::writeFile(draft, bytes);
    std::error_code error, ignored;
    std::filesystem::create_directories(file.parent_path(), error);
    if (!error) std::filesystem::rename(draft, file, error);
    if (!error) return;
    std::filesystem::remove(draft, ignored);
    throw std::filesystem::filesystem_error("can't write", file, error);
}

}  // namespace

// The state is a part of the world rather than of the component, so the static methods reach it
// without an instance.
Manager::State& Manager::state() { return engine::World::current().part<State>(); }

Manager::Listeners& Manager::On() { return state().listeners; }

// Where the files come from

void Manager::Initialize(std::string url, std::string version, Define::Language language) {
    Verbose::Enabled = true;
    state().hostUrl = std::move(url);
    state().dataVersion = std::move(version);
    state().language = language;
}

// Clears old drafts and reads the remembered checksums before anything is requested, since
// CheckState compares against them. The list itself is an entry made by hand that isn't in the
// catalogue, but it takes the same way through a loader as the others.
void Manager::LoadInitializeData(bool redownload, std::function<void()> completed, LoadRoutine::FailureCallback error) {
    std::error_code ignored;
    std::filesystem::remove_all(unfinished(), ignored);
    Catalogue& catalogue = state().catalogue;
    if (const auto hashes = engine::readFile(AssetPath() / Define::HASH_FILENAME)) catalogue.readHashes(*hashes);

    const auto list = std::make_shared<Data>();
    list->path.clear();
    list->name = Define::LIST_FILENAME;
    list->type = Define::EntryType::Raw;
    list->save = true;
    // CheckState only looks at the disk for an Unknown entry, so setting this state keeps it from
    // finding the cached list.
    if (redownload) list->state = Data::State::NotExists;
    const auto parse = [=, &catalogue](const Entry& list) {
        try {
            if (!list->IsLoaded()) throw Exception(Exception::Code::Unknown, "the list of files can't be fetched");
            // Holds the bytes itself, because Unload drops the entry's own pointer before they are
            // parsed.
            const auto bytes = list->bytes;
            Unload(list);
            catalogue.read(*bytes, DataVersion());
        } catch (const Exception& failure) {
            // A list of the wrong version is fetched once more with redownload set. The second
            // time this is false, so a server with the wrong version ends in the error callback
            // and not in an endless loop.
            const bool isOld = failure.code == Exception::Code::Version && !redownload;
            return isOld ? LoadInitializeData(true, completed, error) : error(list->name, list, failure);
        }
        // Called outside the try, so that an exception from the caller's own code isn't taken for
        // a bad list.
        completed();
    };
    GetLoader()->Request(list, parse, false);
}

const std::string& Manager::DataVersion() { return state().dataVersion; }

// Joins host, platform, version and language, adding a slash only where one is lacking: "host" and
// "host/" both become "host/". A negative language counts as the first one.
std::string Manager::DownloadUrl() {
    const State& state = Manager::state();
    std::string url;
    for (const std::string_view part :
         {std::string_view(state.hostUrl), Define::platform, std::string_view(state.dataVersion),
          Define::languages[size_t(std::max(0, int(state.language)))]}) {
        url += part;
        if (!url.ends_with('/')) url += '/';
    }
    return url;
}

Manager::Path Manager::AssetPath() { return engine::Folders::current().data() / "AssetBundle"; }

// The catalogue

const Manager::Entries& Manager::DataList() { return state().catalogue.all(); }

Manager::Entries Manager::StorageSaveDataList() {
    Entries saved;
    std::ranges::copy_if(DataList(), std::back_inserter(saved), &Data::save);
    return saved;
}

Entry Manager::GetData(std::string_view name) { return state().catalogue.find(name); }

// Unknown names are left out, so the result can be shorter than the names and its positions need
// not match theirs.
Manager::Entries Manager::GetData(std::span<const std::string> names) {
    Entries found;
    for (const auto& name : names)
        if (Entry data = GetData(name)) found.push_back(std::move(data));
    return found;
}

Manager::Entries Manager::GetDataCategory(std::span<const std::string> categories) {
    Entries found;
    for (const auto& category : categories)
        std::ranges::copy(state().catalogue.ofCategory(category), std::back_inserter(found));
    return found;
}

Manager::Entries Manager::GetDataTag(std::span<const std::string> tags) {
    Entries found;
    for (const auto& tag : tags) std::ranges::copy(state().catalogue.withTag(tag), std::back_inserter(found));
    return found;
}

Manager::Entries Manager::GetDataCategoryTag(std::string_view category, std::string_view tag) {
    Entries found;
    std::ranges::copy_if(state().catalogue.withTag(tag), std::back_inserter(found),
                         [category](const Entry& data) { return data->category == category; });
    return found;
}

Manager::Entries Manager::GetDependencyData(const Data& data) { return state().catalogue.dependencies(data); }

void Manager::Clear() {
    // Abort doesn't reach this loader, so it is stopped here.
    if (state().fetcher) state().fetcher->Abort();
    state().catalogue.clear();
}

// Settles an Unknown state by looking at the disk; any other state is left as it is. NotExists is
// set first, so each early return below means that the file is missing or unfit. A recorded size
// of 0 skips the comparison of sizes.
void Manager::CheckState(Data& data) {
    if (data.state != Data::State::Unknown) return;
    data.state = Data::State::NotExists;
    const Path file = CacheFile(data);
    std::error_code error;
    const auto size = std::filesystem::file_size(file, error);
    if (error) return;
    if (data.isHashCheck) {
        // A file that was cut or has grown is known by its size; otherwise the remembered checksum spares reading it. A
        // client that was killed has not told of its last files, so what is remembered may be older than the file.
        if (data.size > 0 && size != uint64_t(data.size)) return;
        if (state().catalogue.cachedHash(data.name) != data.hash && CRC32::GetFileHashUint(file) != data.hash) return;
    }
    data.state = Data::State::Exists;
}

// A file that is still loading counts as existing too, so Fetch doesn't ask for it a second time.
bool Manager::Exists(const Entry& data) {
    if (!data) return false;
    CheckState(*data);
    return data->IsExists() || data->IsLoading() || data->IsLoaded();
}

// Reads the whole file for its checksum each time when the entry wants a check, where CheckState
// is content with the remembered one. A mismatch removes the file, which also sets an entry that
// isn't loaded to NotExists.
Manager::Path Manager::GoodFile(const Entry& data) {
    if (!Exists(data)) return {};
    const Path file = CacheFile(*data);
    if (!data->isHashCheck || CRC32::GetFileHashUint(file) == data->hash) return file;
    RemoveCacheFile(*data);
    return {};
}

// Loading

engine::Ref<Loader> Manager::GetLoader() {
    // Takes the first idle loader and makes a new one only when all are busy, so the pool grows to
    // the number needed at the same time. The callbacks are set once, at creation, and look up the
    // listeners at each call.
    State& state = Manager::state();
    for (const auto& loader : state.loaders)
        if (loader && !loader->IsBusy()) return loader;
    const auto manager = Instance();
    const auto loader = Loader::Create(&manager->node(), manager->downloadTimeout, manager->downloadRetryNum);
    loader->onFinished = OnLoaderFinished;
    loader->onError = [](const auto& url, const Entry& data, const auto& error) { On().loadError(url, data, error); };
    loader->onFailedWrite = [](const auto& path, const Entry& data, const auto& error) {
        On().failedWrite(path, data, error);
    };
    state.loaders.push_back(loader);
    return loader;
}

// Runs for each loader that finishes, but the listeners hear of it only when no other one is still
// at work.
void Manager::OnLoaderFinished() {
    writeHashes();
    if (IsDone()) On().loadFinished();
}

// Save changes the remembered checksums only in memory; this puts them on the disk.
void Manager::writeHashes() {
    try {
        replaceFile(AssetPath() / Define::HASH_FILENAME, state().catalogue.writeHashes());
    } catch (const std::exception& error) {
        // The next start reads the files themselves.
        engine::logError(std::string("the checksums of the cache can't be written: ") + error.what());
    }
}

engine::Ref<Loader> Manager::Load(const Entry& data, Data::Callback callback) {
    const auto loader = GetLoader();
    loader->Request(data, std::move(callback), false);
    return loader;
}

// All entries share one loader, and the callback runs for each entry, not once for the whole list.
engine::Ref<Loader> Manager::Load(const Entries& data, const Data::Callback& callback) {
    const auto loader = GetLoader();
    for (const Entry& one : data) loader->Request(one, callback, false);
    return loader;
}

engine::Ref<Loader> Manager::Download(const Entries& data, const Data::Callback& callback) {
    const auto loader = GetLoader();
    for (const Entry& one : data) loader->Request(one, callback, true);
    return loader;
}

// Uses a loader of its own whose errors go to no shared listener. The entries are taken by value,
// since the coroutine outlives the call.
engine::Routine Manager::Fetch(Entries data) {
    std::erase_if(data, [](const Entry& one) { return Exists(one); });
    if (data.empty()) co_return;
    auto& fetcher = state().fetcher;
    if (!fetcher) {
        fetcher = Loader::Create(&Instance()->node(), Instance()->downloadTimeout, Instance()->downloadRetryNum);
        fetcher->onFinished = writeHashes;
    }
    // Shared with the callbacks, so the counter still exists if one of them comes after this
    // routine has been stopped. The loop also ends when the fetcher is done or gone, so a callback
    // that never comes can't hold it.
    const auto left = std::make_shared<size_t>(data.size());
    for (const Entry& one : data)
        fetcher->Request(
            one, [left](const Entry&) { --*left; }, true);
    while (*left > 0 && fetcher && !fetcher->IsDone()) co_await engine::nextFrame;
}

void Manager::Abort() {
    for (const auto& loader : state().loaders)
        if (loader) loader->Abort();
}

int Manager::LoadDataNum() {
    int count = 0;
    for (const auto& loader : state().loaders)
        if (loader) count += loader->DataNum();
    return count;
}

// The plain average over the loaders still at work, whatever the number of their files: 0.2 and
// 0.6 give 0.4, and once the second is done the value falls to 0.2. It is 0 when nothing runs, so
// ask IsDone for the end.
float Manager::LoadProgress() {
    float sum = 0;
    int count = 0;
    for (const auto& loader : state().loaders) {
        if (!loader || loader->IsDone()) continue;
        sum += loader->Progress();
        ++count;
    }
    return count > 0 ? sum / float(count) : 0;
}

bool Manager::IsDone() {
    return std::ranges::all_of(state().loaders, [](const auto& loader) { return !loader || loader->IsDone(); });
}

// Gives back one count on each dependency as well as on the entry itself, so it must be called
// once for each load.
void Manager::Unload(const Entry& data) {
    if (!data) return;
    for (const Entry& dependency : GetDependencyData(*data)) release(*dependency);
    release(*data);
}

void Manager::Unload(const Entries& data) {
    for (const Entry& one : data) Unload(one);
}

// Only the step from 1 to 0 frees the contents; a count already at 0 is left alone, so it can't go
// negative.
void Manager::release(Data& data) {
    if (data.refcount < 1 || --data.refcount > 0) return;
    data.asset = nullptr;
    data.bytes = nullptr;
    if (!data.IsLoaded()) return;
    std::error_code error;
    // The file may have been deleted while its contents were in memory, as RemoveCaches leaves the
    // state of loaded entries alone. So the disk is asked again.
    data.state = std::filesystem::exists(CacheFile(data), error) ? Data::State::Exists : Data::State::NotExists;
}

void Manager::UnloadAll() {
    for (const Entry& data : DataList()) {
        // Cuts a count of 5 to 1 so that a single release frees the entry. Dependencies need no
        // step of their own, as the loop comes to each entry in the list.
        data->refcount = std::min(data->refcount, 1);
        release(*data);
    }
}

// The bundle's name without its extension is the name of its main content: "ui/button.ab" is
// looked up as "ui/button", both as a picture and as an object. The result carries the bundle
// along.
Asset Manager::LoadAsset(const Data& data) {
    if (!data.asset) return {};
    const std::string name = Path(data.name).replace_extension().string();
    return {engine::Resources::sprite(name), engine::Template::find(name), data.asset};
}

std::vector<Asset> Manager::LoadAllAssets(const Data& data) {
    std::vector<Asset> assets;
    // The extension decides the kind: .png gives a picture, .xml an object, and other files are
    // passed over.
    for (const Path file : data.asset ? data.asset->names() : std::vector<std::string>()) {
        const std::string name = Path(file).replace_extension();
        if (file.extension() == ".png")
            assets.push_back({.picture = engine::Resources::sprite(name), .bundle = data.asset});
        if (file.extension() == ".xml")
            assets.push_back({.object = engine::Template::find(name), .bundle = data.asset});
    }
    return assets;
}

// The name is taken by value because the caller's string may be gone by the next frame.
engine::Task<engine::Ref<engine::Node>> Manager::LoadSceneAsync(std::string name) {
    co_await engine::nextFrame;
    co_return LoadScene(name);
}

engine::Ref<engine::Node> Manager::LoadScene(const std::string& name) {
    // Looked up before the world is cleared, so a missing stage leaves the current one standing.
    const auto stage = engine::Template::find(name);
    if (!stage) return {};
    engine::World::current().clear();
    return stage->create();
}

// The cache

void Manager::RemoveCaches() {
    // Only ever our own folder: it has this name, and lies where our files are.
    try {
        std::filesystem::remove_all(AssetPath());
    } catch (const std::exception& error) {
        On().cachesError(error);
    }
    // Loaded entries keep their state, since their contents are still in memory; release asks the
    // disk later.
    for (const Entry& data : DataList())
        if (!data->IsLoaded()) data->state = Data::State::NotExists;
}

void Manager::RemoveCacheFile(Data& data) {
    try {
        std::filesystem::remove(CacheFile(data));
    } catch (const std::exception& error) {
        On().cachesError(error);
    }
    if (!data.IsLoaded()) data.state = Data::State::NotExists;
}

void Manager::Save(const Data& data, std::string_view bytes) {
    replaceFile(CacheFile(data), bytes);
    // Set only after the write has succeeded. It remembers the checksum named by the catalogue and
    // computes none from the bytes, so the caller must pass bytes that match the entry.
    if (data.isHashCheck) state().catalogue.setCachedHash(data.name, data.hash);
}

}  // namespace ZORNFW::Ab
