#pragma once

#include <functional>
#include <optional>
#include <string>

#include "Common/Prelude.h"

namespace slots {

// Ready-made alerts for a player without a seat at a table.
enum class TipType { FULL_SIT, FULL_CHAT, FULL_GIFT, WATCH_CHAT, WATCH_GIFT };

// Texts are keys of I18N. A given text wins over the tip type's, also an empty one.
struct CommTipArgs {
    std::optional<std::string> title = {};
    std::optional<std::string> content = {};
    std::optional<std::string> btnText = {};
    std::string normalImage = "Common/PromptView/prompt_btn_invite.png";
    std::string pressedImage = "Common/PromptView/prompt_btn_invite_on.png";
    std::function<void()> okHandler = {};
    std::function<void()> exitHandler = {};
    std::optional<TipType> tipType = {};
    bool keepSelf = false;  // the action button leaves the alert open
};

// The common alert: title, text, an action button and a close button. It covers the screen, takes every
// touch and stays until one of its buttons is pressed.
class CommTip : public Panel {
  public:
    explicit CommTip(CommTipArgs args) : args_(std::move(args)) {}
    void init() override;

    // Shows the alert above the running scene.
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
