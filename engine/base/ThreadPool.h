#pragma once

#include <chrono>
#include <condition_variable>
#include <cstddef>
#include <deque>
#include <exception>
#include <functional>
#include <future>
#include <memory>
#include <mutex>
#include <string>
#include <thread>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/base/Log.h"

namespace engine {

// Threads that read and decode beside the game. They begin with what was asked for first, and share nothing
// with the game but what a job has brought along.
//
//     picture_ = workers.ask([file] { return readPicture(file); });
//     ...
//     if (hasAnswer(picture_)) show(picture_.get());
class ThreadPool {
  public:
    explicit ThreadPool(std::size_t maxThreads) : maxThreads_(maxThreads) {}  // begun as they are needed
    ~ThreadPool();  // waits for what has begun; the rest is never answered
    ThreadPool(const ThreadPool&) = delete;
    ThreadPool& operator=(const ThreadPool&) = delete;

    // Whoever loses interest in the result lets go of it. A job that fails gets an empty one: a disk
    // that gives up in the middle of a picture ends no game.
    template <class F>
    std::future<std::invoke_result_t<F>> submit(F job) {
        using Result = std::invoke_result_t<F>;
        const auto guardedJob = [job = std::move(job)]() -> Result {
            try {
                return job();
            } catch (const std::exception& error) {
                Log::errorOnce(std::string("beside the game: ") + error.what());
                return {};
            }
        };
        auto task = std::make_shared<std::packaged_task<Result()>>(guardedJob);
        add([task] { (*task)(); });
        return task->get_future();
    }

  private:
    void add(std::function<void()> work);
    void run();

    std::mutex mutex_;
    std::condition_variable condition_;
    std::deque<std::function<void()>> queue_;
    bool isStopping_ = false;
    const std::size_t maxThreads_;
    std::vector<std::thread> threads_;
};

template <class T>
bool hasResult(const std::future<T>& result) {
    return result.valid() && result.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

}  // namespace engine
