#include "Common/Widget/Table/SoundWidget.h"

#include "Common/GameUtil.h"
#include "Common/Widget/PopupHelpers.h"
#include "Common/Widget/Table/TableSlider.h"
#include "host/platform/SoundManager.h"
#include "host/widget/HallArt.h"

namespace slots {

void SoundWidget::init() {
    const auto layout = add(GameUtil::widgetFromLayoutFile("Blackjack/BlackjackSound"));
    layout->setAnchor(0.5F, 0.5F);
    layout->setPosition(0, 0);
    layout->setTouchEnabled(true);  // blocks touches for the nodes below
    host::localizeTexts(*layout);

    auto& sound = host::SoundManager::sharedInstance();
    addSlider(*layout, "effects", sound.effectsVolume(),
              [&](double volume) { sound.setEffectsVolume(volume); });
    addSlider(*layout, "music", sound.backgroundMusicVolume(),
              [&](double volume) { sound.setBackgroundMusicVolume(volume); });

    // The on/off switch changes nothing but its own look.
    const auto on = need<Button>(*layout, "switchOn");
    const auto off = need<Button>(*layout, "switchOff");
    const auto turn = [on = on.get(), off = off.get()](bool isOn) {
        on->setVisible(isOn);
        off->setVisible(!isOn);
    };
    on->onTap([=] { turn(false); });
    off->onTap([=] { turn(true); });
    turn(true);

    need<Button>(*layout, "close")->onTap([this] { remove(); });
    onBackKey(*this, [this] { remove(); });
}

void SoundWidget::addSlider(Node& layout, const char* name, double volume,
                            std::function<void(double)> change) {
    const auto place = need(layout, name);
    const auto slider = place->add(create<TableSlider>());
    slider->setName(std::string(name) + "Slider");
    slider->setRotation(90);
    slider->setPosition(place->size().center());
    slider->setPercent(volume * 100);
    slider->onChange(
        [slider = slider.get(), change = std::move(change)] { change(slider->percent() / 100); });
}

}  // namespace slots
