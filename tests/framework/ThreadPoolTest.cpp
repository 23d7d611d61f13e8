/*
 * Sends jobs through the pool's static calls and checks how many run at once, how results and
 * exceptions come back through futures, and what a restart does to running and waiting jobs.
 * Latches hold jobs in place while the counts are read. The fixture puts the pool on a node of a
 * new world and gathers the logged lines in one string.
 */
#include "framework/thread/ThreadPool.h"

#include <gmock/gmock.h>

#include <latch>

#include "engine/base/files.h"
#include "engine/base/log.h"
#include "engine/world/World.h"

using ZORNFW::Thread::ThreadPool;

namespace {

struct ThreadPoolTest : testing::Test {
    ThreadPoolTest() { engine::Node::create("threads")->add<ThreadPool>(); }
    engine::World world;
    engine::LogListener log{[this](engine::LogLevel, std::string_view line) { logged += line; }};
    std::string logged;
};

TEST_F(ThreadPoolTest, RunsFourAtATimeAndKeepsTheRestWaiting) {
    std::latch running(4), go(1);
    std::vector<std::future<int>> results;
    for (int i = 0; i < 5; ++i)
        results.push_back(ThreadPool::Invoke([&, i] {
            // The fifth job leaves this latch alone: it stands at zero by then, and counting below
            // zero is undefined.
            if (i < 4) running.count_down();
            go.wait();
            return i;
        }));
    running.wait();
    EXPECT_EQ(ThreadPool::GetExecuteProcessNum(), 4);
    EXPECT_EQ(ThreadPool::GetWaitProcessNum(), 1);
    EXPECT_FALSE(engine::isReady(results[4]));
    go.count_down();
    for (int i = 0; i < 5; ++i) EXPECT_EQ(results[i].get(), i);
    EXPECT_THROW(ThreadPool::Invoke([] { throw std::runtime_error("failed"); }).get(), std::runtime_error);
    EXPECT_EQ(logged, "[ThreadPool] : failed");
}

TEST_F(ThreadPoolTest, StartsAgainAfterAStopWithAsManyThreads) {
    ThreadPool::SetThreadsMax(1);
    std::latch running(1), go(1);
    auto first = ThreadPool::Invoke([&] { running.count_down(), go.wait(); });
    auto waiting = ThreadPool::Invoke([] {});
    running.wait();
    // Another thread opens the latch, as this one is inside Restart meanwhile.
    std::thread later([&] { go.count_down(); });
    ThreadPool::Restart();
    later.join();
    EXPECT_EQ(logged, "[ThreadPool] : 実行中の処理があります。実行を強制停止します。");
    EXPECT_NO_THROW(first.get());
    // The waiting job was dropped together with its promise, so its future throws.
    EXPECT_THROW(waiting.get(), std::future_error);

    ThreadPool::Stop();
    EXPECT_TRUE(ThreadPool::IsStop() && ThreadPool::IsProcessDone());
    ThreadPool::Restart();
    EXPECT_EQ(ThreadPool::Invoke([] { return 7; }).get(), 7);
}

}  // namespace
