#pragma once

#include <string>

#include "engine/scene/Node.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/ProgressBar.h"
#include "engine/widgets/Sprite.h"

namespace host {

// Loading page that covers the whole screen.
class LoadingWidget : public engine::Node {
  public:
    static engine::Ref<LoadingWidget> create() { return engine::create<LoadingWidget>(); }
    void init() override;
};

// Spinning ring for anything that waits for the server or for the next scene.
class CommonLoadingWidget : public engine::Node {
  public:
    static constexpr int NODE_TAG = 12345;  // pages find the widget by this tag

    explicit CommonLoadingWidget(engine::Size size) : area_(size) {}
    static engine::Ref<CommonLoadingWidget> create(engine::Size size) {
        return engine::create<CommonLoadingWidget>(size);
    }
    void init() override;
    void animate(double dt) override;  // continues while the scene changes
    void setTips(const std::string& text);

  private:
    engine::Size area_;
    engine::Ref<engine::Sprite> ring_;
    engine::Ref<engine::Label> tips_;
};

// Darkens a tile and shows the progress of its download. A tile can let it take its touches, to ignore
// repeated taps (Node::setCostly).
class SmallLoadingProgressWidget : public engine::Node {
  public:
    explicit SmallLoadingProgressWidget(engine::Size tile);
    static engine::Ref<SmallLoadingProgressWidget> create(engine::Size tile) {
        return engine::create<SmallLoadingProgressWidget>(tile);
    }
    void init() override;
    void setProgress(int percent);

  private:
    engine::Ref<engine::ProgressBar> filled_;
    engine::Ref<engine::Label> number_;
};

}  // namespace host
