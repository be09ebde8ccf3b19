#include "host/view/HurrahWidget.h"

#include "host/HostEvents.h"
#include "host/ads/VunglePub.h"
#include "host/service/HostCommands.h"
#include "host/view/RXPromptView.h"
#include "host/view/VideoView.h"

namespace host {

using namespace engine;

void HurrahWidget::init() {
    DialogView::init();
    setText("remain", std::to_string(remain_));
    onTapOf("watch", [this] { showVideo(); });
    // Closes the page when the command's result arrives, as the player's record is updated before it.
    listen<GameServiceErrorOrSuccessResponseMessage>(
        events(), [this](const GameServiceErrorOrSuccessResponseMessage& result) {
            if (!isBonusPending_ || result.command != "bankruptbonus") return;
            if (!result.succeeded) RXPromptView::show("Oops! Please try again later.", RXPromptView::UNHAPPY);
            close();
        });
}

void HurrahWidget::showVideo() {
    if (isBonusPending_) return;
    auto onClosed = guarded(this, [](HurrahWidget& page, bool toTheEnd) { page.onVideoClosed(toTheEnd); });
    create<VideoView>(std::move(onClosed))->show();
}

void HurrahWidget::onVideoClosed(bool toTheEnd) {
    if (!toTheEnd) return;  // after a cancelled video, the player can still accept the offer
    VunglePub::sharedInstance().setPlayTime();
    isBonusPending_ = true;
    button("watch")->setEnabled(false);
    PublicCommand::requestBankruptBonus(true);
}

}  // namespace host
