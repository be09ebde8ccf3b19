#pragma once

#include <cstddef>
#include <deque>
#include <functional>
#include <future>
#include <mutex>
#include <string>
#include <unordered_map>

namespace artc {

// What was made lately, by the text that it was made from. Whoever asks first makes it; others wait for it.
template <class Value>
class Memory {
  public:
    explicit Memory(std::size_t room) : room_(room) {}

    Value get(const std::string& key, const std::function<Value()>& make) {
        std::packaged_task<Value()> task(make);
        std::shared_future<Value> value;
        bool isNew = false;
        {
            const std::lock_guard lock(lock_);
            const auto known = values_.find(key);
            isNew = known == values_.end();
            value = isNew ? remember(key, task.get_future().share()) : known->second;
        }
        if (isNew) task();
        return value.get();
    }

  private:
    std::shared_future<Value> remember(const std::string& key, std::shared_future<Value> value) {
        values_.emplace(key, value);
        order_.push_back(key);
        if (order_.size() > room_) {
            values_.erase(order_.front());
            order_.pop_front();
        }
        return value;
    }

    std::size_t room_;
    std::mutex lock_;
    std::unordered_map<std::string, std::shared_future<Value>> values_;
    std::deque<std::string> order_;
};

}  // namespace artc
