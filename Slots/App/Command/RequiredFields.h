#pragma once

#include <string>

#include "Common/Command/Fields.h"
#include "Common/GameLog.h"

namespace slots {

// Reads what the server always sends, and notes what was not there.
class RequiredFields {
  public:
    RequiredFields(const char* response, const Fields& fields) : response_(response), fields_(fields) {}

    std::int64_t chips(std::string_view key) { return take(key, fields_.chips(key)); }
    int whole(std::string_view key) { return take(key, fields_.whole(key)); }
    double number(std::string_view key) { return take(key, fields_.number(key)); }
    void present(std::string_view key) {
        if (!fields_.has(key)) miss(key);
    }

    // False, with a line in the log, when the response must be dropped.
    bool complete() const {
        if (!missing_.empty()) printGameErrorLog("response {} lacks {}", response_, missing_);
        return missing_.empty();
    }

  private:
    template <class T>
    T take(std::string_view key, const std::optional<T>& value) {
        if (!value) miss(key);
        return value.value_or(T{});
    }
    void miss(std::string_view key) {
        if (!missing_.empty()) missing_ += ", ";
        missing_ += key;
    }

    const char* response_;
    const Fields& fields_;
    std::string missing_;
};

}  // namespace slots
