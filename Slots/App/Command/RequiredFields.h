#pragma once

#include <string>

#include "Common/Command/Fields.h"
#include "host/service/ResponseHandler.h"

namespace slots {

// Reads the fields that the server always sends, and collects the names of missing ones.
class RequiredFields {
  public:
    explicit RequiredFields(const Fields& fields) : fields_(fields) {}

    std::int64_t chips(std::string_view key) { return requireValue(key, fields_.chips(key)); }
    int integer(std::string_view key) { return requireValue(key, fields_.integer(key)); }
    void require(std::string_view key) {
        if (!fields_.has(key)) addMissing(key);
    }

    // Call this before the response has any effect.
    void throwIfMissing() const {
        if (!missing_.empty()) throw host::InvalidResponse("missing fields: " + missing_);
    }

  private:
    template <class T>
    T requireValue(std::string_view key, const std::optional<T>& value) {
        if (!value) addMissing(key);
        return value.value_or(T{});
    }
    void addMissing(std::string_view key) {
        if (!missing_.empty()) missing_ += ", ";
        missing_ += key;
    }

    const Fields& fields_;
    std::string missing_;
};

}  // namespace slots
