#include "Slots/App/View/InnerGames/SlotsBaseBonusWidget.h"

namespace slots {
namespace {

// A placeholder for machine files that name a bonus game which isn't built yet. It ends at once, like a game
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
