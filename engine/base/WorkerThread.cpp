/*
 * Runs queued work on one thread, which `add` starts on first use and the destructor stops. The
 * mutex guards `queue_` and `isStopping_`.
 */
#include "engine/base/WorkerThread.h"

#include <utility>

namespace engine {

WorkerThread::~WorkerThread() {
    {
        const std::lock_guard guard(mutex_);
        isStopping_ = true;
    }
    condition_.notify_one();
    if (thread_.joinable()) thread_.join();
}

void WorkerThread::add(std::function<void()> work) {
    {
        const std::lock_guard guard(mutex_);
        queue_.push_back(std::move(work));
    }
    if (!thread_.joinable()) thread_ = std::thread([this] { run(); });
    condition_.notify_one();
}

void WorkerThread::run() {
    std::unique_lock guard(mutex_);
    while (true) {
        // The condition is checked under the lock before waiting, so a notification sent before
        // the thread got here is not lost.
        condition_.wait(guard, [this] { return isStopping_ || !queue_.empty(); });
        if (isStopping_) return;
        auto work = std::move(queue_.front());
        queue_.pop_front();
        // Unlocked while working, so that `add` doesn't block for the length of a job.
        guard.unlock();
        work();
        work = nullptr;  // frees captured data outside the lock
        guard.lock();
    }
}

}  // namespace engine
