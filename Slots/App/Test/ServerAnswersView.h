#pragma once

#include <deque>
#include <string>

#include "Common/Prelude.h"

namespace slots {

// What the server has answered, the newest first, for developers who press single commands.
class ServerAnswersView : public Panel {
  public:
    void init() override;
    void setSize(Size size) override;
    void listenToServer();
    void write(std::string answer);

  private:
    std::deque<std::string> answers_;
    Ref<Label> text_;
};

}  // namespace slots
