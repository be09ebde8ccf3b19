#pragma once

#include <vector>

#include "Common/Prelude.h"
#include "engine/graphics/ScopedSpriteSheet.h"

namespace engine {
class ScrollView;
}

namespace slots {

class SlotsThemeEntranceItem;
struct SlotsThemeMachine;
struct SlotsThemeWorldConfig;
struct ThemeParallaxLayer;

// The street of a world, which the player scrolls by dragging. The machines, lamps and gates move faster than
// the layers behind them.
class KZHallContentView : public Node {
  public:
    explicit KZHallContentView(const SlotsThemeWorldConfig& world) : worldConfig(world) {}
    void init() override;
    void onEnter() override;

    // Shows the jackpot values of the game data.
    void receiveJackpotListMessage();
    // Called when the catalogue has been reloaded.
    void refreshItemState();
    // Jumps to an entrance, counted from 1. A fraction is a position between two entrances.
    void scrollToItem(double entrance);

    const SlotsThemeWorldConfig& worldConfig;

  private:
    struct Layer {
        Ref<Node> node;
        float x, speed;
    };

    void addLayer(const Ref<Node>& node, const ThemeParallaxLayer& layer, float y);
    void showParticle(Size area);
    void loadMachines();
    Ref<SlotsThemeEntranceItem> createSlotsThemeEntranceItem(const SlotsThemeMachine& machine) const;
    void addGates(float& firstEntrance);
    void addLamps(float firstEntrance);
    void addStreetTiles(float firstEntrance);
    void refreshLamps();
    void updateParallax();
    float streetEnd() const;

    ScopedSpriteSheet worldSheet_, machineSheet_;
    Ref<ScrollView> scroll_;
    std::vector<Layer> layers_;
    Ref<Node> street_;
    std::vector<Ref<SlotsThemeEntranceItem>> itemList_;
    std::vector<Ref<Sprite>> lamps_;  // one for each player level of this world, in order
};

}  // namespace slots
