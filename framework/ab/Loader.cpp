#include "framework/ab/Loader.h"

#include "engine/world/Node.h"
#include "framework/ab/Manager.h"

namespace ZORNFW::Ab {

engine::Ref<Loader> Loader::Create(const engine::Ref<engine::Node>& root, float timeout, int retryNum) {
    const auto loader = engine::Node::create("ab_loader", root)->add<Loader>();
    for (LoadRoutine& worker : loader->workers_) {
        worker.Setup(timeout, retryNum);
        worker.onFailedRead = [loader = loader.get()](const auto& url, const Entry& data, const std::exception& error) {
            if (loader->onError) loader->onError(url, data, error);
        };
        worker.onFailedWrite = [loader = loader.get()](const auto& path, const Entry& data,
                                                       const std::exception& error) {
            if (loader->onFailedWrite) loader->onFailedWrite(path, data, error);
        };
        worker.onFinished = [loader = loader.get()] {
            if (loader->IsDone()) loader->finish();
        };
    }
    return loader;
}

void Loader::Request(const Entry& data, Data::Callback callback, bool downloadOnly) {
    if (!data) return;
    for (const Entry& dependency : Manager::GetDependencyData(*data)) enqueue(dependency, {}, downloadOnly);
    enqueue(data, std::move(callback), downloadOnly);
}

void Loader::enqueue(const Entry& data, Data::Callback callback, bool downloadOnly) {
    // Whoever wants it in memory gets it there, whatever the others want.
    data->isDownloadOnly = downloadOnly && (data->isDownloadOnly || data->requests.empty());
    const bool isQueued = std::ranges::find(data->requests, this, &Data::Request::loader) != data->requests.end();
    data->requests.push_back({this, std::move(callback)});
    if (!downloadOnly) ++data->refcount;
    if (isQueued) return;
    queued_.push_back(data);
    std::ranges::min_element(workers_, {}, &LoadRoutine::Duty)->Add(data);
}

void Loader::Abort() {
    for (LoadRoutine& worker : workers_) worker.Abort();
}

void Loader::update() {
    const bool isAborted = std::ranges::any_of(workers_, &LoadRoutine::IsAbort);
    if (isAborted && !IsBusy()) return finish();
    for (LoadRoutine& worker : workers_)
        if (!worker.IsBusy() && worker.IsReady()) run(worker.Run());
}

void Loader::finish() {
    for (LoadRoutine& worker : workers_) worker.Clear();
    if (queued_.empty()) return;
    forget();
    if (onFinished) onFinished();
}

// Others may still wait for the same files.
void Loader::forget() {
    for (const Entry& data : std::exchange(queued_, {}))
        std::erase_if(data->requests, [this](const Data::Request& request) { return request.loader == this; });
}

float Loader::Progress() const {
    if (queued_.empty()) return 1;
    float done = 0;
    for (const LoadRoutine& worker : workers_) done += worker.TotalProgress();
    return done / float(queued_.size());
}

int Loader::LoadedNum() const {
    int count = 0;
    for (const LoadRoutine& worker : workers_) count += worker.LoadedCounter();
    return count;
}

bool Loader::IsBusy() const { return std::ranges::any_of(workers_, &LoadRoutine::IsBusy); }

bool Loader::IsReady() const { return std::ranges::any_of(workers_, &LoadRoutine::IsReady); }

}  // namespace ZORNFW::Ab
