#pragma once

#include <functional>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/widgets/Sprite.h"

namespace host {

// Tile in a hall that accepts taps and long presses. Dragging the hall cancels both.
class HallBannerItem : public engine::Node {
  public:
    using Listener = std::function<void(const std::string& name)>;

    static engine::Ref<HallBannerItem> create() { return engine::create<HallBannerItem>(); }
    void init() override;

    // Sets the picture: a sprite frame or a file.
    void setIcon(const std::string& picture);
    // Greys the tile out and adds a lock, for a game that is not available.
    void showClosed();
    const std::string& getIcon() const { return background_->picture(); }
    const engine::Ref<engine::Sprite>& getBackgroundIcon() const { return background_; }
    const std::string& getName() const { return name(); }
    void addTouchListener(Listener listener);
    void addLongTouchListener(Listener listener);
    // Shows pictures of friends who are playing the tile's game.
    void setBuddyPlayers(const std::vector<std::string>& icons);

  protected:
    // Places the pictures of friends on the line between two points. Many pictures overlap.
    void setBuddyLine(engine::Point first, engine::Point last);
    // Makes a child node accept presses for the tile.
    void addTouchArea(engine::Node& part);

  private:
    static constexpr double LONG_PRESS_SECONDS = 2;
    // A finger that moves farther than this no longer presses the tile.
    static constexpr float MAX_PRESS_DISTANCE_POINTS = 20;

    void trackPress(const engine::Touch& touch);
    void endPress();
    void placeBuddies();

    engine::Ref<engine::Sprite> background_;
    engine::Ref<engine::Node> buddies_;
    std::optional<std::pair<engine::Point, engine::Point>> buddyLine_;
    Listener onTapped_;
    Listener onLongTouched_;
    engine::TimerHandle longPress_;
    bool isPressed_ = false;
};

}  // namespace host
