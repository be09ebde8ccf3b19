#include "server/machine/Spin.h"

#include "server/machine/WinSize.h"
#include "server/store/SavedValues.h"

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

Json describeSpin(const Spin& spin, const Bet& bet, Chips win, bool isDoubled) {
    Json lines = Json::array();
    for (const LineWin& line : spin.lines)
        lines.push_back({{"l", line.line}, {"n", line.run}, {"v", line.payout}});
    const WinSize size = winSize(win, bet);
    Json fields = {{"r", spin.reels},
                   {"b", {spin.bonusGame ? 1 : 0, 0}},
                   {"w", win},
                   {"ib", size == WinSize::Big},
                   {"im", size == WinSize::Mega},
                   {"vb", isDoubled},
                   {"sw", spin.scatterWin},
                   {"f", spin.freeSpins},
                   {"j", spin.jackpotLine},
                   {"lr", std::move(lines)},
                   {"tl", Json::array()}};
    if (spin.featureMode) fields["fm"] = *spin.featureMode;
    if (!spin.featureStrips.empty()) fields["fsl"] = spin.featureStrips;
    return fields;
}

Json FreeSpinSeries::toJson() const {
    return {{"open", open},    {"left", left},          {"played", played}, {"choosing", canChoose},
            {"pot", totalWin}, {"stake", bet.toJson()}, {"memory", memory}};
}

FreeSpinSeries FreeSpinSeries::fromJson(const Json& json) {
    constexpr int MAX_FREE_SPINS = 10'000;
    return {saved(json, "open", false),
            savedNumber(json, "left", 0, MAX_FREE_SPINS),
            savedNumber(json, "played", 0, MAX_FREE_SPINS),
            saved(json, "choosing", false),
            savedChips(json, "pot"),
            Bet::fromJson(savedObject(json, "stake")),
            saved(json, "memory", std::vector<int>())};
}

}  // namespace server
