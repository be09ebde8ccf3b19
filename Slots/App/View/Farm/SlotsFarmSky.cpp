/*
 * Shows the crop's progress in the sky with two sprites that take turns, a cloud with the
 * percentage and a rainbow. runJackpotProgressAnimation picks the animation from the percentage,
 * while showPercent changes only the text, so an update of both needs both calls. Both sprites are
 * children of the game view.
 */
#include "Slots/App/View/Farm/SlotsFarmSky.h"

#include <fmt/format.h>

#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "engine/particles/ParticleEmitter.h"

namespace slots {
namespace {
constexpr float HIDDEN_OFFSET = 200;  // moves the cloud beyond the screen's edge
}  // namespace

SlotsFarmSky::SlotsFarmSky(SlotsBaseGameView& gameView) {
    const Size screen = screenSize();
    cloud_ =
        gameView.add(create<Sprite>("Slots_userJackpot_progress_bg.png"), SlotsWidgetZIndex::Background + 1);
    const Size size = cloud_->size();
    cloudPosition_ = {screen.width - size.width / 2, screen.height - 140};
    cloud_->setPosition(cloudPosition_);
    cloud_->add(create<Sprite>("Slots_userJackpot_progress_bg_text.png"))
        ->setPosition(size.center() + Point{0, 17});
    label_ =
        cloud_->add(create<BitmapLabel>(machineResource("Slots_userJackpot_progress_font.fnt"), "0.00%"));
    label_->setPosition(size.center() - Point{0, 9});

    rainbow_ =
        gameView.add(create<Sprite>("Slots_userJackpot_rainbow.png"), SlotsWidgetZIndex::Background + 1);
    rainbow_->setPosition(screen.width - rainbow_->size().width / 2, screen.height - 220);
    // Hidden by opacity, not by visibility, because setVisible(true) applies to both sprites. The
    // rainbow therefore stays unseen until its fade-in.
    rainbow_->setOpacity(0);
}

void SlotsFarmSky::showPercent(double percent) {
    label_->setText(fmt::format("{:.2f}%", percent));
}

void SlotsFarmSky::setVisible(bool isVisible) {
    cloud_->setVisible(isVisible);
    rainbow_->setVisible(isVisible);
}

// At 100 or more the rainbow replaces the cloud, at 0 or less the cloud returns, and between them,
// for example at 99.99, it sways. The endless swaying must be stopped first, or it would pull
// against the new move.
void SlotsFarmSky::runJackpotProgressAnimation(double percent) {
    cloud_->stopActions();
    if (percent >= 100) {
        showUserJackpotRainbow();
    } else if (percent <= 0) {
        showUserJackpotProgress();
    } else {
        moveUserJackpotBg();
    }
}

void SlotsFarmSky::showUserJackpotRainbow() {
    cloud_->run(act::moveBy(1, {HIDDEN_OFFSET, 0}, Ease::sineIn()));
    rainbow_->setScale(0.9F);
    // Waits the one second that the cloud needs to leave before the stars and the rainbow appear.
    rainbow_->run(act::sequence({act::delay(1), act::call([this] { playStars(); }),
                                 act::together({act::fadeIn(1), act::scaleTo(2, 1)})}));
}

void SlotsFarmSky::playStars() {
    const std::string stars = machineResource("Slots_jackpot_particle.plist");
    if (!Engine::get().files().exists(stars)) return;
    rainbow_->add(create<ParticleEmitter>(stars), 10)->setPosition(rainbow_->size().center() + Point{0, 20});
}

void SlotsFarmSky::showUserJackpotProgress() {
    rainbow_->stopActions();
    // Removes the stars added by playStars, which would otherwise add another emitter each time
    // the crop ripens.
    rainbow_->removeChildren();
    rainbow_->run(act::fadeOut(1));
    // Sets the starting point outright, since the cloud may have left from any point of its
    // swaying.
    cloud_->setPosition(cloudPosition_ + Point{HIDDEN_OFFSET, 0});
    cloud_->run(act::moveTo(1, cloudPosition_, Ease::sineOut()));
}

void SlotsFarmSky::moveUserJackpotBg() {
    const Ease ease = Ease::sineInOut();
    // Drawn once per call, so the rounds of this swaying share one pause of 1 to 10 seconds.
    const double pause = Engine::get().random().whole(1, 10);
    cloud_->run(act::forever(act::sequence({act::moveTo(1, cloudPosition_ - Point{5, 0}, ease),
                                            act::moveTo(2, cloudPosition_ + Point{5, 0}, ease),
                                            act::moveTo(1, cloudPosition_, ease), act::delay(pause)})));
}

}  // namespace slots
