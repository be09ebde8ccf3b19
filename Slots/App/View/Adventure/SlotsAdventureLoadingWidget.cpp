#include "Slots/App/View/Base/SlotsBaseLoadingWidget.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {

// A dragon flies through the night until the room is there.
class SlotsAdventureLoadingWidget : public SlotsBaseLoadingWidget {
  public:
    using SlotsBaseLoadingWidget::SlotsBaseLoadingWidget;

  protected:
    void loadUI() override {
        const Point center = screenSize().center();
        add(create<Panel>(screenSize(), BLACK), -5);
        const auto mask = add(create<Sprite>("Slots/Hall/SlotsSmallHallLoading_mask.png"), 2);
        mask->setPosition(center);
        mask->setScale(2);
        addLoop("Slots/Hall/SlotsSmallHallLoading", "animation3", center, 1);
        addLoop("Slots/Hall/SlotsSmallHallLoading_tip", "animation", center - Point{20, 170}, 3);
    }

  private:
    void addLoop(const std::string& skeleton, const char* animation, Point place, int z) {
        const auto figure = add(create<Skeleton>(skeleton), z);
        figure->setPosition(place);
        figure->play(animation, true);
    }
};

const bool registered = LoadingWidgets::all().add<SlotsAdventureLoadingWidget>("SlotsAdventureLoadingWidget");

}  // namespace
}  // namespace slots
