#include "Slots/App/View/SmallHall/SlotsHallSortButtons.h"

#include "Common/GlobalConfig.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"

namespace slots {

void SlotsHallSortButtons::init() {
    setPicture("SlotsSmallHall_gamesort_bg.png");
    popular_ = addButton("sortPopular", "Popular", 0.26F, MachineOrder::Popular);
    normal_ = addButton("sortNormal", "All games", 0.74F, MachineOrder::Normal);
    refreshSortButtonImage();
}

Ref<Button> SlotsHallSortButtons::addButton(const char* name, const char* text, float x, MachineOrder order) {
    const auto button = add(create<Button>());
    button->setName(name);
    button->setPosition(size().width * x, size().height / 2);
    button->setTitle(I18N(text), 21);
    button->title()->setMaxWidth(size().width / 2 - 38);
    button->onTap([this, order] { choose(order); });
    return button;
}

void SlotsHallSortButtons::choose(MachineOrder order) {
    if (gameData().machineSortType == order) return;
    gameData().machineSortType = order;
    refreshSortButtonImage();
    onSort_();
}

void SlotsHallSortButtons::refreshSortButtonImage() {
    const auto show = [](Button& button, const std::string& name, bool isOn) {
        const std::string on = "SlotsSmallHall_gamesort_" + name + "_on.png";
        const std::string off = "SlotsSmallHall_gamesort_" + name + "_off.png";
        button.setPictures(isOn ? on : off, isOn ? off : on, on);
        button.setTouchSize({button.size().width, button.size().height * 1.5F});
    };
    show(*normal_, "normal", gameData().machineSortType == MachineOrder::Normal);
    show(*popular_, "popular", gameData().machineSortType == MachineOrder::Popular);
}

}  // namespace slots
