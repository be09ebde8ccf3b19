#include "Slots/App/Test/ServerAnswersView.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include "host/HostEvents.h"
#include "host/service/ServerInbox.h"

namespace slots {

namespace {

constexpr std::size_t MOST_ANSWERS = 12;
constexpr std::size_t MOST_BYTES = 600;  // of one answer: lists of machines go on for pages
constexpr float FONT_SIZE = 16;

// With blanks where a line may break.
std::string readable(const Json& fields) {
    std::string text;
    for (const char each : fields.dump()) {
        if (each == '"') continue;
        text += each;
        if (each == ',' || each == ':') text += ' ';
    }
    return text.size() > MOST_BYTES ? std::string(cutUtf8(text, MOST_BYTES)) + " ..." : text;
}

}  // namespace

void ServerAnswersView::init() {
    Panel::init();
    setFill(Color{0, 0, 0, 110});
    setClipping(true);
    text_ = add(create<Label>("", "", FONT_SIZE));
    text_->setAnchor(0, 1);
    setVisible(false);  // until there is something to read
}

void ServerAnswersView::listenToServer() {
    listen<host::ServerAnswer>(host::events(), [this](const host::ServerAnswer& answer) {
        write(fmt::format("{} {}", answer.name, readable(answer.fields)));
    });
    using Result = host::GameServiceErrorOrSuccessResponseMessage;
    listen<Result>(host::events(), [this](const Result& result) {
        write(result.succeeded
                  ? fmt::format("{}: done", result.command)
                  : fmt::format("{}: refused, {} {}", result.command, result.errorCode, result.errorMessage));
    });
}

void ServerAnswersView::setSize(Size size) {
    constexpr float MARGIN = 8;
    Panel::setSize(size);
    text_->setBox({size.width - 2 * MARGIN, size.height - MARGIN}, Align::Left, VerticalAlign::Top);
    text_->setPosition(MARGIN, size.height - MARGIN / 2);
}

void ServerAnswersView::write(std::string answer) {
    setVisible(true);
    answers_.push_front(std::move(answer));
    if (answers_.size() > MOST_ANSWERS) answers_.pop_back();
    text_->setText(fmt::format("{}", fmt::join(answers_, "\n")));
}

}  // namespace slots
