#pragma once

#include <cstddef>
#include <cstdint>
#include <random>
#include <vector>

namespace server {

// Source of all chance in the server. All outcomes of a server follow from its seed and its commands.
class Random {
  public:
    explicit Random(std::uint64_t seed) : engine_(seed) {}

    // 0 .. count - 1
    int below(int count) {
        return static_cast<int>((engine_() >> 32) * static_cast<std::uint64_t>(count) >> 32);
    }

    // first .. last, both possible
    std::int64_t between(std::int64_t first, std::int64_t last) {
        return std::uniform_int_distribution<std::int64_t>(first, last)(engine_);
    }

    double fraction() { return static_cast<double>(engine_() >> 11) * 0x1.0p-53; }
    double seconds(double shortest, double longest) { return shortest + (longest - shortest) * fraction(); }
    bool chance(double probability) { return fraction() < probability; }

    template <class T>
    const T& pick(const std::vector<T>& from) {
        return from[static_cast<std::size_t>(below(static_cast<int>(from.size())))];
    }

    template <class T>
    void shuffle(std::vector<T>& items) {
        for (std::size_t i = items.size(); i > 1; --i)
            std::swap(items[i - 1], items[static_cast<std::size_t>(below(static_cast<int>(i)))]);
    }

  private:
    std::mt19937_64 engine_;
};

}  // namespace server
