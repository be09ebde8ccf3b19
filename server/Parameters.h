#pragma once

#include <optional>
#include <string>
#include <vector>

#include "server/Protocol.h"

namespace server {

// Reads the parameters of a command. They are untrusted: values of the wrong type and numbers beyond
// MAX_CHIPS are ignored.
class Parameters {
  public:
    explicit Parameters(const Json& values) : values_(values) {}

    std::optional<std::int64_t> number(const char* key) const;
    std::int64_t number(const char* key, std::int64_t fallback) const {
        return number(key).value_or(fallback);
    }
    bool flag(const char* key) const { return number(key, 0) != 0; }
    std::string text(const char* key) const;
    bool has(const char* key) const { return values_.is_object() && values_.contains(key); }

    // Return the elements of a list, converted between numbers and texts; elements that can't be converted
    // are skipped.
    std::vector<std::string> texts(const char* key) const;
    std::vector<std::int64_t> numbers(const char* key) const;

  private:
    const Json& values_;
};

}  // namespace server
