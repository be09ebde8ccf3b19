#pragma once

#include <string>

#include "Common/Prelude.h"

namespace slots {

// Loading page of a table game, with pictures by the game's name. The owner places it at the scene's point
// (0, 0) and removes it.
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
