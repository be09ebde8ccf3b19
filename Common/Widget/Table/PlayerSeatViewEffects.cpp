#include <algorithm>
#include <array>

#include "Common/GameLog.h"
#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Common/Widget/Table/PlayerSeatView.h"
#include "Common/Widget/Table/PokerCardInfoView.h"
#include "engine/widgets/FrameAnimation.h"
#include "engine/widgets/ProgressBar.h"
#include "host/platform/ScriptProxy.h"
#include "host/widget/ScrollNumberWidgetContainer.h"
#include "host/widget/WebHeadIconView.h"

namespace slots {
namespace {

constexpr float FOLDED_SCALE = 0.85F;
constexpr int CARD_VALUE_Z = 3;
constexpr int CHIPS_Z = 999;
constexpr int BIG_WIN_Z = 10;  // below the number of the win

}  // namespace

void PlayerSeatView::playGiveUpEffect(bool chipsStay) {
    isGivingUp_ = true;
    const float scale = FOLDED_SCALE * defaultScale_;
    resize(act::scaleTo(0.5, scale));
    after(0.5, [this] { giveUpDone(); });  // called even if another change of size replaces this one
    refreshHeadColor();
    keepChildSizes(scale);
    if (cardInfoView_) cardInfoView_->playGiveUpEffect();
    if (!chipsStay) showChips(false);
    resetGiftPos(scale);
}

void PlayerSeatView::playReloadedEffect() {
    isGivingUp_ = false;
    resize(act::scaleTo(0.3, defaultScale_));
    after(0.3, [this] { reloadDone(); });
    refreshHeadColor();
    keepChildSizes(defaultScale_);
    if (cardInfoView_) cardInfoView_->playReloadedEffect();
    showChips(true);
    resetGiftPos(defaultScale_);
}

// ---- wins ------------------------------------------------------------------------------------------------

void PlayerSeatView::setWinChips(Chips chips) {
    if (chips > 0) winChips_.push_back(chips);
}

void PlayerSeatView::dealWinEffect() {
    printAppStateMessage("PlayerSeatView:dealWinEffect");
    if (!args_.isRound) {
        const auto chips = add(create<Sprite>("common_ani_chips_1.png"), CHIPS_Z);
        chips->setPosition(size().center());
        chips->run(act::sequence(
            {act::frames(act::numberedFrames("common_ani_chips_%d.png", 1, 17), 0.08), act::removeSelf()}));
    }
    if (winChips_.empty()) return;
    animateWin(winChips_.back());
    winChips_.pop_back();
}

void PlayerSeatView::animateWin(Chips win) {
    winLabel_->stopActions();
    winLabel_->setText("+" + GameUtil::formatNumberWithFormat(win));
    winLabel_->setVisible(false);
    winLabel_->setPosition(size().center());
    winLabel_->run(
        act::sequence({act::delay(0.5), act::show(),
                       act::moveTo(1, {size().width / 2, size().height - winLabel_->size().height / 2}),
                       act::delay(0.5), act::hide()}));
    if (chipsRoll_) chipsRoll_->setTarget(std::min(chipsRoll_->target() + win, getPlayerChips()), true);
}

void PlayerSeatView::playBigWinEffect() {
    const auto effect = add(create<Node>(), BIG_WIN_Z);
    effect->setPosition(size().width / 2, size().height / 2 - 50);
    const auto title = effect->add(create<Label>(I18N("BIG WIN"), TextStyle::Headline), 1);
    title->setMaxWidth(size().width);
    title->setScale(0);
    title->run(act::scaleTo(0.5, 1, Ease::backOut()));
    const auto rain = host::ScriptProxy::getChipRainAnimate;
    effect->run(act::sequence({rain(), rain(), act::removeSelf()}));
}

void PlayerSeatView::showFireworksAnimation() {
    constexpr std::array COLORS{Color{255, 120, 160}, Color{120, 220, 255}, Color{255, 230, 110},
                                Color{150, 255, 140}, Color{210, 150, 255}};
    constexpr double ROCKET_INTERVAL_SECONDS = 0.25;
    Random& random = Engine::get().random();
    for (std::size_t i = 0; i < COLORS.size(); ++i) {
        const auto rocket = add(create<Sprite>("player_small_win_explode_0.png"), CHIPS_Z);
        rocket->setBlend(Blend::Add);
        rocket->setColor(COLORS.at(i));
        rocket->setScale(0.7F);
        rocket->setVisible(false);
        rocket->setPosition(static_cast<float>(random.real(0, size().width)),
                            static_cast<float>(random.real(0.4, 1.1)) * size().height);
        rocket->run(
            act::sequence({act::delay(ROCKET_INTERVAL_SECONDS * static_cast<double>(i)), act::show(),
                           act::frames(act::numberedFrames("player_small_win_explode_%d.png", 0, 11), 0.07),
                           act::removeSelf()}));
    }
}

// ---- strength of the hand --------------------------------------------------------------------------------

void PlayerSeatView::setCardValue(int value, bool delay) {
    if (!cardValueBar_) {
        cardValueBar_ = add(create<Sprite>("card_value_progress_bg.png"), CARD_VALUE_Z);
        const auto bar = cardValueBar_->add(create<ProgressBar>("card_value_progress.png"));
        bar->setName("value");
        bar->setPosition(cardValueBar_->size().center());
    }
    constexpr float CHIPS_PLATE_GAP = 34;
    const float y = chipsBackground_ ? chipsBackground_->position().y - CHIPS_PLATE_GAP : -32;
    cardValueBar_->setPosition(size().width / 2 + 4, y);
    cardValue_ = std::max(-1, value);
    cardValueBar_->stopActions();
    cardValueBar_->setVisible(cardValue_ >= 0 && !delay);
    if (cardValue_ < 0) return;
    cardValueBar_->find<ProgressBar>("value")->setPercent(cardValue_ * 10);
    if (delay) cardValueBar_->run(act::sequence({act::delay(1), act::show()}));
}

// ---- name on the back of a round face --------------------------------------------------------------------

void PlayerSeatView::flipName(double seconds, bool needFold) {
    if (!headIcon_ || !headIcon_->visible() || !nameLabelBg_) return;
    constexpr double HALF_FLIP_TO_NAME_SECONDS = 0.12;
    constexpr double HALF_FLIP_TO_HEAD_SECONDS = 0.125;
    constexpr double FOLD_DELAY_SECONDS = 1;
    const auto turn = [](double half, std::function<void()> change) {
        return act::sequence(
            {act::flipX(half, 0, 90), act::call(std::move(change)), act::flipX(half, -90, 0)});
    };
    // Turns the plate with the name together with the face. The face's action also switches which of the two
    // is visible.
    nameLabelBg_->run(act::sequence({turn(HALF_FLIP_TO_NAME_SECONDS, [] {}), act::delay(seconds),
                                     turn(HALF_FLIP_TO_HEAD_SECONDS, [] {})}));
    std::vector<Ref<Action>> steps{turn(HALF_FLIP_TO_NAME_SECONDS, [this] { showHead(false); }),
                                   act::delay(seconds),
                                   turn(HALF_FLIP_TO_HEAD_SECONDS, [this] { showHead(true); })};
    if (needFold) {
        steps.push_back(act::delay(FOLD_DELAY_SECONDS - 2 * HALF_FLIP_TO_HEAD_SECONDS));
        steps.push_back(act::call([this] { playGiveUpEffect(true); }));
    }
    headIcon_->run(act::sequence(std::move(steps)));
}

void PlayerSeatView::showHead(bool isHead) {
    // From its second time on, the name has another background.
    if (isHead && !headIcon_->visible()) nameLabelBg_->setPicture("playerHeaderSecondNameBg.png");
    headIcon_->setVisible(isHead);
    nameLabelBg_->setVisible(!isHead);
}

void PlayerSeatView::stopFlipName() {
    if (!headIcon_ || !nameLabelBg_) return;
    for (Node* side : {static_cast<Node*>(headIcon_.get()), static_cast<Node*>(nameLabelBg_.get())}) {
        side->stopActions();
        side->setFlipAngles(0, 0);
    }
    showHead(true);
}

}  // namespace slots
