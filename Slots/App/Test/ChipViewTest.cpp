#include "Common/Widget/Table/ChipView.h"

#include <fmt/format.h>

#include "Common/GameLog.h"
#include "Common/Widget/Table/ColorChipView.h"
#include "Slots/App/Test/TestBaseScene.h"

namespace slots {

// Tests the chips of table games: a stack that shows a value and a stack of coloured chips. Flying removes
// them.
class ChipViewTest : public TestBaseScene {
  public:
    void init() override {
        TestBaseScene::init();
        addValueButtons();
        addColorButtons();
        addStackButtons();
    }

  private:
    void addValueButtons();
    void addColorButtons();
    void addStackButtons();
    // Adds a button that calls `action` if there is a coloured stack.
    void addColorAction(int column, const char* title, std::function<void(ColorChipView&)> action);

    Ref<ChipView> chipView_;
    Ref<ColorChipView> colorChipView_;
};

namespace {

const bool registered = TestBaseScene::add<ChipViewTest>("ChipViewTest");

constexpr Chips AMOUNT = 12200;
constexpr Chips ADDED = 1000;
constexpr Chips TAKEN = 120;
constexpr Point CHIPS_FLY_TO{200, 550};
constexpr Point COLORS_FLY_TO{800, 550};

Point besideMiddle(float right) {
    return screenSize().center() + Point{right, 0};
}

}  // namespace

void ChipViewTest::addValueButtons() {
    addTestButton(1, "Generate", [this] {
        chipView_ = add(create<ChipView>(), 1);
        chipView_->setPosition(besideMiddle(0));
    });
    const auto addAction = [this](const std::string& title, std::function<void(ChipView&)> action) {
        addTestButton(1, title, [this, action = std::move(action)] {
            if (chipView_ && !chipView_->wasRemoved()) action(*chipView_);
        });
    };
    addAction(fmt::format("Set Chip({})", AMOUNT), [](ChipView& chips) { chips.setChip(AMOUNT); });
    addAction(fmt::format("Add Chip(+{})", ADDED), [](ChipView& chips) { chips.addChip(ADDED); });
    addAction(fmt::format("Sub Chip(-{})", TAKEN), [](ChipView& chips) { chips.addChip(-TAKEN); });
    addAction("Fly Chip", [this](ChipView& chips) { chips.fly(CHIPS_FLY_TO, *this); });
    addAction("What Is It", [](ChipView& chips) {
        const bool isOneChip = ChipView::getChipType(chips.chipNumber()).has_value();
        printTestMessage("{}: {}", chips.chipNumber(), isOneChip ? "a single chip" : "several chips");
    });
}

void ChipViewTest::addColorButtons() {
    using Color = ColorChipView::ChipColor;
    addTestButton(2, "Generate Color Chip", [this] {
        colorChipView_ = add(create<ColorChipView>(), 1);
        colorChipView_->setPosition(besideMiddle(50));
    });
    addColorAction(2, "Add Blue Chip", [](ColorChipView& chips) { chips.addChip(5, Color::blue); });
    addColorAction(2, "Add Red Chip", [](ColorChipView& chips) { chips.addChip(3, Color::red); });
    addColorAction(2, "Fly Color Chip", [this](ColorChipView& chips) {
        const ColorChipView::Target target{.pos = COLORS_FLY_TO};
        chips.flyByColor({{Color::red, target}, {Color::blue, target}}, *this);
    });
}

void ChipViewTest::addColorAction(int column, const char* title, std::function<void(ColorChipView&)> action) {
    addTestButton(column, title, [this, action = std::move(action)] {
        if (colorChipView_ && !colorChipView_->wasRemoved()) action(*colorChipView_);
    });
}

// Adds buttons for a stack that already has chips.
void ChipViewTest::addStackButtons() {
    using Color = ColorChipView::ChipColor;
    addTestButton(0, "Blue On Red", [this] {
        if (colorChipView_) colorChipView_->remove();
        colorChipView_ = add(create<ColorChipView>(), 1);
        colorChipView_->setPosition(besideMiddle(50));
        colorChipView_->addChip(2, Color::red);
        colorChipView_->addChip(2, Color::blue);
    });
    addColorAction(0, "Double", [](ColorChipView& chips) { chips.makeDouble(); });
    addColorAction(0, "Only Blue", [](ColorChipView& chips) { chips.showByOneColor(Color::blue, true); });
    addColorAction(0, "Red Below", [](ColorChipView& chips) { chips.showByOneColor(Color::red, false); });
    addColorAction(0, "Copy", [this](ColorChipView& chips) {
        chips.getInfo();
        const auto copy = add(chips.getCopy(), 1);
        copy->setPosition(chips.position() + Point{100, 0});
        copy->run(act::sequence({act::delay(2), act::removeSelf()}));
    });
    addColorAction(0, "Fly Blue", [this](ColorChipView& chips) {
        chips.flyByOneColor(Color::blue, {.pos = COLORS_FLY_TO}, *this);
    });
}

}  // namespace slots
