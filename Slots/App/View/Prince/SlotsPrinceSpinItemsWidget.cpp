#include "Slots/App/View/Prince/SlotsPrinceSpinItemsWidget.h"

#include "Slots/App/View/TallSymbols/SlotsTallSymbolItemSprite.h"
#include "host/HostEvents.h"

namespace slots {
namespace {

// Symbol of the royal wedding. Animations of a scatter replace its picture.
class SlotsPrinceItemSprite : public SlotsTallSymbolItemSprite {
  public:
    using SlotsTallSymbolItemSprite::SlotsTallSymbolItemSprite;

    void showScatterWin() {
        if (!playScript(std::to_string(itemId) + "_1")) showAnimation(true);
    }

  protected:
    bool isHiddenByAnimation() const override { return itemId == config().scatterElementId; }
};

}  // namespace

void SlotsPrinceSpinItemsWidget::init() {
    SlotsTallSymbolSpinItemsWidget::init();
    listen<host::EffectEvent>(host::events(), [this](const host::EffectEvent& event) {
        if (event.name != "showScatter") return;
        forVisibleItems([this](SlotsItemSprite& symbol, Cell) {
            if (symbol.itemId == config().scatterElementId) symbol.setRenderVisible(true);
        });
    });
}

Ref<SlotsItemSprite> SlotsPrinceSpinItemsWidget::createItemSprite(int id) {
    return create<SlotsPrinceItemSprite>(id);
}

void SlotsPrinceSpinItemsWidget::changeToWild(int row, int column, int count) {
    for (int marriedColumn = column; marriedColumn < column + count; ++marriedColumn) {
        for (const int cellRow : {row, row + 1}) {
            const auto symbol = item({marriedColumn, cellRow});
            if (!symbol) continue;
            symbol->changeItem(config().wildElementId);
            symbol->setVisible(true);
        }
    }
}

void SlotsPrinceSpinItemsWidget::onColumnSpinCompleted() {
    const int column = landedColumns() + 1;
    SlotsTallSymbolSpinItemsWidget::onColumnSpinCompleted();
    if (!checkCanWinScatter(column)) return;
    for (const auto& scatter : scattersOf(column)) scatter->showScriptAnimation();
}

bool SlotsPrinceSpinItemsWidget::checkCanWinScatter(int column) {
    return scatterCount == column;
}

void SlotsPrinceSpinItemsWidget::showAnimationForever(int itemId) {
    if (itemId != config().scatterElementId) {
        SlotsTallSymbolSpinItemsWidget::showAnimationForever(itemId);
        return;
    }
    forVisibleItems([itemId](SlotsItemSprite& symbol, Cell) {
        if (symbol.itemId == itemId) static_cast<SlotsPrinceItemSprite&>(symbol).showScatterWin();
    });
}

}  // namespace slots
