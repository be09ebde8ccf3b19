/*
 * Runs servers on a save file in a temporary folder and starts new ones on the same file, to check
 * what is restored, paid or rejected. Inner scopes end one client before the file is read or the
 * next client opens it, as saving happens in the background. Many tests also edit or replace the
 * JSON between two starts, to imitate crashes, damage and older files.
 */
#include <gtest/gtest.h>

#include <chrono>
#include <filesystem>
#include <fstream>
#include <thread>

#include "server/hall/Prices.h"
#include "server/tournament/TournamentType.h"
#include "tests/JsonPointers.h"
#include "tests/server/Client.h"

namespace server {
namespace {

namespace files = std::filesystem;

// All tests use the same folder, so they must run one after another. It is removed before a test
// as well as after it, because an aborted run may have left files behind.
class Save : public testing::Test {
  protected:
    void SetUp() override { files::remove_all(folder_); }
    void TearDown() override { files::remove_all(folder_); }

    Options options() const {
        Options options;
        options.dataFile = (folder_ / "server.json").string();
        return options;
    }

    // Json::parse throws if the file is missing or incomplete, so a test that expects a save fails
    // here.
    static Json read(const files::path& path) { return Json::parse(std::ifstream(path)); }

    // Returns the save file with the tournament history in it, as earlier versions wrote it.
    Json readAsOneFile() const {
        Json saved = read(options().dataFile);
        // The history is kept in a file of its own beside the save file. Merging it lets a test
        // edit both through one JSON document.
        if (files::exists(tournamentHistoryFile_)) saved["races"]["history"] = read(tournamentHistoryFile_);
        return saved;
    }

    void writeSaveFile(const Json& saved) const {
        // Removing the whole folder also deletes the separate history file; otherwise the server
        // could find a history other than the one inside the written JSON.
        files::remove_all(folder_);
        files::create_directories(folder_);
        std::ofstream(options().dataFile) << saved;
    }

    files::path folder_ = files::temp_directory_path() / "save";
    // Built from the folder path, so it must stay declared after it.
    files::path tournamentHistoryFile_ = folder_ / "server.races.json";
};

TEST_F(Save, WholeAccountIsRestored) {
    const Json farm = {{"mi", FARM}};
    // Used in both sessions: the first call collects the rewards, and the second must not change
    // the player record.
    const auto claimRewards = [](Client& client) {
        client.request("unlock", {{"i", EGYPT}});
        for (const char* reward : {"specialbonus", "ratereward"}) client.request(reward);
        for (std::size_t pack = 0; pack < storePacks().size(); ++pack)
            client.request("purchase", {{"pack", pack}});
    };
    // Compares just the account and the machines; other parts of the save file may differ between
    // the sessions.
    const auto file = [this] {
        const Json saved = read(options().dataFile);
        return Json{saved["account"], saved["machines"]};
    };
    Json room, record;
    {
        Client client = Client::atMachine(FARM, options());
        claimRewards(client);
        client.spin("bonus");
        client.request("playgameb");
        client.spin("freespin");
        client.spin("win");
        // Sent after the last spin, so that doubleNextWin is still set when the session ends and
        // the next one can check it.
        client.request("videowatched", {{"kind", Video::DoubleWin}});
        room = fieldsOf(client.request("playslots", farm), "playslots");
        record = client.server().account().playerRecord();
    }
    const Json saved = file();
    // Makes sure that the bonus game left a stake in the file, so that the comparison of the two
    // files covers it.
    EXPECT_GT(saved[1][std::to_string(FARM)]["cropStakes"], 0);

    {
        Client client = Client::atMachine(FARM, options());
        EXPECT_EQ(fieldsOf(client.request("playslots", farm), "playslots"), room);
        EXPECT_EQ(client.server().account().playerRecord(), record);
        EXPECT_TRUE(client.server().account().doubleNextWin);
        claimRewards(client);
        EXPECT_EQ(client.server().account().playerRecord(), record) << "rewards are paid only once";
    }
    // Loading, looking at the room and claiming again must leave the saved account and machines
    // exactly as they were.
    EXPECT_EQ(file(), saved);
}

TEST_F(Save, DoubleUpStakeIsRefundedAfterACrash) {
    Chips chips;
    {
        Client client = Client::atMachine(FARM, options());
        // A big win is at least ten total bets, so the stake of ten below does not exceed it.
        client.spin("big");
        chips = client.chips();
        client.request("playgamea", {{"c", 10 * TOTAL_BET}});
        // The stake has left the balance and the game is undecided when the scope ends. The next
        // server must return it while loading, since no request is sent to it.
        ASSERT_EQ(client.chips(), chips - 10 * TOTAL_BET);
    }
    EXPECT_EQ(Client(options()).chips(), chips);
}

TEST_F(Save, FinishedFreeSpinsArePaidAfterACrash) {
    Chips paid;
    {
        Client client = Client::atMachine(FARM, options());
        client.spin("freespin");
        const auto pending = [&] {
            return fieldsOf(client.request("playslots", {{"mi", FARM}}), "playslots");
        };
        // Plays on until one free spin is left, asking for the room again before each spin. The
        // limit of 50 keeps a series that never gets there from looping forever.
        for (int spin = 0; spin < 50 && pending()["f"] != "1"; ++spin) client.spin("none");
        // Read before the last spin, whose win is added separately. Both are still owed at that
        // point, because the series is never left in this session.
        const Chips totalWin = number(pending(), "sw");
        paid = client.chips() + totalWin + number(fieldsOf(client.spin("win"), "spin"), "w");
    }
    EXPECT_EQ(Client(options()).chips(), paid);
}

// Jackpots are saved even if the player does not spin.
TEST_F(Save, JackpotValuesAreKept) {
    // Each call is a session of its own on the same file: it logs in, lets the given time pass and
    // returns the first jackpot.
    const auto after = [this](double seconds) {
        Client client(options());
        client.request("login");
        client.wait(seconds);
        const Json list = fieldsOf(client.request("getjackpotvalues"), "getjackpotvalues")["l"];
        return number(list.front(), "j");
    };
    const Chips grown = after(50);
    // No time passes in the second session, so a lower value would mean that the growth of the
    // first one was lost.
    EXPECT_GE(after(0), grown);
}

TEST_F(Save, InvalidFileIsMovedAside) {
    // The three contents fail in different ways: the text breaks off, the top level is a list, and
    // the account has no fields.
    for (const char* content : {"{\"account\": {\"chips\": 12", "[]", "{\"account\": {}}"}) {
        files::remove_all(folder_);
        files::create_directories(folder_);
        std::ofstream(options().dataFile) << content;
        // This client lives for one statement. When it is gone, the old content must be in the
        // .broken file and a new save in its place.
        Client::atMachine(FARM, options());
        std::ifstream kept(options().dataFile + ".broken");
        EXPECT_EQ(std::string(std::istreambuf_iterator<char>(kept), {}), content);
        EXPECT_TRUE(files::exists(options().dataFile));
    }
}

// An unreadable file may belong to another user, whose game must not be lost.
TEST_F(Save, UnreadableFileIsNotReplaced) {
    files::create_directories(folder_);
    files::create_symlink(options().dataFile, options().dataFile);  // not even root can open such a link
    EXPECT_THROW(Client{options()}, std::system_error);
    EXPECT_TRUE(files::is_symlink(options().dataFile));
}

TEST_F(Save, WriteFailureIsReportedOnce) {
    Client client(options());
    // A save is first written under the .new name and then replaces the real file. If replacing
    // fails, the .new file stays, which is how the test recognises a failed attempt.
    const files::path file = options().dataFile, written = options().dataFile + ".new";
    int reportCount = 0;
    const auto count = [&](const std::vector<Message>& messages) {
        for (const Message& message : messages) reportCount += nameOf(message) == "GameNotSavedMessage";
    };
    // Makes the server save, waits until the file at `path` exists, and deletes it. Files are written one
    // after another in the background, so all earlier attempts to save have ended by then.
    const auto saveTo = [&](const files::path& path) {
        count(client.request("playslots", {{"mi", FARM}}));
        // Waits at most five seconds, 500 times 10 ms, for the background write.
        for (int i = 0; i < 500 && !files::exists(path); ++i)
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        // Deleting the file lets the next call notice a new write. A failed assertion leaves only
        // this lambda, not the whole test.
        ASSERT_TRUE(files::remove(path));
    };
    count(client.request("login"));
    // The second round shows that a report is due again once saving has worked in between: the
    // count must be 1, then 2.
    for (int time = 1; time <= 2; ++time) {
        files::remove(file);
        files::create_directories(file);  // a folder prevents that the file is replaced
        for (int attempt = 0; attempt < 5; ++attempt) saveTo(written);
        // Collects messages that the server sends without a request, so a report that arrived late
        // is counted too.
        for (const Batch& batch : client.wait(0)) count(batch.messages);
        EXPECT_EQ(reportCount, time);
        files::remove(file);
        // The second save begins after the first has ended, so at least one success is complete
        // before the next round blocks the file again.
        for (int attempt = 0; attempt < 2; ++attempt) saveTo(file);
    }
}

TEST_F(Save, TournamentHistoryIsRetriedAndBelongsToOneAccount) {
    const auto past = [](Client& client) {
        return fieldsOf(client.request("getracehistory"), "getracehistory")["l"].size();
    };
    {
        Client client(options());
        client.request("login");
        client.request("playrace", {{"l", "race1"}});
        // Keeps the server from writing the history, by a folder that has the name of the new file.
        files::create_directories(tournamentHistoryFile_.string() + ".new");
        // Lets the countdown and the race itself pass, plus one second, so that the race is over
        // and enters the history.
        client.wait(tournament::COUNTDOWN_SECONDS + tournament::DURATION_SECONDS + 1);
        // The history must be available in the running server even though its file cannot be
        // written.
        ASSERT_EQ(past(client), 1U);
        for (int attempt = 0; attempt < 500 && client.wait(0).empty(); ++attempt)  // until it is reported
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        // With the obstacle gone, the next request gives the server a reason to save, and the
        // history has to be written then.
        files::remove(tournamentHistoryFile_.string() + ".new");
        client.request("playslots", {{"mi", FARM}});
    }
    {
        Client client(options());
        client.request("login");
        EXPECT_EQ(past(client), 1U);
    }
    // Removes the account but leaves the history file. The new account must not take over the old
    // races, neither on its first start nor on the second, when it has a save file of its own.
    files::remove(options().dataFile);
    for (int start = 0; start < 2; ++start) {
        Client client(options());
        client.request("login");
        EXPECT_EQ(past(client), 0U);
    }
}

// The test data was written by an early version. Later versions must load all of it.
TEST_F(Save, FileOfAnEarlyVersionLoadsCompletely) {
    files::create_directories(folder_);
    files::copy_file(ASSETS_FOLDER "/../tests/server/data/save.json", options().dataFile);
    Client client = Client::atMachine(CASINO_FARM, options());
    const Account& account = client.server().account();
    // The expected values here and below come from the copied save.json, so the two must be
    // changed together.
    EXPECT_EQ(account.chips, 2'559'300);
    EXPECT_EQ(account.gems, 91);
    EXPECT_EQ(account.level, 2);
    EXPECT_EQ(account.nickname, "Old Friend");
    EXPECT_FALSE(account.daily.isWheelReady);  // used on the same day
    EXPECT_EQ(fieldsOf(client.request("playslots", {{"mi", CASINO_FARM}}), "playslots")["jp"], "62");
    EXPECT_EQ(fieldsOf(client.request("playslots", {{"mi", EGYPT}}), "playslots")["b"], "1");
    const Json farm = fieldsOf(client.request("playslots", {{"mi", FARM}}), "playslots");
    EXPECT_EQ(farm["f"], "9");
    EXPECT_EQ(farm["sw"], "1400");
    const Json game = fieldsOf(client.request("playgameb"), "playgameb");
    EXPECT_EQ(game["t"], "3");
    EXPECT_EQ(game["s"], "500") << "the total bet of the spin that won the bonus game";
    EXPECT_EQ(fieldsOf(client.request("leavegameb"), "leavegameb")["b"], "4000");
}

TEST_F(Save, InvalidBonusGameIsDrawnAgain) {
    {
        Client client = Client::atMachine(FARM, options());
        client.spin("bonus");
        client.request("playgameb");
    }
    const Json saved = Json::parse(std::ifstream(options().dataFile));
    // JSON pointer to the first open bonus game of the machine; the keys below are appended to it.
    const std::string game = "/machines/" + std::to_string(FARM) + "/bonusGames/0/";
    const std::pair<const char*, Json> edits[] = {{"kind", 0},
                                                  {"offer", nullptr},
                                                  {"outcome", {{"sr", {"77", "1", "2"}}}},
                                                  {"outcome", Json::object()}};
    for (const auto& [key, value] : edits) {
        // Each round starts from the intact save, so one damaged field is tested at a time.
        Json edited = saved;
        edited[Json::json_pointer(game + key)] = value;
        std::ofstream(options().dataFile) << edited;
        Client client = Client::atMachine(FARM, options());
        client.request("playgameb");
        const Json results = fieldsOf(client.request("betgameb"), "betgameb")["sr"];
        EXPECT_GT(results.size(), 0U) << key << " = " << value;
        // The 77 comes from the edited outcome. Seeing it here would mean that the damaged game
        // was played instead of a new one.
        EXPECT_NE(results[0], "77");
    }
}

TEST_F(Save, DamagedTournamentCanBeReentered) {
    constexpr int CAMILLE = 58;  // machine whose free spins begin with placing a wild
    // Tells whether the server let the player in: without a playtournament message in the answer,
    // the fields are null.
    const auto enters = [&](Client& client, const std::string& room) {
        client.request("login");
        const auto messages = client.request("playtournament", {{"i", 1}, {"mi", CAMILLE}, {"n", room}});
        return !fieldsOf(messages, "playtournament").is_null();
    };
    {
        Client client(options());
        ASSERT_TRUE(enters(client, ""));
        // Leaves a series whose wild is not placed yet; the first edit below empties the memory of
        // that series.
        client.request("spin", {{"b", 40}, {"l", 25}, {"test", {"freespin"}}});
    }
    const Json running = readAsOneFile();
    {
        Client client(options());
        // Lets the tournament end, so that it moves from the open ones to the history that the
        // other two edits damage.
        client.wait(tournament::DURATION_SECONDS + 1);
        client.request("login");
    }
    const Json over = readAsOneFile();
    const std::string room = running["races"]["open"][0]["room"];
    // The last value tells whether the room must still be recognised. An end that holds nothing
    // but the room name is enough for that; the number 5 in its place loses the name, so entering
    // is refused.
    const std::tuple<Json, const char*, Json, bool> edits[] = {
        {running, "/races/open/0/progress/series/memory", Json::array(), true},
        {over, "/races/history/0/end", {{"roomName", room}}, true},
        {over, "/races/history/0/end", 5, false}};
    for (const auto& [saved, place, value, isKnown] : edits) {
        Json edited = saved;
        edited[Json::json_pointer(place)] = value;
        writeSaveFile(edited);
        Client client(options());
        EXPECT_EQ(enters(client, room), isKnown) << place << " = " << value;
    }
}

TEST_F(Save, TournamentThatEndsInACrashIsPaidOnce) {
    const auto past = [](Client& client) {
        return fieldsOf(client.request("getracehistory"), "getracehistory")["l"];
    };
    {
        Client client(options());
        client.request("login");
        client.request("playtournament", {{"i", 1}, {"mi", FARM}});
        for (int spin = 0; spin < 10; ++spin)  // enough to win a prize
            client.request("spin", {{"b", 40}, {"l", 25}, {"test", {"mega"}}});
    }
    // Taken while the tournament is open, to be put back later as the state before a crash.
    const Json running = read(options().dataFile);
    const Chips chips = running["account"]["chips"];
    {
        Client client(options());
        client.request("login");
        client.wait(tournament::DURATION_SECONDS + 1);
        EXPECT_EQ(past(client).size(), 1U);
    }
    // The history is not in this file, so writing the old state back below leaves the finished
    // tournament recorded in the other one.
    EXPECT_FALSE(read(options().dataFile)["races"].contains("history"));
    std::ofstream(options().dataFile) << running;  // as if the history was saved, but not the prize
    Client client(options());
    client.request("login");
    // The restored tournament ends for a second time. It must pay its prize, as the old balance
    // lacks it, but must not appear in the history twice.
    client.wait(tournament::DURATION_SECONDS + 1);
    const Json list = past(client);
    ASSERT_EQ(list.size(), 1U);
    EXPECT_GT(client.chips(), chips);
    EXPECT_EQ(client.chips(), chips + number(list[0], "b"));
}

// Replaces each value of a saved game in turn by an invalid one.
TEST_F(Save, InvalidFieldsDoNotAffectOthers) {
    {
        Client client = Client::atMachine(FARM, options());
        client.request("playrace", {{"l", "race1"}});
        client.wait(tournament::DURATION_SECONDS + 1);
        client.request("playslots", {{"mi", FARM}});
        client.spin("bonus");
        client.spin("freespin");
        // A second race is left running, so the save holds a finished race and an open one.
        client.request("playrace", {{"l", "race1"}});
    }
    const Json saved = readAsOneFile();
    const Json invalidValues = {nullptr,       -1, 1e300, std::int64_t{1} << 62, "x", Json::array({1}),
                                Json::object()};
    std::size_t turn = 0;
    // The seven invalid values are used in rotation: the first place gets null, the second -1, and
    // the eighth null again. A place is therefore tested with one value, and a new field shifts
    // the values of those after it.
    for (const std::string& place : jsonPointersIn(saved)) {
        Json broken = saved;
        broken[Json::json_pointer(place)] = invalidValues[turn++ % invalidValues.size()];
        writeSaveFile(broken);

        SCOPED_TRACE(place + " = " + broken[Json::json_pointer(place)].dump());
        // Damage to these places may cost chips, since they hold the balance or a stake to be
        // refunded. Damage anywhere else must not lower the balance.
        const bool isMoney = place == "/account" || place == "/account/chips" || place == "/doubleUpStake";
        // Damage may show only when a value is used, so the requests visit the room, a spin, the
        // bonus game, a race and the history after loading.
        EXPECT_NO_THROW({
            Client client(options());
            // An invalid free-spin series still pays its total win.
            EXPECT_TRUE(isMoney || client.chips() >= saved["account"]["chips"].get<Chips>());
            client.request("login");
            client.request("playslots", {{"mi", FARM}});
            client.spin("none");
            client.request("playgameb");
            client.request("playrace", {{"l", "race1"}});
            client.wait(tournament::DURATION_SECONDS + 1);
            client.request("getracehistory");
        });
    }
}

}  // namespace
}  // namespace server
