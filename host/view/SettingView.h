#pragma once

#include <string>

#include "host/view/DialogView.h"

namespace host {

class PlayerSettings;

// Settings for music, effects and language. Changes need no confirmation.
class SettingView : public DialogView {
  public:
    SettingView() : DialogView("Hall/Settings") {}
    void init() override;

  private:
    void addSwitch(const std::string& name, bool (PlayerSettings::*isOn)() const,
                   void (PlayerSettings::*set)(bool));
    void addLanguageFlags();
    void chooseLanguage(const std::string& code);

    engine::TimerHandle languageChange_;
};

}  // namespace host
