/*
 * Copies the server's gifts into a list once, deriving each picture's file name from the gift's
 * id, and looks them up by id.
 */
#include "host/widget/GiftListManager.h"

#include <algorithm>

#include "server/hall/Prices.h"

namespace host {

const GiftListManager& GiftListManager::sharedInstance() {
    static const GiftListManager list;  // constant data
    return list;
}

GiftListManager::GiftListManager() {
    for (const auto& gift : server::gifts()) {
        gifts_.push_back({gift.id, "hall_gift_" + std::to_string(gift.id) + ".png", gift.chips, gift.gems});
    }
}

const Gift* GiftListManager::getGiftWithId(std::int64_t id) const {
    const auto found =
        std::find_if(gifts_.begin(), gifts_.end(), [id](const Gift& gift) { return gift.id == id; });
    // Points into the vector, which only the constructor fills, so the pointer stays valid as long
    // as the list.
    return found == gifts_.end() ? nullptr : &*found;
}

}  // namespace host
