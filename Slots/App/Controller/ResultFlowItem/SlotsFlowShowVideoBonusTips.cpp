#include "Slots/App/Controller/ResultFlowItem/SlotsFlowShowVideoBonusTips.h"

#include "Common/GlobalConfig.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "engine/base/Json.h"
#include "host/platform/ScriptProxy.h"
#include "host/platform/TimeUtility.h"
#include "host/session/SessionManager.h"
#include "host/view/RXConfirmView.h"

namespace slots {
namespace {

constexpr int MIN_LEVEL = 5;
constexpr int VIDEO_POSITION = 10;

std::string today() {
    return host::TimeUtility::getLocalDate(host::TimeUtility::getTimeStamp());
}

// Counts the player's spins and offers of one day. Resets itself on the next day.
class DailyCounters {
  public:
    explicit DailyCounters(const std::string& userId) : key_("Slots" + userId + "VideoBonus") {
        record_ = parseJson(Engine::get().store().getText(key_, "{}"), key_);
        if (jsonValue(record_, "date", std::string()) != today()) {
            record_ = {{"date", today()}, {"spinCount", 0}, {"chipsVideoCount", 0}, {"expVideoCount", 0}};
        }
    }
    int count(const char* what) const { return jsonValue(record_, what, 0); }
    void add(const char* what) {
        record_[what] = count(what) + 1;
        Engine::get().store().set(key_, record_.dump());
    }

  private:
    std::string key_;
    Json record_;
};

std::string userId() {
    const auto* player = host::SessionManager::sharedManager().getPlayerInfo();
    return player ? player->getUserId() : "";
}

}  // namespace

struct SlotsFlowShowVideoBonusTips::Offer {
    int firstSpin;
    int lastSpin;
    const char* counter;
    const char* title;
    const char* text;
    host::Video video;
};

SlotsFlowShowVideoBonusTips::SlotsFlowShowVideoBonusTips() {
    name = "ShowVideoBonusTips";
    flowSort = SlotsWorkflowSort::TipsVideoBonus;
    isMomentary = true;
}

void SlotsFlowShowVideoBonusTips::update(double dt) {
    if (!std::exchange(isShowing_, true)) offerVideo();
    if (!isVideoStarted_ || delegate->isBehindPage()) return;  // waits while the video is playing
    delayTime -= dt;
    if (delayTime <= 0) isOver = true;
}

void SlotsFlowShowVideoBonusTips::offerVideo() {
    static constexpr std::array OFFERS{
        Offer{30, 79, "chipsVideoCount", "CHIPS BOOSTER",
              "After you completely watching the video,%syour next winning no "
              "matter big or small%swould be DOUBLED!",
              host::Video::DoubleWin},
        Offer{80, 1'000'000, "expVideoCount", "EXP BOOSTER",
              "After you completely watching the video,%syour EXP would be "
              "DOUBLED by every%ssingle spin within following 10 minutes.",
              host::Video::DoubleExperience},
    };

    isOver = true;  // showOffer() sets isOver to false again
    const SlotsWorkflow& queue = delegate->workflow;
    if (queue.getFlowByName(SlotsStep::Bankrupt) || queue.getFlowByName(SlotsStep::Hurrah)) return;
    const auto* player = host::SessionManager::sharedManager().getPlayerInfo();
    if (!player || player->getLevel() < MIN_LEVEL || player->getIsPaid()) return;
    DailyCounters day(userId());
    day.add("spinCount");
    if (!host::ScriptProxy::isVungleVideoAble() || state().freeSpins() || delegate->isBehindPage()) return;
    const int spin = day.count("spinCount");
    for (const Offer& offer : OFFERS) {
        if (spin < offer.firstSpin || spin > offer.lastSpin || day.count(offer.counter) > 0) continue;
        // Skips offers whose videos bring no reward today: the counters are reset if the player sets the
        // clock back, but the rewards are not.
        if (host::SessionManager::sharedManager().getVideosLeft(offer.video) == 0) continue;
        day.add(offer.counter);
        showOffer(offer);
        return;
    }
}

void SlotsFlowShowVideoBonusTips::showOffer(const Offer& offer) {
    isOver = isMomentary = false;
    const std::weak_ptr step = std::static_pointer_cast<SlotsFlowShowVideoBonusTips>(shared_from_this());
    const auto dialog = host::RXConfirmView::create(offer.title, formatText(I18N(offer.text), {"\n", "\n"}),
                                                    host::RXConfirmView::VIDEO);
    dialog->addCloseButton([step] {
        if (const auto self = step.lock()) self->isOver = true;
    });
    dialog->show(I18N("WATCH"), [step, video = offer.video] {
        host::ScriptProxy::playVungleAd(video, VIDEO_POSITION);
        if (const auto self = step.lock()) self->isVideoStarted_ = true;
    });
}

}  // namespace slots
