#pragma once

#include <array>
#include <vector>

#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

// Pick game in which the player opens buttons until no pick is left. Each button hides free spins or more
// picks. The server has decided the values, so every order of buttons gives the same number of free spins.
class SlotsRoseQueenFreeSpinSelectView : public PushedWidget {
  public:
    void init() override;

  protected:
    std::string getWidgetJsonName() const override;
    void loadUI() override;

    // ---- hooks of machines ----
    virtual void playSelectEffectMusic();
    virtual float getSelectInfoScale() const { return 1; }
    virtual const char* getSelectInfoGrayName() const { return "Slots_select_meigui_gray.png"; }
    virtual std::string getSelectFontName() const { return "font/font_number_slots_freespin.fnt"; }
    virtual void showEndEffect();

    void OpenLeftSelectBtn();
    void closeWidgetAnimation();

    static constexpr int SELECT_BTN_COUNT = 12;
    struct SelectButton {
        Ref<Button> node;
        Ref<Sprite> number, info;
        Point closedScale;  // mirrored if x is negative
        bool isOpen = false;
    };
    SelectButton& selectButton(int number) { return nth(buttons_, number); }

    Ref<Node> background;
    Ref<BitmapLabel> picksLabel, freeSpinsLabel;

  private:
    void loadButton(int number);
    void onSelect(int number);
    // Sets a button's pictures. They alternate between five colours if the machine has them
    // ("Slots_select_btn_5.png").
    void setButtonPictures(int number, const std::string& normal, const std::string& pressed);
    Ref<BitmapLabel> addCount(const char* name);
    void showSelectText();
    void reveal(int number, int value, bool isGray);
    void showCurSelectBtnInfoEffect(int number, int value, bool isGray);
    void popUp(Sprite& picture, const char* frame);
    int calcFreespinCount() const;
    void closeWidget();

    std::vector<int> sequence_;
    std::array<SelectButton, SELECT_BTN_COUNT> buttons_;
    std::size_t seekIndex_ = 2;  // index of the next value in the sequence
    int selectLeftCount_ = 0;
    int freeSpinCount_ = 0;
    bool isLeave_ = false;
};

}  // namespace slots
