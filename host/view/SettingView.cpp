#include "host/view/SettingView.h"

#include "engine/Engine.h"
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
    addLanguageFlags();
}

void SettingView::addLanguageFlags() {
    const auto row = node("languages");
    const float cellWidth = row->size().width / static_cast<float>(LANGUAGES.size());
    Point place{cellWidth / 2, row->size().height / 2};
    for (const Language& language : LANGUAGES) {
        const std::string code(language.code);
        const auto flag = row->add(create<Button>("hall_flag_" + code + ".png"));
        flag->setName("language_" + code);
        flag->setPosition(place);
        onPress(*flag, [this, code] { chooseLanguage(code); });
        if (code == LocalizeManager::sharedInstance().languageCode())
            flag->add(create<Sprite>("hall_chosen.png"))->setPosition(flag->size().center());
        place.x += cellWidth;
    }
}

void SettingView::addSwitch(const std::string& name, bool (PlayerSettings::*isOn)() const,
                            void (PlayerSettings::*set)(bool)) {
    PlayerSettings& settings = PlayerSettings::sharedInstance();
    const auto toggle = button(name);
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

// Changes the language, closes this page and rebuilds the scene on screen. The delay lets the second of two
// quick taps on the flag hit this page instead of the new scene.
void SettingView::chooseLanguage(const std::string& code) {
    auto& texts = LocalizeManager::sharedInstance();
    const bool isAnother = texts.languageCode() != code;
    texts.setLanguage(code);  // saved even if unchanged: the current one may come from the command line
    if (!isAnother) return;
    constexpr double SECOND_TAP_SECONDS = 0.4;
    Director& director = Engine::get().director();
    director.after(SECOND_TAP_SECONDS, guarded(this, [](SettingView& page) { page.close(); }));
    languageChange_.stop();
    languageChange_ = director.after(SECOND_TAP_SECONDS, [] { events().post(LanguageChanged{}); });
}

}  // namespace host
