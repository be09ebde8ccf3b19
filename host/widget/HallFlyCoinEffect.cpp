/*
 * Collects the settings of a flight in next_, then hands them over to a node that animates the
 * coins. start() moves the settings into an arrival function, so the next flight begins with empty
 * ones. The first coin to land calls that function, which posts the bonus message and then runs
 * the callbacks. The flight owns the hold on the hidden chips through the same function, so
 * removing the node early also frees them.
 */
#include "host/widget/HallFlyCoinEffect.h"

#include <utility>

#include "engine/Engine.h"
#include "engine/base/ErrorHandler.h"
#include "engine/graphics/ScopedSpriteSheet.h"
#include "engine/scene/Action.h"
#include "engine/widgets/FrameAnimation.h"
#include "engine/widgets/Sprite.h"
#include "host/HostEvents.h"
#include "host/platform/SoundManager.h"
#include "host/session/SessionManager.h"

namespace host {

using namespace engine;

namespace {

constexpr int ABOVE_ALL_DIALOGS = 2'000'000;
constexpr int COINS = 14;
constexpr double FLIGHT_SECONDS = 0.75;
constexpr double SECONDS_BETWEEN_COINS = 0.045;
constexpr const char* COIN_SHEET = "Slots/SlotsCommon/Effect/hallFlyCoin.plist";
constexpr const char* LIGHT_SHEET = "Slots/SlotsCommon/Effect/hallFlyCoinLight.plist";

class CoinFlight : public Node {
  public:
    CoinFlight(Point from, Point to, std::function<void()> onArrival)
        : from_(from), to_(to), onArrival_(std::move(onArrival)) {}

    void init() override {
        const auto coinFrames = act::numberedFrames("hallFlyCoin_%d.png", 1, 12);
        addGlow(from_);
        for (int i = 0; i < COINS; ++i) addCoin(coinFrames, i);
        // With 14 coins this is 0.75 + 14 * 0.045 = 1.38 seconds; the last coin starts at 0.585
        // and lands at about 1.335. The extra half second lets the final glow, 0.35 seconds long,
        // fade before the node goes.
        const double last = FLIGHT_SECONDS + COINS * SECONDS_BETWEEN_COINS;
        run(act::sequence({act::delay(last + 0.5), act::removeSelf()}));
    }

    void onExit() override {
        // Dropping the function without calling it is what cancels a flight removed before its
        // first landing. After a landing it is already empty.
        onArrival_ = nullptr;  // releases the hidden chips
        Node::onExit();
    }

  private:
    void addCoin(const std::vector<std::string>& coinFrames, int index) {
        auto& random = Engine::get().random();
        auto coin = add(create<Sprite>(coinFrames.empty() ? "" : coinFrames[index % coinFrames.size()]), 1);
        const Point scatter{static_cast<float>(random.real(-35, 35)),
                            static_cast<float>(random.real(-25, 25))};
        coin->setPosition(from_ + scatter);
        coin->setVisible(false);
        coin->setScale(0.5f);
        if (!coinFrames.empty()) coin->run(act::forever(act::frames(coinFrames, 0.05)));
        // Coins start one after another. The flight and the growth run together, and as the flight
        // is the longer one, land() is called when the coin is at its target.
        coin->run(act::sequence({act::delay(index * SECONDS_BETWEEN_COINS), act::show(),
                                 act::together({createFlightAction(from_ + scatter), act::scaleTo(0.25, 1)}),
                                 act::call([this, index] { land(index); }), act::removeSelf()}));
    }

    // Returns a curve that bends to a random side, so that the coins spread and meet again.
    Ref<Action> createFlightAction(Point start) const {
        auto& random = Engine::get().random();
        const Point way = to_ - start;
        // The way turned by 90 degrees and equally long, so a bend of 0.45 pushes a control point
        // aside by 45% of the distance. A way of (100, 0) gives (0, 100).
        const Point side{-way.y, way.x};
        const auto bend = static_cast<float>(random.real(-0.45, 0.45));
        return act::bezierTo(FLIGHT_SECONDS, start + way * 0.15f + side * bend,
                             start + way * 0.6f + side * (bend * 0.6f), to_, Ease::sineIn());
    }

    void land(int index) {
        // Coins 0, 3, 6, 9 and 12 light up the target.
        if (index % 3 == 0) addGlow(to_);
        // Shows the new chips in the counter when the first coin arrives.
        if (onArrival_) std::exchange(onArrival_, nullptr)();
    }

    void addGlow(Point at) {
        auto glow = add(create<Sprite>("hallFlyCoinLight_1.png"));
        glow->setBlend(Blend::Add);
        glow->setPosition(at);
        glow->setScale(0.3f);
        glow->run(act::sequence({act::together({act::scaleTo(0.35, 1.3f, Ease::sineOut()),
                                                act::rotateBy(0.35, 60), act::fadeOut(0.35, Ease::sineIn())}),
                                 act::removeSelf()}));
    }

    // Members, so that the frames are loaded before init() looks them up and stay loaded as long
    // as the coins fly.
    const ScopedSpriteSheet coins_{COIN_SHEET};
    const ScopedSpriteSheet light_{LIGHT_SHEET};
    Point from_;
    Point to_;
    std::function<void()> onArrival_;
};

}  // namespace

void HallFlyCoinEffect::purgeInstance() {
    auto& effect = sharedInstance();
    if (auto flight = effect.flight_.lock()) flight->remove();
    // Also drops the prepared hold on hidden chips.
    effect.next_ = {};
}

void HallFlyCoinEffect::hideChips(Chips chips) {
    next_.hiddenChips = SessionManager::sharedManager().hideChips(chips);
}

void HallFlyCoinEffect::start(Ref<Node> page) {
    if (!page) page = Engine::get().director().runningScene();
    // Returns before next_ is touched, so the prepared flight is kept for a later start().
    if (!page) return;
    // Both ends must be read before the exchange below resets next_.
    const Point from = next_.start;
    const Point to = next_.end.value_or(topBarCoin_);
    auto arrived = [flight = std::exchange(next_, {})] {
        // Posts the message only for a bonus; other flights just run their callbacks.
        if (flight.isHourlyBonus || flight.dailyBonus > 0)
            events().post(UserBonusChipsExchangeCallbackMessage{flight.isHourlyBonus, flight.dailyBonus});
        for (const auto& call : flight.callbacks) protectedCall(call);
    };
    flight_ = page->add(create<CoinFlight>(from, to, std::move(arrived)), ABOVE_ALL_DIALOGS);
    SoundManager::sharedInstance().playMusicEffect("GameHall/Audios/flyCoin.mp3");
}

}  // namespace host
