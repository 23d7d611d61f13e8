#pragma once

#include <array>

#include "engine/world/Component.h"
#include "framework/ab/LoadRoutine.h"

namespace ZORNFW::Ab {

// Fetches files of the catalogue, five at a time.
class Loader : public engine::Component {
public:
    static engine::Ref<Loader> Create(const engine::Ref<engine::Node>& root, float timeout, int retryNum);

    std::function<void()> onFinished;  // all that was asked for is there or has failed
    LoadRoutine::FailureCallback onError, onFailedWrite;

    // Asks for a file, and first for those that it needs directly. The callback runs once, whatever becomes of it. A
    // download only brings it into the cache; otherwise it is loaded, and belongs to the caller until unloaded.
    void Request(const Entry& data, Data::Callback callback, bool downloadOnly);
    void Abort();  // ends it all in the next frame, without callbacks

    float Progress() const;
    int DataNum() const { return int(queued_.size()); }
    int LoadedNum() const;
    bool IsBusy() const;
    bool IsReady() const;
    bool IsDone() const { return !IsBusy() && !IsReady(); }

protected:
    void update() override;
    void destroyed() override { forget(); }

private:
    void enqueue(const Entry& data, Data::Callback callback, bool downloadOnly);
    void finish();
    void forget();

    std::array<LoadRoutine, 5> workers_;
    std::vector<Entry> queued_;
};

}  // namespace ZORNFW::Ab
