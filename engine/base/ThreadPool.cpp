#include "engine/base/ThreadPool.h"

#include <utility>

namespace engine {

Workers::~Workers() {
    {
        const std::lock_guard guard(lock_);
        isOver_ = true;
    }
    news_.notify_all();
    for (auto& thread : threads_) thread.join();
}

void Workers::add(std::function<void()> work) {
    {
        const std::lock_guard guard(lock_);
        waiting_.push_back(std::move(work));
        if (threads_.size() < most_) threads_.emplace_back([this] { run(); });
    }
    news_.notify_one();
}

void Workers::run() {
    std::unique_lock guard(lock_);
    while (true) {
        news_.wait(guard, [this] { return isOver_ || !waiting_.empty(); });
        if (isOver_) return;
        auto work = std::move(waiting_.front());
        waiting_.pop_front();
        guard.unlock();
        work();
        work = nullptr;  // frees what it has brought along, not under the lock
        guard.lock();
    }
}

}  // namespace engine
