#include "host/widget/HallBannerItem.h"

#include "engine/scene/Action.h"
#include "host/service/OnlineUserModel.h"
#include "host/widget/HallArt.h"
#include "host/widget/WebHeadIconView.h"

namespace host {

using namespace engine;

namespace {

constexpr int PRESS_ACTION = 4711;
constexpr std::size_t BUDDIES_SHOWN = 4;

}  // namespace

void HallBannerItem::init() {
    setAnchor(0.5f, 0.5f);
    background_ = add(engine::create<Sprite>(), -1);
}

void HallBannerItem::setIcon(const std::string& picture, int) {
    background_->setPicture(picture);
    if (size() == Size{}) setSize(background_->size());
    background_->setPosition(size().center());
}

void HallBannerItem::showClosed() {
    background_->setColor(Color{138, 130, 168});
    const auto lock = add(engine::create<Sprite>("hall_padlock.png"));
    lock->setScale(0.62f);
    lock->setPosition(size().width - 38, size().height - 42);
}

void HallBannerItem::addTouchListener(Listener listener) {
    onTapped_ = std::move(listener);
    onTouch([this](Node&, const Touch& touch) { touched(touch); });
}

void HallBannerItem::addLongTouchListener(Listener listener) {
    onLongTouched_ = std::move(listener);
    onTouch([this](Node&, const Touch& touch) { touched(touch); });
}

void HallBannerItem::touched(const Touch& touch) {
    switch (touch.phase) {
        case TouchPhase::Began:
            pressing_ = true;
            stopActions(PRESS_ACTION);
            run(act::scaleTo(0.08, 0.95f), PRESS_ACTION);
            longPress_ = after(LONG_PRESS_SECONDS, [this] {
                if (!pressing_ || !onLongTouched_) return;
                endPress();
                onLongTouched_(name());
            });
            break;
        case TouchPhase::Moved:
            if (pressing_ && (touch.now - touch.start).length() > SLACK) endPress();
            break;
        case TouchPhase::Ended: {
            const bool tapped = pressing_;
            endPress();
            if (tapped && onTapped_) {
                playClick();
                onTapped_(name());
            }
            break;
        }
        case TouchPhase::Canceled:
            endPress();
            break;
    }
}

void HallBannerItem::endPress() {
    if (!pressing_) return;
    pressing_ = false;
    longPress_.stop();
    stopActions(PRESS_ACTION);
    run(act::scaleTo(0.08, 1), PRESS_ACTION);
}

void HallBannerItem::setBuddyPlayers(const std::vector<OnlineUserModel>& players) {
    if (buddies_) buddies_->remove();
    buddies_ = add(engine::create<Node>(), 30);
    float x = 28;
    for (std::size_t i = 0; i < std::min(players.size(), BUDDIES_SHOWN); ++i) {
        auto face = buddies_->add(WebHeadIconView::create());
        face->setCustomSize({40, 40});
        face->imageWithUrl(players[i].getIcon());
        face->setPosition(x, 24);
        x += 34;
    }
}

}  // namespace host
