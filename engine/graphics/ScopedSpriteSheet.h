#pragma once

#include <string>
#include <utility>

namespace engine {

// Keeps a sprite sheet loaded during its own lifetime:
//
//     sheet_ = ScopedSpriteSheet("Slots/farm.plist");
class ScopedSpriteSheet {
  public:
    ScopedSpriteSheet() = default;
    explicit ScopedSpriteSheet(std::string plist);
    ScopedSpriteSheet(ScopedSpriteSheet&& other) noexcept : plist_(std::exchange(other.plist_, "")) {}
    ScopedSpriteSheet& operator=(ScopedSpriteSheet&& other) noexcept {
        std::swap(plist_, other.plist_);
        return *this;
    }
    ~ScopedSpriteSheet();

  private:
    std::string plist_;
};

}  // namespace engine
