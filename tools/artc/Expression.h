#pragma once

#include <map>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <vector>

namespace artc {

// Names that a recipe can use inside ${...}. A scope includes the names of its outer scopes.
class Scope {
  public:
    explicit Scope(const Scope* outer = nullptr) : outer_(outer) {}

    void set(const std::string& name, std::string value) { values_[name] = std::move(value); }
    const std::string* find(const std::string& name) const;

    // Records in `names` which names of this scope are read from now on, without those of outer scopes.
    void recordReads(std::set<std::string>& names) { reads_ = &names; }

  private:
    const Scope* outer_;
    std::map<std::string, std::string> values_;
    std::set<std::string>* reads_ = nullptr;
};

// Evaluates an expression: numbers, 'texts', names, + - * / % ( ), == != < >, c ? a : b and these functions:
//   light(colour, part), dark(colour, part), mix(colour, colour, part), fade(colour, opacity),
//   vivid(colour, brightness)
//   sin(degrees), cos(degrees), sqrt, abs, round, floor, min, max, random(seed), grouped(number)
//   t('English text', value for %s), length(text), letter(text, i), before(text, i), lastWord(text),
//   width(text, font, size)
//   pick(computed name, default)
std::string evaluate(std::string_view expression, const Scope& scope);

// Splits a text at white space.
std::vector<std::string> words(const std::string& text);

// Return the value of a text. If it is not a number, asNumber returns nothing and number throws.
std::optional<double> asNumber(const std::string& text);
double number(const std::string& text);

// Replaces each ${expression} in a text by its value.
std::string substitute(std::string_view source, const Scope& scope);

}  // namespace artc
