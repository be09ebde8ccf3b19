#include "Slots/App/View/InnerGames/SlotsBaseBonusWidget.h"

namespace slots {
namespace {

// Stands in a machine's file for a bonus game that is still to be built: it ends at once, as if the server
// had refused it.
class SlotsMiniBonusWidget : public SlotsBaseBonusWidget {
  public:
    using SlotsBaseBonusWidget::SlotsBaseBonusWidget;
    void tick(double) override { ExitWithSeviceError(); }
};

const bool registered = BonusGamePages::all().add<SlotsMiniBonusWidget>("SlotsMiniBonusWidget");

}  // namespace
}  // namespace slots
