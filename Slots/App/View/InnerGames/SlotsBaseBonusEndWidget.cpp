#include "Slots/App/View/InnerGames/SlotsBaseBonusEndWidget.h"

#include <cmath>

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Common/Widget/Shade.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/SlotsResourceManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsFreeSpinPageParts.h"
#include "Slots/App/View/Effect/SlotsParty.h"
#include "Slots/App/View/Effect/SlotsWinCounter.h"
#include "Slots/App/View/InnerGames/BonusPrize.h"

namespace slots {
namespace {

constexpr double HERO_AT = 0.25;  // the page is almost open
constexpr float FORMULA_Y = 42;
constexpr float EXPLANATION_Y = 72;
constexpr float TEXT_SIZE = 24;

// Games of multipliers show factors, the others chips; the stake comes on top.
bool showsFactor() {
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
    hero_ = SlotsParty::dress(*mainWidget, HERO_AT);
    if (hero_) SlotsParty::rejoice(*hero_);
    loadBackBtn();
    loadWinLabel();
    loadWinFormula();
}

void SlotsBaseBonusEndWidget::loadBg() {
    imgBg->setPosition(mainWidget->size().center());
    imgBg->setScale(0);
    SlotsFreeSpinPageParts::openPage(*imgBg);
}

void SlotsBaseBonusEndWidget::loadBackBtn() {
    SlotsFreeSpinPageParts::startPulse(*backBtn, [this] { closeWidget(); });
    onBackKey(*this, [this] { closeWidget(); });
}

void SlotsBaseBonusEndWidget::loadWinLabel() {
    const auto label = SlotsFreeSpinPageParts::addChips(*need(*imgBg, "panelNum"), chips);
    label->setText("0");
    label->setOpacity(0);
    label->run(act::fadeIn(0.8));
    const auto show = [label](const std::string& text) { label->setText(text); };
    const auto cheer = [this] {
        if (hero_) SlotsParty::cheer(*hero_);
    };
    scrollEffect_ = std::make_unique<SlotsNumberScrollEffect>(show, cheer);
    scrollEffect_->showScrollEffect(chips, CountingTime::BONUS_END_PAGE);
}

void SlotsBaseBonusEndWidget::loadWinFormula() {
    const Chips stake = bonusStake();
    const Chips bonus = chips - stake;
    if (stake <= 0 || bonus < 0 || bonus % stake != 0) return;
    const auto number = GameUtil::formatNumberWithFormat;
    const std::string words =
        showsFactor() ? I18N("multiplier") + " x " + I18N("total bet") : I18N("bonus win");
    const std::string sum = showsFactor() ? number(bonus / stake) + " x " + number(stake) : number(bonus);
    addLine(words + " + " + I18N("total bet") + " = " + I18N("total win"), EXPLANATION_Y);
    addLine(sum + " + " + number(stake) + " = " + number(chips), FORMULA_Y);
}

void SlotsBaseBonusEndWidget::addLine(const std::string& text, float y) {
    const auto line = imgBg->add(create<Label>(text, GLOBAL_FONT_NAME_IOS(), TEXT_SIZE));
    line->setMaxWidth(imgBg->size().width * 0.8F);
    line->setPosition(imgBg->size().width / 2, y);
}

void SlotsBaseBonusEndWidget::tick(double dt) {
    scrollEffect_->update(dt);
}

void SlotsBaseBonusEndWidget::onExit() {
    PushedWidget::onExit();
    resources().playMusicBackground(true);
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
