#include "Common/Widget/Table/ChipView.h"

#include <fmt/format.h>

#include "Common/Widget/Table/ColorChipView.h"
#include "Slots/App/Test/TestBaseScene.h"

namespace slots {

// The chips of the table games: a stack by value and one by colour. Both go when they fly.
class ChipViewTest : public TestBaseScene {
  public:
    void init() override {
        TestBaseScene::init();
        addValueButtons();
        addColorButtons();
    }

  private:
    void addValueButtons();
    void addColorButtons();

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

}  // namespace

void ChipViewTest::addValueButtons() {
    addTestButton(1, "Generate", [this] {
        chipView_ = add(create<ChipView>(), 1);
        chipView_->setPosition(screenSize().center());
    });
    const auto addAction = [this](const std::string& title, std::function<void(ChipView&)> action) {
        addTestButton(1, title, [this, action = std::move(action)] {
            if (chipView_ && !chipView_->gone()) action(*chipView_);
        });
    };
    addAction(fmt::format("Set Chip({})", AMOUNT), [](ChipView& chips) { chips.setChip(AMOUNT); });
    addAction(fmt::format("Add Chip(+{})", ADDED), [](ChipView& chips) { chips.addChip(ADDED); });
    addAction(fmt::format("Sub Chip(-{})", TAKEN), [](ChipView& chips) { chips.addChip(-TAKEN); });
    addAction("Fly Chip", [this](ChipView& chips) { chips.fly(CHIPS_FLY_TO, *this); });
}

void ChipViewTest::addColorButtons() {
    using Color = ColorChipView::ChipColor;
    addTestButton(2, "Generate Color Chip", [this] {
        colorChipView_ = add(create<ColorChipView>(), 1);
        colorChipView_->setPosition(screenSize().center() + Point{50, 0});
    });
    const auto addAction = [this](const char* title, std::function<void(ColorChipView&)> action) {
        addTestButton(2, title, [this, action = std::move(action)] {
            if (colorChipView_ && !colorChipView_->gone()) action(*colorChipView_);
        });
    };
    addAction("Add Blue Chip", [](ColorChipView& chips) { chips.addChip(5, Color::blue); });
    addAction("Add Red Chip", [](ColorChipView& chips) { chips.addChip(3, Color::red); });
    addAction("Fly Color Chip", [this](ColorChipView& chips) {
        const ColorChipView::Target target{.pos = COLORS_FLY_TO};
        chips.flyByColor({{Color::red, target}, {Color::blue, target}}, *this);
    });
}

}  // namespace slots
