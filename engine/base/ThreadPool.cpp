#include "engine/base/ThreadPool.h"

#include <utility>

namespace engine {

ThreadPool::~ThreadPool() {
    {
        const std::lock_guard guard(mutex_);
        isStopping_ = true;
    }
    condition_.notify_all();
    for (auto& thread : threads_) thread.join();
}

void ThreadPool::add(std::function<void()> work) {
    {
        const std::lock_guard guard(mutex_);
        queue_.push_back(std::move(work));
        if (threads_.size() < maxThreads_) threads_.emplace_back([this] { run(); });
    }
    condition_.notify_one();
}

void ThreadPool::run() {
    std::unique_lock guard(mutex_);
    while (true) {
        condition_.wait(guard, [this] { return isStopping_ || !queue_.empty(); });
        if (isStopping_) return;
        auto work = std::move(queue_.front());
        queue_.pop_front();
        guard.unlock();
        work();
        work = nullptr;  // frees captured data outside the lock
        guard.lock();
    }
}

}  // namespace engine
