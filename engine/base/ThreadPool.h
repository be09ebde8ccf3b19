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
// with the game but what a question has brought along.
//
//     picture_ = workers.ask([file] { return readPicture(file); });
//     ...
//     if (hasAnswer(picture_)) show(picture_.get());
class Workers {
  public:
    explicit Workers(std::size_t most) : most_(most) {}  // begun as they are needed
    ~Workers();  // waits for what has begun; the rest is never answered
    Workers(const Workers&) = delete;
    Workers& operator=(const Workers&) = delete;

    // Whoever loses interest in the answer lets go of it. A question that fails gets an empty one: a disk
    // that gives up in the middle of a picture ends no game.
    template <class F>
    std::future<std::invoke_result_t<F>> ask(F question) {
        using Answer = std::invoke_result_t<F>;
        const auto safely = [question = std::move(question)]() -> Answer {
            try {
                return question();
            } catch (const std::exception& error) {
                Log::errorOnce(std::string("beside the game: ") + error.what());
                return {};
            }
        };
        auto task = std::make_shared<std::packaged_task<Answer()>>(safely);
        add([task] { (*task)(); });
        return task->get_future();
    }

  private:
    void add(std::function<void()> work);
    void run();

    std::mutex lock_;
    std::condition_variable news_;
    std::deque<std::function<void()>> waiting_;
    bool isOver_ = false;
    const std::size_t most_;
    std::vector<std::thread> threads_;
};

template <class T>
bool hasAnswer(const std::future<T>& answer) {
    return answer.valid() && answer.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

}  // namespace engine
