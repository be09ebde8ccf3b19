#pragma once

#include <functional>
#include <initializer_list>
#include <optional>
#include <string>
#include <utility>

#include "Common/BaseGameView.h"
#include "Slots/App/Controller/SlotsMachineInfo.h"
#include "engine/graphics/ScopedSpriteSheet.h"

namespace engine {
class ScrollView;
}
namespace host {
class HallTopBarWidget;
}

namespace slots {

// Adds the lobby's top bar with a back button.
Ref<host::HallTopBarWidget> addBackBar(Node& page, std::function<void()> onBack);

// Returns the length of a game, as in "05:00". Negative lengths count as ten minutes.
std::string tournamentLengthText(int seconds);

// Returns a level of the time-limit tournaments as a machine: their levels are listed in place of machines.
SlotsMachineInfo createTimeLimitLevel(Id level);

// Returns the machine, or the given level of a time-limit tournament. Returns nothing if the machine no
// longer exists.
std::optional<SlotsMachineInfo> tournamentMachine(Id machine, std::optional<Id> level);
// Adds the machine's picture, with the middle of its left edge at `place`.
Ref<Node> addTournamentPicture(Node& parent, const SlotsMachineInfo& machine, Point place);

// Returns a short text that says which ranks win in this kind of tournament.
std::string descriptionOf(const SlotsTournamentLevelInfo& level);

// Formats an amount, as in "$1,000".
std::string priceText(Chips chips);

// Base class of the tournament pages, which cover the lobby: top bar with a back button, and a list.
class SlotsTournamentPage : public BaseGameView {
  public:
    void init() override;

  protected:
    static constexpr Color YELLOW{255, 255, 0};

    void loadUI() override;
    virtual void onBack() { remove(); }

    // ---- the list ----
    // Creates the list with the size of `area`.
    void createList(Node& area);
    // Adds shadows over both ends of the list, which show that it can be scrolled.
    void addShadows(Node& area);
    void clearRows();
    virtual float rowHeight() const { return 98; }
    // Adds a row below the last one. With onTap the row is a button.
    Ref<Node> addRow(std::function<void()> onTap = {});
    int rowCount() const { return rowCount_; }

    // Position and look of a text in a row. `x` is its left edge and `width` its maximum, both as shares of
    // the row's width.
    struct Cell {
        float x, width;
        float y = 0;  // from the row's middle
        float fontSize = 25;
        Color color = {255, 255, 255};
    };
    static Ref<Label> addText(Node& row, const std::string& text, const Cell& cell);
    // Adds column titles over the rows, each with its horizontal position, in the same unit as Cell::x.
    static void addCaptions(Node& bar, float y,
                            std::initializer_list<std::pair<const char*, float>> captions);
    // Adds a value below its caption. Returns the label of the value.
    static Ref<Label> addCaptionedValue(Node& row, const std::string& caption, const std::string& value,
                                        Cell cell);
    static Ref<Node> addMachinePicture(Node& row, const SlotsMachineInfo& machine);
    // Adds a badge with the kind of tournament. `x` is its left edge as a share of the row's width.
    static void addTypeBadge(Node& row, const std::string& name, float x, float y);

    // Shows a spinner in the list until the server responds.
    void showLoading(const std::string& tips);
    void hideLoading();

    Ref<host::HallTopBarWidget> topBar;
    Ref<engine::ScrollView> list;

  private:
    ScopedSpriteSheet sheet_;
    Ref<Node> shadows_;
    int rowCount_ = 0;
};

}  // namespace slots
