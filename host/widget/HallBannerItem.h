#pragma once

#include <functional>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/widgets/Sprite.h"

namespace host {

// A tile of a hall: a picture that tells a tap from a long press. A drag of the hall cancels both.
class HallBannerItem : public engine::Node {
  public:
    using Listener = std::function<void(const std::string& name)>;

    static engine::Ref<HallBannerItem> create() { return engine::create<HallBannerItem>(); }
    void init() override;

    // A sheet frame or a file.
    void setIcon(const std::string& picture, int from = 0);
    // Grey, with a lock: there is nothing behind the door yet.
    void showClosed();
    const std::string& getIcon() const { return background_->picture(); }
    const engine::Ref<engine::Sprite>& getBackgroundIcon() const { return background_; }
    const std::string& getName() const { return name(); }
    void refreshData(std::nullptr_t) {}  // a tile without a table game's room
    void addTouchListener(Listener listener);
    void addLongTouchListener(Listener listener);
    // Faces of friends who play there, above the name, from the right.
    void setBuddyPlayers(const std::vector<std::string>& icons);

  protected:
    // The faces stand in a line from one place to the other, closer together where there are many.
    void setBuddyLine(engine::Point first, engine::Point last);
    // A part that takes presses for the tile.
    void addTouchArea(engine::Node& part);

  private:
    static constexpr double LONG_PRESS_SECONDS = 2;
    static constexpr float MAX_PRESS_DISTANCE_POINTS =
        20;  // points a finger may wander before it is no press any more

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
