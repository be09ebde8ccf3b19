#pragma once

#include <chrono>
#include <condition_variable>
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

#include "engine/base/Log.h"

namespace engine {

// Runs jobs on a background thread, in the order of submission. Jobs share no data with the game, only what
// they have captured.
//
//     picture_ = worker.submit([file] { return readPicture(file); });
//     ...
//     if (hasResult(picture_)) show(picture_.get());
class WorkerThread {
  public:
    WorkerThread() = default;  // the thread starts with the first job
    ~WorkerThread();           // waits for the running job and drops queued ones
    WorkerThread(const WorkerThread&) = delete;
    WorkerThread& operator=(const WorkerThread&) = delete;

    // Runs a job in the background. The result can be ignored by dropping the future. A job that throws
    // returns an empty result and logs the error, so that a disk error doesn't end the game.
    template <class F>
    std::future<std::invoke_result_t<F>> submit(F job) {
        using Result = std::invoke_result_t<F>;
        const auto guardedJob = [job = std::move(job)]() -> Result {
            try {
                return job();
            } catch (const std::exception& error) {
                Log::errorOnce(std::string("background job failed: ") + error.what());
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
    std::thread thread_;
};

template <class T>
bool hasResult(const std::future<T>& result) {
    return result.valid() && result.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

}  // namespace engine
