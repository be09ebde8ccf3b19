#pragma once

#include <deque>
#include <string>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

// Dragon that flies over the screen, seen from above. Its body segments follow the path of its head. The node
// is removed at the end of the path.
class SlotsDragonFlight : public Node {
  public:
    struct Waypoint {
        double arrivalTime = 0;  // seconds
        Point headPosition;
        float size = 0.5F;
    };
    // `look` selects the dragon's pictures: "fire" or "ice".
    SlotsDragonFlight(std::string look, std::vector<Waypoint> waypoints)
        : style_(std::move(look)), waypoints_(std::move(waypoints)) {}
    void init() override;
    void update(double dt) override;

    // Shows flames in front of the head between these times, in seconds.
    void breatheFire(double from, double to);

  private:
    struct Part {
        Ref<Sprite> body, shadow, light;
        float distanceFromHead = 0;  // points along the path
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
    std::vector<Part> parts_;
    std::deque<Point> trail_;  // past head positions, newest first
    float currentScale_ = 1;
    double time_ = 0;
    double flamesEndTime_ = 0;
    double nextFlame_ = 0;
};

}  // namespace slots
