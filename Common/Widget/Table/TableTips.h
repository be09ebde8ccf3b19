#pragma once

#include <functional>
#include <string>

#include "Common/Prelude.h"

namespace slots {

// Asks the player to confirm leaving the table or the seat. SURE calls the handler, CANCEL and the back key
// only close the dialog. Shown as a modal view.
class ExitWidget : public Panel {
  public:
    ExitWidget(std::string content, std::function<void()> okDelegate)
        : content_(std::move(content)), okDelegate_(std::move(okDelegate)) {}
    void init() override;

  private:
    std::string content_;
    std::function<void()> okDelegate_;
};

// Tells a player who needs chips that the daily wheel can still be turned.
class DailyBonusTips : public Panel {
  public:
    void init() override;

  private:
    void addTexts(Node& box);
    void onDailyBonus();
    void onShop();
};

// Asks a player who has not acted for a while whether they want to continue. A button with a handler does not
// close the prompt by itself. The owner places it in the centre of the screen.
class WatchTipWidget : public Node {
  public:
    struct Args {
        std::function<void()> okDelegate = {};
        std::function<void()> cancelDelegate = {};
        bool isChangeTable = false;
    };
    explicit WatchTipWidget(Args args) : args_(std::move(args)) {}
    void init() override;

  private:
    void addChoice(const std::string& text, float x, const std::function<void()>& handler);

    Args args_;
};

// A short message in the centre of the screen. It disappears by itself and takes no touches.
class CommonTipWidget : public Node {
  public:
    explicit CommonTipWidget(std::string text, double seconds = 2.2)
        : text_(std::move(text)), seconds_(seconds) {}
    void init() override;

  private:
    std::string text_;
    double seconds_;
};

}  // namespace slots
