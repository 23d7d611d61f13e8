/*
 * Keeps a queue of functions that worker threads empty in order, with the queue, the running count
 * and the stop flag guarded by one mutex.
 */
#include "framework/thread/ThreadPool.h"

#include "engine/base/log.h"

namespace ZORNFW::Thread {

void ThreadPool::add(std::function<void()> method) {
    const std::lock_guard lock(mutex_);
    methods_.push_back(std::move(method));
    changed_.notify_one();
}

void ThreadPool::work() {
    std::unique_lock lock(mutex_);
    while (true) {
        changed_.wait(lock, [this] { return stopping_ || !methods_.empty(); });
        if (stopping_) return;
        const std::function<void()> method = std::move(methods_.front());
        methods_.pop_front();
        ++running_;
        // Unlocked, so that other threads can add, take and count work while this function runs.
        lock.unlock();
        method();
        lock.lock();
        --running_;
    }
}

void ThreadPool::stop() {
    {
        const std::lock_guard lock(mutex_);
        stopping_ = true;
        methods_.clear();
        changed_.notify_all();
    }
    // The block above has let go of the mutex, which workers need to count down and to see
    // stopping_; joining under it would hang.
    for (std::thread& thread : threads_) thread.join();
    threads_.clear();
    // Threads started later would otherwise return at once.
    stopping_ = false;
}

void ThreadPool::SetThreadsMax(int count) {
    ThreadPool& pool = *Instance();
    if (!IsProcessDone()) engine::logError("[ThreadPool] : 実行中の処理があります。実行を強制停止します。");
    pool.stop();
    pool.threadsMax_ = count;
    for (int i = 0; i < count; ++i) pool.threads_.emplace_back([&pool] { pool.work(); });
}

int ThreadPool::GetExecuteProcessNum() {
    const std::lock_guard lock(Instance()->mutex_);
    return Instance()->running_;
}

int ThreadPool::GetWaitProcessNum() {
    const std::lock_guard lock(Instance()->mutex_);
    return int(Instance()->methods_.size());
}

}  // namespace ZORNFW::Thread
