#pragma once

#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {

// The end page of a bonus game: counts up the win, shows how it was calculated, and waits for the player.
class SlotsBaseBonusEndWidget : public PushedWidget {
  public:
    SlotsBaseBonusEndWidget(BonusExit handler, Chips win, SlotsBaseGameView& gameView)
        : chips(win), delegate(gameView), handler_(std::move(handler)) {
        ignoresBackKey = true;
    }

  protected:
    std::string getWidgetJsonName() const override;
    void loadUI() override;
    virtual void loadBg();
    virtual void loadBackBtn();
    virtual std::string numberFont() const;
    // Shows the factors of the win, with their captions above them.
    virtual void loadWinFormula();
    // Called when the player taps the button that closes the page.
    virtual void closeWidget() { handler_(); }

    const Chips chips;
    SlotsBaseGameView& delegate;
    Ref<Node> imgBg;
    Ref<Node> backBtn;
    Ref<BitmapLabel> chipLabel;
    Ref<Label> formulaLabel;

  private:
    void loadWinLabel();
    Ref<Label> addLine(const std::string& text, float y);

    BonusExit handler_;
};

// An end page with pictures of texts in the player's language.
class SlotsBaseBonusEndWidgetLocalized : public SlotsBaseBonusEndWidget {
  public:
    using SlotsBaseBonusEndWidget::SlotsBaseBonusEndWidget;

  protected:
    void loadBg() override;
    void loadBackBtn() override;
};

}  // namespace slots
