#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsBaseLoadingWidget.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {

struct Look {
    std::string skeleton;  // "Spine/...": in the machine's folder
    const char* animation;
    const char* mask = nullptr;  // picture in front of the skeleton
};

// A dark loading page with two animations, until the room has been joined.
class SlotsDarkLoadingWidget : public SlotsBaseLoadingWidget {
  public:
    SlotsDarkLoadingWidget(const std::string& room, Look look)
        : SlotsBaseLoadingWidget(room), look_(std::move(look)) {}

  protected:
    void loadUI() override {
        const Point center = screenSize().center();
        add(create<Panel>(screenSize(), BLACK), -5);
        const bool isOwn = look_.skeleton.starts_with("Spine/");
        addLoop(isOwn ? machineResource(roomName, look_.skeleton) : look_.skeleton, look_.animation, center);
        if (look_.mask) {
            const auto mask = add(create<Sprite>(look_.mask), 2);
            mask->setPosition(center);
            mask->setScale(2);
        }
        addLoop("Slots/Hall/SlotsSmallHallLoading_tip", "animation", center - Point{20, 170}, 3);
    }

  private:
    void addLoop(const std::string& skeleton, const char* animation, Point place, int z = 1) {
        const auto figure = add(create<Skeleton>(skeleton), z);
        figure->setPosition(place);
        figure->play(animation, true);
    }

    const Look look_;
};

bool add(const char* name, const Look& look) {
    return LoadingWidgets::all().add(
        name, [look](const std::string& room) { return create<SlotsDarkLoadingWidget>(room, look); });
}

const bool registered = add("SlotsAdventureLoadingWidget", {"Slots/Hall/SlotsSmallHallLoading", "animation3",
                                                            "Slots/Hall/SlotsSmallHallLoading_mask.png"}) &&
                        add("SlotsPandaLoadingWidget", {"Spine/animation11_ScatterKl", "scatter"}) &&
                        add("SlotsBoomBugsLoadingWidget", {"Spine/sticky", "animation2"});

}  // namespace
}  // namespace slots
