#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/MessageHub.h"
#include "host/Types.h"

// What the host tells the game: one struct for each event, posted on HostContext::events(). A scene listens
// with listen<GameBaseSceneNeedLoadUI>(host::events(), ...) and hears them only while it is on screen. The
// structs bear the names of the events.
namespace host {

// The hub of the running host.
engine::MessageHub& events();

// --- commands --------------------------------------------------------------------------------------------

// After every command, good or bad, and after everything else that the command causes.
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
struct GetMyselfBasicUserInfoFromServerMessagee {};
struct MyAppEnterForegroundEvent {   // "MY_APP_ENTER_FOREGROUND_EVENT"
    double secondsInBackground = 0;  // for which the game stood still
};
struct BackInGameMessage {};
struct SlotsBackToSmallHall {};
struct BackInSmallHallMessage {};
struct TouchBannerInHallMessage {
    std::optional<std::string> room;
};
struct JoinRoomFromProfileMessage {};
struct SlotsSmallHallScrollToTournament {};
struct LanguageChanged {};  // what is on screen is to begin again

// --- play ------------------------------------------------------------------------------------------------
struct SlotsReceiveJackpot {
    std::string userId;
    std::string nickName;
    std::string icon;
    std::int64_t machineId = 0;  // the server's id
    Chips jackpotWin = 0;
    int jackpotLevel = 0;  // 0: the room has one jackpot only
};
struct BankruptBonusCallbackMessage {
    bool isGet = false;
    Chips bonus = 0;
    int count = 0;
    int remainTimes = 0;
};
struct BuyGiftInGameMessage {
    std::int64_t fromId = 0;  // ids of players in the room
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
// Moments of an effect animation: "onSlotsShowFlyingNumber", "onSlotsFeatureAnimationDone", "showScatter",
// ... Which ones an animation raises is written in its data, hence one struct for all.
struct EffectEvent {
    std::string name;
};

// --- bonuses, store and adverts --------------------------------------------------------------------------
struct GetSpecialBonusTimeFromServerMessage {
    int time = 0;  // seconds left, 0 = ready
    Chips bonus = 0;
};
struct GetSpecialBonusMessage {
    int time = 0;
    Chips nbonus = 0;
};
// Coins of an hourly or daily bonus have landed on the top bar.
struct UserBounsChipsExchangeCallbackMessage {
    bool isHourlyBonus = false;
    Chips dailyBonus = 0;
};
struct DailyWheelCallbackMessage {
    int index = 0;  // from 0
    Chips bonus = 0;
};
struct UserVipExchangeCallbackMessage {};
struct VungleMessageInScript {
    int code = 0;      // 1 = watched to the end
    int bonuspos = 0;  // 1 = hall
    Chips bonusnum = 0;
    int playInterval = 0;
};
struct AdViewPopupMessage {};  // the offer for few chips is to be shown
struct DownloadServerFileDidFinishNotification {};
struct RequestGameResourceMessage {};
struct RequestGameConfigMessage {};
struct AdmobAdLoadedMessege {};
struct GameNotSavedMessage {};  // the disk is full, for instance

// --- raised by the game for the host ---------------------------------------------------------------------

// So many of the player's chips are shown only when the next coins have flown in; absent: the level-up
// bonus.
struct SetFakeChipNumMessage {
    std::optional<Chips> chips;
};

// Posts the event of that name with the payload that the server sent. False: no such event.
bool postNamedEvent(engine::MessageHub& hub, const std::string& name, const Json& payload);

}  // namespace host
