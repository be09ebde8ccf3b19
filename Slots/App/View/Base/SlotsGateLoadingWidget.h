#pragma once

#include "Slots/App/View/Base/SlotsBaseLoadingWidget.h"

namespace engine {
class Skeleton;
}

namespace slots {

// A loading page in the form of a gate, which is closed until the room has been joined and then opens.
class SlotsGateLoadingWidget : public SlotsBaseLoadingWidget {
  public:
    struct Look {
        const char* closed;
        bool isMoving;  // whether the closed gate is animated
        const char* opening;
        Point place;  // from the middle of the screen
        const char* skeleton = "Spine/loading";
    };

    SlotsGateLoadingWidget(const std::string& room, Look look) : SlotsBaseLoadingWidget(room), look_(look) {}
    void onRemoveSelf() override;

  protected:
    void loadUI() override;

  private:
    const Look look_;
    Ref<Skeleton> gate_;
};

}  // namespace slots
