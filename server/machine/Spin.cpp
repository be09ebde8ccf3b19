#include "server/machine/Spin.h"

#include "server/store/Saved.h"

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
    return {{"open", open},         {"left", left}, {"played", played},
            {"choosing", choosing}, {"pot", pot},   {"stake", stake.toJson()},
            {"memory", memory}};
}

Series Series::fromJson(const Json& json) {
    constexpr int MOST_FREE_SPINS = 10'000;
    return {saved(json, "open", false),
            savedNumber(json, "left", 0, MOST_FREE_SPINS),
            savedNumber(json, "played", 0, MOST_FREE_SPINS),
            saved(json, "choosing", false),
            savedChips(json, "pot"),
            Stake::fromJson(savedTable(json, "stake")),
            saved(json, "memory", std::vector<int>())};
}

}  // namespace server
