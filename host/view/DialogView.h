#pragma once

#include <functional>
#include <string>

#include "engine/scene/Node.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/ProgressBar.h"
#include "engine/widgets/Sprite.h"

namespace host {

// What all screens of the hall share: a layout file in the middle of a darkened screen, texts in the player's
// language, a close button named "close" and the back key. Anchored and placed at the screen's centre.
class DialogView : public engine::Node {
  public:
    explicit DialogView(std::string layout) : layout_(std::move(layout)) {}
    void init() override;

    void show();  // above everything, as a modal view
    void close();
    // Called once, when the view is left by any way but the end of its scene.
    void onLeave(std::function<void()> f) { onLeave_ = std::move(f); }

  protected:
    virtual void onBackKey() { close(); }

    const engine::Ref<engine::Node>& content() const { return content_; }
    // Elements that the layout has to have (engine::need).
    engine::Ref<engine::Node> node(const std::string& name) const;
    engine::Ref<engine::Label> label(const std::string& name) const;
    engine::Ref<engine::Button> button(const std::string& name) const;
    engine::Ref<engine::Sprite> picture(const std::string& name) const;
    engine::Ref<engine::ProgressBar> bar(const std::string& name) const;
    void setText(const std::string& name, const std::string& text);
    void onTapOf(const std::string& name, std::function<void()> f);

  private:
    std::string layout_;
    engine::Ref<engine::Node> content_;
    std::function<void()> onLeave_;
    bool isClosed_ = false;
};

}  // namespace host
