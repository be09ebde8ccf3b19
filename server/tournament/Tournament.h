#pragma once

#include <algorithm>
#include <vector>

#include "server/ServerState.h"
#include "server/tournament/TournamentType.h"

namespace server {

// A tournament of the player against nine rivals.
class Tournament {
  public:
    // The rivals begin at the same time as the player.
    Tournament(const TournamentType& type, const Machine& machine, int level, Chips cost, double beginsAt,
               std::string room, ServerState& state);

    const TournamentType& type() const { return *type_; }
    const Machine& machine() const { return *machine_; }
    int level() const { return level_; }  // of the time-limit kind, 0 to 2
    const std::string& room() const { return room_; }
    Chips cost() const { return cost_; }  // paid by the player; determines the prizes
    double endsAt() const { return endsAt_; }

    // Credits for the spins that are left. They are paid for with the entry, and all have the same bet.
    Chips credits() const { return (tournament::SPINS - spins_) * tournament::betOf(*machine_).total; }
    Chips score() const { return levelScore_ + sumAwards(levelsReached_); }
    Chips levelScore() const { return levelScore_; }  // score without level awards
    bool hasNoSpinsLeft() const { return credits() == 0 && progress.series.isFinished(); }
    // Whether all players have finished, so that the ranking can't change any more.
    bool isDecided() const;

    void payForSpin() { ++spins_; }
    void addScore(Chips amount) { levelScore_ += amount; }

    // Offers a mystery jackpot to the player and adds one to the score of each rival.
    void offerMystery(Random& random);
    void claimMystery();
    Chips mystery() const { return mystery_; }  // offered, but not claimed yet

    // Plays the pending free spins and bonus games at once, and adds their wins and new level awards. Called
    // when the player enters, and when the tournament ends.
    void playPendingGames(Random& random);

    // Returns the score levels (1 to 4) reached since the last call, and adds their awards to the score.
    std::vector<int> awardNewLevels();

    // Plays the due spins of the rivals. Returns whether the order of the ranking has changed.
    bool tick(double now, Random& random);
    void endBy(double time) { endsAt_ = std::min(endsAt_, time); }
    // Plays the remaining spins of the rivals and the player's pending games, and adds an unclaimed mystery
    // jackpot.
    void finish(Random& random, Random& botRandom);

    // Returns the fields of "status" and "playtournament".
    Json standing(const Account& player) const;

    struct RankingEntry {
        std::string userId, nickname, icon;
        Chips score;
        int rank;
        Chips prize;
        bool self;
    };
    std::vector<RankingEntry> ranking(const Account& player) const;
    std::vector<Json> rivals() const;  // records of the rivals

    Json toJson() const;
    // Returns nothing if the tournament can't go on, for example because its machine no longer exists.
    static std::optional<Tournament> fromJson(const Json& json, const Catalogue& catalogue);

    MachineProgress progress;  // free spins and bonus games won in this tournament
    double nextMysteryAt = 0;

  private:
    // A simulated player, who has as many spins as the player and plays by the same rules.
    struct Rival {
        Json player;
        Chips score = 0;  // without level awards
        int spins = 0;
        double nextSpinAt = 0;  // at this time, the rival spins if it is behind schedule
    };

    Tournament() = default;
    std::vector<std::string> rankedUserIds() const;
    int expectedSpins(double now) const;
    void play(Rival& rival, Random& random) const;
    // Return the number of levels that a score without awards has reached, and the sum of their awards.
    int countLevels(Chips won) const;
    Chips sumAwards(int levels) const;
    bool isValid() const;

    const TournamentType* type_ = nullptr;
    const Machine* machine_ = nullptr;
    int level_ = 0;
    Chips cost_ = 0;
    double beginsAt_ = 0;
    double endsAt_ = 0;
    std::string room_;
    Chips levelScore_ = 0;
    int levelsReached_ = 0;
    int spins_ = 0;
    Chips mystery_ = 0;
    std::vector<Rival> rivals_;
};

}  // namespace server
