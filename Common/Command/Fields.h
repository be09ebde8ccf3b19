#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/JsonFwd.h"

namespace slots {

// The fields of a server response. Scalars arrive as text. Values that can't be read are treated as absent.
// Must not outlive the response.
class Fields {
  public:
    explicit Fields(const engine::Json& table) : table_(&table) {}

    // Returns false if the response isn't a table of fields.
    bool isTable() const;
    bool has(std::string_view key) const { return value(key) != nullptr; }

    // chips() and integer() round decimal numbers, and limit them so that the sum of two cannot overflow.
    std::optional<std::int64_t> chips(std::string_view key) const;
    std::optional<int> integer(std::string_view key) const;
    std::optional<double> number(std::string_view key) const;
    std::string text(std::string_view key) const;
    // Returns false only for the text "0". An absent flag is true.
    bool flag(std::string_view key) const;

    // Read fields that the server always sends. They throw host::InvalidResponse if the field is missing or
    // invalid, so a handler calls them before it changes anything.
    void require(std::string_view key) const;
    std::int64_t requireChips(std::string_view key) const;
    int requireInteger(std::string_view key) const;

    // Lists are empty if the field is absent. A list of numbers is also empty if any element is not a number.
    std::vector<int> integers(std::string_view key) const;
    std::vector<std::int64_t> chipsList(std::string_view key) const;
    std::vector<std::string> texts(std::string_view key) const;
    std::vector<Fields> tables(std::string_view key) const;
    std::optional<Fields> table(std::string_view key) const;

  private:
    const engine::Json* value(std::string_view key) const;
    const engine::Json* list(std::string_view key) const;

    const engine::Json* table_;
};

// Reads numbers from a text like "1,2,3". Returns an empty list if any part is not a number.
std::vector<int> readIntegers(std::string_view commaSeparated);
std::vector<double> readNumbers(std::string_view text, std::string_view separator);

}  // namespace slots
