#include "Common/Widget/Table/ColorChipView.h"

#include <algorithm>
#include <array>

#include "Common/GameLog.h"

namespace slots {
namespace {

constexpr int MAX_CHIPS_PER_COLOR = 5;
constexpr float CHIP_HEIGHT = 1.3F;
constexpr int FLYING_Z = 999;
constexpr double GROUP_INTERVAL_SECONDS = 0.2;
constexpr double FLIGHT_SECONDS = 0.5;

const char* nameOf(ColorChipView::ChipColor color) {
    static constexpr std::array names{"red", "green", "blue", "yellow", "purple"};
    return names.at(static_cast<std::size_t>(color));
}

Ref<Action> callOnArrival(const ColorChipView::Target& target, const Ref<Node>& group) {
    return act::call([callback = target.callback, group = group.get()] {
        if (callback) callback(*group);
    });
}

}  // namespace

void ColorChipView::init() {
    setCascadeOpacity(true);
}

void ColorChipView::addChip(int number, ChipColor color, bool isVisible) {
    int held = 0;
    for (const Group& group : colorGroup_)
        if (group.color == color) held += group.number;
    number = std::min(number, MAX_CHIPS_PER_COLOR - held);
    if (number <= 0) return;
    colorGroup_.push_back({number, color, isVisible});
    generateChipView(colorGroup_.back(), *this);
}

void ColorChipView::generateChipView(const Group& group, Node& parent) {
    const std::string picture = std::string("Common/ChipSmall/chip_") + nameOf(group.color) + ".png";
    for (int i = 0; i < group.number; ++i) {
        const auto chip = parent.add(create<Sprite>(picture));
        chip->setPosition(0, CHIP_HEIGHT * static_cast<float>(++chipCount_));
        chip->setVisible(group.isVisible);
    }
}

void ColorChipView::getInfo() const {
    int index = 0;
    for (const Group& group : colorGroup_)
        printTestMessage("DEBUG 172 index :{}number: {}color: {}", ++index, group.number,
                         nameOf(group.color));
}

void ColorChipView::rebuild(const std::vector<Group>& groups) {
    removeChildren();
    chipCount_ = 0;
    colorGroup_.clear();
    for (const Group& group : groups) addChip(group.number, group.color, group.isVisible);
}

void ColorChipView::makeDouble() {
    auto groups = colorGroup_;
    for (Group& group : groups) group.number *= 2;
    rebuild(groups);
}

void ColorChipView::showByOneColor(ChipColor color, bool hidesOthers) {
    auto groups = colorGroup_;
    for (Group& group : groups) group.isVisible = group.color == color || !hidesOthers;
    std::stable_partition(groups.begin(), groups.end(),
                          [=](const Group& each) { return each.color == color; });
    rebuild(groups);
}

Ref<ColorChipView> ColorChipView::getCopy() const {
    const auto copy = create<ColorChipView>();
    copy->rebuild(colorGroup_);
    return copy;
}

Ref<Node> ColorChipView::flyingGroup(const Group& group, Node& parent) {
    const auto flying = parent.add(create<Node>(), FLYING_Z);
    flying->setPosition(position());
    generateChipView(group, *flying);
    return flying;
}

void ColorChipView::flyByColor(const std::map<ChipColor, Target>& targets, Node& parent) {
    removeChildren();
    chipCount_ = 0;
    double wait = GROUP_INTERVAL_SECONDS * static_cast<double>(colorGroup_.size());
    for (const Group& group : colorGroup_) {
        wait -= GROUP_INTERVAL_SECONDS;  // the newest group, which is on top, leaves first
        const auto target = targets.find(group.color);
        if (target == targets.end()) continue;
        if (!target->second.pos) {
            printGameLog("{} chips' pos is not found", nameOf(group.color));
            continue;
        }
        const auto flying = flyingGroup(group, parent);
        flying->run(act::sequence({act::delay(wait), act::moveTo(FLIGHT_SECONDS, *target->second.pos),
                                   callOnArrival(target->second, flying), act::removeSelf()}));
    }
}

void ColorChipView::flyByOneColor(ChipColor color, const Target& target, Node& parent) {
    std::vector<Group> staying;
    for (Group group : colorGroup_) {
        if (group.color != color) {
            staying.push_back(group);
        } else if (target.pos) {
            group.isVisible = true;
            const auto flying = flyingGroup(group, parent);
            flying->run(act::sequence({act::moveTo(FLIGHT_SECONDS, *target.pos),
                                       callOnArrival(target, flying), act::removeSelf()}));
        }
    }
    if (staying.size() != colorGroup_.size()) rebuild(staying);
}

}  // namespace slots
