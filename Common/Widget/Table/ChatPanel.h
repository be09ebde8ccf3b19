#pragma once

#include <functional>
#include <string>

#include "Common/Prelude.h"
#include "engine/graphics/ScopedSpriteSheet.h"

namespace host {
class ServiceClient;
}

namespace slots {

// What the panels have in common in which a player picks something to say: the pick goes to the room of that
// client, once, and the panel is gone.
class ChatPanel : public Node {
  public:
    explicit ChatPanel(Ref<host::ServiceClient> client) : client_(std::move(client)) {}
    void init() override;

  protected:
    // mark: whether the finger is on it.
    void sendOnTap(Node& choice, std::string message, std::function<void(bool on)> mark);
    void addPhrase(Node& row, const std::string& phrase, float left, float fontSize);
    // A face that lights up under the finger.
    void createEmotion(Node& parent, int face, Point place, float scale);
    void addCloseButton(Node& parent, Point place, const std::string& pressed);
    // As high as the screen, on its left edge.
    Ref<Node> addSidePanel(float width);

  private:
    Ref<host::ServiceClient> client_;
    ScopedSpriteSheet faces_;
};

// 28 phrases in a list. At the scene's origin.
class ChatWidget : public ChatPanel {
  public:
    using ChatPanel::ChatPanel;
    void init() override;
};

// 42 faces: a merry set and a sad one. At the scene's origin.
class EmotionWidget : public ChatPanel {
  public:
    using ChatPanel::ChatPanel;
    void init() override;
};

// 8 phrases beside 8 faces. In the middle of the screen.
class TalkWidget : public ChatPanel {
  public:
    using ChatPanel::ChatPanel;
    void init() override;

  private:
    void initCommonLanguage();
    void initCommonFace();
};

}  // namespace slots
