#pragma once

#include <string>
#include <vector>

#include "host/Types.h"

namespace host {

struct Gift {
    std::int64_t id = 0;
    std::string picture;
    Chips chips = 0;  // price, either in chips or in gems
    std::int64_t gems = 0;
};

// Gifts that the server sells, with their pictures.
class GiftListManager {
  public:
    static const GiftListManager& sharedInstance();

    GiftListManager();
    const Gift* getGiftWithId(std::int64_t id) const;  // null if there is none
    const std::vector<Gift>& gifts() const { return gifts_; }

  private:
    std::vector<Gift> gifts_;
};

}  // namespace host
