/*
 * Switches the machine screen between its normal and its free-spin look by changing pictures,
 * seats, ticker and effect layer of the game view. showFeatureBackGround() does all this except
 * the shift of the reels, which callers request through moveTablePos(). In a tournament the
 * pictures stay as they are.
 */
#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/Public/SlotsJackpotTicker.h"

namespace slots {
namespace {
// Effect for machines that need no class of their own.
const bool registered = FeatureEffects::all().add<SlotsBaseFeatureEffect>("SlotsBaseFeatureEffect");
}  // namespace

void SlotsBaseFeatureEffect::showFeatureBackGround(bool isShow) {
    if (checkCanChangeBg()) changeImg(isShow);
    // Machines that shift the reels sideways hide the seats meanwhile. With x = 0 the seats stay.
    if (config().tableMovePos.x != 0) delegate.setPlayerPanelVisibleWithChildren(!isShow);
    delegate.jackpotWinnerWidget->setVisible(!isShow);
    if (checkCanShowEffect()) showFeatureEffect(isShow);
}

void SlotsBaseFeatureEffect::moveTablePos(bool isShow) {
    // The offset counts from the screen's centre, so an empty Point brings the table back.
    delegate.moveTable(isShow ? config().tableMovePos : Point{});
}

void SlotsBaseFeatureEffect::showFeatureEffect(bool isShow) {
    delegate.featureEffectLayer->setVisible(isShow);
}

// Subclasses that override this decide which pictures changeImg() loads.
std::vector<SlotsBaseFeatureEffect::Change> SlotsBaseFeatureEffect::getChangeList() const {
    return {{delegate.bg, "Slots_bg1"},
            {delegate.tableFg, "Slots_bg2"},
            {delegate.tableLineBg, "Slots_bg2_2"},
            {delegate.tableBg, "Slots_background1"}};
}

void SlotsBaseFeatureEffect::changeImg(bool isFreeSpin) const {
    for (const auto& [picture, name] : getChangeList()) loadPicture(picture, name, isFreeSpin);
}

bool SlotsBaseFeatureEffect::checkCanChangeBg() const {
    return !currentTournament();
}

bool SlotsBaseFeatureEffect::checkCanShowEffect() const {
    return !currentTournament();
}

}  // namespace slots
