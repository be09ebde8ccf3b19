#pragma once

#include <functional>
#include <optional>
#include <string>

#include "Common/Prelude.h"

namespace slots {

// Predefined alerts for players without a seat at a table.
enum class TipType { FULL_SIT, FULL_CHAT, FULL_GIFT, WATCH_CHAT, WATCH_GIFT };

// Texts are keys of I18N. A text that is set, even to "", replaces the one of the tip type.
struct CommTipArgs {
    std::optional<std::string> title = {};
    std::optional<std::string> content = {};
    std::optional<std::string> btnText = {};
    std::string normalImage = "Common/PromptView/prompt_btn_invite.png";
    std::string pressedImage = "Common/PromptView/prompt_btn_invite_on.png";
    std::function<void()> okHandler = {};
    std::function<void()> exitHandler = {};
    std::optional<TipType> tipType = {};
    bool keepSelf = false;  // the action button does not close the alert
};

// An alert with title, text, action button and close button. It covers the screen and takes all touches.
class CommTip : public Panel {
  public:
    explicit CommTip(CommTipArgs args) : args_(std::move(args)) {}
    void init() override;

    // Shows the alert on top of the running scene.
    static void show(CommTipArgs args);

  private:
    void applyPreset();
    void addTexts(Node& box);
    void addButtons(Node& box);
    void onOk();
    void onExitPressed();

    CommTipArgs args_;
};

}  // namespace slots
