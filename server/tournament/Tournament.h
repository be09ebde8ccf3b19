#pragma once

#include <algorithm>
#include <vector>

#include "server/ServerState.h"
#include "server/tournament/TournamentType.h"

namespace server {

// One tournament that the player takes part in, against nine others.
class Tournament {
  public:
    // The others begin when the player does, so that nobody has a lead.
    Tournament(const TournamentType& type, const Machine& machine, int level, Chips cost, double beginsAt,
               std::string room, ServerState& state);

    const TournamentType& type() const { return *type_; }
    const Machine& machine() const { return *machine_; }
    int level() const { return level_; }  // of the time-limit kind, 0 to 2
    const std::string& room() const { return room_; }
    Chips cost() const { return cost_; }  // that the player has paid; the prizes are shares of it
    double endsAt() const { return endsAt_; }

    Chips credits() const { return credits_; }
    Chips score() const { return score_; }
    Chips levelScore() const { return levelScore_; }  // without awards
    bool hasNoSpinsLeft() const {
        return credits_ < tournament::betOf(*machine_).total && progress.series.isFinished();
    }
    // Nobody can win any more.
    bool isDecided() const;

    void payForSpin(Chips totalBet);
    void addScore(Chips amount);

    // A mystery jackpot comes to everybody, to each one of his own.
    void offerMystery(Random& random);
    void claimMystery();
    Chips mystery() const { return mystery_; }  // offered and not claimed yet

    // Free spins and bonus games that the player has left behind, or that the end overtakes, are played for
    // him at once, with the awards for the levels that they reach.
    void playPendingGames(Random& random);

    // Levels (1 to 4) that the score has reached since the last call; their awards are added.
    std::vector<int> awardNewLevels();

    // Lets the others play. True when the order of the ranking has changed.
    bool tick(double now, Random& random);
    void endBy(double time) { endsAt_ = std::min(endsAt_, time); }
    // All that is still due: spins of the others, and what the player has been offered or has reached.
    void finish(Random& random, Random& botRandom);

    // Fields of "status" and "playtournament".
    Json standing(const Account& player) const;

    struct RankingEntry {
        std::string userId, nickname, icon;
        Chips score;
        int rank;
        Chips prize;
        bool self;
    };
    std::vector<RankingEntry> result(const Account& player) const;
    std::vector<Json> rivals() const;  // records of the others

    Json toJson() const;
    // Nothing when its machine is gone, or when the others in it make no sense.
    static std::optional<Tournament> fromJson(const Json& json, const Catalogue& catalogue);

    MachineProgress progress;  // free spins and bonus games won in this race
    bool statusDue = false;
    double nextMysteryAt = 0;

  private:
    // Plays as many spins as the player has, by the same rules.
    struct Rival {
        Json player;
        Chips score = 0;  // without awards
        int spins = 0;
        double nextSpinAt = 0;  // looks at his machine, and spins if he is behind
    };

    Tournament() = default;
    std::vector<std::string> rankedUserIds() const;
    int expectedSpins(double now) const;
    void play(Rival& rival, Random& random) const;
    // How many levels a score without awards has reached, and what they bring.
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
    Chips credits_ = 0;
    Chips score_ = 0;
    Chips levelScore_ = 0;
    int levelsReached_ = 0;
    int spins_ = 0;
    Chips mystery_ = 0;
    std::vector<Rival> rivals_;
};

}  // namespace server
