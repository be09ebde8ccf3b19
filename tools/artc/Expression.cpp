#include "tools/artc/Expression.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cctype>
#include <charconv>
#include <cmath>
#include <functional>
#include <iterator>
#include <numbers>
#include <numeric>
#include <sstream>
#include <stdexcept>

#include "tools/artc/Lettering.h"

namespace artc {
namespace {

using Arguments = std::vector<std::string>;

// Formats a number with at most three decimals: more would be invisible and change the content hash.
std::string text(double value) {
    std::string out = fmt::format("{:.3f}", value);
    out.erase(out.find_last_not_of('0') + 1);
    if (out.back() == '.') out.pop_back();
    return out == "-0" ? "0" : out;
}

// Adds thousands separators as the game does: 2,500.
std::string grouped(std::string digits) {
    for (auto end = std::ssize(digits) - 3; end > 0; end -= 3)
        digits.insert(static_cast<std::size_t>(end), ",");
    return digits;
}

using Colour = std::array<double, 3>;

Colour colour(const std::string& hex) {
    std::string digits = hex.substr(hex.starts_with('#') ? 1 : 0);
    if (digits.size() == 3) digits = {digits[0], digits[0], digits[1], digits[1], digits[2], digits[2]};
    if (digits.size() != 6) throw std::runtime_error(fmt::format("'{}' is not a colour", hex));
    Colour result{};
    for (std::size_t i = 0; i < 3; ++i) result[i] = std::stoi(digits.substr(i * 2, 2), nullptr, 16);
    return result;
}

std::string mix(const std::string& from, const std::string& to, double part) {
    const Colour a = colour(from), b = colour(to);
    std::array<int, 3> c{};
    for (std::size_t i = 0; i < 3; ++i) {
        c[i] = std::clamp(static_cast<int>(std::lround(a[i] + (b[i] - a[i]) * part)), 0, 255);
    }
    return fmt::format("#{:02x}{:02x}{:02x}", c[0], c[1], c[2]);
}

// Returns a colour with the same hue, a saturation of 45 to 85 % (greys stay grey), and its strongest channel
// at `brightness` (0 to 1).
std::string vivid(const std::string& from, double brightness) {
    constexpr double MIN_SATURATION = 0.45, MAX_SATURATION = 0.85, GAIN = 1.6;
    const Colour c = colour(from);
    const auto [least, most] = std::ranges::minmax(c);
    const double saturation =
        std::clamp(GAIN * (most - least) / std::max(most, 1.0), MIN_SATURATION, MAX_SATURATION);
    std::string hex = "#";
    for (const double channel : c) {
        const double lack = most > least ? saturation * (most - channel) / (most - least) : 0;
        hex += fmt::format("{:02x}", std::lround(255 * std::clamp(brightness, 0.0, 1.0) * (1 - lack)));
    }
    return hex;
}

std::string faded(const std::string& from, double opacity) {
    const Colour c = colour(from);
    return fmt::format("rgba({:.0f},{:.0f},{:.0f},{})", c[0], c[1], c[2], text(opacity));
}

double pseudoRandom(double seed) {
    const double noise = std::sin(seed * 127.1 + 311.7) * 43758.5453;
    return noise - std::floor(noise);
}

constexpr double RADIANS_PER_DEGREE = std::numbers::pi / 180;

const std::map<std::string, std::function<std::string(const Arguments&)>, std::less<>>& functions() {
    static const std::map<std::string, std::function<std::string(const Arguments&)>, std::less<>> table{
        {"light", [](const Arguments& a) { return mix(a.at(0), "#ffffff", number(a.at(1))); }},
        {"dark", [](const Arguments& a) { return mix(a.at(0), "#000000", number(a.at(1))); }},
        {"mix", [](const Arguments& a) { return mix(a.at(0), a.at(1), number(a.at(2))); }},
        {"vivid", [](const Arguments& a) { return vivid(a.at(0), number(a.at(1))); }},
        {"fade", [](const Arguments& a) { return faded(a.at(0), number(a.at(1))); }},
        {"sin", [](const Arguments& a) { return text(std::sin(number(a.at(0)) * RADIANS_PER_DEGREE)); }},
        {"cos", [](const Arguments& a) { return text(std::cos(number(a.at(0)) * RADIANS_PER_DEGREE)); }},
        {"sqrt", [](const Arguments& a) { return text(std::sqrt(number(a.at(0)))); }},
        {"abs", [](const Arguments& a) { return text(std::abs(number(a.at(0)))); }},
        {"round", [](const Arguments& a) { return text(std::round(number(a.at(0)))); }},
        {"floor", [](const Arguments& a) { return text(std::floor(number(a.at(0)))); }},
        {"min", [](const Arguments& a) { return text(std::min(number(a.at(0)), number(a.at(1)))); }},
        {"max", [](const Arguments& a) { return text(std::max(number(a.at(0)), number(a.at(1)))); }},
        {"grouped", [](const Arguments& a) { return grouped(a.at(0)); }},
        {"length", [](const Arguments& a) { return std::to_string(splitCharacters(a.at(0)).size()); }},
        {"letter", [](const Arguments& a) { return splitCharacters(a.at(0)).at(std::stoul(a.at(1))); }},
        {"before",
         [](const Arguments& a) {
             const auto all = splitCharacters(a.at(0));
             return std::accumulate(all.begin(), all.begin() + std::stol(a.at(1)), std::string());
         }},
        {"lastWord", [](const Arguments& a) { return a.at(0).substr(a.at(0).rfind(' ') + 1); }},
        {"width", [](const Arguments& a) { return text(advance(a.at(1), number(a.at(2)), a.at(0))); }},
        {"random", [](const Arguments& a) { return text(pseudoRandom(number(a.at(0)))); }},
    };
    return table;
}

class Parser {
  public:
    Parser(std::string_view source, const Scope& scope) : source_(source), scope_(scope) {}

    std::string all() {
        std::string value = conditional();
        if (peek() != '\0') fail("unexpected characters at the end");
        return value;
    }

  private:
    [[noreturn]] void fail(const std::string& what) const {
        throw std::runtime_error(fmt::format("{} in ${{{}}}", what, source_));
    }

    char peek() {
        while (at_ < source_.size() && std::isspace(static_cast<unsigned char>(source_[at_]))) ++at_;
        return at_ < source_.size() ? source_[at_] : '\0';
    }

    bool accept(std::string_view token) {
        peek();
        if (source_.substr(at_, token.size()) != token) return false;
        at_ += token.size();
        return true;
    }

    void expect(std::string_view token) {
        if (!accept(token)) fail(fmt::format("missing '{}'", token));
    }

    std::string conditional() {
        const std::string condition = comparison();
        if (!accept("?")) return condition;
        const std::string yes = conditional();
        expect(":");
        const std::string no = conditional();
        return condition != "0" && !condition.empty() ? yes : no;
    }

    std::string comparison() {
        const std::string left = sum();
        if (accept("==")) return left == sum() ? "1" : "0";
        if (accept("!=")) return left != sum() ? "1" : "0";
        if (accept("<")) return number(left) < number(sum()) ? "1" : "0";
        if (accept(">")) return number(left) > number(sum()) ? "1" : "0";
        return left;
    }

    std::string sum() {
        std::string value = product();
        while (true) {
            if (accept("+")) {
                const std::string right = product();
                const auto a = asNumber(value), b = asNumber(right);
                value = a && b ? text(*a + *b) : value + right;
            } else if (accept("-")) {
                value = text(number(value) - number(product()));
            } else {
                return value;
            }
        }
    }

    std::string product() {
        std::string value = operand();
        while (true) {
            if (accept("*")) {
                value = text(number(value) * number(operand()));
            } else if (accept("/")) {
                value = text(number(value) / number(operand()));
            } else if (accept("%")) {
                value = text(std::fmod(number(value), number(operand())));
            } else {
                return value;
            }
        }
    }

    std::string operand() {
        const char next = peek();
        if (accept("-")) return text(-number(operand()));
        if (accept("(")) {
            std::string value = conditional();
            expect(")");
            return value;
        }
        if (next == '\'') return quoted();
        if (std::isdigit(static_cast<unsigned char>(next)) || next == '.') {
            return word([](char c) { return std::isdigit(static_cast<unsigned char>(c)) || c == '.'; });
        }
        const std::string name =
            word([](char c) { return std::isalnum(static_cast<unsigned char>(c)) || c == '.' || c == '_'; });
        if (name.empty()) fail("missing value");
        return accept("(") ? call(name) : lookUp(name);
    }

    std::string quoted() {
        const std::size_t end = source_.find('\'', ++at_);
        if (end == std::string_view::npos) fail("missing ' at the end of a text");
        std::string value(source_.substr(at_, end - at_));
        at_ = end + 1;
        return value;
    }

    template <class Test>
    std::string word(Test belongs) {
        const std::size_t start = at_;
        while (at_ < source_.size() && belongs(source_[at_])) ++at_;
        return std::string(source_.substr(start, at_ - start));
    }

    std::string lookUp(const std::string& name) const {
        const std::string* value = scope_.find(name);
        if (!value) fail(fmt::format("unknown variable '{}'", name));
        return *value;
    }

    std::string call(const std::string& name) {
        Arguments arguments;
        while (!accept(")")) {
            if (!arguments.empty()) expect(",");
            arguments.push_back(conditional());
        }
        if (name == "t") return translated(arguments);
        if (name == "pick") {  // pick(computed name, value if the name is not set)
            const std::string* value = scope_.find(arguments.at(0));
            return !value && arguments.size() > 1 ? arguments[1] : lookUp(arguments[0]);
        }
        const auto found = functions().find(name);
        if (found == functions().end()) fail(fmt::format("unknown function '{}'", name));
        return found->second(arguments);
    }

    // Translates a text; without a translation, it stays English. A second argument replaces %s in the text.
    std::string translated(const Arguments& arguments) const {
        const std::string* value = scope_.find("text:" + arguments.at(0));
        std::string text = value ? *value : arguments[0];
        const std::size_t gap = arguments.size() > 1 ? text.find("%s") : std::string::npos;
        return gap == std::string::npos ? text : text.replace(gap, 2, arguments[1]);
    }

    std::string_view source_;
    const Scope& scope_;
    std::size_t at_ = 0;
};

}  // namespace

const std::string* Scope::find(const std::string& name) const {
    if (const auto found = values_.find(name); found != values_.end()) {
        if (reads_) reads_->insert(name);
        return &found->second;
    }
    return outer_ ? outer_->find(name) : nullptr;
}

std::vector<std::string> words(const std::string& text) {
    std::istringstream in(text);
    return {std::istream_iterator<std::string>(in), {}};
}

std::optional<double> asNumber(const std::string& text) {
    double value = 0;
    const auto* end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data(), end, value);
    return error == std::errc() && stop == end ? std::optional(value) : std::nullopt;
}

double number(const std::string& text) {
    if (const auto value = asNumber(text)) return *value;
    throw std::runtime_error(fmt::format("'{}' is not a number", text));
}

std::string evaluate(std::string_view expression, const Scope& scope) {
    return Parser(expression, scope).all();
}

std::string substitute(std::string_view source, const Scope& scope) {
    std::string out;
    std::size_t at = 0;
    for (std::size_t open; (open = source.find("${", at)) != std::string_view::npos;) {
        const std::size_t close = source.find('}', open);
        if (close == std::string_view::npos)
            throw std::runtime_error(fmt::format("missing }} after ${{ in '{}'", source));
        out += source.substr(at, open - at);
        out += evaluate(source.substr(open + 2, close - open - 2), scope);
        at = close + 1;
    }
    return out += source.substr(at);
}

}  // namespace artc
