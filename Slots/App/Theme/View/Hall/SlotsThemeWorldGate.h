#pragma once

#include "Slots/App/Theme/View/Hall/ThemePackItem.h"

namespace slots {

struct SlotsThemeWorldConfig;

// A gate at an end of the street, with the picture of the world behind it.
class SlotsThemeWorldGate : public ThemePackItem {
  public:
    // An empty targetWorld stands for a future world.
    SlotsThemeWorldGate(const SlotsThemeWorldConfig& world, const std::string& targetWorld);
    void init() override;
    void refreshState() override;

  private:
    void initBackground();
    void addEntranceView();

    const SlotsThemeWorldConfig& world_;
};

}  // namespace slots
