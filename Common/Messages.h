#pragma once

// Every message of the hub, one struct each. `para` is a server answer as the response handlers have
// checked and converted it: listeners find lines, positions and levels counted from 1, and optional
// values only where absent means something else than 0.

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

// ---- normal play ---------------------------------------------------------------------------------------

// One winning line of a spin.
struct LineWin {
    int lineNum = 0;
    int winNum = 0;   // symbols in the run
    Chips ratio = 0;  // what the line pays
};

struct SpinResult {
    // Symbol of every cell, row by row from the top; strip machines: one strip offset a column, from 0.
    std::vector<int> elementResultList;
    int bonusType = 0;  // bonus game won, 0 none
    int bonusLine = 0;
    Chips winBonus = 0;
    int freeSpinNumber = 0;  // free spins won by this spin
    bool isBigWin = false;
    bool isMegaWin = false;
    std::optional<int> featureMode;
    // Meaning, and whether cells count from 0, are the machine type's own.
    std::optional<std::vector<int>> featureStrips;
    int jackpotLine = -1;  // from 1; -1 none
    Chips scatterWin = 0;
    bool isVideoBonus = false;  // the win was doubled by a watched video
    std::vector<int> featureBonus;
    std::vector<LineWin> awardList;
    std::optional<double> userJackpotPercent;  // 0 to 100, not in tournaments

    // tournaments only
    std::optional<Chips> playerChips;
    std::optional<Chips> levelJackpotScore;
    std::vector<int> levelJackpot;  // levels 1 to 4 won by this spin
};

// What waits for the player in the room just entered.
struct RoomState {
    int bonusNum = 0;       // bonus game pending, 0 none
    int featureNum = 0;     // free spins left
    int featurePlayed = 0;  // free spins of the series that were played before
    int featureMode = 0;
    std::vector<int> featureStrips;
    double jackpotPercent = 0;
    int jackpotType = 0;
    Chips scatterWin = 0;
};

struct MachineUnlock {
    Id machineId = 0;
    bool isAutoDownload = false;
    bool isPopAd = false;
    bool isUnlockByGems = false;
};

struct SlotsSpinResultMessage {
    SpinResult para;
};
// The player's experience has changed; follows the spin result.
struct SlotsTotalExpChangedMessage {};
struct SlotsRoomMessage {
    RoomState para;
};
// The machine in the game data is unlocked already.
struct SlotsMachineUnlockMessage {
    MachineUnlock para;
};
struct SlotsSelectFreespinTypeMessage {};
struct LeaveFreeGameMessage {
    Chips winChips = 0;
};
// Listeners read the new values from the session.
struct SlotsPlayerLevelupMessage {};
struct SlotsSomeoneWinJackpotMessage {
    Id userId = 0;
    std::string jackpotName, roomName, jackpotRegion;
    std::optional<Chips> jackpotValue;
};
struct SlotsSomeoneWinBigwinMessage {
    Id userId = 0;
    bool isMegaWin = false;
};
struct OnlineUser {
    Id userId = 0;
    std::string nickname, icon;
};
struct GetSlotsOnlineUsersListMessage {
    int onlineUserCount = 0;
    std::vector<OnlineUser> onlineUserList;
};
// Levels, unlocked machines and activities in the game data are fresh.
struct GetUserLevel {};
// The machines' jackpot values in the game data are fresh.
struct SlotsJackpotList {};

// ---- bonus games, double-up, personal jackpot -------------------------------------------------------------

struct SlotsMiniBonusEnterSuccessedMessage {
    int bonusGameType = 0;
    std::vector<Chips> bet;
    std::vector<int> mul;
    Chips totalBet = 0;  // of the spin that has won the game
    int lines = 0;       // likewise
};
struct SlotsMiniBonusSelectBonusMessage {
    std::vector<Chips> scoreList;
    int scoreWinIndex = 0;  // 0 without a score list
    std::vector<std::vector<int>> wheelList;
};
struct SlotsMiniBonusLeaveGameMessage {
    Chips winChips = 0;
    bool isPaidWithFreeSpins = false;  // paid out with the free spins that the game was won in
};
struct MiniGuessPokerPlayingMessage {
    std::vector<int> existCardList;
    std::optional<Chips> insuranceCost;
};
struct MiniGuessPokerBetMessage {
    int pokerType = 0;  // the card dealt, 0 to 51
    Chips winChips = 0;
    bool isWin = false;
    std::optional<Chips> insuranceCost;
};
struct ClaimUserJackpotMessage {
    Chips jackpotBonus = 0;
    int nextJackpotType = 0;
};

// ---- tournaments ---------------------------------------------------------------------------------------

struct TournamentPlayer {
    Id userId = 0;
    std::string userName, userIcon;
    Chips userScore = 0;
    int userOrder = 0;
};

struct TournamentState {
    Chips userCredits = 0;
    Chips userScore = 0;
    Chips userScoreForJackpot = 0;
    std::vector<int> levelJackpots;  // reached after the last spin
    int userOrder = 0;
    std::vector<TournamentPlayer> topUsers;
    std::optional<TournamentPlayer> previousUser, nextUser;
};

struct TournamentMachine {
    Id machineId = 0;
    int raceDuration = 0;  // seconds
    Chips raceCost = 0;
    Chips raceCredits = 0;
    Chips raceScore = 0;  // scale of the level jackpots
    Chips raceBet = 0;
    bool isPlay = false;
    std::optional<int> racePlayCount;
};

enum class TournamentPlayType { Begin = 1, Continue = 2, NewGame = 3, None = 4 };

struct TournamentHistoryEntry {
    Id historyId = 0, raceId = 0, machineId = 0;
    int userRank = 0;
    Chips userPrize = 0, userScore = 0;
    std::int64_t raceTime = 0;
    int playerNum = 0;
};

struct TournamentHistoryPlayer {
    Id userId = 0;
    std::string userName, userIcon;
    Chips userScore = 0;
    int userRank = 0;
    Chips userPrize = 0;
};

struct SlotsTournamentPlayMessage {
    std::vector<int> playerIdList;
};
struct SlotsTournamentStartMessage {
    double time = 0;
};
struct TournamentResult {
    Id playerId = 0;
    Chips score = 0;
    int rank = 0;
};
struct SlotsTournamentRankWhenPlayingMessage {
    std::string time;
    std::vector<TournamentResult> raceResultList;
};
// The tournament types in the game data are fresh.
struct SlotsTournamentLevelMessage {};
struct SlotsTournamentLevelMachinesMessage {
    std::vector<TournamentMachine> machineList;
};
struct SlotsTournamentMachineInfoMessage {
    int currentPlayerCount = 0;
    double timeLeft = 0;
    std::string roomName;
    TournamentPlayType playType = TournamentPlayType::None;
    std::optional<Chips> cost;  // of the game that the button leads to
};
struct SlotsTournamentHistoryListMessage {
    std::vector<TournamentHistoryEntry> historyList;
    int pageSize = 0;
};
struct SlotsTournamentHistoryInfoMessage {
    std::vector<TournamentHistoryPlayer> historyDetailList;
};
struct SlotsTournamentPlayNewMessage {
    TournamentState para;
};
struct SlotsTournamentGetMJackpotMessage {
    double type = 0;
    Chips win = 0;
};
struct SlotsTournamentCanNewGameMessage {
    bool isInGame = false;
    std::optional<Chips> cost;  // now; the player's level may have changed it
};
struct NewGameInTournamentAfterNoCreditMessage {
    std::optional<Chips> cost;  // where it isn't that of the game before
};
// A tap on a machine of a tournament's list that is not ready; by the server's id.
struct SlotsTournamentTouchMessage {
    Id machineId = 0;
};
struct SlotsTournamentLongThouchMessage {
    Id machineId = 0;
};
// The skin of a machine in the lobby has come this far.
struct GoToRefreshSlotsItemMsg {
    std::string name;
    int percent = 0;
};

// ---- ways between the screens ----------------------------------------------------------------------------

struct BackToSlotsSmallHallSceneInC {
    std::optional<bool> isTourneys;
    std::string scrollToMachineName;
};
struct BacktoSlotsThemeSmallHallScene {
    std::string sceneName;  // "" = the current world
};
// A friend who plays now, and where: by the name of the room that a hall's tile bears.
struct BuddyPlayer {
    std::string userId = {}, userName = {}, userIcon = {}, roomLevel = {};
};
// What the host knows of the player's friends: all who play or, once the player wants to join one of them,
// whether he can.
struct FollowBuddy {
    bool isFollowIntoGame = false;
    std::vector<BuddyPlayer> players = {};                    // before that
    std::optional<bool> isChipEnough = {}, isSpectator = {};  // absent: the friend has left his room
    std::string roomID = {};                                  // the server's, "casinofarm#1"
};
struct SlotsHallDownloadSuccess {
    std::string name;
};
struct SlotsHallDownloadError {
    std::string name, text;
};
struct SlotsHallDownloadProgress {
    std::string name;
    double percent = 0;
};
// A rewarded video was watched to its end in a hall: its coins are to fly.
struct VideoViewedMessage {
    Chips bonus = 0;
    bool isHourlyBonus = false;
};

// ---- public messages: room, connection, players ----------------------------------------------------------

struct PublicMessage {
    std::string sender, message, room;
};
struct ConnectionLostMessage {
    std::string errorMessage;
};
struct ConnectionStartRetryMessage {};
struct ConnectionResumeMessage {};
struct BadNetworkingMessage {};
struct NetworkingTurnGoodMessage {};

struct JoinRoomSucceedMessage {
    std::string room;
    std::optional<double> leftTime;       // seconds, tournaments only
    std::vector<std::vector<int>> strip;  // reel strips by column, strip machines only
    std::map<int, Chips> jackpots;        // by level from 1, jackpot rooms only
};
struct JoinRoomFailedMessage {
    std::string errorMessage;
};
struct UpdateRoomMessage {
    std::string room;
    std::optional<Chips> blind;
    std::optional<double> leftTime;
    std::map<int, Chips> jackpots;
};
struct UserExitRoomMessage {
    std::string room, userId;
};
struct UserEnterRoomMessage {
    std::string room;
    int playerId = 0;
    std::string userId, playerName, head;
    Chips chips = 0;
};
struct UserRemoveRoomMessage {
    std::string room;
};
struct UpdateUserInfoVariableMessage {
    std::string userId, nickname, head;
    std::optional<int> vipLevel;
    std::string vipDate;
    std::optional<Chips> diamonds;
    std::optional<Chips> chips;
};
struct PlayerToSpectatorMessage {
    std::string room;
    int playerId = 0;
    std::string userId;
};
struct PlayerToSpectatorErrorMessage {};
struct SpectatorToPlayerMessage {
    std::string room;
    int playerId = 0;
    std::string userId;
};
struct SpectatorToPlayerErrorMessage {};

// Players by their numbers in the room.
struct BuyGiftInGameMessage {
    Id senderId = 0;
    std::vector<Id> receiverIds;
    Id giftId = 0;
};
struct SendChipsInGameMessage {
    std::string senderId, userId;
};
struct GameBecomeIdleMessage {};
// The program has come back to the foreground.
struct AppStayBackgroundMessage {
    double seconds = 0;  // that it was away
};
struct UserSpinExchangeMessage {};
struct LuckySpinMessage {
    int spinNum = 0;
};
struct BankruptBonusMessage {
    bool isGet = false;
    Chips bonus = 0;
    int count = 0;   // bonuses taken so far
    int remain = 0;  // bonuses left
};

// ---- table games -----------------------------------------------------------------------------------------

// A card has left the deck: for those who play the sound of it.
struct PokerCardDealMessage {};
// The player wants to leave the table for the lobby; the game sees to it.
struct ExitLobbyUiMessage {};  // "EXIT_LOBBY_UI"

}  // namespace slots
