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
    struct Stop {
        double at = 0;  // seconds
        Point place;    // of the head
        float size = 0.5F;
    };
    // look: whose pictures it has, "fire" or "ice".
    SlotsDragonFlight(std::string look, std::vector<Stop> way)
        : look_(std::move(look)), way_(std::move(way)) {}
    void init() override;
    void update(double dt) override;

    // Flames run ahead of it between these times.
    void breathe(double from, double to);

  private:
    struct Part {
        Ref<Sprite> body, shadow, light;
        float behind = 0;  // the head, along its way
        float scale = 1;
    };

    void addPart(const std::string& name, float behind, float scale);
    Stop at(double time) const;
    Point onTrail(float behind) const;
    Point head() const { return trail_.front(); }
    void placeParts();
    void addFlame();

    std::string look_;
    std::vector<Stop> way_;
    std::vector<Part> parts_;  // from the tail to the head
    std::deque<Point> trail_;  // from the head back
    float size_ = 1;
    double time_ = 0;
    double breathTo_ = 0;
    double nextFlame_ = 0;
};

}  // namespace slots
