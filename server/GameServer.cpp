#include "server/GameServer.h"

#include <chrono>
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

constexpr const char* FINISHED_RACES = "races";  // their file

double systemTime() {
    using namespace std::chrono;
    return duration<double>(system_clock::now().time_since_epoch()).count();
}

bool entersRoom(const std::string& command) {
    const CommandTraits* traits = findCommand(command);
    return traits && traits->place == CommandTraits::EntersRoom;
}

}  // namespace

class GameServer::Impl {
  public:
    explicit Impl(Options options);
    ~Impl() { save(); }  // the jackpots have grown since anything else has changed
    Impl(const Impl&) = delete;
    Impl& operator=(const Impl&) = delete;

    void send(Command command);
    std::vector<Batch> poll();
    void order(Fault fault);

    Options options;
    World world;
    Line line;

  private:
    double now();
    void restore();
    void save();

    void receive(const Command& command);
    Batch carryOut(const Command& command, const CommandTraits* traits);
    Refusal handle(const Command& command, const CommandTraits* traits, Reply& reply);
    bool isForOlderRoom(const Command& command, const CommandTraits& traits) const;
    Refusal logIn(const Command& command, Reply& reply);
    void refuse(const Command& command, const Refusal& refusal, Reply& reply);
    void warnThatNothingIsSaved();
    void checkDay();
    void tellDay();
    void live();
    void push(Reply& reply);

    void loseConnection(double seconds);
    void resumeConnection();

    SavedGame file_;
    RoomJackpots jackpots_;
    RoomLife life_;
    RaceDesk races_;
    RoomDesk rooms_;
    SpinDesk spins_;
    SeriesDesk series_;
    BonusDesk bonusGames_;
    DoubleUpDesk doubleUp_;
    HostDesk host_;
    CommandTable commands_;
    KeptAnswers answers_;
    std::uint64_t roomEntry_ = 0;  // number of the request that led into the present room, or out of the last
    double uptime_ = 0;
    double dayCheckedAt_ = 0;  // by the player's clock
    bool unsaved_ = false;
    double connectedAt_ = 0;
    bool cut_ = false;
};

GameServer::Impl::Impl(Options given)
    : options(std::move(given)),
      world(options.assetsRoot, options.seed),
      line(options.latency),
      file_(options.dataFile),
      jackpots_(world),
      life_(world, options.bots),
      races_(world, life_),
      rooms_(world, jackpots_, life_),
      spins_(world, jackpots_, races_),
      series_(world),
      bonusGames_(world),
      doubleUp_(world),
      host_(world) {
    if (!options.now && !options.uptime) options.uptime = systemUptime;
    if (!options.now) options.now = systemTime;
    if (!options.uptime) options.uptime = options.now;
    uptime_ = options.uptime();
    world.now = world.clock = options.now();
    world.developer = options.developer;
    world.festival = options.festival;
    rooms_.addCommands(commands_);
    spins_.addCommands(commands_);
    series_.addCommands(commands_);
    bonusGames_.addCommands(commands_);
    doubleUp_.addCommands(commands_);
    host_.addCommands(commands_);
    life_.addCommands(commands_);
    races_.addCommands(commands_);
    commands_.add("getjackpotvalues", &jackpots_, &RoomJackpots::listValues);
    for (const std::string& fault : world.catalogue.faults())
        std::fprintf(stderr, "server: %s\n", fault.c_str());
    restore();
    world.account.beginDay(world.moment());
}

// Its time in seconds.
double GameServer::Impl::now() {
    const double uptime = options.uptime();
    world.readClock(options.now(), uptime - std::exchange(uptime_, uptime));
    return world.now;
}

void GameServer::Impl::restore() {
    const Json saved = file_.read();
    if (savedTable(saved, "account").empty()) {  // somebody new begins
        file_.setAside();
        return file_.setAside(FINISHED_RACES);
    }
    const Json& races = savedTable(saved, "races");
    races_.history().restore(file_.read(FINISHED_RACES), savedList(races, "history"));
    world.restore(saved);
    jackpots_.restore(savedTable(saved, "jackpots"));
    races_.restore(races);
}

void GameServer::Impl::save() {
    unsaved_ = false;
    if (!file_.keepsAnything()) return;
    // Before the chips: a race whose prize has not been saved is still open, and ends once more.
    if (races_.history().hasJustChanged()) file_.write(races_.history().toJson(), FINISHED_RACES);
    Json content = world.toJson();
    content["jackpots"] = jackpots_.toJson();
    content["races"] = races_.toJson();
    file_.write(content);
}

void GameServer::Impl::send(Command command) {
    if (!cut_) line.send(std::move(command), now());
}

std::vector<Batch> GameServer::Impl::poll() {
    const double time = now();
    if (cut_ && time >= connectedAt_) resumeConnection();
    checkDay();
    for (const Command& command : line.arrived(time)) receive(command);
    if (!cut_) live();
    if (unsaved_) save();
    if (file_.hasJustFailed()) warnThatNothingIsSaved();
    return line.delivered(world.now);
}

void GameServer::Impl::warnThatNothingIsSaved() {
    Reply reply;
    reply.event("GameNotSavedMessage", nullptr);
    push(reply);
}

// The calendar looks for a new time zone in the file system, which is too slow for every tick.
void GameServer::Impl::checkDay() {
    constexpr double CHECK_INTERVAL_SECONDS = 1;
    if (std::abs(world.clock - dayCheckedAt_) < CHECK_INTERVAL_SECONDS) return;
    dayCheckedAt_ = world.clock;
    if (world.account.beginDay(world.moment())) tellDay();
}

void GameServer::Impl::tellDay() {
    unsaved_ = true;
    if (world.zones.empty()) return;
    Reply reply;
    reply.playerRecord();
    push(reply);
}

void GameServer::Impl::live() {
    if (!world.zones.contains(SLOTS_ZONE)) return;
    auto send = [this](Reply& reply) { push(reply); };
    if (jackpots_.tick(options.bots, send)) unsaved_ = true;
    life_.tick(send);
    races_.tick(send);
}

void GameServer::Impl::push(Reply& reply) {
    if (reply.changesPlayer()) unsaved_ = true;
    if (!reply.empty()) line.push(reply.close(SLOTS_ZONE, world.account), world.now);
}

void GameServer::Impl::receive(const Command& command) {
    const CommandTraits* traits = findCommand(command.name);
    const bool counts =
        traits && traits->effect == CommandTraits::Changes && world.zones.contains(command.zone);
    if (const Batch* known = counts ? answers_.find(command.request, world.account) : nullptr) {
        if (world.seat && world.seat->race) world.seat->race->statusDue = true;
        return line.answer(command, *known, world.now);
    }
    Batch answer = carryOut(command, traits);
    if (counts) answers_.keep(command.request, answer);
    line.answer(command, std::move(answer), world.now);
}

Batch GameServer::Impl::carryOut(const Command& command, const CommandTraits* traits) {
    Reply reply(command.request);
    Refusal refusal;
    if (auto fault = line.faults().take(command.name, {Fault::Kind::Refused}))
        refusal = {static_cast<Error>(fault->code), "refused on order"};
    else if (entersRoom(command.name) && line.faults().take(command.name, {Fault::Kind::RoomFull}))
        refusal = {Error::RoomFull, "the room is full"};
    else
        refusal = handle(command, traits, reply);
    if (refusal) refuse(command, refusal, reply);
    races_.afterCommand(reply);
    reply.result(command.name, refusal);
    return reply.close(command.zone, world.account);
}

Refusal GameServer::Impl::handle(const Command& command, const CommandTraits* traits, Reply& reply) {
    if (command.name == "serverconfig") return {};  // the program asks whether it may log in
    if (command.name == "login") return logIn(command, reply);
    if (!world.zones.contains(command.zone)) return {Error::NotLoggedIn, "not logged in"};
    const CommandTable::Handler* handler = commands_.find(command.name);
    if (!traits || !handler) return {Error::BadParameter, "unknown command"};
    if (isForOlderRoom(command, *traits)) return {Error::NotInRoom, "the room was left"};
    if (traits->place == CommandTraits::EntersRoom || traits->place == CommandTraits::LeavesRoom)
        roomEntry_ = command.request;
    if (traits->effect == CommandTraits::Changes) unsaved_ = true;
    return (*handler)(Parameters(command.parameters), reply);
}

// It was long on its way; meanwhile the player has sat down elsewhere.
bool GameServer::Impl::isForOlderRoom(const Command& command, const CommandTraits& traits) const {
    return traits.place != CommandTraits::Anywhere && command.request < roomEntry_;
}

Refusal GameServer::Impl::logIn(const Command& command, Reply& reply) {
    if (command.zone != SLOTS_ZONE && command.zone != HALL_ZONE) return {Error::BadParameter, "unknown zone"};
    const auto edition = world.catalogue.editionNamed(Parameters(command.parameters).text("edition"));
    if (!edition) return {Error::BadParameter, "no such edition"};
    world.account.edition = *edition;
    world.zones.insert(command.zone);
    reply.playerRecord();
    return {};
}

void GameServer::Impl::refuse(const Command& command, const Refusal& refusal, Reply& reply) {
    if (refusal.error == Error::NotLoggedIn) return;
    // The client took the stake off its display when the reels started; this puts it back.
    if (command.name == "spin") reply.playerChanged();
    // The client looks for these words; without them its loading picture stays.
    if (entersRoom(command.name))
        reply.room("JoinRoomFailedMessage",
                   {{"ErrorMessage",
                     refusal.error == Error::RoomFull ? "The room is full" : "The room does not exist"}});
}

void GameServer::Impl::order(Fault fault) {
    if (fault.kind == Fault::Kind::ConnectionLost) return loseConnection(fault.seconds);
    if (fault.kind == Fault::Kind::Silent) return line.keepSilent(now() + fault.seconds);
    line.faults().order(std::move(fault));
}

void GameServer::Impl::loseConnection(double seconds) {
    if (cut_) return;
    line.cut();
    world.loseSeat();
    world.zones.clear();
    cut_ = true;
    connectedAt_ = now() + seconds;
    unsaved_ = true;
    Reply reply;
    reply.room("ConnectionLostMessage", {{"ErrorMessage", "Connection lost"}});
    reply.room("ConnectionStartRetryMessage", Json::object());
    push(reply);
}

void GameServer::Impl::resumeConnection() {
    cut_ = false;
    Reply reply;
    reply.room("ConnectionResumeMessage", Json::object());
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
void GameServer::order(Fault fault) {
    impl_->order(std::move(fault));
}
bool GameServer::forceNext(std::vector<std::string> outcome) {
    World& world = impl_->world;
    if (world.seat && !readForced(outcome, *world.seat->machine)) return false;
    world.forcedNext = std::move(outcome);
    return true;
}
const Account& GameServer::account() const {
    return impl_->world.account;
}
std::optional<GameServer::RaceAccount> GameServer::raceAccount() const {
    const auto& seat = impl_->world.seat;
    if (!seat || !seat->race) return {};
    return RaceAccount{seat->race->credits(), seat->race->score()};
}
Json GameServer::firstRecord(const std::string& edition) {
    World& world = impl_->world;
    world.account.edition = world.catalogue.editionNamed(edition).value_or(0);
    Json record = world.account.record();
    record["unlockedMachines"] = world.unlockedMachines();
    return record;
}

}  // namespace server
