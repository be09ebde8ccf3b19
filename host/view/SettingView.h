#pragma once

#include <functional>
#include <string>

#include "host/view/DialogView.h"

namespace host {

// Music, effects, vibration and language. Every change counts at once.
class SettingView : public DialogView {
  public:
    SettingView() : DialogView("Hall/Settings") {}
    void init() override;

  private:
    void addSwitch(const std::string& name, std::function<bool()> isOn, std::function<void(bool)> set);
    void chooseLanguage(const std::string& code);
};

}  // namespace host
