#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/MessageHub.h"
#include "host/Types.h"

// Events of the host. Nodes subscribe with listen<GameBaseSceneNeedLoadUI>(host::events(), ...).
namespace host {

// Returns the message hub of the running host.
engine::MessageHub& events();

// --- commands --------------------------------------------------------------------------------------------

// Posted when a command has failed, or has succeeded and its other messages are processed. Not posted for
// cancelled commands, and for spins that time out.
struct GameServiceErrorOrSuccessResponseMessage {
    std::string command;
    bool succeeded = false;
    int errorCode = 0;
    std::string errorMessage;
};

// --- scenes ----------------------------------------------------------------------------------------------
struct GameBaseSceneNeedLoadUI {};
struct GameBaseSceneNeedReenterRoom {};
struct SmallHallSceneNeedRefreshLayout {};
struct LoginGameSucceedMessage {};
struct ReceiveLoginGameSucceedMessage {};
struct GetMyselfBasicUserInfoFromServerMessage {};
struct MyAppEnterForegroundEvent {   // "MY_APP_ENTER_FOREGROUND_EVENT"
    double secondsInBackground = 0;  // time in which the game did not run
};
struct BackInGameMessage {};
struct SlotsBackToSmallHall {};
struct BackInSmallHallMessage {};
struct TouchBannerInHallMessage {
    std::optional<std::string> room;
};
struct JoinRoomFromProfileMessage {};
struct SlotsSmallHallScrollToTournament {};
struct LanguageChanged {};  // the scene on screen must be rebuilt

// --- downloads of packs ----------------------------------------------------------------------------------
struct DownloadProgressed {
    std::string name;
    int percent = 0;
};
struct DownloadSucceeded {
    std::string name;
};
struct DownloadFailed {
    std::string name;
    std::string text;
};

// --- play ------------------------------------------------------------------------------------------------
struct SlotsReceiveJackpot {
    std::string userId;
    std::string nickName;
    std::string icon;
    std::int64_t machineId = 0;  // machine id of the server
    Chips jackpotWin = 0;
    int jackpotLevel = 0;  // 0 = the room has only one jackpot
};
struct BankruptBonusCallbackMessage {
    bool isGet = false;
    Chips bonus = 0;
    int count = 0;
    int remainTimes = 0;
};
struct BuyGiftInGameMessage {
    std::int64_t fromId = 0;  // player ids within the room
    std::vector<std::int64_t> toIdList;
    std::int64_t giftId = 0;
};
struct SendChipsInGameMessage {
    std::string senderId;
    std::string userId;
};
struct TouchEventIdleNotification {
    bool idle = true;
};
struct UserSpinExchangeCallbackMessage {};
struct LuckySpinCallbackMessage {
    int remainNumber = 0;
};
struct UpdateFestivalGiftMessage {};
struct GetFestivalGiftsMessage {};
struct HallLeaderboardUpdateSelfStar {};
struct SlotsScriptSpinTestMessage {
    std::string result;  // "3,3,7,3,3" or the name of a preset
};
struct SlotsCurrentGameEndMessage {
    std::int64_t machineId = 0;
    std::string roomName;
    std::string name;
    std::int64_t score = 0;
    int ranking = 0;
    Chips prize = 0;
    std::optional<std::int64_t> level = {};  // of the sit-and-go room, from 0
};
struct SlotsNewTournamentEndMessage {
    std::int64_t machineId = 0;
    std::string name;
};
// Event within an effect animation: "onSlotsShowFlyingNumber", "onSlotsFeatureAnimationDone", "showScatter"
// ... The data of the animation contains the names, so all of them share one struct.
struct EffectEvent {
    std::string name;
};

// --- bonuses, store and adverts --------------------------------------------------------------------------
struct GetSpecialBonusTimeFromServerMessage {
    int time = 0;  // seconds left; 0 = ready
    Chips bonus = 0;
};
struct GetSpecialBonusMessage {
    int time = 0;
    Chips nbonus = 0;
};
// Posted when the coins of a bonus reach the chip counter.
struct UserBonusChipsExchangeCallbackMessage {
    bool isHourlyBonus = false;
    Chips dailyBonus = 0;  // from the daily wheel, a quest or a video
};
struct DailyWheelCallbackMessage {
    int index = 0;  // from 0
    Chips bonus = 0;
};
struct UserVipExchangeCallbackMessage {};
struct VungleMessageInScript {
    int code = 0;      // 1 = watched to the end
    int bonuspos = 0;  // where the video was started: 1 = in a hall
    Chips bonusnum = 0;
    int playInterval = 0;
};
struct AdViewPopupMessage {};  // requests the offer for players with few chips
struct DownloadServerFileDidFinishNotification {};
struct RequestGameResourceMessage {};
struct RequestGameConfigMessage {};
struct AdmobAdLoadedMessage {};
struct GameNotSavedMessage {};  // for example because the disk is full

// --- to the host -----------------------------------------------------------------------------------------

// Hides this many of the player's chips until the next flying coins arrive. Without a value, the level-up
// bonus is hidden.
struct SetFakeChipNumMessage {
    std::optional<Chips> chips;
};

// Posts an event of the server by its name. Returns false if the server has no such event.
bool postNamedEvent(const std::string& name, const Json& payload);

}  // namespace host
