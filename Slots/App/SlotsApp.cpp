#include "Slots/App/SlotsApp.h"

#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Edition.h"
#include "Slots/App/FirstScene.h"

namespace slots {

void SlotsApp::run() {
    if (openDeveloperMenu()) return;
    gameData->init();
    if (!handleDirectFlow()) edition->openHall({});
}

}  // namespace slots
