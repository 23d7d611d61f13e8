#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "framework/ab/Define.h"

namespace ZORNFW::Ab {

class Bundle;
struct Data;
using Entry = std::shared_ptr<Data>;

// One file of the bundle server. Catalogue, loaders and callers share it, so its state is the truth about the file.
struct Data {
    enum class State {
        Unknown = -1,  // not yet looked for
        NotExists,     // must be downloaded
        Downloading,
        Exists,  // in the cache
        Loading,
        Loaded,  // in memory
    };
    // Told once for each request, when it has been met or has failed for good; the state tells which.
    using Callback = std::function<void(const Entry&)>;
    struct Request {
        const void* loader;
        Callback callback;
    };

    std::string path = "assets/";  // the folder, on the server and in the cache
    std::string name;              // may contain folders of its own
    Define::EntryType type = Define::EntryType::Asset;
    bool save = false;  // keep it in the cache
    std::string category;
    std::vector<std::string> tags;
    int32_t size = 0;
    uint32_t hash = 0;
    bool isHashCheck = false;       // the list says what its checksum must be
    std::vector<int> dependencies;  // places in the catalogue of what must be loaded with it

    State state = State::Unknown;
    int refcount = 0;                    // load requests not yet released
    bool isDownloadOnly = false;         // nobody who waits for it wants it in memory
    std::vector<Request> requests;       // that wait for it
    std::shared_ptr<Bundle> asset;       // of a loaded bundle
    std::shared_ptr<std::string> bytes;  // of any other loaded file

    bool IsNeedDownload() const { return state == State::NotExists; }
    bool IsDownloading() const { return state == State::Downloading; }
    bool IsExists() const { return state == State::Exists; }
    bool IsLoading() const { return state == State::Loading; }
    bool IsLoaded() const { return state == State::Loaded; }
    bool IsAsset() const { return type == Define::EntryType::Asset || type == Define::EntryType::Pack; }
    std::string FullPath() const { return path + name; }
};

}  // namespace ZORNFW::Ab
