#pragma once

#include <memory>
#include <string>

#include "engine/scene/Node.h"

namespace engine {

struct SpriteFrame;

// A picture of which only a part is drawn: from the left, or clockwise from the top.
class ProgressBar : public Node {
  public:
    enum class Kind { FromLeft, Radial };

    explicit ProgressBar(const std::string& picture = "", Kind kind = Kind::FromLeft);
    void setPicture(const std::string& picture);
    void setPercent(double percent);  // 0 to 100, with fractions
    double percent() const { return percent_; }
    void draw(Canvas& canvas) override;

  private:
    std::shared_ptr<const SpriteFrame> frame_;
    Kind kind_;
    double percent_ = 0;
};

}  // namespace engine
