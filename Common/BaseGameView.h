#pragma once

#include <string>

#include "Common/Prelude.h"

namespace slots {

// A screen or pop-up that can be built from a layout file. init() calls loadUI() at its end, so subclasses
// set the values that loadUI() needs in the constructor, or before they call this init().
class BaseGameView : public Panel {
  public:
    void init() override;
    void onEnter() override;
    void onExit() override;

  protected:
    // Returns the path of the layout file without extension. "": no layout.
    virtual std::string getWidgetJsonName() const { return {}; }
    // Loads the layout, if there is one, and fits it to the screen.
    virtual void loadUI();

    Ref<Node> mainWidget;
};

}  // namespace slots
