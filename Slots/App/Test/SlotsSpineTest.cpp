#include <array>
#include <memory>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsResourceManager.h"
#include "Slots/App/Test/TestBaseScene.h"
#include "Slots/App/Test/TestMachine.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Effect/SlotsNumberScrollEffect.h"
#include "Slots/App/View/Farm/SlotsFarmStateManager.h"
#include "Slots/App/View/Farm/SlotsFarmUserJackpotSprite.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

namespace {

constexpr std::array TRACKS{"SlotsAudio_bonus_bgm",      "SlotsAudio_background_bonus",
                            "SlotsAudio_freespin_start", "SlotsAudio_freespin_end",
                            "SlotsAudio_bonus_start",    "SlotsAudio_bonus_end"};
constexpr const char* EFFECT = "SlotsAudio_win_effect_1";

}  // namespace

// Tests skeletons, sprite sheets, the crop of the farm machine, sounds, and labels that change.
class SlotsSpineTest : public TestBaseScene {
  public:
    void init() override;
    void onEnter() override;
    void update(double dt) override;

  private:
    void addSpine();
    void removeSpine();
    void addJackpotItem();
    void removeJackpotItem();
    void playMusic();
    void stopMusic();
    void addLabel();
    void removeLabel();
    void rollNumber();
    void pauseEffect();

    std::vector<Ref<Skeleton>> spineList_;
    std::vector<ScopedSpriteSheet> sheets_;
    // Hidden machine screens, one for each element of jackpots_.
    std::vector<Ref<SlotsBaseGameView>> jpWidgets_;
    std::vector<std::unique_ptr<SlotsFarmUserJackpotSprite>> jackpots_;
    std::size_t musicCount_ = 0;
    Ref<BitmapLabel> updateLabel_;
    std::unique_ptr<SlotsNumberScrollEffect> roll_;
    bool isRolling_ = false;
    bool isEffectPaused_ = false;
};

namespace {
const bool registered = TestBaseScene::add<SlotsSpineTest>("SlotsSpineTest");
}

void SlotsSpineTest::init() {
    TestBaseScene::init();
    const auto farm = create<SlotsFarmStateManager>();
    TestMachine::prepare(farm);
    farm->userJackpotType = 1;
    farm->userJackpotPercent = 10;
    addTestButton(0, "add spine", [this] { addSpine(); });
    addTestButton(0, "remove spine", [this] { removeSpine(); });
    addTestButton(0, "add Texture", [this] {
        for (const char* sheet :
             {"Slots/SlotsCommon/SlotsCommon.plist", "Slots/casinofarm/resources/casinofarm.plist"})
            sheets_.emplace_back(sheet);
    });
    addTestButton(0, "remove Texture", [this] { sheets_.clear(); });
    addTestButton(1, "add jackpotItem", [this] { addJackpotItem(); });
    addTestButton(1, "remove jackpotItem", [this] { removeJackpotItem(); });
    addTestButton(1, "play music", [this] { playMusic(); });
    addTestButton(1, "stop music", [this] { stopMusic(); });
    addTestButton(1, "add label", [this] { addLabel(); });
    addTestButton(1, "remove label", [this] { removeLabel(); });
    addTestButton(2, "roll number", [this] { rollNumber(); });
    addTestButton(2, "play effect", [] { resources().playMusicEffect(EFFECT); });
    addTestButton(2, "pause effect", [this] { pauseEffect(); });
}

void SlotsSpineTest::onEnter() {
    TestBaseScene::onEnter();
    scheduleUpdate();
}

void SlotsSpineTest::update(double dt) {
    if (roll_) roll_->update(dt);
    if (updateLabel_) updateLabel_->setText(std::to_string(Engine::get().random().whole(1, 100)));
}

void SlotsSpineTest::addSpine() {
    const auto spine = add(create<Skeleton>("Slots/casinofarm/resources/Spine/animation_userjackpot"));
    spine->setPosition(screenSize().center());
    spine->play("xiaomiao", true);
    spineList_.push_back(spine);
}

void SlotsSpineTest::removeSpine() {
    for (const auto& spine : std::exchange(spineList_, {})) spine->remove();
}

void SlotsSpineTest::addJackpotItem() {
    jpWidgets_.push_back(TestMachine::addHiddenGameView(*this));
    jackpots_.push_back(std::make_unique<SlotsFarmUserJackpotSprite>(*jpWidgets_.back()));
    jackpots_.back()->setUserJackpotAnimation(true);
}

void SlotsSpineTest::removeJackpotItem() {
    for (const auto& widget : std::exchange(jpWidgets_, {})) widget->remove();
    jackpots_.clear();
}

void SlotsSpineTest::playMusic() {
    if (musicCount_ < TRACKS.size()) resources().playBgm(TRACKS[musicCount_++]);
}

void SlotsSpineTest::stopMusic() {
    resources().stopMusicBackground();
    musicCount_ = 0;
}

// Rolls a number up. Another press during the roll shows the target at once.
void SlotsSpineTest::rollNumber() {
    if (isRolling_) return roll_->onScrollEnd();
    if (!roll_) {
        const auto label = add(create<BitmapLabel>("font/font_number_not_that_yellow.fnt", "0"), 100);
        label->setPosition(screenSize().width / 2, 60);
        roll_ = std::make_unique<SlotsNumberScrollEffect>(
            [label = label.get()](const std::string& number) { label->setText(number); },
            [this] { isRolling_ = false; });
    }
    isRolling_ = true;
    roll_->showNumber = 0;
    roll_->showScrollEffect(100000000, 600);
}

void SlotsSpineTest::pauseEffect() {
    isEffectPaused_ = !isEffectPaused_;
    if (isEffectPaused_) {
        resources().pauseMusicEffect(EFFECT);
    } else {
        resources().resumeMusicEffect(EFFECT);
    }
}

void SlotsSpineTest::addLabel() {
    updateLabel_ = add(create<BitmapLabel>("font/font_number_not_that_yellow.fnt", "0"), 100);
    updateLabel_->setPosition(200, 200);
}

void SlotsSpineTest::removeLabel() {
    if (const auto label = std::exchange(updateLabel_, nullptr)) label->remove();
}

}  // namespace slots
