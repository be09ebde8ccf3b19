#pragma once

#include <deque>
#include <string>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

// A dragon that flies over the screen, seen from above: its rings follow the way that its head has taken. It
// leaves when its way ends.
class SlotsDragonFlight : public Node {
  public:
    struct Waypoint {
        double arrivalTime = 0;  // seconds
        Point headPosition;      // of the head
        float size = 0.5F;
    };
    // look: whose pictures it has, "fire" or "ice".
    SlotsDragonFlight(std::string look, std::vector<Waypoint> way)
        : style_(std::move(look)), waypoints_(std::move(way)) {}
    void init() override;
    void update(double dt) override;

    // Flames run ahead of it between these times.
    void breatheFire(double from, double to);

  private:
    struct Part {
        Ref<Sprite> body, shadow, light;
        float distanceFromHead = 0;  // the head, along its way
        float scale = 1;
    };

    void addPart(const std::string& name, float behind, float scale);
    Waypoint interpolate(double time) const;
    Point trailPosition(float behind) const;
    Point head() const { return trail_.front(); }
    void updateParts();
    void addFlame();

    std::string style_;
    std::vector<Waypoint> waypoints_;
    std::vector<Part> parts_;  // from the tail to the head
    std::deque<Point> trail_;  // from the head back
    float currentScale_ = 1;
    double time_ = 0;
    double flamesEndTime_ = 0;
    double nextFlame_ = 0;
};

}  // namespace slots
