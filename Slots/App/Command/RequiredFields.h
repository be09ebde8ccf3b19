#pragma once

#include <string>

#include "Common/Command/Fields.h"
#include "host/service/ResponseHandler.h"

namespace slots {

// Reads what the server always sends. A response that lacks some of it is of no use.
class RequiredFields {
  public:
    explicit RequiredFields(const Fields& fields) : fields_(fields) {}

    std::int64_t chips(std::string_view key) { return take(key, fields_.chips(key)); }
    int whole(std::string_view key) { return take(key, fields_.whole(key)); }
    void present(std::string_view key) {
        if (!fields_.has(key)) miss(key);
    }

    // To be called before the first effect.
    void insist() const {
        if (!missing_.empty()) throw host::UnusableAnswer("lacks " + missing_);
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

    const Fields& fields_;
    std::string missing_;
};

}  // namespace slots
