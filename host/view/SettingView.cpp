#include "host/view/SettingView.h"

#include "host/HostEvents.h"
#include "host/platform/LocalizeManager.h"
#include "host/session/PlayerSettings.h"
#include "host/widget/HallArt.h"

namespace host {

using namespace engine;

void SettingView::init() {
    DialogView::init();
    addSwitch("music", &PlayerSettings::getMusicOn, &PlayerSettings::setMusicOn);
    addSwitch("effects", &PlayerSettings::getEffectsOn, &PlayerSettings::setEffectsOn);
    addSwitch("vibration", &PlayerSettings::getVibrateOn, &PlayerSettings::setVibrateOn);

    const std::string current = LocalizeManager::sharedInstance().languageCode();
    for (const char* code : {"en", "fr", "it", "de", "es"}) {
        if (auto mark = node(std::string("chosen_") + code)) mark->setVisible(code == current);
        onTapOf(std::string("language_") + code, [this, code] { chooseLanguage(code); });
    }
}

void SettingView::addSwitch(const std::string& name, bool (PlayerSettings::*isOn)() const,
                            void (PlayerSettings::*set)(bool)) {
    PlayerSettings& settings = PlayerSettings::sharedInstance();
    auto toggle = button(name);
    if (!toggle) return;
    const auto show = [toggle = std::weak_ptr(toggle), isOn, &settings] {
        const std::string look = (settings.*isOn)() ? "hall_switch_on.png" : "hall_switch_off.png";
        if (auto node = toggle.lock()) node->setPictures(look, look);
    };
    show();
    onPress(*toggle, [show, isOn, set, &settings] {
        (settings.*set)(!(settings.*isOn)());
        show();
    });
}

// The scene on screen begins again in the new language, and this page goes with it.
void SettingView::chooseLanguage(const std::string& code) {
    auto& texts = LocalizeManager::sharedInstance();
    if (texts.languageCode() == code) return;
    texts.setLanguage(code);
    close();
    events().post(LanguageChanged{});
}

}  // namespace host
