#include "Slots/App/View/Public/SlotsMachinePicture.h"

#include "Slots/App/Controller/SlotsMachineInfo.h"

namespace slots {

Ref<host::WebImageView> createMachinePicture(const SlotsMachineInfo& machine, Size size) {
    const auto picture = host::WebImageView::create();
    picture->setCustomSize(size);
    const std::string address = machine.iconPath.empty() ? "" : machine.iconPath + "icon.png";
    picture->imageWithUrl(address, "Slots/Hall/QVSlots_" + machine.machineName + ".png");
    return picture;
}

}  // namespace slots
