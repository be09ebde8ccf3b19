#include "server/machine/Spin.h"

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
    return {json.at("open"), json.at("left"), json.at("pot"), Stake::fromJson(json.at("stake")),
            json.at("feature")};
}

}  // namespace server
