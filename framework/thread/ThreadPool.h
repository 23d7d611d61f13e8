#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <future>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/base/log.h"
#include "framework/common/Singleton.h"

namespace ZORNFW::Thread {

// Runs work that needs none of the engine's objects on other threads, the oldest first. Everything here is called on
// the main thread.
class ThreadPool : public Common::Singleton<ThreadPool> {
public:
    static constexpr int THREADPOOL_DEFAULT_THREADS_MAX = 4;

    // What the work returns, or the error that it ended with, which is also logged. engine::isReady tells when it is
    // there.
    template <class Work>
    static std::future<std::invoke_result_t<Work>> Invoke(Work work) {
        auto logged = [work = std::move(work)]() mutable {
            try {
                return work();
            } catch (const std::exception& error) {
                engine::logError("[ThreadPool] : " + std::string(error.what()));
                throw;
            }
        };
        const auto task = std::make_shared<std::packaged_task<std::invoke_result_t<Work>()>>(std::move(logged));
        Instance()->add([task] { (*task)(); });
        return task->get_future();
    }

    // Drops the waiting work, whose futures then hold an error, and waits for what is running.
    static void Stop() { Instance()->stop(); }
    static void SetThreadsMax(int count);
    // With as many threads as before.
    static void Restart() { SetThreadsMax(Instance()->threadsMax_); }

    static bool IsStop() { return Instance()->threads_.empty(); }
    static int GetExecuteProcessNum();
    static int GetWaitProcessNum();
    static bool IsProcessDone() { return GetExecuteProcessNum() == 0 && GetWaitProcessNum() == 0; }

protected:
    void OnSingletonAwake() override { SetThreadsMax(THREADPOOL_DEFAULT_THREADS_MAX); }
    void OnSingletonDestroy() override { stop(); }

private:
    void add(std::function<void()> method);
    void work();
    void stop();

    int threadsMax_ = 0;
    std::vector<std::thread> threads_;
    std::mutex mutex_;
    std::condition_variable changed_;
    std::deque<std::function<void()>> methods_;
    int running_ = 0;
    bool stopping_ = false;
};

}  // namespace ZORNFW::Thread
