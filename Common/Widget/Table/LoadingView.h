#pragma once

#include <string>

#include "Common/Prelude.h"

namespace slots {

// What a table game shows while it loads, in pictures of its own name. At the scene's origin; the game takes
// it away.
class LoadingView : public Node {
  public:
    explicit LoadingView(std::string name) : gameName_(std::move(name)) {}
    void init() override;
    void update(double dt) override;

  private:
    void addPicture(const std::string& ending, float raised);

    std::string gameName_;
    Ref<Label> loadingLabel_;
    double delayTime_ = 0;
    int loadingDotCount_ = 1;
};

}  // namespace slots
