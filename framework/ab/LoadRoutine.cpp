#include "framework/ab/LoadRoutine.h"

#include "engine/base/files.h"
#include "engine/base/log.h"
#include "engine/device/HttpExchange.h"
#include "engine/world/World.h"
#include "framework/ab/Bundle.h"
#include "framework/ab/CRC32.h"
#include "framework/ab/Manager.h"
#include "framework/common/gates.h"

namespace ZORNFW::Ab {

using engine::nextFrame;
using State = Data::State;
using Code = Exception::Code;

namespace {

// Somebody is at the file. Whoever else wants it waits, until that has worked or is given up: also when the loader is
// destroyed meanwhile.
class Work {
public:
    Work(Data& data, State during, State otherwise) : data_(data), during_(during), otherwise_(otherwise) {
        data.state = during;
    }
    ~Work() {
        if (data_.state == during_) data_.state = otherwise_;
    }
    Work(const Work&) = delete;

private:
    Data& data_;
    State during_, otherwise_;
};

// What those who hear of a file do wrong ends neither the others' waiting nor this work.
void reportFailure(const Entry& data, const std::exception& error) {
    engine::logError("a handler of " + data->name + " failed: " + error.what());
}

}  // namespace

void LoadRoutine::Setup(float timeout, int retryNum) {
    downloadTimeout_ = timeout;
    downloadRetryNum_ = retryNum;
}

void LoadRoutine::Add(const Entry& data) {
    Manager::CheckState(*data);
    const bool isHere = data->IsExists() || data->IsLoading() || data->IsLoaded();
    const int64_t duty = !isHere ? data->size : data->IsLoaded() || data->isDownloadOnly ? 0 : data->size / 5;
    queue_.push_back({data, duty});
    duty_ += duty;
}

void LoadRoutine::Clear() {
    queue_.clear();
    duty_ = 0;
    loadIndex_ = 0;
    loadedCounter_ = 0;
    progress_ = 0;
    busy_ = abort_ = false;
}

engine::Routine LoadRoutine::Run() {
    busy_ = true;
    while (IsReady()) {
        const auto [data, duty] = queue_[loadIndex_];
        try {
            co_await obtain(data);
        } catch (const std::exception& error) {
            reportFailure(data, error);
        }
        progress_ = 0;
        if (abort_) break;
        ++loadIndex_;
        duty_ -= duty;
        if (data->IsExists() || data->IsLoaded()) ++loadedCounter_;
        const auto waiting = std::exchange(data->requests, {});
        for (const auto& request : waiting) {
            try {
                if (request.callback) request.callback(data);
            } catch (const std::exception& error) {
                reportFailure(data, error);
            }
        }
    }
    busy_ = false;
    onFinished();
}

// Brings the file where those who wait for it want it. Its state tells whether that has worked.
engine::Routine LoadRoutine::obtain(Entry data) {
    // Another worker may be at it; what it gets counts here too.
    while (data->IsDownloading() || data->IsLoading()) {
        if (abort_) co_return;
        co_await nextFrame;
    }
    if (data->requests.empty()) co_return;  // all have been told
    if (data->IsExists() && !data->isDownloadOnly) co_await load(data);
    const bool isThere = data->save ? data->IsExists() || data->IsLoaded() : data->isDownloadOnly;
    if (!isThere && !abort_) co_await download(data);
}

// From the cache. A file that has suffered there is deleted, and must be downloaded again.
engine::Routine LoadRoutine::load(Entry data) {
    const Work work(*data, State::Loading, State::Exists);
    auto read = engine::readFileLater(Manager::CacheFile(*data));
    while (!engine::isReady(read)) {
        co_await nextFrame;
        if (abort_) co_return;
    }
    auto bytes = read.get();
    const bool isGood = bytes && (!data->isHashCheck || CRC32::GetHashUint(*bytes) == data->hash);
    if (!isGood || !open(*data, std::move(*bytes))) Manager::RemoveCacheFile(*data);
}

engine::Routine LoadRoutine::download(Entry data) {
    const std::string url = Manager::DownloadUrl() + data->FullPath();
    for (int attempt = 1; !abort_; ++attempt) {
        const Work work(*data, State::Downloading, State::NotExists);
        std::string body;
        std::optional<Exception> failure;
        co_await fetch(data, url, body, failure);
        if (abort_) co_return;
        if (!failure && data->isHashCheck && CRC32::GetHashUint(body) != data->hash) failure.emplace(Code::Hash);
        if (!failure) {
            Verbose::Log("fetched ", data->name);
            const bool isKept = data->save && keep(data, body);
            data->state = isKept ? State::Exists : State::NotExists;
            if (data->isDownloadOnly || open(*data, std::move(body))) co_return;
            Manager::RemoveCacheFile(*data);
            failure.emplace(Code::Unknown, "the file can't be opened");
        }
        data->state = State::NotExists;
        if (downloadRetryNum_ >= 1 && attempt >= downloadRetryNum_) {
            onFailedRead(url, data, *failure);
            co_return;
        }
    }
}

engine::Routine LoadRoutine::fetch(Entry data, std::string url, std::string& body, std::optional<Exception>& failure) {
    engine::HttpExchange exchange({.url = std::move(url)});
    int64_t seen = 0;
    for (float patience = downloadTimeout_; exchange.isBusy(); patience -= engine::frameTime().unscaledDelta) {
        if (const int64_t received = exchange.received(); received > seen) {
            seen = received;
            patience = downloadTimeout_;
        }
        if (patience <= 0) {
            failure.emplace(Code::Timeout, "timeout");
            co_return;
        }
        progress_ = data->size > 0 ? std::min(1.0f, float(seen) / float(data->size)) : exchange.progress();
        co_await nextFrame;
        if (abort_) co_return;
    }
    if (exchange.error().empty())
        body = std::move(exchange.body());
    else
        failure.emplace(Code::Unknown, exchange.error());
}

// Into the cache; false when there is no room or the like.
bool LoadRoutine::keep(const Entry& data, const std::string& body) {
    try {
        Manager::Save(*data, body);
        return true;
    } catch (const std::exception& error) {
        Manager::RemoveCacheFile(*data);  // of an older version
        onFailedWrite(Manager::CacheFile(*data).string(), data, error);
        return false;
    }
}

// Into memory; false when it is a bundle and can't be opened.
bool LoadRoutine::open(Data& data, std::string bytes) {
    if (data.IsAsset()) {
        auto archive = engine::Archive::openBytes(std::move(bytes));
        if (!archive) return false;
        data.asset = std::make_shared<Bundle>(std::move(archive));
    } else {
        data.bytes = std::make_shared<std::string>(std::move(bytes));
    }
    data.state = State::Loaded;
    return true;
}

}  // namespace ZORNFW::Ab
