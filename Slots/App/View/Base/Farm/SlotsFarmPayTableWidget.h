#pragma once

#include <vector>

#include "Slots/App/View/Public/SlotsPayTableWidget.h"

namespace slots {

// A pay table with one background for all pages; what lies on each page is written in a table.
class SlotsFarmPayTableWidget : public SlotsPayTableWidget {
  public:
    using SlotsPayTableWidget::SlotsPayTableWidget;

  protected:
    struct Picture {
        const char* name;  // a frame of the room's sheets
        Point place;       // from the page's middle
        int z = 0;
        bool isFile = false;  // in the room's folder instead
    };
    using Page = std::vector<Picture>;

    virtual const std::vector<Page>& pages() const;
    std::string getPayTableBgPath() const override;
    void refreshContent() override;

  private:
    Ref<Node> contentLayer_;
};

}  // namespace slots
