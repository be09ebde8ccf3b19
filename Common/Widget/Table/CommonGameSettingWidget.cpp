#include "Common/Widget/Table/CommonGameSettingWidget.h"

#include "Common/GlobalConfig.h"
#include "Common/Messages.h"
#include "Common/NotificationCenter.h"
#include "Common/TableGameUtil.h"
#include "Common/Widget/Table/TableTips.h"
#include "host/platform/ScriptProxy.h"
#include "host/service/GameServiceClientManager.h"
#include "host/view/ModalViewManager.h"

namespace slots {
namespace {

constexpr Size ROW_SIZE{300, 75};
constexpr float ROW_SPACING = 80;
constexpr double SLIDE_SECONDS = 0.2;
const std::string FOLDER = "Common/GameButton/";

bool isSeated() {
    const auto client = host::GameServiceClientManager::sharedInstance().getCurrentServiceClient();
    return client && client->getPlayerId() > 0;
}

void lobby() {
    post(ExitLobbyUiMessage{});
}

}  // namespace

void CommonGameSettingWidget::init() {
    setZ(-2);
    add(create<Panel>(screenSize()))->onTap([this] { startRemove(); });
    add(create<Sprite>(FOLDER + "game_setting_bg.png"))->setAnchor(0, 0);
    addEntry("game_btn_lobby", "LOBBY", [this] { onLobby(); });
    if (!delegate_.isRaceRoom) {
        addEntry("game_btn_sitdown", "SIT DOWN", [this] { TableGameUtil::onSitdown(minCarryChips_); });
        sitdownImg_ = rows_.back()->find<Sprite>("icon");
        sitdownText_ = rows_.back()->find<Label>("text");
        refreshBtns();
    }
    addEntry("game_btn_help", "HELP", delegate_.onHelp);
    addEntry("game_btn_music", "SOUND", [] { host::ScriptProxy::showSettingView(); });
    if (delegate_.onGuide) addEntry("game_btn_guide", "GUIDE", delegate_.onGuide);
}

void CommonGameSettingWidget::addEntry(const std::string& picture, const std::string& text,
                                       std::function<void()> action) {
    const auto row = add(create<Panel>(ROW_SIZE));
    row->setName(text);
    const auto backing = row->add(create<Sprite>(FOLDER + "game_btn_bg.png"));
    backing->setPosition(35, ROW_SIZE.height / 2);
    const auto icon = row->add(create<Sprite>(FOLDER + picture + ".png"));
    icon->setName("icon");
    icon->setPosition(backing->position());
    const auto label = row->add(create<Label>(I18N(text), GLOBAL_FONT_NAME_IOS(), 25.F));
    label->setName("text");
    label->setColor(Color{179, 167, 254});
    label->setAnchor(0, 0.5F);
    label->setPosition(80, ROW_SIZE.height / 2);

    rows_.push_back(row);
    row->setPosition(15, screenSize().height - 90);
    row->run(act::moveBy(SLIDE_SECONDS, {0, -ROW_SPACING * static_cast<float>(rows_.size())}));
    row->onTouch([this, picture, backing = backing.get(), icon = icon.get(), action = std::move(action)](
                     Node&, const Touch& touch) {
        const bool isHeld = touch.phase == TouchPhase::Began || touch.phase == TouchPhase::Moved;
        const std::string ending = isHeld ? "_on.png" : ".png";
        backing->setPicture(FOLDER + "game_btn_bg" + ending);
        icon->setPicture(FOLDER + picture + ending);
        if (touch.phase != TouchPhase::Ended || isClosing_) return;
        startRemove();
        if (action) action();
    });
}

void CommonGameSettingWidget::refreshBtns() {
    if (!sitdownImg_) return;
    sitdownImg_->setRotation(isSeated() ? 180.F : 0.F);
    sitdownText_->setText(I18N(isSeated() ? "STAND UP" : "SIT DOWN"));
}

void CommonGameSettingWidget::onLobby() {
    if (delegate_.onReturnBack) {
        delegate_.onReturnBack();
    } else if (isSeated()) {
        host::ModalViewManager::sharedInstance().showWidget(
            create<ExitWidget>("Are you sure to exit?", lobby));
    } else {
        lobby();
    }
}

void CommonGameSettingWidget::startRemove() {
    if (isClosing_) return;
    isClosing_ = true;
    for (std::size_t i = 0; i < rows_.size(); ++i)
        rows_[i]->run(act::sequence(
            {act::moveBy(SLIDE_SECONDS, {0, ROW_SPACING * static_cast<float>(i + 1)}), act::hide()}));
    after(SLIDE_SECONDS, [this] { remove(); });
}

}  // namespace slots
