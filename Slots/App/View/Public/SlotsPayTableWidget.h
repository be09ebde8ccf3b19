#pragma once

#include <string>
#include <vector>

#include "Common/BaseGameView.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"

namespace slots {

class SlotsBaseGameView;

// Pages with the machine's symbols, wins and lines, to leaf through. The bar that opened it closes it.
// What lies on the pages is written in the machine's file; a machine that says nothing has the common pages.
class SlotsPayTableWidget : public BaseGameView {
  public:
    explicit SlotsPayTableWidget(SlotsBaseGameView& gameView);
    // Shows the machine's pay table where the machine wants it.
    static Ref<SlotsPayTableWidget> open(SlotsBaseGameView& gameView);
    void close();

  protected:
    // Called just before the page goes, for skins that have changed the machine screen.
    virtual void removeChild() {}
    void loadUI() override;
    std::string getPayTableBgPath() const;
    // Draws the page number pageIndex.
    virtual void refreshContent();

    SlotsBaseGameView& delegate;
    int pageIndex = 1;
    int lastPageIndex = 1;
    Ref<Sprite> payTableBg;
    Ref<Button> preButton, nextButton, closeButton;

  private:
    // A machine may have drawn the whole page.
    std::string pagePicture(int page) const;
    Ref<Button> addButton(const std::string& name, Point place, std::function<void()> onTap);
    void addUnitLabel();
    void showPage(int page);
    void prefetchNextPage() const;
    void refreshUI();

    std::vector<std::vector<PayTablePicture>> pages_;
    Ref<Node> contentLayer_;
    Ref<Sprite> unit_;  // what "x 1" is worth at the player's stake
};

}  // namespace slots
