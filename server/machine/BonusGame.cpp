#include "server/machine/BonusGame.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <numeric>
#include <sstream>

#include "server/store/SavedValues.h"

namespace server {

namespace {

using Numbers = std::vector<int>;

struct DrawnGame {
    Json offer = Json::object();
    Json outcome = Json::object();
    Chips betMultiplier;  // total of the prizes; the bet itself is paid in addition
};

Json texts(const Numbers& values) {
    Json list = Json::array();
    for (int value : values) list.push_back(std::to_string(value));
    return list;
}

Numbers defaultPrizes(Random& random) {
    Numbers prizes = {1, 2, 3, 4, 5, 6, 7, 10};
    random.shuffle(prizes);
    prizes.resize(PICK_PRIZE_COUNT - 1);
    prizes.push_back(random.pick(Numbers{15, 20, 30}));
    return prizes;
}

// Plays a pick game with given chances. Its prizes include the bet, which is therefore subtracted here.
DrawnGame pickWeighted(const Machine& machine, Random& random) {
    int draw = random.below(100);
    std::size_t won = 0;
    while (draw >= machine.pickChances[won]) draw -= machine.pickChances[won++];
    DrawnGame game;
    game.outcome = {{"l", machine.pickPrizes}, {"r", won}};
    game.betMultiplier = machine.pickPrizes[won] - 1;
    return game;
}

// Plays the pick game: six prizes, with equal chances unless the machine file has "pickChances".
DrawnGame pick(const Machine& machine, Random& random) {
    if (!machine.pickChances.empty()) return pickWeighted(machine, random);
    Numbers prizes = machine.pickPrizes.empty() ? defaultPrizes(random) : machine.pickPrizes;
    random.shuffle(prizes);
    const int won = random.below(PICK_PRIZE_COUNT);
    DrawnGame game;
    game.outcome = {{"l", prizes}, {"r", won}};
    game.betMultiplier = prizes[static_cast<std::size_t>(won)];
    return game;
}

// Each turn multiplies one of three prizes and marks one of three animals. The third mark of an animal ends
// the game.
DrawnGame wheel(const Machine&, Random& random) {
    Numbers prizes = {1, 2, 3};
    Numbers multipliers = {1, 2, 2};
    random.shuffle(prizes);
    random.shuffle(multipliers);
    DrawnGame game;
    game.offer = {{"ic", prizes}, {"mc", multipliers}};
    Json turns = Json::array();
    Numbers markers = {0, 0, 0};
    while (*std::max_element(markers.begin(), markers.end()) < 3) {
        auto animal = static_cast<std::size_t>(random.below(3));
        auto prize = static_cast<std::size_t>(random.below(3));
        ++markers[animal];
        prizes[prize] *= multipliers[prize];
        turns.push_back(std::to_string(animal) + "," + std::to_string(prize));
    }
    game.outcome = {{"sr", turns}};
    game.betMultiplier = std::accumulate(prizes.begin(), prizes.end(), 0);
    return game;
}

// Three of nine eggs are opened; an egg without a value hides a chicken.
DrawnGame eggs(const Machine& machine, Random& random) {
    Numbers values = {0, 0, 0, 1, 1, 2, 2, 3, 4};
    random.shuffle(values);
    Numbers order(values.size());
    std::iota(order.begin(), order.end(), 0);
    random.shuffle(order);
    order.resize(3);

    DrawnGame game;
    std::size_t chickens = 0;
    game.betMultiplier = 0;
    for (int index : order) {
        int value = values[static_cast<std::size_t>(index)];
        game.betMultiplier += value;
        if (value == 0) ++chickens;
    }
    if (chickens > 0) game.betMultiplier += machine.chickenPrizes.at(chickens - 1);
    game.offer = {{"ic", values}};
    game.outcome = {{"sr", texts(order)}};
    return game;
}

// Plays the game of the gardens: up to three pages of sprouts. Crops pay, and a seed opens the next page.
DrawnGame flowers(const Machine&, Random& random) {
    constexpr int PAGES = 3, BEDS = 5;
    Numbers results;
    Chips sum = 0;
    for (int page = 1; page <= PAGES; ++page) {
        int seedAt = page < PAGES && random.chance(0.45) ? 1 + random.below(BEDS) : 0;
        int last = seedAt > 0 ? seedAt : BEDS;
        for (int bed = 1; bed <= last; ++bed) {
            int value = bed == seedAt ? -1 : random.chance(0.35) ? 0 : page * (1 + random.below(3));
            results.push_back(value);
            sum += std::max(0, value);
        }
        if (seedAt == 0) break;
    }
    DrawnGame game;
    game.outcome = {{"sr", texts(results)}};
    game.betMultiplier = sum;
    return game;
}

// Plays the game of the chambers: up to three pages of picks. A key opens the next page, the cat ends the
// search. Then a multiplier is drawn.
DrawnGame pages(const Machine&, Random& random) {
    constexpr int PAGES = 3, PICKS = 5;
    Numbers results;
    Chips sum = 0;
    for (int page = 1; page <= PAGES; ++page) {
        int finds = 1 + random.below(PICKS - 1);
        for (int i = 0; i < finds; ++i) {
            results.push_back(page + random.below(2));
            sum += results.back();
        }
        bool cat = page == PAGES || random.chance(0.5);
        results.push_back(cat ? 0 : -1);
        if (cat) break;
    }
    int multiplier = 1 + random.below(3);
    results.push_back(multiplier);
    DrawnGame game;
    game.outcome = {{"sr", texts(results)}};
    game.betMultiplier = sum * multiplier;
    return game;
}

// Formats of games by kind, for checking saved games: number of prizes, smallest number of results, and range
// of the results. The pick game has its own check.
struct ResultFormat {
    std::size_t prizes;
    std::size_t minResults;
    int minValue;
    int maxValue;
};
constexpr int MAX_PRIZE = 1'000'000;
constexpr ResultFormat RESULT_FORMATS[BONUS_GAME_KINDS] = {
    {}, {3, 3, 0, 2}, {9, 3, 0, 8}, {0, 1, -1, 9}, {0, 2, -1, 9}};

// Whether all elements are within the range. Elements are numbers, or texts of comma-separated numbers.
bool allWithin(const Json& list, int minValue, int maxValue) {
    return list.is_array() && std::ranges::all_of(list, [&](const Json& element) {
               std::istringstream numbers(element.is_string() ? element.get<std::string>() : element.dump());
               for (std::string text; std::getline(numbers, text, ',');) {
                   int number = 0;
                   const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
                   const bool isRead = error == std::errc() && end == text.data() + text.size();
                   if (!isRead || number < minValue || number > maxValue) return false;
               }
               return true;
           });
}

}  // namespace

void BonusGame::open(int chosenKind, const Machine& machine, Random& random) {
    using Play = DrawnGame (*)(const Machine&, Random&);
    static constexpr auto games = std::to_array<Play>({pick, wheel, eggs, flowers, pages});
    static_assert(games.size() == BONUS_GAME_KINDS);
    kind = chosenKind;
    DrawnGame game = games[static_cast<std::size_t>(kind)](machine, random);
    offer = std::move(game.offer);
    outcome = std::move(game.outcome);
    win = (game.betMultiplier + 1) * bet.total;
}

bool BonusGame::isPlayable() const {
    if (!offer.is_object() || !outcome.is_object()) return false;
    if (kind == BonusKind::pick) {
        const Json prizes = outcome.value("l", Json::array());
        const Json won = outcome.value("r", Json());
        return allWithin(prizes, 0, MAX_PRIZE) && won.is_number_integer() && won >= 0 && won < prizes.size();
    }
    const ResultFormat& format = RESULT_FORMATS[static_cast<std::size_t>(kind)];
    const Json results = outcome.value("sr", Json::array());
    return results.size() >= format.minResults && allWithin(results, format.minValue, format.maxValue) &&
           offer.value("ic", Json::array()).size() == format.prizes &&
           allWithin(offer.value("ic", Json::array()), 0, MAX_PRIZE);
}

Json BonusGame::toJson() const {
    return {{"stake", bet.toJson()}, {"inSeries", isInFreeSpins}, {"kind", kind},
            {"offer", offer},        {"outcome", outcome},        {"win", win}};
}

BonusGame BonusGame::fromJson(const Json& json) {
    BonusGame game{Bet::fromJson(savedObject(json, "stake")), saved(json, "inSeries", false)};
    const Json& outcome = savedObject(json, "outcome");
    if (outcome.empty()) return game;  // not opened yet, or damaged
    game.kind = savedNumber(json, "kind", -1, BONUS_GAME_KINDS - 1, -1);
    game.offer = savedObject(json, "offer");
    game.outcome = outcome;
    game.win = savedChips(json, "win");
    return game;
}

}  // namespace server
