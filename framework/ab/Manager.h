#pragma once

#include <filesystem>
#include <span>

#include "engine/base/Event.h"
#include "framework/ab/Bundle.h"
#include "framework/ab/Catalogue.h"
#include "framework/ab/Loader.h"
#include "framework/common/Singleton.h"

namespace ZORNFW::Ab {

// The files of the bundle server: what there is, what lies in the cache, what is in memory. One component in the start
// scene; everybody uses its static verbs.
class Manager : public Common::Singleton<Manager> {
public:
    using Path = std::filesystem::path;
    using Entries = std::vector<Entry>;

    float downloadTimeout = 4;  // seconds without progress
    int downloadRetryNum = 5;

    // Where the files come from.
    static void Initialize(std::string url, std::string version, Define::Language language);
    // Fetches the catalogue, or takes the one in the cache if it may and that has the right version. Ends in one of the
    // two callbacks.
    static void LoadInitializeData(bool redownload, std::function<void()> completed,
                                   LoadRoutine::FailureCallback error);
    static const std::string& DataVersion();
    static std::string DownloadUrl();  // ends with "/", like the cache folder
    static Path AssetPath();
    static Path CacheFile(const Data& data) { return AssetPath() / data.FullPath(); }

    // The catalogue
    static const Entries& DataList();
    static Entries StorageSaveDataList();
    static Entry GetData(std::string_view name);
    static Entries GetData(std::span<const std::string> names);
    static Entries GetDataCategory(std::span<const std::string> categories);
    static Entries GetDataTag(std::span<const std::string> tags);  // twice what has two of them
    static Entries GetDataCategoryTag(std::string_view category, std::string_view tag);
    static Entries GetDependencyData(const Data& data);
    static void Clear();

    static void CheckState(Data& data);
    static bool Exists(const Entry& data);
    static bool Exists(std::string_view name) { return Exists(GetData(name)); }
    // For those who read a file where it lies; empty when it isn't there. One that has suffered is deleted.
    static Path GoodFile(const Entry& data);

    // Loading; what was loaded must be unloaded again.
    static engine::Ref<Loader> GetLoader();
    static engine::Ref<Loader> Load(const Entry& data, Data::Callback callback);
    static engine::Ref<Loader> Load(const Entries& data, const Data::Callback& callback);
    static engine::Ref<Loader> Download(const Entries& data, const Data::Callback& callback);
    // Brings what isn't there into the cache while the player does something else, so no listener hears of it. Ends
    // when each has come or has failed.
    static engine::Routine Fetch(Entries data);
    static void Abort();
    static int LoadDataNum();
    static float LoadProgress();
    static bool IsDone();
    static void Unload(const Entry& data);
    static void Unload(const Entries& data);
    static void Unload(std::string_view name) { Unload(GetData(name)); }
    static void UnloadAll();

    // What a loaded bundle holds under its own name; none when it isn't loaded.
    static Asset LoadAsset(const Data& data);
    static std::vector<Asset> LoadAllAssets(const Data& data);  // each picture and each object in it
    // Opens a stage behind the screens, in place of the last one. None, and nothing changes, when no loaded bundle has
    // it. World::clear closes it again.
    static engine::Ref<engine::Node> LoadScene(const std::string& name);
    static engine::Task<engine::Ref<engine::Node>> LoadSceneAsync(std::string name);  // in the next frame

    // The cache
    static void RemoveCaches();
    static void RemoveCacheFile(Data& data);
    static void Save(const Data& data, std::string_view bytes);  // throws when it can't be written

    // Listeners. A loader that its owner made by itself tells only its owner.
    struct Listeners {
        engine::Event<> loadFinished;  // every loader is done
        engine::Event<const std::string&, const Entry&, const std::exception&> loadError, failedWrite;
        engine::Event<const std::exception&> cachesError;
    };
    static Listeners& On();

protected:
    void OnSingletonDestroy() override { UnloadAll(); }

private:
    struct State;
    static State& state();
    static void OnLoaderFinished();
    static void writeHashes();
    static void release(Data& data);
};

}  // namespace ZORNFW::Ab
