#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/JsonFwd.h"

namespace slots {

// One table of a server response. Scalars arrive as text, lists as lists; what cannot be read counts
// as absent. Lives no longer than the response it reads.
class Fields {
  public:
    explicit Fields(const engine::Json& table) : table_(&table) {}

    // False when the response came without a table.
    bool isTable() const;
    bool has(std::string_view key) const { return value(key) != nullptr; }

    // Decimal numbers, rounded, and clamped so that sums of them never overflow.
    std::optional<std::int64_t> chips(std::string_view key) const;
    std::optional<int> integer(std::string_view key) const;
    std::optional<double> number(std::string_view key) const;
    std::string text(std::string_view key) const;
    // False only for the text "0": a flag that is not sent is true.
    bool flag(std::string_view key) const;

    // Empty when absent. One element that is no number makes the whole list empty.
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

// "1,2,3" as numbers; empty when any part is none.
std::vector<int> readIntegers(std::string_view commaSeparated);
std::vector<double> readNumbers(std::string_view text, std::string_view separator);

}  // namespace slots
