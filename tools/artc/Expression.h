#pragma once

#include <map>
#include <set>
#include <string>
#include <string_view>

namespace artc {

// The names that a recipe can use inside ${...}. A scope sees the names of the scopes around it.
class Scope {
  public:
    explicit Scope(const Scope* outer = nullptr) : outer_(outer) {}

    void set(const std::string& name, std::string value) { values_[name] = std::move(value); }
    const std::string* find(const std::string& name) const;

    // Keeps the names of what is found here, not further out, from now on.
    void recordReads(std::set<std::string>& names) { reads_ = &names; }

  private:
    const Scope* outer_;
    std::map<std::string, std::string> values_;
    std::set<std::string>* reads_ = nullptr;
};

// Computes one expression: numbers, 'texts', names, + - * / ( ), == != < >, c ? a : b and functions:
// light(colour, part), dark(colour, part), mix(colour, colour, part), fade(colour, opacity),
// sin(degrees), cos(degrees), sqrt, abs, round, floor, min, max, random(seed), t('English text'),
// pick(name that is computed, value when it is unknown), and for texts: length(text), letter(text, i),
// before(text, i) and width(text, font, size).
std::string evaluate(std::string_view expression, const Scope& scope);

// Replaces every ${expression} in a text.
std::string substitute(std::string_view text, const Scope& scope);

}  // namespace artc
