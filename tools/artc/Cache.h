#pragma once

#include <cstddef>
#include <deque>
#include <functional>
#include <future>
#include <mutex>
#include <string>
#include <unordered_map>

namespace artc {

// Cache of the most recently created values. If several threads request the same key, one of them creates the
// value and the others wait for it.
template <class Value>
class Cache {
  public:
    explicit Cache(std::size_t capacity) : capacity_(capacity) {}

    Value get(const std::string& key, const std::function<Value()>& make) {
        std::packaged_task<Value()> task(make);
        std::shared_future<Value> value;
        bool isNew = false;
        {
            const std::lock_guard lock(mutex_);
            const auto known = values_.find(key);
            isNew = known == values_.end();
            value = isNew ? insert(key, task.get_future().share()) : known->second;
        }
        if (isNew) task();
        return value.get();
    }

  private:
    std::shared_future<Value> insert(const std::string& key, std::shared_future<Value> value) {
        values_.emplace(key, value);
        order_.push_back(key);
        if (order_.size() > capacity_) {
            values_.erase(order_.front());
            order_.pop_front();
        }
        return value;
    }

    std::size_t capacity_;
    std::mutex mutex_;
    std::unordered_map<std::string, std::shared_future<Value>> values_;
    std::deque<std::string> order_;
};

}  // namespace artc
