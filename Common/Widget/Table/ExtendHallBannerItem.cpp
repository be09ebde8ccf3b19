#include "Common/Widget/Table/ExtendHallBannerItem.h"

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Common/Widget/Table/PlayerSeatView.h"
#include "host/widget/WebHeadIconView.h"

namespace slots {
namespace {

constexpr double HALF_FLIP_SECONDS = 0.175;
constexpr float JOIN_BUTTON_WIDTH = 84;  // right part of the tile's back side, which shows a friend
constexpr int FLIP_ACTION_TAG = 1;       // lets refreshItem() stop the turning

double randomPauseSeconds() {
    return Engine::get().random().whole(5, 20);
}

constexpr const char* TEXT_FONT = "Helvetica Neue LT std-Medium";
constexpr const char* NUMBER_FONT = "Helvetica Neue LT std-Blackcondensed";

Ref<Label> addText(Node& parent, const std::string& text, float size, Point place,
                   const char* font = TEXT_FONT) {
    const auto label = parent.add(engine::create<Label>(text, font, size));
    label->setAnchor(0, 0.5F);
    label->setPosition(place);
    return label;
}

}  // namespace

void ExtendHallBannerItem::refreshItem(const Room& room) {
    setIcon(room.icon);
    stopActions(FLIP_ACTION_TAG);
    setFlipAngles(0, 0);
    addFront(room);
    addBack(room);
    showCover();
    if (room.levelName != "level6") callAfter((7 - room.layoutIndex) * 1.5, &ExtendHallBannerItem::showBegin);
}

void ExtendHallBannerItem::addFront(const Room& room) {
    if (front_) front_->remove();
    front_ = add(engine::create<Node>());
    const auto title = addText(*front_, I18N("MIN CHIPS:"), 16, {size().width / 2 - 85, 35});
    title->setColor(Color{170, 160, 162});
    const auto value = addText(*front_, GameUtil::getFormatChips(room.minCarryChips, 1), 20,
                               title->position() + Point{title->size().width + 20, 0}, NUMBER_FONT);
    value->setColor(Color{201, 199, 200});
}

void ExtendHallBannerItem::addBack(const Room& room) {
    if (back_) back_->remove();
    back_ = add(engine::create<Sprite>("Common/Hall/common_hall_rect.png"));
    back_->setPosition(size().center());
    const Size box = back_->size();
    back_->add(engine::create<Sprite>("Common/Hall/common_hall_bg.png"))
        ->setPosition(box.center() + Point{0, 32});
    const auto title =
        back_->add(engine::create<Sprite>(room.icon.substr(0, room.icon.rfind('.')) + "_title.png"));
    title->setPosition(box.width / 2, 68);
    headIcon_ = back_->add(host::WebHeadIconView::create());
    headIcon_->setRound(true);
    headIcon_->setCustomSize({54, 54});
    headIcon_->setPosition(57, 125);
    back_->add(engine::create<Sprite>("Common/Hall/common_hall_head_circle.png"))->setPosition(57, 125);
    nameLabel_ = addText(*back_, "", 16, {92, 140});
    addText(*back_, I18N("IS PLAYING"), 16, {92, 115})->setMaxWidth(box.width - 92 - JOIN_BUTTON_WIDTH);
    const auto join = back_->add(
        engine::create<Button>("Common/Hall/common_hall_join.png", "Common/Hall/common_hall_join.png"));
    join->setName("join");
    join->setPosition(207, 120);
    join->onTap([this] { onJoin(); });
}

void ExtendHallBannerItem::callAfter(double seconds, void (ExtendHallBannerItem::*then)()) {
    run(act::sequence({act::delay(seconds), act::call([this, then] { (this->*then)(); })}), FLIP_ACTION_TAG);
}

void ExtendHallBannerItem::turnOver(void (ExtendHallBannerItem::*changeFace)(),
                                    void (ExtendHallBannerItem::*then)()) {
    run(act::sequence({act::flipX(HALF_FLIP_SECONDS, 0, 90),
                       act::call([this, changeFace] { (this->*changeFace)(); }),
                       act::flipX(HALF_FLIP_SECONDS, -90, 0), act::call([this, then] { (this->*then)(); })}),
        FLIP_ACTION_TAG);
}

void ExtendHallBannerItem::showBegin() {
    constexpr double RETRY_SECONDS = 15;
    if (buddyPlayers_.empty()) {
        callAfter(RETRY_SECONDS, &ExtendHallBannerItem::showBegin);
    } else {
        turnOver(&ExtendHallBannerItem::showFriendsInGame, &ExtendHallBannerItem::showEnd);
    }
}

void ExtendHallBannerItem::showFriendsInGame() {
    if (buddyPlayers_.empty()) return;  // does nothing if the last friend has just left
    buddy_ = buddyPlayers_[curShowPlayer_++ % buddyPlayers_.size()];
    headIcon_->imageWithUrl(buddy_.userIcon);
    nameLabel_->setText(PlayerSeatView::getShortName(buddy_.userName));
    showFront(false);
}

void ExtendHallBannerItem::showEnd() {
    run(act::sequence({act::delay(randomPauseSeconds()), act::call([this] {
                           turnOver(&ExtendHallBannerItem::showCover, &ExtendHallBannerItem::pauseBeforeNext);
                       })}),
        FLIP_ACTION_TAG);
}

void ExtendHallBannerItem::pauseBeforeNext() {
    callAfter(randomPauseSeconds(), &ExtendHallBannerItem::showBegin);
}

void ExtendHallBannerItem::showCover() {
    showFront(true);
}

void ExtendHallBannerItem::showFront(bool shown) {
    getBackgroundIcon()->setVisible(shown);
    front_->setVisible(shown);
    back_->setVisible(!shown);
}

}  // namespace slots
