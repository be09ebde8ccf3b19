#pragma once

#include <functional>
#include <initializer_list>
#include <string>
#include <utility>

#include "Common/BaseGameView.h"
#include "Slots/App/Controller/SlotsMachineInfo.h"
#include "engine/graphics/SheetInUse.h"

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
std::string raceLengthText(int seconds);

// Races against the time are held at levels of one machine, which stand in the place of machines.
SlotsMachineInfo timeLimitLevel(Id level);

// Every kind of tournament has a hall and a colour of its own; 0 stands for all kinds.
std::string raceHall(Id raceId);
Color raceColor(Id raceId);
// Gold, silver, bronze, and one for all who come later.
Color placeColor(int rank);

// What the pages of the tournaments share: they cover the hall, have its bar with a way back, and a list
// whose rows come from the server.
class SlotsTournamentPage : public BaseGameView {
  public:
    void init() override;

  protected:
    static constexpr float ROW_HEIGHT = 98;
    static constexpr Color GOLD{255, 224, 102};
    static constexpr Color PALE{200, 210, 255};
    static constexpr Color INK{24, 8, 52};  // round large letters

    void loadUI() override;
    virtual void onBack() { remove(); }
    // Whose hall is seen behind the page.
    void showHall(Id raceId);

    // ---- the list ----
    // Fills the area of the layout.
    void makeList(Node& area);
    void clearRows();
    // A row below the last one, in the light of that colour; with onTap it is a button.
    Ref<Node> addRow(Color light, std::function<void()> onTap = {});
    int rowCount() const { return rowCount_; }
    // In a list that is drawn sideways: posters stand side by side, few ones in the middle.
    Ref<Node> addPoster(const std::string& ground, std::function<void()> onTap);
    // The light of that colour, and the machine's picture, which it gives back.
    static Ref<Node> dressPoster(Node& poster, const SlotsMachineInfo& machine, Color light);
    static Ref<Label> writeOn(Node& poster, const std::string& text, Point middle, float fontSize,
                              Color color);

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
    // A value under its caption.
    struct Figure {
        Ref<Label> caption, value;
    };
    static Figure addFigure(Node& row, const char* caption, const std::string& value, float x, float width);
    // In the figures of a win: at this scale, or smaller to keep within the width.
    static Ref<Node> prizeNumber(Chips prize, float width, float scale);
    // What can be won, or was: the loudest of a row, at its end.
    static void addPrize(Node& row, const std::string& caption, Chips prize);
    static Ref<Node> addMachinePicture(Node& row, const SlotsMachineInfo& machine);

    // Asks again whenever this command has failed or got no answer.
    void repeatWhenLost(const std::string& command, const std::function<void()>& ask);
    // Until the server has answered.
    void showLoading(const std::string& tips);
    void hideLoading();

    Ref<host::HallTopBarWidget> topBar;  // shows the player's chips alone
    Ref<engine::ScrollView> list;

  private:
    float posterScale(Size poster, std::size_t count) const;
    SheetInUse sheet_;
    Ref<Sprite> hall_;
    int rowCount_ = 0;
};

}  // namespace slots
