#include "server/GameServer.h"

#include <cmath>
#include <cstdio>
#include <utility>

#include "server/CommandTable.h"
#include "server/ResponseCache.h"
#include "server/ServerState.h"
#include "server/SimulatedConnection.h"
#include "server/hall/Calendar.h"
#include "server/hall/RewardHandler.h"
#include "server/play/BonusGameHandler.h"
#include "server/play/DoubleUpHandler.h"
#include "server/play/FreeSpinHandler.h"
#include "server/play/SpinHandler.h"
#include "server/room/RoomHandler.h"
#include "server/room/RoomJackpots.h"
#include "server/room/RoomPlayers.h"
#include "server/store/SaveFile.h"
#include "server/store/SavedValues.h"
#include "server/tournament/TournamentHandler.h"

namespace server {

namespace {

constexpr const char* TOURNAMENT_HISTORY_PART = "races";  // in the name of the history's save file

}  // namespace

class GameServer::Impl {
  public:
    explicit Impl(Options options);
    ~Impl() { save(); }  // also saves the jackpots, whose growth doesn't count as a change
    Impl(const Impl&) = delete;
    Impl& operator=(const Impl&) = delete;

    void send(Command command);
    std::vector<Batch> poll();
    void injectFault(Fault fault);

    Options options;
    ServerState state;
    SimulatedConnection connection;

  private:
    double now();
    void restore();
    void save();

    void receive(const Command& command);
    Batch execute(const Command& command, const CommandTraits& traits);
    CommandError handle(const Command& command, const CommandTraits& traits, Reply& reply);
    bool isForEarlierRoom(const Command& command, const CommandTraits& traits) const;
    CommandError logIn(const Command& command, Reply& reply);
    void addErrorMessages(const CommandTraits& command, const CommandError& error, Reply& reply);
    bool updateDay();
    void push(Reply& reply);
    void loseConnection(double seconds);

    SaveFile saveFile_;
    RoomJackpots jackpots_;
    RoomPlayers players_;
    TournamentHandler tournaments_;
    RoomHandler rooms_;
    SpinHandler spins_;
    FreeSpinHandler freeSpins_;
    BonusGameHandler bonusGames_;
    DoubleUpHandler doubleUp_;
    RewardHandler rewards_;
    CommandTable commands_;
    ResponseCache responseCache_;
    // Number of the latest request to enter or leave a room.
    std::uint64_t lastRoomChange_ = 0;
    double lastUptime_ = 0;
    double dayCheckedAt_ = 0;  // wall-clock time
    bool hasUnsavedChanges_ = false;
    std::optional<double> reconnectsAt_;  // set while the connection is lost
};

GameServer::Impl::Impl(Options given)
    : options(std::move(given)),
      state(options.assetsRoot, options.seed),
      connection(options.latency),
      saveFile_(options.dataFile),
      jackpots_(state),
      players_(state, options.bots),
      tournaments_(state, players_),
      rooms_(state, jackpots_, players_),
      spins_(state, jackpots_, tournaments_),
      freeSpins_(state),
      bonusGames_(state),
      doubleUp_(state),
      rewards_(state) {
    if (!options.now && !options.uptime) options.uptime = systemUptime;
    if (!options.now) options.now = systemTime;
    if (!options.uptime) options.uptime = options.now;
    lastUptime_ = options.uptime();
    state.now = state.wallClock = options.now();
    state.developer = options.developer;
    state.isFestivalActive = options.isFestivalActive;
    rooms_.addCommands(commands_);
    spins_.addCommands(commands_);
    freeSpins_.addCommands(commands_);
    bonusGames_.addCommands(commands_);
    doubleUp_.addCommands(commands_);
    rewards_.addCommands(commands_);
    players_.addCommands(commands_);
    tournaments_.addCommands(commands_);
    commands_.add("getjackpotvalues", &jackpots_, &RoomJackpots::listValues);
    for (const std::string& fault : state.catalogue.errors())
        std::fprintf(stderr, "server: %s\n", fault.c_str());
    restore();
    state.account.updateDay(state.timestamp());
}

// Advances the server's clocks and returns its time in seconds.
double GameServer::Impl::now() {
    const double uptime = options.uptime();
    state.advanceClocks(options.now(), uptime - std::exchange(lastUptime_, uptime));
    return state.now;
}

void GameServer::Impl::restore() {
    const Json saved = saveFile_.read();
    if (savedObject(saved, "account").empty()) {  // new player, or a damaged file, which is moved aside
        saveFile_.moveAside();
        return saveFile_.moveAside(TOURNAMENT_HISTORY_PART);
    }
    const Json& races = savedObject(saved, "races");
    tournaments_.history().restore(saveFile_.read(TOURNAMENT_HISTORY_PART), savedArray(races, "history"));
    state.restore(saved);
    jackpots_.restore(savedObject(saved, "jackpots"));
    tournaments_.restore(races);
}

void GameServer::Impl::save() {
    hasUnsavedChanges_ = false;
    if (!saveFile_.isEnabled()) return;
    // Saves the tournament history before the account. If the program ends in between, the account file still
    // has the finished tournament as a running one, which then ends and pays its prize after the next start.
    if (tournaments_.history().takeChanged())
        saveFile_.write(tournaments_.history().toJson(), TOURNAMENT_HISTORY_PART);
    Json content = state.toJson();
    content["jackpots"] = jackpots_.toJson();
    content["races"] = tournaments_.toJson();
    saveFile_.write(content);
}

void GameServer::Impl::send(Command command) {
    if (!reconnectsAt_) connection.send(std::move(command), now());
}

std::vector<Batch> GameServer::Impl::poll() {
    const double time = now();
    Reply news;  // messages that answer no command
    if (reconnectsAt_ && time >= *reconnectsAt_) {
        reconnectsAt_.reset();
        news.room("ConnectionResumeMessage", Json::object());
    }
    if (updateDay() && !state.zones.empty()) news.addPlayerRecord();
    for (const Command& command : connection.takeCommands(time)) receive(command);
    if (state.zones.contains(SLOTS_ZONE)) {
        if (jackpots_.tick(options.bots, news)) hasUnsavedChanges_ = true;
        players_.tick(news);
        tournaments_.tick(news);
    }
    if (saveFile_.takeFailure()) news.event("GameNotSavedMessage", nullptr);
    push(news);
    if (hasUnsavedChanges_) save();
    return connection.takeBatches(state.now);
}

// Updates the daily rewards when a new day begins. Returns whether they or the time of the next ones have
// changed. Before the announced time, this happens only if the clock or time zone changes. That is checked
// once a second, because the calendar reads the time zone from the file system.
bool GameServer::Impl::updateDay() {
    constexpr double CHECK_INTERVAL_SECONDS = 1;
    const bool isDue = state.wallClock >= state.account.nextDayAt;
    if (!isDue && std::abs(state.wallClock - dayCheckedAt_) < CHECK_INTERVAL_SECONDS) return false;
    dayCheckedAt_ = state.wallClock;
    return state.account.updateDay(state.timestamp());
}

void GameServer::Impl::push(Reply& reply) {
    if (reply.hasPlayerUpdate()) hasUnsavedChanges_ = true;
    if (!reply.empty()) connection.push(reply.takeBatch(SLOTS_ZONE, state.account), state.now);
}

void GameServer::Impl::receive(const Command& command) {
    const CommandTraits* listed = findCommand(command.name);
    const CommandTraits traits = listed ? *listed : CommandTraits{};  // unknown commands have no handler
    const bool isCacheable = traits.effect == CommandTraits::Mutation && state.zones.contains(command.zone);
    if (const Batch* known = isCacheable ? responseCache_.find(command.request, state.account) : nullptr) {
        connection.respond(command, *known, state.now);
        Reply current;  // follows, as the stored response can contain an old standing
        tournaments_.addStanding(current);
        return push(current);
    }
    Batch response = execute(command, traits);
    if (isCacheable) responseCache_.store(command.request, response);
    connection.respond(command, std::move(response), state.now);
}

Batch GameServer::Impl::execute(const Command& command, const CommandTraits& traits) {
    Reply reply(command.request);
    CommandError error;
    if (auto fault = connection.faults().take(command.name, {Fault::Kind::Refused}))
        error = {static_cast<ErrorCode>(fault->code), "refused by an injected fault"};
    else
        error = handle(command, traits, reply);
    if (error) addErrorMessages(traits, error, reply);
    if (traits.scope == CommandTraits::InRoom && traits.effect == CommandTraits::Mutation)
        tournaments_.addStanding(reply);
    reply.result(command.name, error);
    return reply.takeBatch(command.zone, state.account);
}

CommandError GameServer::Impl::handle(const Command& command, const CommandTraits& traits, Reply& reply) {
    if (command.name == "serverconfig") return {};  // the response only allows the client to log in
    if (command.name == "login") return logIn(command, reply);
    if (!state.zones.contains(command.zone)) return {ErrorCode::NotLoggedIn, "not logged in"};
    const CommandTable::Handler* handler = commands_.find(command.name);
    if (!handler) return {ErrorCode::BadParameter, "unknown command"};
    if (isForEarlierRoom(command, traits)) return {ErrorCode::NotInRoom, "the player has left this room"};
    if (traits.scope == CommandTraits::InRoom && !state.seat)
        return {ErrorCode::NotInRoom, "the player is in no room"};
    if (traits.scope == CommandTraits::EntersRoom || traits.scope == CommandTraits::LeavesRoom)
        lastRoomChange_ = command.request;
    if (traits.effect == CommandTraits::Mutation) hasUnsavedChanges_ = true;
    return (*handler)(Parameters(command.parameters), reply);
}

// Whether a command for a room is older than the latest one that enters or leaves a room.
bool GameServer::Impl::isForEarlierRoom(const Command& command, const CommandTraits& traits) const {
    return traits.scope != CommandTraits::Anywhere && command.request < lastRoomChange_;
}

CommandError GameServer::Impl::logIn(const Command& command, Reply& reply) {
    if (command.zone != SLOTS_ZONE && command.zone != HALL_ZONE)
        return {ErrorCode::BadParameter, "unknown zone"};
    const auto edition = state.catalogue.findEdition(Parameters(command.parameters).text("edition"));
    if (!edition) return {ErrorCode::BadParameter, "no such edition"};
    state.account.edition = *edition;
    state.zones.insert(command.zone);
    reply.addPlayerRecord();
    return {};
}

void GameServer::Impl::addErrorMessages(const CommandTraits& command, const CommandError& error,
                                        Reply& reply) {
    if (error.code == ErrorCode::NotLoggedIn) return;
    // Sends the player's chips, as the client may have deducted the bet from the chips shown.
    if (command.name == "spin") reply.addPlayerUpdate();
    // Adds the message by whose text the client recognises a failed entry.
    if (command.scope == CommandTraits::EntersRoom)
        reply.room("JoinRoomFailedMessage",
                   {{"ErrorMessage",
                     error.code == ErrorCode::RoomFull ? "The room is full" : "The room does not exist"}});
}

void GameServer::Impl::injectFault(Fault fault) {
    if (fault.kind == Fault::Kind::ConnectionLost) return loseConnection(fault.seconds);
    if (fault.kind == Fault::Kind::Stalled) return connection.stallUntil(now() + fault.seconds);
    connection.faults().add(std::move(fault));
}

void GameServer::Impl::loseConnection(double seconds) {
    if (reconnectsAt_) return;
    connection.dropInFlight();
    state.dropSeat();
    state.zones.clear();
    reconnectsAt_ = now() + seconds;
    Reply reply;
    reply.room("ConnectionLostMessage", {{"ErrorMessage", "Connection lost"}});
    reply.room("ConnectionStartRetryMessage", Json::object());
    push(reply);
}

GameServer::GameServer(Options options) : impl_(std::make_unique<Impl>(std::move(options))) {}
GameServer::~GameServer() = default;

void GameServer::send(Command command) {
    impl_->send(std::move(command));
}
std::vector<Batch> GameServer::poll() {
    return impl_->poll();
}
void GameServer::injectFault(Fault fault) {
    impl_->injectFault(std::move(fault));
}
bool GameServer::forceNextSpin(std::vector<std::string> outcome) {
    ServerState& state = impl_->state;
    if (state.seat && !parseForcedOutcome(outcome, *state.seat->machine)) return false;
    state.nextForcedOutcome = std::move(outcome);
    return true;
}
const Account& GameServer::account() const {
    return impl_->state.account;
}
std::optional<GameServer::TournamentAccount> GameServer::tournamentAccount() const {
    const auto& seat = impl_->state.seat;
    if (!seat || !seat->tournament) return {};
    return TournamentAccount{seat->tournament->credits(), seat->tournament->score()};
}
Json GameServer::playerRecordFor(const std::string& edition) {
    ServerState& state = impl_->state;
    state.account.edition = state.catalogue.findEdition(edition).value_or(0);
    Json record = state.account.playerRecord();
    record["unlockedMachines"] = state.unlockedMachines();
    return record;
}

}  // namespace server
