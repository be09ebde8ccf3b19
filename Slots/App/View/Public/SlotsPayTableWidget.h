#pragma once

#include <string>
#include <vector>

#include "Common/BaseGameView.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"

namespace slots {

class SlotsBaseGameView;

// The pay table: pages with the machine's symbols, wins and lines. `SlotsControl` opens and closes it. The
// machine file defines the pages; without a definition, the common pages are shown.
class SlotsPayTableWidget : public BaseGameView {
  public:
    explicit SlotsPayTableWidget(SlotsBaseGameView& gameView);
    // Opens the machine's pay table, at the place that the machine file defines.
    static Ref<SlotsPayTableWidget> open(SlotsBaseGameView& gameView);
    void close();

  protected:
    // Called just before the page is removed. Overridden by pay tables that have changed the machine screen.
    virtual void removeChild() {}
    void loadUI() override;
    std::string getPayTableBgPath() const;
    // Draws the page pageIndex.
    virtual void refreshContent();

    SlotsBaseGameView& delegate;
    int pageIndex = 1;
    int lastPageIndex = 1;
    Ref<Sprite> payTableBg;
    Ref<Button> preButton, nextButton, closeButton;

  private:
    // Returns the path of a picture of the whole page, which may not exist.
    std::string pagePicture(int page) const;
    Ref<Button> addButton(const std::string& name, Point place, std::function<void()> onTap);
    void addUnitLabel();
    void showPage(int page);
    void prefetchNextPage() const;
    void refreshUI();

    std::vector<std::vector<PayTablePicture>> pages_;
    Ref<Node> contentLayer_;
    Ref<Sprite> unit_;  // value of "x 1" at the player's bet
};

}  // namespace slots
