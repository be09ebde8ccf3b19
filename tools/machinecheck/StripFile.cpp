/*
 * Edits the strips of a machine file as plain text, by searching for the key and counting
 * brackets, so that everything outside the list stays as it was.
 */
#include "tools/machinecheck/StripFile.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

namespace {

// Returns the position behind the list that begins at `from`.
std::size_t endOfList(const std::string& text, std::size_t from) {
    // The brackets of the single strips raise the depth to 2, so only the outer one ends the loop.
    // Without it, at() throws.
    int depth = 0;
    do {
        from = text.find_first_of("[]", from);
        depth += text.at(from++) == '[' ? 1 : -1;
    } while (depth > 0);
    return from;
}

}  // namespace

std::string replaceStrips(std::string machineFile, const std::vector<std::vector<int>>& strips) {
    std::vector<std::string> rows;
    for (const auto& strip : strips) rows.push_back(fmt::format("\n    [{}]", fmt::join(strip, ", ")));
    const std::string list = fmt::format("[{}\n  ]", fmt::join(rows, ","));
    const std::string key = "\"tableStrip\":";
    if (const auto found = machineFile.find(key); found != std::string::npos) {
        const auto from = machineFile.find('[', found);
        return machineFile.replace(from, endOfList(machineFile, from) - from, list);
    }
    // Inserts behind the last value, before the line break that precedes the final brace.
    const auto last = machineFile.find_last_not_of(" \n", machineFile.rfind('}') - 1);
    return machineFile.insert(last + 1, fmt::format(",\n  {} {}", key, list));
}
