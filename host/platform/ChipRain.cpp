#include "host/platform/ChipRain.h"

#include "engine/Engine.h"
#include "engine/widgets/Sprite.h"

namespace host {

using namespace engine;

namespace {

constexpr const char* PICTURE = "Common/common_sendchips_icon.png";
constexpr int CHIPS = 14;
constexpr double FALL_SECONDS = 0.6;    // for each chip
constexpr double SPREAD_SECONDS = 0.5;  // all chips start within this time
constexpr float START_Y = 28;           // points above the middle of the node
constexpr float HEIGHT = 70;
constexpr float WIDTH = 70;
constexpr float SCALE = 0.5f;

}  // namespace

void ChipRain::start(Node& node) {
    auto chips = create<Node>();
    chips->setPosition(node.size().center());
    Random& random = Engine::get().random();
    for (int i = 0; i < CHIPS; ++i) {
        auto chip = chips->add(create<Sprite>(PICTURE));
        chip->setPosition(static_cast<float>(random.real(-WIDTH / 2, WIDTH / 2)), START_Y);
        chip->setScale(SCALE);
        chip->setOpacity(0);
        chip->run(act::sequence({act::delay(random.real(0, SPREAD_SECONDS)), act::fadeIn(0.05),
                                 act::moveBy(FALL_SECONDS, {0, -HEIGHT}, Ease::in()), act::fadeOut(0.1)}));
    }
    node.add(chips);
    chips_ = chips;
    secondsLeft_ = SPREAD_SECONDS + FALL_SECONDS + 0.2;
}

double ChipRain::step(Node&, double dt) {
    secondsLeft_ -= dt;
    if (secondsLeft_ > 0) return -1;
    if (auto chips = chips_.lock()) chips->remove();
    return -secondsLeft_;
}

}  // namespace host
