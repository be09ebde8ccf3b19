#include "Slots/App/View/InnerGames/SlotsBaseBonusEndWidget.h"

#include <algorithm>

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsFreeSpinPageParts.h"
#include "Slots/App/View/InnerGames/BonusBet.h"

namespace slots {
namespace {

const bool registered =
    BonusEndPages::all().add<SlotsBaseBonusEndWidgetLocalized>("SlotsFarmBonusEndWidget") &&
    BonusEndPages::all().add<SlotsBaseBonusEndWidgetLocalized>("SlotsFarmWheelBonusEndWidget");

constexpr double COUNTING_SECONDS = 2;
constexpr float FORMULA_Y = 42;
constexpr float EXPLANATION_Y = 72;
constexpr float TEXT_SIZE = 30, TEXT_SCALE = 0.8F;

// Whether the page shows the prize as a multiple of the total bet, not of the line bet.
bool isMultiplierGame() {
    constexpr int WHEEL = 1;
    return state().bonusGame().bonusGameType <= WHEEL;
}

}  // namespace

std::string SlotsBaseBonusEndWidget::getWidgetJsonName() const {
    return machineLayout("Slots_BonusEnd");
}

void SlotsBaseBonusEndWidget::loadUI() {
    PushedWidget::loadUI();
    music = config().room.bonus.endMusic;
    imgBg = need(*mainWidget, "imgBg");
    backBtn = need<Button>(*imgBg, "btnEnd");
    loadBg();
    loadBackBtn();
    loadWinLabel();
    loadWinFormula();
}

void SlotsBaseBonusEndWidget::loadBg() {
    imgBg->setPosition(mainWidget->size().center());
    imgBg->setScale(0);
    SlotsFreeSpinPageParts::growBackground(*imgBg);
}

void SlotsBaseBonusEndWidget::loadBackBtn() {
    SlotsFreeSpinPageParts::startPulse(*backBtn);
    SlotsFreeSpinPageParts::onClick(*backBtn, [this] { closeWidget(); });
}

std::string SlotsBaseBonusEndWidget::numberFont() const {
    return SlotsFreeSpinPageParts::COMMON_NUMBERS;
}

void SlotsBaseBonusEndWidget::loadWinLabel() {
    chipLabel = SlotsFreeSpinPageParts::addChips(*need(*imgBg, "panelNum"), numberFont(), chips);
    chipLabel->setText("1");
    SlotsFreeSpinPageParts::fadeIn(*chipLabel);
    SlotsFreeSpinPageParts::countUp(*chipLabel, chips, COUNTING_SECONDS);
}

void SlotsBaseBonusEndWidget::loadWinFormula() {
    const Chips totalBet = bonusTotalBet();
    const Chips multipliedBet =
        std::max<Chips>(1, isMultiplierGame() ? totalBet : totalBet / bonusLineCount());
    const auto number = GameUtil::formatNumberWithFormat;
    const std::string words = isMultiplierGame() ? I18N("multiplier") + " x " + I18N("total bet")
                                                 : I18N("bonus win") + " x " + I18N("per line bet");
    addLine(words + " + " + I18N("total bet") + " = " + I18N("total win"), EXPLANATION_Y);
    formulaLabel = addLine(number((chips - totalBet) / multipliedBet) + " x " + number(multipliedBet) +
                               " + " + number(totalBet) + " = " + number(chips),
                           FORMULA_Y);
}

Ref<Label> SlotsBaseBonusEndWidget::addLine(const std::string& text, float y) {
    const auto line = imgBg->add(create<Label>(text, GLOBAL_FONT_NAME_IOS(), TEXT_SIZE));
    line->setMaxWidth(imgBg->size().width);
    line->setScale(TEXT_SCALE);
    line->setPosition(imgBg->size().width / 2, y);
    return line;
}

void SlotsBaseBonusEndWidgetLocalized::loadBg() {
    SlotsBaseBonusEndWidget::loadBg();
    using SlotsFreeSpinPageParts::addText;
    const PagePositions& places = config().bonusEndPagePos;
    addText(*imgBg, "Slots_bonus_end_title.png", places.title);
    addText(*imgBg, "Slots_bonus_end_content_1.png", places.content1);
    addText(*imgBg, "Slots_bonus_end_content_2.png", places.content2);
}

void SlotsBaseBonusEndWidgetLocalized::loadBackBtn() {
    SlotsBaseBonusEndWidget::loadBackBtn();
    SlotsFreeSpinPageParts::addText(*backBtn, "Slots_bonus_end_btn_text.png", Point{});
}

}  // namespace slots
