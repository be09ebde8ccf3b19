/*
 * Builds a sprite with a sum centred on it and scaled to fit.
 */
#include "Slots/App/View/Base/SlotsSumPlate.h"

#include <algorithm>

#include "Slots/App/Controller/SlotsMachineFiles.h"

namespace slots {

Ref<Node> createSumPlate(const std::string& font, const std::string& sum) {
    constexpr Size ROOM{228, 126};  // a label has margins above and below its digits
    auto plate = create<Sprite>(machineResource("Slots_win_plate.png"));
    plate->setCascadeOpacity(true);
    const auto label = plate->add(create<BitmapLabel>(font, sum));
    label->setPosition(plate->size().center());
    // The smaller ratio keeps the digits undistorted: a 456 by 63 label gets min(0.5, 2) = 0.5.
    label->setScale(std::min(ROOM.width / label->size().width, ROOM.height / label->size().height));
    return plate;
}

}  // namespace slots
