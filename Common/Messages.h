#pragma once

// Messages of the hub. `para` is usually a server response that the response handlers have checked and
// converted, so that lines and levels start at 1.

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

// ---- normal play ---------------------------------------------------------------------------------------

// A winning line of a spin.
struct LineWin {
    int lineNum = 0;  // from 1
    int winNum = 0;   // symbols in the run
    Chips ratio = 0;  // chips won on the line, despite the name
};

struct SpinResult {
    // Symbol of every cell, row by row from the top. Strip machines: one strip offset per column, from 0.
    std::vector<int> elementResultList;
    int bonusType = 0;  // above 0 if a bonus game was won
    int bonusLine = 0;
    Chips winBonus = 0;
    int freeSpinNumber = 0;  // free spins won by this spin
    bool isBigWin = false;
    bool isMegaWin = false;
    std::optional<int> featureMode;
    // Data of the machine type's own feature, such as cells or reels, both from 0.
    std::optional<std::vector<int>> featureStrips;
    int jackpotLine = -1;  // from 1; -1: none
    Chips scatterWin = 0;
    bool isVideoBonus = false;  // the player has doubled the win by watching a video
    std::vector<int> featureBonus;
    std::vector<LineWin> awardList;
    std::optional<double> userJackpotPercent;  // growth of the crop in percent, or number of map pieces

    // ---- only in tournaments ----
    std::optional<Chips> playerChips;
    std::optional<Chips> levelJackpotScore;
    std::vector<int> levelJackpot;  // levels (1 to 4) won since the last spin
};

// What the player has in the room that they have entered: pending free spins and bonus games, and the
// progress of the personal prize.
struct RoomState {
    int bonusNum = 0;       // number of pending bonus games
    int featureNum = 0;     // free spins left, at least 1 if the player can choose them
    int featurePlayed = 0;  // free spins of the series that were already played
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
// Posted after each spin result outside tournaments.
struct SlotsTotalExpChangedMessage {};
struct SlotsRoomMessage {
    RoomState para;
};
// Posted after the machine has been unlocked in the game data.
struct SlotsMachineUnlockMessage {
    MachineUnlock para;
};
struct SlotsSelectFreespinTypeMessage {};
struct LeaveFreeGameMessage {
    Chips winChips = 0;
};
// Posted after the session has been updated with the new level.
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
// Posted after an update of the player's level, the unlocked machines and the activities.
struct GetUserLevel {};
// Posted after an update of the jackpot values of the machines.
struct SlotsJackpotList {};

// ---- bonus games, double-up, personal jackpot -------------------------------------------------------------

struct SlotsMiniBonusEnterSucceededMessage {
    int bonusGameType = 0;
    std::vector<Chips> bet;
    std::vector<int> mul;
    Chips totalBet = 0;  // of the spin that won the game
    int lines = 0;       // lines played in the spin that won the game
};
struct SlotsMiniBonusSelectBonusMessage {
    std::vector<Chips> scoreList;
    int scoreWinIndex = 0;  // index of the won prize in scoreList, from 1; 0 if there is no such list
    std::vector<std::vector<int>> wheelList;
};
struct SlotsMiniBonusLeaveGameMessage {
    Chips winChips = 0;
    bool isPaidWithFreeSpins = false;  // paid out with the free-spin series in which the game was won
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
    std::vector<int> levelJackpots;  // won after the last spin
    int userOrder = 0;
    std::vector<TournamentPlayer> topUsers;
    std::optional<TournamentPlayer> previousUser, nextUser;
};

struct TournamentMachine {
    Id machineId = 0;
    int raceDuration = 0;  // seconds
    Chips raceCost = 0;
    Chips raceCredits = 0;
    Chips raceScore = 0;  // determines the scores for the level jackpots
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
// Posted after the tournament types have been updated in the game data.
struct SlotsTournamentLevelMessage {};
struct SlotsTournamentLevelMachinesMessage {
    std::vector<TournamentMachine> machineList;
};
struct SlotsTournamentMachineInfoMessage {
    int currentPlayerCount = 0;
    double timeLeft = 0;
    std::string roomName;
    TournamentPlayType playType = TournamentPlayType::None;
    std::optional<Chips> cost;  // of the game that the player can enter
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
    std::optional<Chips> cost;  // current cost, as the player's level may have changed it
};
struct NewGameInTournamentAfterNoCreditMessage {
    Chips cost = 0;
};
// The player has tapped a machine without a skin in a list of tournaments. The lobby treats this like a tap
// on the tile of the machine.
struct SlotsTournamentTouchMessage {
    Id machineId = 0;
};
// The player has held a machine in a list of tournaments. The lobby offers to remove its skin.
struct SlotsTournamentLongTouchMessage {
    Id machineId = 0;
};
// Download progress of a machine's pictures and sounds (its "skin"), for the list of tournament machines.
struct GoToRefreshSlotsItemMsg {
    std::string name;
    int percent = 0;
};

// ---- changing screens ------------------------------------------------------------------------------------

struct BackToSlotsSmallHallSceneInC {
    std::optional<bool> isTourneys;
    std::string scrollToMachineName;
};
struct BackToSlotsThemeSmallHallScene {
    std::string sceneName;  // "": the current world
};
// A friend who is playing. `roomLevel` is the name of the room's tile in the hall.
struct BuddyPlayer {
    std::string userId = {}, userName = {}, userIcon = {}, roomLevel = {};
};
// News about the player's friends: either all friends who are playing, or whether the player can join a
// certain friend.
struct FollowBuddy {
    bool isFollowIntoGame = false;
    std::vector<BuddyPlayer> players = {};                    // if `isFollowIntoGame` is false
    std::optional<bool> isChipEnough = {}, isSpectator = {};  // absent: the friend has left the room
    std::string roomID = {};  // name of the server's room, like "casinofarm#1"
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
// The player has watched a rewarded video to its end in a themed world, whose hall shows the flying coins.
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

// Players are identified by their numbers in the room.
struct BuyGiftInGameMessage {
    Id senderId = 0;
    std::vector<Id> receiverIds;
    Id giftId = 0;
};
struct SendChipsInGameMessage {
    std::string senderId, userId;
};
struct GameBecomeIdleMessage {};
// Posted when the program returns to the foreground after a stay in the background.
struct AppStayBackgroundMessage {
    double seconds = 0;  // time in which the game did not run
};
struct UserSpinExchangeMessage {};
struct LuckySpinMessage {
    int spinNum = 0;
};
struct BankruptBonusMessage {
    bool isGet = false;
    Chips bonus = 0;
    int count = 0;   // bonuses already received today
    int remain = 0;  // bonuses still available today
};

// ---- table games -----------------------------------------------------------------------------------------

struct PokerCardDealMessage {};
// The player wants to leave the table for the lobby. The game of the table handles it.
struct ExitLobbyUiMessage {};  // "EXIT_LOBBY_UI"

}  // namespace slots
