#include "Slots/App/View/InnerGames/BonusCommands.h"

#include "host/HostEvents.h"

namespace slots::BonusCommands {

void onFailure(Node& page, std::function<void()> f) {
    using Result = host::GameServiceErrorOrSuccessResponseMessage;
    page.listen<Result>(host::events(), [f = std::move(f)](const Result& result) {
        const std::string& command = result.command;
        const bool isBonus = command == "playgameb" || command == "betgameb" || command == "leavegameb";
        if (isBonus && !result.succeeded) f();
    });
}

}  // namespace slots::BonusCommands
