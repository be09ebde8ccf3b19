#pragma once

#include <string>

namespace slots {

// While it lives, pictures with words come in the player's language where there are such. Make it after
// adding a sheet and before the sprites, which keep what they have found.
class LocalizedPictures {
  public:
    LocalizedPictures();
    ~LocalizedPictures();
    LocalizedPictures(const LocalizedPictures&) = delete;
    LocalizedPictures& operator=(const LocalizedPictures&) = delete;

  private:
    std::string sheet_;  // "" in English
};

}  // namespace slots
