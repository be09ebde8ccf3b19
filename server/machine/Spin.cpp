#include "server/machine/Spin.h"

#include "server/store/SavedNumber.h"

namespace server {

void Spin::clear() {
    reels.clear();
    lines.clear();
    featureStrips.clear();
    win = scatterWin = 0;
    freeSpins = 0;
    bonusGame = false;
    jackpotLine = -1;
    featureMode.reset();
}

Json Series::toJson() const {
    return {{"open", open}, {"left", left}, {"pot", pot}, {"stake", stake.toJson()}, {"feature", feature}};
}

Series Series::fromJson(const Json& json) {
    constexpr int MOST_FREE_SPINS = 10'000;
    return {json.at("open"), savedNumber(json, "left", MOST_FREE_SPINS), savedChips(json, "pot"),
            Stake::fromJson(json.at("stake")), json.at("feature")};
}

}  // namespace server
