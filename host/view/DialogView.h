#pragma once

#include <functional>
#include <string>

#include "engine/scene/Node.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/ProgressBar.h"
#include "engine/widgets/Sprite.h"

namespace host {

// Base class for pages of the host: a layout file in the centre of a darkened screen, with translated texts,
// a close button named "close" and support for the back key. Its anchor and position are the centre of the
// screen.
class DialogView : public engine::Node {
  public:
    explicit DialogView(std::string layout) : layout_(std::move(layout)) {}
    void init() override;

    void show();  // as a modal view
    void close();
    // Sets a callback that close() calls.
    void onLeave(std::function<void()> f) { onLeave_ = std::move(f); }

  protected:
    virtual void onBackKey() { close(); }

    const engine::Ref<engine::Node>& content() const { return content_; }
    // The layout must contain the elements that the following functions use (engine::need).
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
};

}  // namespace host
