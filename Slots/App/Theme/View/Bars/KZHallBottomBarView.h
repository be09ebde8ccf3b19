#pragma once

#include <functional>

#include "Slots/App/Theme/View/Bars/KZBottomBarView.h"

namespace slots {

class HourlyBonusEffect;

// The bottom bar in the halls of the themed worlds: quests, world map, hourly bonus and an offer.
//     add(create<KZHallBottomBarView>([this] { showWorldMapWidget(); }), z);
class KZHallBottomBarView : public KZBottomBarView {
  public:
    explicit KZHallBottomBarView(std::function<void()> showWorldMap);
    void init() override;

  private:
    static void onShowMission();
    // Shows the chips that were just added as a number that rises beside the bonus button.
    void setBonusAddChipsEffect(Chips chips);

    std::function<void()> showWorldMap_;
    Ref<HourlyBonusEffect> hourlyBonus_;
};

}  // namespace slots
