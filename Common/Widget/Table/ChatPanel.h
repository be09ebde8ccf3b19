#pragma once

#include <functional>
#include <string>

#include "Common/Prelude.h"
#include "engine/graphics/ScopedSpriteSheet.h"

namespace host {
class ServiceClient;
}

namespace slots {

// Base of the panels in which a player selects a message. The panel sends one message to the current room of
// the client and closes.
class ChatPanel : public Node {
  public:
    explicit ChatPanel(Ref<host::ServiceClient> client) : client_(std::move(client)) {}
    void init() override;

  protected:
    // mark: called with true while a finger touches the choice, and with false afterwards.
    void sendOnTap(Node& choice, std::string message, std::function<void(bool on)> mark);
    void addPhrase(Node& row, const std::string& phrase, float left, float fontSize);
    // Adds a face that lights up while it is touched.
    void createEmotion(Node& parent, int face, Point place, float scale);
    void addCloseButton(Node& parent, Point place, const std::string& pressed);
    // Adds a panel as high as the screen at its left edge.
    Ref<Node> addSidePanel(float width);

  private:
    Ref<host::ServiceClient> client_;
    ScopedSpriteSheet faces_;
};

// A list of 28 phrases at the left edge. The owner places it at the scene's point (0, 0).
class ChatWidget : public ChatPanel {
  public:
    using ChatPanel::ChatPanel;
    void init() override;
};

// 42 faces at the left edge: a happy set and a sad set. The owner places it at the scene's point (0, 0).
class EmotionWidget : public ChatPanel {
  public:
    using ChatPanel::ChatPanel;
    void init() override;
};

// 8 phrases beside 8 faces. The owner places it in the centre of the screen.
class TalkWidget : public ChatPanel {
  public:
    using ChatPanel::ChatPanel;
    void init() override;

  private:
    void initCommonLanguage();
    void initCommonFace();
};

}  // namespace slots
