#include <vector>

#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "engine/widgets/FrameAnimation.h"

namespace slots {
namespace {

constexpr int FLOWER_Z = 5, BUTTERFLY_Z = 10;
constexpr int WING_PICTURES = 4;
constexpr int WING_BEATS = 6;

struct Butterfly {
    int color;  // 1 yellow, 2 blue
    int firstPicture;
    bool isMirrored;
    float scale;
    float rotation;
    Point place;  // from the centre of the screen's lower edge
};

// The positions leave space for a centurion beside the reels.
constexpr Butterfly BUTTERFLIES[] = {{1, 1, true, 0.9F, 0, {-424, 182}},
                                     {1, 3, false, 0.6F, 0, {362, 400}},
                                     {2, 1, true, 1, -20, {356, 128}},
                                     {2, 3, false, 0.7F, 0, {-416, 556}}};

std::string pictureOf(const Butterfly& butterfly, int step) {
    const int number = (butterfly.firstPicture + step - 1) % WING_PICTURES + 1;
    return "frame" + std::to_string(butterfly.color) + "_" + std::to_string(number) + ".png";
}

// Free-spin effect: roses grow beside the reels, and then butterflies appear.
class SlotsRomaFeatureEffect : public SlotsBaseFeatureEffect {
  public:
    using SlotsBaseFeatureEffect::SlotsBaseFeatureEffect;

  protected:
    void showFeatureEffect(bool isShow) override {
        if (!isShow) {
            clear();
        } else if (!flower_) {
            growFlower();
        }
        SlotsBaseFeatureEffect::showFeatureEffect(isShow);
    }

  private:
    void growFlower() {
        flower_ = delegate.featureEffectLayer->add(
            create<Sprite>(machineResource("SlotRoma_freespin_flower1.png")), FLOWER_Z);
        flower_->setAnchor(0.5F, 0);
        flower_->setPosition(screenSize().width / 2, -100);
        flower_->setOpacity(150);
        flower_->run(act::fadeIn(2.5));
        flower_->run(act::sequence({act::moveBy(1.5, {0, 130}), act::moveBy(0.5, {0, -38}),
                                    act::moveBy(0.1, {0, 8}), act::call([this] { addButterflies(); })}));
    }

    void addButterflies() {
        for (const Butterfly& kind : BUTTERFLIES) {
            const auto butterfly =
                delegate.featureEffectLayer->add(create<Sprite>(pictureOf(kind, 0)), BUTTERFLY_Z);
            butterfly->setPosition(screenSize().width / 2 + kind.place.x, kind.place.y);
            butterfly->setScale(kind.isMirrored ? -kind.scale : kind.scale, kind.scale);
            butterfly->setRotation(kind.rotation);
            std::vector<std::string> wingBeat;
            for (int step = 1; step <= WING_PICTURES * WING_BEATS; ++step)
                wingBeat.push_back(pictureOf(kind, step));
            const double rest = Engine::get().random().whole(1, 3);
            butterfly->run(
                act::forever(act::sequence({act::delay(rest), act::frames(std::move(wingBeat), 0.1)})));
            butterflies_.push_back(butterfly);
        }
    }

    void clear() {
        if (flower_) flower_->remove();
        flower_ = nullptr;
        for (const auto& butterfly : butterflies_) butterfly->remove();
        butterflies_.clear();
    }

    Ref<Sprite> flower_;
    std::vector<Ref<Sprite>> butterflies_;
};

const bool registered = FeatureEffects::all().add<SlotsRomaFeatureEffect>("SlotsRomaFeatureEffect");

}  // namespace
}  // namespace slots
