#include "Slots/App/View/Public/SlotsJackpotWinnerWidget.h"

#include <algorithm>
#include <array>

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"

namespace slots {
namespace {

constexpr int GRAND = 3;

// Texts by jackpot level; 0 is for machines with one jackpot. All languages use the same texts.
constexpr std::array TEXTS{"Just won jackpot\non ", "Just won the Minor\njackpot on ",
                           "Just won the Major\njackpot on ", "Just won the Grand\njackpot on "};

constexpr Color GOLD{255, 226, 122};

std::string pictureOf(int tier) {
    return "Slots/jackpot/slots_machine_jackpot_win_" + std::to_string(tier) + ".png";
}

std::string shortName(const std::string& name) {
    constexpr std::size_t MAX_NAME_BYTES = 12;
    constexpr std::size_t SHORTENED_NAME_BYTES = 10;
    return name.size() < MAX_NAME_BYTES ? name
                                        : std::string(truncateUtf8(name, SHORTENED_NAME_BYTES)) + "...";
}

}  // namespace

void SlotsJackpotWinnerWidget::init() {
    Node::init();
    background_ = add(create<Sprite>(pictureOf(1)));
    setSize(background_->size());
    background_->setPosition(size().center());

    head_ = add(host::WebHeadIconView::create());
    head_->setRound(true);
    head_->setCutting(true);
    head_->setCustomSize({70, 70});
    head_->setPosition(60, size().height / 2 + 1);

    name_ = addLine(93, 28);
    text_ = addLine(56, 19);
    chips_ = addLine(20, 28);
    chips_->setColor(GOLD);
}

Ref<Label> SlotsJackpotWinnerWidget::addLine(float y, float fontSize) {
    constexpr float LEFT = 112;
    const auto line = add(create<Label>("", GLOBAL_FONT_NAME_IOS(), fontSize));
    line->setAnchor(0, 0.5F);
    line->setAlign(Align::Left);
    line->setPosition(LEFT, y);
    line->setMaxWidth(size().width - LEFT - 25);
    return line;
}

void SlotsJackpotWinnerWidget::refreshUserInfo(const JackpotWinner& winner) {
    const SlotsMachineInfo* machine = gameData().getMachineInfoById(winner.machineId);
    const bool isSingleTier = machine && machine->jackpots == 1;
    const int tier = std::clamp(winner.jackpotLevel, 1, GRAND);
    background_->setPicture(pictureOf(isSingleTier ? GRAND : tier));
    head_->imageWithUrl(winner.icon);
    name_->setText(shortName(winner.nickName));
    text_->setText(std::string(TEXTS[isSingleTier ? 0 : static_cast<std::size_t>(tier)]) +
                   (machine ? machine->machineShowName : std::string()));
    chips_->setText(GameUtil::formatNumberWithFormat(winner.jackpotWin));
}

}  // namespace slots
