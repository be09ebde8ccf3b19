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

// The bar of the hall, with a way back.
Ref<host::HallTopBarWidget> addBackBar(Node& page, std::function<void()> onBack);

// "05:00". Below 0 the server does not say: the usual length.
std::string tournamentLengthText(int seconds);

// Races against the time are held at levels of one machine, which stand in the place of machines.
SlotsMachineInfo createTimeLimitLevel(Id level);

// Of the machine, or of the level of a race against the time; nothing for machines that are gone.
std::optional<SlotsMachineInfo> tournamentMachine(Id machine, std::optional<Id> level);
// Its picture, by the middle of the left edge.
Ref<Node> addTournamentPicture(Node& parent, const SlotsMachineInfo& machine, Point place);

// Who wins in this kind of tournament, in a few words.
std::string descriptionOf(const SlotsTournamentLevelInfo& level);

// "$1,000"
std::string priceText(Chips chips);

// What the pages of the tournaments share: they cover the hall, have its bar with a way back, and a list
// whose rows come from the server.
class SlotsTournamentPage : public BaseGameView {
  public:
    void init() override;

  protected:
    static constexpr Color YELLOW{255, 255, 0};

    void loadUI() override;
    virtual void onBack() { remove(); }

    // ---- the list ----
    // Fills the area of the layout.
    void createList(Node& area);
    // Over both ends of a list that goes on beyond them.
    void addShadows(Node& area);
    void clearRows();
    virtual float rowHeight() const { return 98; }
    // A row below the last one; with onTap it is a button.
    Ref<Node> addRow(std::function<void()> onTap = {});
    int rowCount() const { return rowCount_; }

    // A text that begins `x` of the width from the left; narrower than `width` of it.
    struct Cell {
        float x, width;
        float y = 0;  // from the middle
        float fontSize = 25;
        Color color = {255, 255, 255};
    };
    static Ref<Label> addText(Node& row, const std::string& text, const Cell& cell);
    // Words over a row's columns, each with its place as in Cell.
    static void addCaptions(Node& bar, float y,
                            std::initializer_list<std::pair<const char*, float>> captions);
    // A value under its caption. Gives back the value.
    static Ref<Label> addCaptionedValue(Node& row, const std::string& caption, const std::string& value,
                                        Cell cell);
    static Ref<Node> addMachinePicture(Node& row, const SlotsMachineInfo& machine);
    // The kind of tournament on its badge, which begins `x` of the width from the left.
    static void addTypeBadge(Node& row, const std::string& name, float x, float y);

    // Until the server has answered.
    void showLoading(const std::string& tips);
    void hideLoading();

    Ref<host::HallTopBarWidget> topBar;  // shows the player's chips alone
    Ref<engine::ScrollView> list;

  private:
    ScopedSpriteSheet sheet_;
    Ref<Node> shadows_;
    int rowCount_ = 0;
};

}  // namespace slots
