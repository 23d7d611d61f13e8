#pragma once

#include <optional>

#include "engine/base/Routine.h"
#include "framework/ab/Data.h"
#include "framework/ab/Exception.h"

namespace ZORNFW::Ab {

// One of a loader's five workers: it takes the files of its queue one after another, from the cache or from the server.
class LoadRoutine {
public:
    using FailureCallback = std::function<void(const std::string& path, const Entry&, const std::exception&)>;

    FailureCallback onFailedRead;   // after the last attempt
    FailureCallback onFailedWrite;  // the file is used all the same, but not kept
    std::function<void()> onFinished;

    // Seconds without progress after which a download has failed, and how often it is tried; below 1 means for ever.
    void Setup(float timeout, int retryNum);

    void Add(const Entry& data);
    void Abort() { abort_ = true; }
    void Clear();
    engine::Routine Run();

    bool IsBusy() const { return busy_; }
    bool IsAbort() const { return abort_; }
    bool IsReady() const { return !abort_ && loadIndex_ < queue_.size(); }
    int LoadedCounter() const { return loadedCounter_; }
    float TotalProgress() const { return float(loadedCounter_) + progress_; }
    // How much it still has to do: bytes to fetch, a fifth of those that only have to be read.
    int64_t Duty() const { return duty_; }

private:
    engine::Routine obtain(Entry data);
    engine::Routine load(Entry data);
    engine::Routine download(Entry data);
    engine::Routine fetch(Entry data, std::string url, std::string& body, std::optional<Exception>& failure);
    bool keep(const Entry& data, const std::string& body);
    static bool open(Data& data, std::string bytes);

    struct Task {
        Entry data;
        int64_t duty;
    };

    std::vector<Task> queue_;
    int64_t duty_ = 0;
    size_t loadIndex_ = 0;
    int loadedCounter_ = 0;
    float progress_ = 0;
    float downloadTimeout_ = 4;
    int downloadRetryNum_ = 5;
    bool busy_ = false, abort_ = false;
};

}  // namespace ZORNFW::Ab
