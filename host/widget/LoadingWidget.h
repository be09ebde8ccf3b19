#pragma once

#include <string>

#include "engine/scene/Node.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/ProgressBar.h"
#include "engine/widgets/Sprite.h"

namespace host {

// Covers the whole screen until a hall or a machine is ready: a picture, the logo, and a bar of lights.
class LoadingWidget : public engine::Node {
  public:
    static engine::Ref<LoadingWidget> create() { return engine::create<LoadingWidget>(); }
    void init() override;
};

// A turning ring of lights over whatever waits for the server, or for the next scene.
class CommonLoadingWidget : public engine::Node {
  public:
    static constexpr int NODE_TAG = 12345;  // pages find it by this

    explicit CommonLoadingWidget(engine::Size size) : area_(size) {}
    static engine::Ref<CommonLoadingWidget> create(engine::Size size) {
        return engine::create<CommonLoadingWidget>(size);
    }
    void init() override;
    void animate(double dt) override;  // which goes on while a scene is left
    void setTips(const std::string& text);

  private:
    engine::Size area_;
    engine::Ref<engine::Sprite> ring_;
    engine::Ref<engine::Label> tips_;
};

// Darkens a tile and fills a ring while its pack is fetched. Its lower-left corner lies on the tile's. It
// takes the presses for the tile: who taps twice to have the pack fetched doesn't mean what came after the
// first tap.
class SmallLoadingProgressWidget : public engine::Node {
  public:
    explicit SmallLoadingProgressWidget(bool tall) : tall_(tall) {}
    static engine::Ref<SmallLoadingProgressWidget> create(bool tall = false) {
        return engine::create<SmallLoadingProgressWidget>(tall);
    }
    void init() override;
    void setSize(engine::Size size) override;
    void setProgress(int percent);

  private:
    void arrange();

    bool tall_;
    engine::Ref<engine::Sprite> shade_;
    engine::Ref<engine::Node> ring_;
    engine::Ref<engine::ProgressBar> filled_;
    engine::Ref<engine::Label> number_;
};

}  // namespace host
