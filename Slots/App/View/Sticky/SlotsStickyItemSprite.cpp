#include "Slots/App/View/Sticky/SlotsStickyItemSprite.h"

#include "Slots/App/AppContext.h"

namespace slots {

void SlotsStickyItemSprite::runAddWildAnimation(Point endPos) {
    isSticking = false;
    setPosition(endPos);
    showWinEffect(false);
    playSound("SlotsAudio_wild");
}

void SlotsStickyItemSprite::dance(int way, double delay) {
    if (isSticking || actionCount() > 0) return;
    const float rest = restScale();
    const auto size = [rest](double time, float x, float y) {
        return act::scaleTo(time, rest * x, rest * y, Ease::sineInOut());
    };
    std::vector<Ref<Action>> steps{act::delay(delay)};
    const auto then = [&steps](const std::vector<Ref<Action>>& more) {
        steps.insert(steps.end(), more.begin(), more.end());
    };
    if (way == 1) then({size(0.1, 1.08F, 0.86F), size(0.14, 0.95F, 1.2F), size(0.12, 1.08F, 0.92F)});
    if (way == 2)
        then({size(0.12, 0.05F, 1.08F), size(0.12, 1.08F, 1.08F), size(0.12, 0.05F, 1.08F),
              size(0.12, 1.08F, 1.08F)});
    if (way == 3) then({size(0.12, 1.16F, 1.16F), size(0.12, 1, 1), size(0.12, 1.2F, 1.2F)});
    then({size(0.16, 1, 1)});
    run(act::sequence(steps));
    shine(delay, 0.5);
}

}  // namespace slots
