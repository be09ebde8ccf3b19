#include "Slots/App/View/Farm/Et/SlotsEtBonusEndWidget.h"

#include "Slots/App/View/Base/SlotsFreeSpinPageParts.h"

namespace slots {
namespace {
const bool registered = BonusEndPages::all().add<SlotsEtBonusEndWidget>("SlotsEtBonusEndWidget");
}

std::string SlotsEtBonusEndWidget::numberFont() const {
    return SlotsFreeSpinPageParts::numberFont();
}

void SlotsEtBonusEndWidget::loadUI() {
    SlotsBaseBonusEndWidget::loadUI();
    chipLabel->setScale(chipLabel->scaleX() * 0.8F);
    backBtn->stopActions();  // keeps the button still, as its animation would distract from the win
}

}  // namespace slots
