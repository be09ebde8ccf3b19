/*
 * Builds and evaluates games stored as two leading numbers and twelve button values. A game is
 * either drawn at random or built backwards from a given result, and in both cases fillButtons
 * adds the buttons still missing. Counting plays the buttons from the front until the picks run
 * out, so the order of the values decides the result.
 */
#include "server/machine/PickSequence.h"

#include <algorithm>

namespace server {

namespace {

constexpr std::size_t BUTTONS = 12;
constexpr std::size_t FIRST_BUTTON = 2;
constexpr int MAX_SPINS_PER_BUTTON = 5;
constexpr int START_PICKS = 2;
constexpr int EXTRA_PICKS = 2;

void fillButtons(PickSequence& sequence, Random& random) {
    while (sequence.size() < FIRST_BUTTON + BUTTONS)
        sequence.push_back(random.whole(1, MAX_SPINS_PER_BUTTON));
}

}  // namespace

PickSequence drawPicks(Random& random) {
    PickSequence sequence{START_PICKS, EXTRA_PICKS};
    // Must come before `buttons` is taken, since push_back can invalidate iterators.
    fillButtons(sequence, random);
    // Sets one or two buttons to 0, which gives more picks if the player opens them.
    const auto buttons = sequence.begin() + static_cast<long>(FIRST_BUTTON);
    std::fill_n(buttons, random.whole(1, 2), 0);
    do {
        std::vector<int> values(buttons, sequence.end());
        random.shuffle(values);
        std::copy(values.begin(), values.end(), buttons);
    } while (countPickedSpins(sequence) == 0);
    return sequence;
}

PickSequence createPicksFor(int freeSpins, Random& random) {
    // Uses at most all twelve buttons. The last one gets the free spins that the others can't show.
    const int picks = std::clamp((freeSpins + MAX_SPINS_PER_BUTTON - 1) / MAX_SPINS_PER_BUTTON, 1,
                                 static_cast<int>(BUTTONS));
    // Each pick opens a button above 0, so the 1 for additional picks has no effect on the result.
    // 12 free spins give 3 picks showing 5, 5 and 2; 70 give 12 picks, eleven of 5 and a last one
    // of 15.
    PickSequence sequence{picks, 1};
    for (int pick = 0; pick < picks; ++pick) {
        const int share = pick + 1 == picks ? freeSpins : std::min(MAX_SPINS_PER_BUTTON, freeSpins);
        sequence.push_back(share);
        freeSpins -= share;
    }
    fillButtons(sequence, random);
    return sequence;
}

// Example: 2, 2, 0, 3, 4, 1 gives 8. The 0 uses one pick and adds two, which leaves three for 3, 4
// and 1.
int countPickedSpins(const PickSequence& sequence) {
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

// The size is compared first, so the indexing stays in range. Games from createPicksFor do not
// pass, because their second number is 1.
bool isPickSequence(const PickSequence& sequence) {
    return sequence.size() == FIRST_BUTTON + BUTTONS && sequence[0] == START_PICKS &&
           sequence[1] == EXTRA_PICKS &&
           std::all_of(sequence.begin() + FIRST_BUTTON, sequence.end(),
                       [](int spins) { return spins >= 0 && spins <= MAX_SPINS_PER_BUTTON; });
}

}  // namespace server
