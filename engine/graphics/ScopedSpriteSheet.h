#pragma once

#include <string>
#include <utility>

namespace engine {

// A sheet of pictures that somebody shows: added here, given back however its owner ends.
//
//     sheet_ = SheetInUse("Slots/farm.plist");
class SheetInUse {
  public:
    SheetInUse() = default;
    explicit SheetInUse(std::string plist);
    SheetInUse(SheetInUse&& other) noexcept : plist_(std::exchange(other.plist_, "")) {}
    SheetInUse& operator=(SheetInUse&& other) noexcept {
        std::swap(plist_, other.plist_);
        return *this;
    }
    ~SheetInUse();

  private:
    std::string plist_;
};

}  // namespace engine
