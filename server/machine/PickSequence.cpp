#include "server/machine/PickSequence.h"

#include <algorithm>

namespace server {

namespace {

constexpr std::size_t BUTTONS = 12;
constexpr std::size_t FIRST_BUTTON = 2;
constexpr int MOST_SPINS = 5;  // on one button
constexpr int PICKS = 2;
constexpr int MORE_PICKS = 2;

void fillButtons(PickSequence& sequence, Random& random) {
    while (sequence.size() < FIRST_BUTTON + BUTTONS) sequence.push_back(random.whole(1, MOST_SPINS));
}

}  // namespace

PickSequence drawPicks(Random& random) {
    PickSequence sequence{PICKS, MORE_PICKS};
    fillButtons(sequence, random);
    // One or two buttons bring more picks: whether the player meets them is his luck.
    const auto buttons = sequence.begin() + static_cast<long>(FIRST_BUTTON);
    std::fill_n(buttons, random.whole(1, 2), 0);
    do {
        std::vector<int> values(buttons, sequence.end());
        random.shuffle(values);
        std::copy(values.begin(), values.end(), buttons);
    } while (spinsOfPicks(sequence) == 0);
    return sequence;
}

PickSequence picksFor(int freeSpins, Random& random) {
    // The last button takes what twelve could not show.
    const int picks = std::clamp((freeSpins + MOST_SPINS - 1) / MOST_SPINS, 1, static_cast<int>(BUTTONS));
    PickSequence sequence{picks, 1};
    for (int pick = 0; pick < picks; ++pick) {
        const int share = pick + 1 == picks ? freeSpins : std::min(MOST_SPINS, freeSpins);
        sequence.push_back(share);
        freeSpins -= share;
    }
    fillButtons(sequence, random);
    return sequence;
}

int spinsOfPicks(const PickSequence& sequence) {
    if (sequence.size() < FIRST_BUTTON) return 0;
    int picks = sequence[0];
    int freeSpins = 0;
    for (std::size_t button = FIRST_BUTTON; button < sequence.size() && picks > 0; ++button) {
        --picks;
        if (sequence[button] == 0) picks += sequence[1];
        freeSpins += sequence[button];
    }
    return freeSpins;
}

bool isPickSequence(const PickSequence& sequence) {
    return sequence.size() == FIRST_BUTTON + BUTTONS && sequence[0] == PICKS && sequence[1] == MORE_PICKS &&
           std::all_of(sequence.begin() + FIRST_BUTTON, sequence.end(),
                       [](int spins) { return spins >= 0 && spins <= MOST_SPINS; });
}

}  // namespace server
