#include "Slots/App/View/InnerGames/SlotsBaseBonusWidget.h"

namespace slots {
namespace {

// A placeholder that machine files can name until their bonus game is built. It ends at once, like a game
// that the server has refused.
class SlotsMiniBonusWidget : public SlotsBaseBonusWidget {
  public:
    using SlotsBaseBonusWidget::SlotsBaseBonusWidget;
    void onEnter() override {
        SlotsBaseBonusWidget::onEnter();
        after(0, [this] { ExitWithServiceError(); });
    }
};

const bool registered = BonusGamePages::all().add<SlotsMiniBonusWidget>("SlotsMiniBonusWidget");

}  // namespace
}  // namespace slots
