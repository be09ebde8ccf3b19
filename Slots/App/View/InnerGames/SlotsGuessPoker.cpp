#include "Slots/App/View/InnerGames/SlotsGuessPoker.h"

#include <algorithm>
#include <array>

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Common/Widget/Table/PokerCard.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/Edition.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Public/SlotsGambleTable.h"
#include "host/platform/ScriptProxy.h"
#include "host/session/SessionManager.h"

namespace slots {
namespace {

constexpr const char* SHEET = "Slots/GuessPoker/GuessPoker.plist";

// Guesses with their numbers in the protocol: 0 to 3 are the suits, numbered as in card codes, 4 and 5 are
// the colours.
struct Guess {
    int choice;
    const char* name;
    const char* normal;
    const char* lit;
};
constexpr int FIRST_COLOUR = 4;
constexpr std::array GUESSES{
    Guess{0, "guessDiamonds", "guessPoker_fangpian.png", "guessPoker_fangpian_1.png"},
    Guess{1, "guessClubs", "guessPoker_meihua.png", "guessPoker_meihua_1.png"},
    Guess{2, "guessHearts", "guessPoker_hongtao.png", "guessPoker_hongtao_1.png"},
    Guess{3, "guessSpades", "guessPoker_heitao.png", "guessPoker_heitao_1.png"},
    Guess{FIRST_COLOUR, "guessRed", "guessPoker_bt_red.png", "guessPoker_bt_red_l.png"},
    Guess{5, "guessBlack", "guessPoker_bt_black.png", "guessPoker_bt_black_l.png"},
};

constexpr int CARD_Z = 100;
constexpr int UNDER_DECK_Z = 1;
constexpr int BADGE_Z = 200;
constexpr float GEMS_SCALE = 0.66F;
constexpr float GEMS_DIGIT_WIDTH = 18;  // space for each digit of the price in gems

}  // namespace

SlotsGuessPoker::SlotsGuessPoker(SlotsBaseGameView& gameView)
    : delegate_(gameView), betNum_(std::min(app().stateManager->win(), gameData().getChips())) {
    ignoresBackKey = true;
}

void SlotsGuessPoker::init() {
    sheet_ = ScopedSpriteSheet(SHEET);
    PushedWidget::init();
    auto& hub = app().notificationCenter;
    listen<MiniGuessPokerPlayingMessage>(hub,
                                         [this](const auto& response) { makeCardBetCompleted(response); });
    listen<MiniGuessPokerBetMessage>(hub, [this](const auto& response) { showCardCompleted(response); });
    listen<host::GameServiceErrorOrSuccessResponseMessage>(
        host::events(), [this](const auto& result) { receiveCommandResult(result); });
}

// ---- building --------------------------------------------------------------------------------------------

void SlotsGuessPoker::loadUI() {
    PushedWidget::loadUI();
    delegate_.showGambleGame();
    mainWidget->setPosition(delegate_.tableFg->position() + config().gamblegamePosition);
    deck_ = mainWidget->toLocal(need(*mainWidget, "deck")->worldPosition());
    betMult_ = need<Sprite>(*mainWidget, "multiplier");
    betMult_->setZ(BADGE_Z);
    betMult_->setVisible(false);
    loadButtons();
    loadTitles();
    loadInsurance();
    curCard_ = mainWidget->add(create<PokerCard>(), CARD_Z);
    curCard_->setScale(PokerCard::MAX_SCALE);
    curCard_->setVisible(false);
}

void SlotsGuessPoker::loadButtons() {
    for (const Guess& guess : GUESSES) {
        const auto button = need<Button>(*mainWidget, guess.name);
        button->onTap([this, choice = guess.choice] { guessButtonClickedHandler(choice); });
        buttons_.push_back({button, guess.normal, guess.lit});
    }
}

void SlotsGuessPoker::loadTitles() {
    const Color tint = config().gamblegameTitleColor;
    const auto addTitle = [this](const char* name, const char* picture, Point fromTop) {
        const auto panel = need(*mainWidget, name);
        auto title = panel->add(create<Sprite>(picture), 1);
        title->setPosition(Point{panel->size().width / 2, panel->size().height} + fromTop);
        return title;
    };
    addTitle("main", "guessPoker_title.png", {})->setColor(tint);
    addTitle("colors", "guessPoker_text1.png", {-14, -19});
    addTitle("suits", "guessPoker_text2.png", {-14, -19});
    need(*mainWidget, "colorPays")->setColor(tint);
    need(*mainWidget, "suitPays")->setColor(tint);
    const auto addText = [this](const char* button, const char* picture) {
        const auto parent = need(*mainWidget, button);
        parent->add(create<Sprite>(picture))->setPosition(parent->size().center());
    };
    addText("guessRed", "guessPoker_bt_red_text.png");
    addText("guessBlack", "guessPoker_bt_black_text.png");
}

void SlotsGuessPoker::loadInsurance() {
    insuranceBg_ = need(*mainWidget, "insurance");
    insuranceBg_->setVisible(false);
    insuranceBtn_ = need<Button>(*insuranceBg_, "insure");
    insuranceBtn_->onTap([this] { onbuyInsurance(); });

    const float middle = insuranceBg_->size().height / 2 + 9;
    const auto caption = insuranceBg_->add(create<Sprite>("guessPoker_insurance_text1.png"));
    caption->setAnchor(0, 0.5F);
    caption->setPosition(20, middle);  // leaves space for the price in gems after the text
    insuranceGems_ = insuranceBg_->add(create<BitmapLabel>("font/font_number_hourly_bonus.fnt"));
    insuranceGems_->setAnchor(0, 0.5F);
    insuranceGems_->setScale(GEMS_SCALE);
    insuranceGems_->setPosition(caption->position().x + caption->size().width + 6, middle);
    insuranceGemPicture_ = insuranceBg_->add(create<Sprite>("guessPoker_insurance_text2.png"));
    insuranceGemPicture_->setAnchor(0, 0.5F);
    insuranceText_ = insuranceBg_->add(create<Label>("", GLOBAL_FONT_NAME_IOS(), 16.0F));
    insuranceText_->setPosition(210, 16);
    insuranceText_->setMaxWidth(380);
}

void SlotsGuessPoker::onEnter() {
    PushedWidget::onEnter();
    startButtonBlink();
    setButtonEnable(false);
    app().stateManager->slotsCommand.EnterGuessPoker(betNum_);
}

// ---- guessing --------------------------------------------------------------------------------------------

void SlotsGuessPoker::makeCardBetCompleted(const MiniGuessPokerPlayingMessage& response) {
    cashOutChips_ = betNum_;
    onGambleGameChipsChange();  // sets the bottom bar to the stake; until now it may have included a jackpot
    insuranceCost_ = response.insuranceCost;
    setButtonEnable(true);
    refreshInsurance();
}

// Lets the player cash out after a failed command. No further guess is accepted.
void SlotsGuessPoker::receiveCommandResult(const host::GameServiceErrorOrSuccessResponseMessage& result) {
    if (result.succeeded || (result.command != "playgamea" && result.command != "betgamea")) return;
    delegate_.gamble->isPlayedGambleGame = true;
    delegate_.gamble->isGettingCard = false;
}

void SlotsGuessPoker::setButtonEnable(bool isEnabled) {
    acceptsGuess_ = isEnabled;
    for (const GuessButton& guessButton : buttons_) guessButton.button->setEnabled(isEnabled);
    lightButtons(false);
}

void SlotsGuessPoker::startButtonBlink() {
    blinking_ = every(0.5, [this](double) { lightButtons(!isLit_); });
}

void SlotsGuessPoker::lightButtons(bool isLit) {
    isLit_ = isLit;
    for (const GuessButton& guessButton : buttons_) {
        const std::string& picture = isLit ? guessButton.lit : guessButton.normal;
        guessButton.button->setPictures(picture, guessButton.lit, picture);
    }
}

void SlotsGuessPoker::guessButtonClickedHandler(int choice) {
    if (!std::exchange(acceptsGuess_, false)) return;
    blinking_.stop();
    for (const GuessButton& guessButton : buttons_)
        guessButton.button->setTouchEnabled(false);  // blocks taps, but keeps the look of an enabled button
    curGuessChoice_ = choice;
    app().stateManager->slotsCommand.SelectGuessPoker(choice, buyInsurance_);
    delegate_.gamble->isPlayedGambleGame = delegate_.gamble->isGettingCard = true;
}

void SlotsGuessPoker::showCardCompleted(const MiniGuessPokerBetMessage& response) {
    delegate_.gamble->isGettingCard = false;
    isWin_ = response.isWin;
    insuranceCost_ = response.insuranceCost;
    betNum_ = response.isWin ? response.winChips : 0;
    if (response.isWin || !buyInsurance_) cashOutChips_ = betNum_;
    showOneCard(response.pokerType);
}

void SlotsGuessPoker::leaveGameCallBack() {
    if (std::exchange(hasLeft_, true)) return;
    setButtonEnable(false);
    onGambleGameChipsChange();  // shows the final stake, even if the card is still turning
    app().stateManager->slotsCommand.LeaveGuessPoker();
    // Adds the chips at once, as the next spin may start before the server has responded.
    gameData().setChips(gameData().getChips() + cashOutChips_);
    delegate_.control->restoreChips();
    delegate_.onLeaveGambleGame();
}

// ---- the card --------------------------------------------------------------------------------------------

void SlotsGuessPoker::showOneCard(int code) {
    setButtonEnable(false);
    const Point middle = mainWidget->size().center();
    const Point aside = Point{-screenSize().width, screenSize().height} * 0.1F;
    curCard_->cover();
    curCard_->setVisible(true);
    curCard_->setPosition(deck_);
    curCard_->run(act::sequence({act::together({act::moveTo(0.3, middle + aside), act::flipX(0.3, 0, -90)}),
                                 act::call([this, code] {
                                     curCard_->show(TableGameUtil::GetCard(code).value_or(PokerCard::Card{}));
                                 }),
                                 act::together({act::moveTo(0.7, middle), act::flipX(0.7, -270, -360)}),
                                 act::call([this] { pokerFirstMoveEnd(); })}));
}

void SlotsGuessPoker::pokerFirstMoveEnd() {
    onGambleGameChipsChange();
    if (isWin_) {
        showWin();
    } else {
        showLoss();
    }
}

// Shows the stake on the bottom bar. After a wrong guess with insurance the bar doesn't change, as the player
// gets the stake back.
void SlotsGuessPoker::onGambleGameChipsChange() {
    if (isWin_ || !buyInsurance_) delegate_.control->setShowWinValue(betNum_);
}

void SlotsGuessPoker::showLoss() {
    playSound("SlotsAudio_minilose");
    after(1, [this] { curCard_->pokerReduce(); });
    after(4, [this] { leaveGameCallBack(); });
}

void SlotsGuessPoker::showWin() {
    playSound("SlotsAudio_miniwin");
    betMult_->setPicture(curGuessChoice_ >= FIRST_COLOUR ? "guessPoker_two.png" : "guessPoker_four.png");
    betMult_->setVisible(true);
    betMult_->setScale(0.5F);
    betMult_->run(act::scaleTo(0.25, 1));

    const Point aside{deck_.x + 200, (mainWidget->size().height / 2 + deck_.y) / 2};
    curCard_->run(act::sequence({act::delay(1.5), act::moveTo(1, aside),
                                 act::call([this] { curCard_->setZ(UNDER_DECK_Z); }), act::moveTo(1, deck_),
                                 act::call([this] {
                                     curCard_->setVisible(false);
                                     curCard_->setZ(CARD_Z);
                                     betMult_->setVisible(false);
                                     buyInsurance_ = false;
                                     setButtonEnable(true);
                                     startButtonBlink();
                                     refreshInsurance();
                                 })}));
}

// ---- insurance -------------------------------------------------------------------------------------------

void SlotsGuessPoker::onbuyInsurance() {
    const auto* player = host::SessionManager::sharedManager().getPlayerInfo();
    if (!player || !insuranceCost_ || !acceptsGuess_) return;
    if (player->getDiamondCount() < *insuranceCost_) {
        host::ScriptProxy::displayStoreView(host::StoreTab::GEMS, "GemsNotEnough");
        return;
    }
    buyInsurance_ = !buyInsurance_;
    refreshInsurance();
}

void SlotsGuessPoker::refreshInsurance() {
    const bool isOffered = insuranceCost_ && edition().hasGems();
    insuranceBg_->setVisible(isOffered);
    if (!isOffered) return;
    const char* picture = buyInsurance_ ? "guessPoker_insurance_insured.png" : "guessPoker_insurance_buy.png";
    insuranceBtn_->setPictures(picture, picture, picture);
    const std::string price = std::to_string(*insuranceCost_);
    insuranceGems_->setText(price);
    insuranceGemPicture_->setPosition(insuranceGems_->position() +
                                      Point{GEMS_DIGIT_WIDTH * static_cast<float>(price.size()), 0});
    const float end = insuranceGemPicture_->position().x + insuranceGemPicture_->size().width;
    insuranceBtn_->setX(std::max(insuranceBtn_->position().x, end + insuranceBtn_->size().width / 2));
    insuranceText_->setText(formatText(I18N("Insurance enables you to get %s back even if you lost."),
                                       {GameUtil::formatNumberWithFormat(betNum_)}));
}

}  // namespace slots
