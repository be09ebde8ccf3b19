#include "Common/Widget/Table/ChatPanel.h"

#include <array>

#include "Common/GlobalConfig.h"
#include "Common/Widget/PopupHelpers.h"
#include "Common/Widget/Table/ChatText.h"
#include "engine/widgets/ScrollView.h"
#include "host/service/HostCommands.h"

namespace slots {
namespace {

constexpr std::uint8_t SHADE = 180;
constexpr Color MARKED{255, 255, 0};
constexpr const char* PANEL = "Common/PromptView/prompt_view_bg2.png";
constexpr float TALK_CORNER = 70;
constexpr float SIDE_CORNER = 30;
constexpr Size LIST{301, 320};  // of phrases, and of faces beside them

// They travel as they stand here: every player reads them in English.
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

// Rows from the top down, `apart` from one to the next.
Ref<ScrollView> addList(Node& parent, Rect place, std::size_t rows, float apart) {
    const auto list =
        parent.add(create<ScrollView>(Size{place.width, place.height}, ScrollView::Direction::Vertical));
    list->setPosition(place.x, place.y);
    list->setClipping(true);
    list->setInnerSize({place.width, apart * static_cast<float>(rows)});
    return list;
}

}  // namespace

void ChatPanel::init() {
    faces_ = SheetInUse(ChatText::FACES_SHEET);
}

void ChatPanel::onPick(Node& choice, std::string message, std::function<void(bool)> mark) {
    choice.onTouch([this, message = std::move(message), mark = std::move(mark)](Node&, const Touch& touch) {
        mark(touch.phase == TouchPhase::Began || touch.phase == TouchPhase::Moved);
        if (touch.phase != TouchPhase::Ended) return;
        host::PublicCommand::sendMessage(client_, message);
        remove();
    });
}

void ChatPanel::addPhrase(Node& row, const std::string& phrase, float left, float fontSize) {
    const auto label = row.add(create<Label>(phrase, GLOBAL_FONT_NAME_IOS(), fontSize));
    label->setMaxWidth(row.size().width - 2 * left);
    label->setAnchor(0, 0.5F);
    label->setPosition(left, row.size().height / 2);
    onPick(row, phrase, [label = label.get(), sprite = dynamic_cast<Sprite*>(&row)](bool on) {
        label->setColor(on ? MARKED : WHITE);
        if (sprite) sprite->setColor(on ? MARKED : WHITE);
    });
}

void ChatPanel::createEmotion(Node& parent, int face, Point place, float scale) {
    const auto button = parent.add(create<Sprite>("chat_" + std::to_string(face) + ".png"));
    button->setPosition(place);
    button->setScale(scale);
    const auto highlight = button->add(create<Sprite>("chaticon_cur.png"), -1);
    highlight->setPosition(button->size().center());
    highlight->setVisible(false);
    onPick(*button, ChatText::faceMessage(face),
           [light = highlight.get()](bool on) { light->setVisible(on); });
}

void ChatPanel::addCloseButton(Node& parent, Point place, const std::string& pressed) {
    const auto close = parent.add(create<Button>("Common/common_btn_close.png", pressed), 9);
    close->setName("chatClose");
    close->setPosition(place);
    close->onTap([this] { remove(); });
}

Ref<Node> ChatPanel::addSidePanel(float width) {
    addShade(*this, SHADE);
    const float height = screenSize().height;
    const auto panel = add(create<Sprite>("Common/bg_loadingmask.png"));
    panel->setSlice(SIDE_CORNER, SIDE_CORNER, SIDE_CORNER, SIDE_CORNER);
    panel->setSize({width, height});
    panel->setPosition(panel->size().center());
    addCloseButton(*panel, {width, height - 50}, "Common/common_btn_close.png");
    return panel;
}

void ChatWidget::init() {
    constexpr float WIDTH = 432;
    constexpr Size PHRASE{392, 51};
    constexpr float GAP = 10;
    ChatPanel::init();
    const auto panel = addSidePanel(WIDTH);
    const float apart = PHRASE.height + GAP;
    const auto list = addList(*panel, {10, 8, WIDTH - 10, panel->size().height - 20}, PHRASES.size(), apart);
    list->setInnerSize({WIDTH - 10, apart * PHRASES.size() - GAP});
    float top = list->innerSize().height;
    for (const char* phrase : PHRASES) {
        const auto row = list->content()->add(create<Sprite>("chat_text_bg.png"));
        row->setPosition(PHRASE.width / 2, top - PHRASE.height / 2);
        addPhrase(*row, phrase, 24, 25);
        top -= apart;
    }
}

void EmotionWidget::init() {
    constexpr int OF_A_SET = 21;
    constexpr int OF_A_COLUMN = 7;
    constexpr int SAD = 1000;
    constexpr float APART = 85;
    ChatPanel::init();
    const auto panel = addSidePanel(555);
    for (int i = 0; i < OF_A_SET; ++i) {
        const int column = i / OF_A_COLUMN;
        const Point place{static_cast<float>(column) * APART,
                          560 - static_cast<float>(i % OF_A_COLUMN) * APART};
        createEmotion(*panel, i + 1, place + Point{60, 0}, 0.5F);
        createEmotion(*panel, i + 1 + SAD, place + Point{325, 0}, 0.5F);
    }
}

void TalkWidget::init() {
    ChatPanel::init();
    const auto shade = addShade(*this, SHADE);
    shade->setPosition(Point{} - screenSize().center());
    shade->setTouchEnabled(false);  // the table beside the panel can be played on
    const auto panel = add(create<Sprite>(PANEL));
    panel->setSlice(TALK_CORNER, TALK_CORNER, TALK_CORNER, TALK_CORNER);
    panel->setSize({840, 550});
    addCloseButton(*this, {380, 248}, "Common/common_btn_close_on.png");
    initCommonLanguage();
    initCommonFace();
    onBackKey(*this, [this] { remove(); });
}

void TalkWidget::initCommonLanguage() {
    constexpr float PHRASE_HEIGHT = 48;
    const auto phrases =
        addList(*this, {-150 - LIST.width / 2, -25 - LIST.height / 2, LIST.width, LIST.height},
                SHORT_PHRASES.size(), PHRASE_HEIGHT);
    float top = phrases->innerSize().height;
    for (const char* phrase : SHORT_PHRASES) {
        const auto row = phrases->content()->add(create<Panel>(Size{LIST.width, PHRASE_HEIGHT}));
        row->setPosition(0, top -= PHRASE_HEIGHT);
        addPhrase(*row, phrase, 10, 30);
    }
}

void TalkWidget::initCommonFace() {
    constexpr int FACES = 8;
    constexpr int OF_A_ROW = 3;
    constexpr float FACES_APART = 146;
    const auto faces = addList(*this, {210 - LIST.width / 2, -25 - LIST.height / 2, LIST.width, LIST.height},
                               (FACES + OF_A_ROW - 1) / OF_A_ROW, FACES_APART);
    for (int i = 0; i < FACES; ++i) {
        const int row = i / OF_A_ROW;
        const Point place{(static_cast<float>(i % OF_A_ROW) + 0.5F) * LIST.width / OF_A_ROW,
                          faces->innerSize().height - (static_cast<float>(row) + 0.5F) * FACES_APART};
        createEmotion(*faces->content(), i + 1, place, 0.6F);
    }
}

}  // namespace slots
