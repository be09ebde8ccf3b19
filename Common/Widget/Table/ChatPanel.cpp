/*
 * Builds three panels for sending a phrase or a face to the table. Each init() first runs
 * ChatPanel::init(), which loads the sheet of the faces, and then lays out its choices through
 * addPhrase and createEmotion. Both hand their node to sendOnTap, which marks the touched choice,
 * sends its message through client_ and removes the panel. ChatWidget and EmotionWidget share the
 * side panel and have their origin in the lower left corner of the screen, while TalkWidget counts
 * from the centre.
 */
#include "Common/Widget/Table/ChatPanel.h"

#include <array>

#include "Common/GlobalConfig.h"
#include "Common/Widget/PopupHelpers.h"
#include "Common/Widget/Table/ChatText.h"
#include "engine/widgets/ScrollView.h"
#include "host/service/HostCommands.h"

namespace slots {
namespace {

constexpr std::uint8_t OVERLAY_OPACITY = 180;
constexpr Color HIGHLIGHT_COLOR{255, 255, 0};
constexpr const char* PANEL_PICTURE = "Common/PromptView/prompt_view_bg2.png";
constexpr float TALK_SLICE_MARGIN = 70;
constexpr float SIDE_SLICE_MARGIN = 30;
constexpr Size LIST_SIZE{301, 320};  // for phrases, and for the faces beside them

// Sent as they are, so all players read them in English.
constexpr std::array PHRASES{"Welcome",
                             "Cheers",
                             "Don't worry",
                             "Well done",
                             "Hurry up",
                             "Poor you",
                             "Thank you",
                             "Be right back",
                             "Nice meeting you all",
                             "Fingers crossed",
                             "LOL",
                             "Sorry",
                             "Boom",
                             "I dare you",
                             "Run",
                             "High five",
                             "The pots mine",
                             "Woof",
                             "Congrats",
                             "Feeling lucky",
                             "Winner winner chicken dinner",
                             "Loser",
                             "Oh it's on",
                             "Poker face on",
                             "We all having fun?",
                             "Muhahaha...",
                             "Mine all mine",
                             "Winning"};
constexpr std::array SHORT_PHRASES{"Hi",          "Clap",  "Hurry up", "Great",
                                   "What a miss", "Super", "Almost",   "Sad"};

// Adds an empty list with room for the rows. `rowSpacing` is the distance from one row to the next.
Ref<ScrollView> addList(Node& parent, Rect place, std::size_t rows, float rowSpacing) {
    const auto list =
        parent.add(create<ScrollView>(Size{place.width, place.height}, ScrollView::Direction::Vertical));
    list->setPosition(place.x, place.y);
    list->setClipping(true);
    // May exceed the visible height, and then the list scrolls.
    list->setInnerSize({place.width, rowSpacing * static_cast<float>(rows)});
    return list;
}

}  // namespace

void ChatPanel::init() {
    // The member holds the sheet as long as the panel exists. Derived classes must call this
    // before createEmotion asks for a picture such as "chat_7.png".
    faces_ = ScopedSpriteSheet(ChatText::FACES_SHEET);
}

void ChatPanel::sendOnTap(Node& choice, std::string message, std::function<void(bool)> mark) {
    choice.onTouch([this, message = std::move(message), mark = std::move(mark)](Node&, const Touch& touch) {
        // Every phase other than Began and Moved turns the mark off, so a cancelled touch leaves
        // no choice lit. It runs before remove(), while the marked nodes are still in the panel.
        mark(touch.phase == TouchPhase::Began || touch.phase == TouchPhase::Moved);
        if (touch.phase != TouchPhase::Ended) return;
        // Sent before remove(), because client_ belongs to the panel.
        host::PublicCommand::sendMessage(client_, message);
        remove();
    });
}

// Fits a phrase into a row, with the margin `left` on both sides: a row 301 wide with a margin of
// 10 leaves 281 for the text. The row must have its size already.
void ChatPanel::addPhrase(Node& row, const std::string& phrase, float left, float fontSize) {
    const auto label = row.add(create<Label>(phrase, GLOBAL_FONT_NAME_IOS(), fontSize));
    label->setMaxWidth(row.size().width - 2 * left);
    label->setAnchor(0, 0.5F);
    label->setPosition(left, row.size().height / 2);
    // The label is a child of the row that holds this handler, so a raw pointer will do. If the
    // row is a Sprite, its background is tinted too; otherwise the cast gives null and only the
    // text changes colour.
    sendOnTap(row, phrase, [label = label.get(), sprite = dynamic_cast<Sprite*>(&row)](bool on) {
        label->setColor(on ? HIGHLIGHT_COLOR : WHITE);
        if (sprite) sprite->setColor(on ? HIGHLIGHT_COLOR : WHITE);
    });
}

// `face` is the number in both the picture's name and the message, so sad faces come with
// SAD_FACE_OFFSET already added.
void ChatPanel::createEmotion(Node& parent, int face, Point place, float scale) {
    const auto button = parent.add(create<Sprite>("chat_" + std::to_string(face) + ".png"));
    button->setPosition(place);
    button->setScale(scale);
    // A child of the face, so it takes on the face's scale; -1 puts it behind.
    const auto highlight = button->add(create<Sprite>("chaticon_cur.png"), -1);
    highlight->setPosition(button->size().center());
    highlight->setVisible(false);
    sendOnTap(*button, ChatText::faceMessage(face),
              [light = highlight.get()](bool on) { light->setVisible(on); });
}

// Hides the helper of the same name from PopupHelpers inside these classes. That one also listens
// to the back key; this one handles taps only.
void ChatPanel::addCloseButton(Node& parent, Point place, const std::string& pressed) {
    const auto close = parent.add(create<Button>("Common/common_btn_close.png", pressed), 9);
    close->setName("chatClose");
    close->setPosition(place);
    close->onTap([this] { remove(); });
}

Ref<Node> ChatPanel::addSidePanel(float width) {
    addDimOverlay(*this, OVERLAY_OPACITY);
    const float height = screenSize().height;
    const auto panel = add(create<Sprite>("Common/bg_loadingmask.png"));
    panel->setSlice(SIDE_SLICE_MARGIN, SIDE_SLICE_MARGIN, SIDE_SLICE_MARGIN, SIDE_SLICE_MARGIN);
    panel->setSize({width, height});
    // Centred at half its own size, so the lower left corner lies on the widget's origin. The
    // close button's centre sits on the right edge, 50 below the top.
    panel->setPosition(panel->size().center());
    addCloseButton(*panel, {width, height - 50}, "Common/common_btn_close.png");
    return panel;
}

void ChatWidget::init() {
    constexpr float WIDTH = 432;
    constexpr Size PHRASE_SIZE{392, 51};
    constexpr float GAP = 10;
    ChatPanel::init();
    const auto panel = addSidePanel(WIDTH);
    const float rowSpacing = PHRASE_SIZE.height + GAP;
    const auto list =
        addList(*panel, {10, 8, WIDTH - 10, panel->size().height - 20}, PHRASES.size(), rowSpacing);
    // Replaces the height set by addList, because the last row needs no gap below it: 61 * 28 - 10
    // = 1698. The first row then starts at the top and the last one ends at 0.
    list->setInnerSize({WIDTH - 10, rowSpacing * PHRASES.size() - GAP});
    float top = list->innerSize().height;
    for (const char* phrase : PHRASES) {
        const auto row = list->content()->add(create<Sprite>("chat_text_bg.png"));
        row->setPosition(PHRASE_SIZE.width / 2, top - PHRASE_SIZE.height / 2);
        addPhrase(*row, phrase, 24, 25);
        top -= rowSpacing;
    }
}

// Shows both sets in blocks of three columns with seven faces each, filled from top to bottom. The
// happy columns are at x 60, 145 and 230, the sad ones at 325, 410 and 495.
void EmotionWidget::init() {
    constexpr int FACES_PER_COLUMN = 7;
    constexpr float FACE_SPACING = 85;
    ChatPanel::init();
    const auto panel = addSidePanel(555);
    for (int i = 0; i < ChatText::FACES_PER_SET; ++i) {
        // Face 8 has i = 7, which gives column 1 and the top row: (85, 560) before the shift of
        // its set.
        const int column = i / FACES_PER_COLUMN;
        const Point place{static_cast<float>(column) * FACE_SPACING,
                          560 - static_cast<float>(i % FACES_PER_COLUMN) * FACE_SPACING};
        createEmotion(*panel, i + 1, place + Point{60, 0}, 0.5F);
        // The same place in the second block, with the numbers 1001 to 1021.
        createEmotion(*panel, i + 1 + ChatText::SAD_FACE_OFFSET, place + Point{325, 0}, 0.5F);
    }
}

void TalkWidget::init() {
    ChatPanel::init();
    const auto shade = addDimOverlay(*this, OVERLAY_OPACITY);
    // The widget's origin is the centre of the screen, so the shade moves back by half a screen to
    // cover it. On a 960 by 640 screen it goes to (-480, -320).
    shade->setPosition(Point{} - screenSize().center());
    shade->setTouchEnabled(false);  // lets the player use the table beside the panel
    const auto panel = add(create<Sprite>(PANEL_PICTURE));
    panel->setSlice(TALK_SLICE_MARGIN, TALK_SLICE_MARGIN, TALK_SLICE_MARGIN, TALK_SLICE_MARGIN);
    panel->setSize({840, 550});
    // The panel reaches from (-420, -275) to (420, 275), so this is 40 from its right edge and 27
    // from its top.
    addCloseButton(*this, {380, 248}, "Common/common_btn_close_on.png");
    initCommonLanguage();
    initCommonFace();
    onBackKey(*this, [this] { remove(); });
}

void TalkWidget::initCommonLanguage() {
    constexpr float PHRASE_HEIGHT = 48;
    // A list is placed by its lower left corner; subtracting half of LIST_SIZE centres it on
    // (-150, -25). The eight rows need 384 of height and 320 are visible, so the list scrolls.
    const auto phrases = addList(
        *this, {-150 - LIST_SIZE.width / 2, -25 - LIST_SIZE.height / 2, LIST_SIZE.width, LIST_SIZE.height},
        SHORT_PHRASES.size(), PHRASE_HEIGHT);
    float top = phrases->innerSize().height;
    for (const char* phrase : SHORT_PHRASES) {
        const auto row = phrases->content()->add(create<Panel>(Size{LIST_SIZE.width, PHRASE_HEIGHT}));
        // Lowers `top` before using it, because a row is placed by its lower edge: the first at
        // 336, the last at 0.
        row->setPosition(0, top -= PHRASE_HEIGHT);
        addPhrase(*row, phrase, 10, 30);
    }
}

void TalkWidget::initCommonFace() {
    constexpr int FACE_COUNT = 8;
    constexpr int FACES_PER_ROW = 3;
    constexpr float FACE_ROW_HEIGHT = 146;
    // The row count is rounded up: (8 + 3 - 1) / 3 = 3 rows, which makes the inner height 438.
    const auto faces = addList(
        *this, {210 - LIST_SIZE.width / 2, -25 - LIST_SIZE.height / 2, LIST_SIZE.width, LIST_SIZE.height},
        (FACE_COUNT + FACES_PER_ROW - 1) / FACES_PER_ROW, FACE_ROW_HEIGHT);
    for (int i = 0; i < FACE_COUNT; ++i) {
        const int row = i / FACES_PER_ROW;
        // Centre of the cell. The last face, i = 7, is in row 2 and column 1, at (150.5, 73).
        const Point place{(static_cast<float>(i % FACES_PER_ROW) + 0.5F) * LIST_SIZE.width / FACES_PER_ROW,
                          faces->innerSize().height - (static_cast<float>(row) + 0.5F) * FACE_ROW_HEIGHT};
        createEmotion(*faces->content(), i + 1, place, 0.6F);
    }
}

}  // namespace slots
