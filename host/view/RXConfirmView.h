#pragma once

#include <functional>
#include <string>

#include "host/view/DialogView.h"

namespace host {

// Dialog with a text and a few buttons. Each button closes the dialog and then calls its callback.
class RXConfirmView : public DialogView {
  public:
    enum Look { PLAIN = 0, UNHAPPY = 2, VIDEO = 4 };

    RXConfirmView(std::string title, std::string text, int look);
    static engine::Ref<RXConfirmView> create(const std::string& title, const std::string& text,
                                             int look = PLAIN);
    void init() override;

    void addButton(const std::string& title, std::function<void()> f = {});
    void addCloseButton(std::function<void()> f = {});
    // Adds the last button and shows the dialog.
    void show(const std::string& title, std::function<void()> f = {});

  protected:
    void onBackKey() override;

  private:
    void showText(const std::string& text);
    void placeButtons();
    void closeAndCall(const std::function<void()>& f);

    std::string title_;
    std::string text_;
    int look_;
    std::vector<engine::Ref<engine::Button>> buttons_;
    std::function<void()> onLastButton_;
    std::function<void()> onClose_;
};

}  // namespace host
