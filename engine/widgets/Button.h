#pragma once

#include <memory>
#include <string>

#include "engine/scene/Node.h"

namespace engine {

class Label;
struct SpriteFrame;

// Normal, pressed and disabled picture. A missing pressed picture darkens the normal one.
class Button : public Node {
  public:
    Button() : Button("") {}
    explicit Button(const std::string& normal, const std::string& pressed = "",
                    const std::string& disabled = "");
    void init() override;

    void setPictures(const std::string& normal, const std::string& pressed, const std::string& disabled = "");
    void setNormalPicture(const std::string& picture);
    void setPressedPicture(const std::string& picture);
    void setDisabledPicture(const std::string& picture);
    // Normal or disabled look; touch is a matter of its own.
    void setEnabledLook(bool bright);
    void showPlaceholder();     // a grey shape, for want of a picture
    void setEnabled(bool on);   // touch and look together
    const Ref<Label>& title();  // made at the first call, centred
    void setTitle(const std::string& text, float fontSize, Color color = WHITE);
    bool pressed() const { return pressed_; }

    void setSize(Size size) override;  // stretches the pictures

    void handleTouch(const Touch& touch) override;
    void draw(Canvas& canvas) override;

  private:
    void fitToPicture();

    std::shared_ptr<const SpriteFrame> normal_, pressedFrame_, disabled_;
    Ref<Label> title_;
    bool fixedSize_ = false;
    bool isPictureMissing_ = false;
    bool hasEnabledLook_ = true;
    bool pressed_ = false;
};

}  // namespace engine
