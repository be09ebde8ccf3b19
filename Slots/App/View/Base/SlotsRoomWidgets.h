#pragma once

// Registries of classes that machine files name (SlotsRoomConfig.h). Classes are registered in
// .cpp files: StartPages::all().add<SlotsFarmFreeSpinStartWidget>("SlotsFarmFreeSpinStartWidget").

#include <functional>
#include <string>

#include "Common/Registry.h"
#include "Slots/App/Controller/SlotsRoomConfig.h"
#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

class BottomBar;
class SlotsBaseFeatureEffect;
class SlotsBaseGameView;
class SlotsBaseLoadingWidget;
class SlotsPayTableWidget;

struct StartPages : Registry<StartPages, Ref<PushedWidget>(SlotsBaseGameView&)> {};
struct EndPages : Registry<EndPages, Ref<PushedWidget>(SlotsBaseGameView&, int freeSpinnedCount)> {};
struct FeatureEffects
    : Registry<FeatureEffects, std::shared_ptr<SlotsBaseFeatureEffect>(SlotsBaseGameView&)> {};
struct LoadingWidgets : Registry<LoadingWidgets, Ref<SlotsBaseLoadingWidget>(const std::string& room)> {};
struct BottomBars : Registry<BottomBars, Ref<BottomBar>(SlotsBaseGameView&)> {};
struct PayTables : Registry<PayTables, Ref<SlotsPayTableWidget>(SlotsBaseGameView&)> {};

// Bonus pages end with their exit callback, not with closeView().
using ChooseExit = std::function<void(bool isSuccess)>;
using BonusExit = std::function<void()>;
using BonusGameExit = std::function<void(Chips winChips)>;  // below 0: failed

struct BonusChoosePages : Registry<BonusChoosePages, Ref<PushedWidget>(ChooseExit, SlotsBaseGameView&)> {};
struct BonusBeginPages : Registry<BonusBeginPages, Ref<PushedWidget>(BonusExit)> {};
struct BonusGamePages : Registry<BonusGamePages, Ref<PushedWidget>(SlotsBaseGameView&, BonusGameExit)> {};
struct BonusEndPages : Registry<BonusEndPages, Ref<PushedWidget>(BonusExit, Chips win, SlotsBaseGameView&)> {
};

// Adds a page to the machine screen, at the place that its machine file names.
void placePage(SlotsBaseGameView& gameView, const Ref<Node>& page, PagePlace place);

}  // namespace slots
