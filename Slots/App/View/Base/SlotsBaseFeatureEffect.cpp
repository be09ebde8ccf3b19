#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

void SlotsBaseFeatureEffect::showFeatureBackGround(bool isShow) {
    if (checkCanChangeBg()) {
        for (const Change& change : getChangeList()) {
            const std::string path =
                delegate.machinePicture(change.picture + (isShow ? "_freespin.png" : ".png"));
            if (change.image && Engine::get().files().exists(path)) change.image->setPicture(path);
        }
    }
    if (delegate.tableMovePos.x != 0) delegate.setPlayerPanelVisibleWithChildren(!isShow);
    delegate.showJackpotBanner(!isShow);
    if (checkCanShowEffect()) showFeatureEffect(isShow);
}

void SlotsBaseFeatureEffect::moveTablePos(bool isShow) {
    delegate.placeTable(isShow ? delegate.tableMovePos : Point{});
}

void SlotsBaseFeatureEffect::showFeatureEffect(bool isShow) {
    delegate.featureEffectLayer->setVisible(isShow);
}

std::vector<SlotsBaseFeatureEffect::Change> SlotsBaseFeatureEffect::getChangeList() const {
    return {
        {delegate.bg, "Slots_bg1"}, {delegate.tableFg, "Slots_bg2"}, {delegate.tableLineBg, "Slots_bg2_2"}};
}

bool SlotsBaseFeatureEffect::checkCanChangeBg() const {
    return !gameData().isTournament;
}

bool SlotsBaseFeatureEffect::checkCanShowEffect() const {
    return !gameData().isTournament;
}

}  // namespace slots
