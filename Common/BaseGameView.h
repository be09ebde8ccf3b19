#pragma once

#include <string>

#include "Common/Prelude.h"

namespace slots {

// A screen or pop-up that may be built from a layout file. init() ends with loadUI(); a subclass sets
// what loadUI needs in its constructor, or before it calls this init().
class BaseGameView : public Panel {
  public:
    void init() override;
    void onEnter() override;
    void onExit() override;

  protected:
    // The layout file without ending; "" = no layout.
    virtual std::string getWidgetJsonName() const { return {}; }
    // Loads the layout and fits it to the screen; an override calls the base first.
    virtual void loadUI();

    Ref<Node> mainWidget;
};

}  // namespace slots
