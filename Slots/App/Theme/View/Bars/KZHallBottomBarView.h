#pragma once

#include <functional>
#include <optional>

#include "Slots/App/Theme/View/Bars/KZBottomBarView.h"
#include "host/widget/PlayerCounters.h"

namespace slots {

class HourlyBonusEffect;

// The lower bar of the worlds in their halls: quests, the way to the map, the hourly bonus and an offer.
//     add(create<KZHallBottomBarView>([this] { showWorldMapWidget(); }), z);
class KZHallBottomBarView : public KZBottomBarView {
  public:
    explicit KZHallBottomBarView(std::function<void()> showWorldMap);
    void init() override;
    void update(double dt) override;

  private:
    static void onShowMisson();
    // What has just been given rises beside the bonus.
    void setBounusAddChipsEffect(Chips chips);

    std::function<void()> showWorldMap_;
    std::optional<host::PlayerCounters> counters_;
    Ref<HourlyBonusEffect> hourlyBonus_;
};

}  // namespace slots
