#include "Slots/App/View/Public/BrokeWidget.h"

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "engine/graphics/ScopedSpriteSheet.h"

namespace slots {

namespace {

float claimFontSize() {
    if (language() == LANGUAGETYPE::SPANISH) return 32;
    if (language() == LANGUAGETYPE::ITALIAN) return 40;
    return 48;
}

}  // namespace

void BrokeWidget::loadUI() {
    const auto cover = add(create<Panel>(screenSize(), Color{0, 0, 0, 160}), -1);
    cover->setAnchor(0.5F, 0.5F);
    cover->setTouchEnabled(true);

    const Ref<Node> layout = GameUtil::widgetFromLayoutFile("Common/BrokeWidget");
    layout->setAnchor(0.5F, 0.5F);
    add(layout);
    if (const auto amount = layout->find<Label>("amount")) {
        amount->setText(GameUtil::formatNumberWithFormat(args_.bonus));
        amount->setVisible(false);
    }
    const auto background = need<Sprite>(*layout, "background");
    const bool isLast = args_.remain <= 0;
    background->setPicture(isLast ? "Common/broke/bg_lasthurrah.png" : "Common/broke/bg_bankcruptcy.png");
    addPictures(*background);
    addButtons(*background);
    scheduleUpdate();
}

void BrokeWidget::addPictures(Node& background) {
    // Needed only while the sprites are created, as they keep their pictures.
    const ScopedSpriteSheet sheet(localizedPath() + "hall_text.plist");
    const std::string kind = args_.remain <= 0 ? "bg_lasthurrah" : "bg_bankcruptcy";
    const auto addCaption = [&](const char* name, float y) {
        const auto caption = background.add(create<Sprite>(kind + name));
        caption->setPosition(background.size().width / 2, y);
    };
    addCaption("_title1.png", 424);
    addCaption("_title2.png", 368);
    if (args_.remain > 0) addCaption("_title3.png", 133);
}

void BrokeWidget::addButtons(Node& background) {
    const bool isLast = args_.remain <= 0;
    const Size size = background.size();
    const auto close = addCloseButton(background, "brokeClose", isLast ? 38 : 50, [this] { onDisappear(); });
    close->setPictures("Common/broke/btn_bankcruptcy_close.png", "Common/broke/btn_bankcruptcy_close_on.png");
    close->setTouchSize({45, 45});

    const auto claim = background.add(
        create<Button>("Common/broke/btn_bankcruptcy_cl.png", "Common/broke/btn_bankcruptcy_cl_on.png"));
    claim->setName("brokeClaim");
    claim->setPosition(size.width / 2, isLast ? 72.F : 75.F);
    claim->setTitle(I18N("CLAIM"), claimFontSize(), Color{18, 65, 0});
    claim->title()->setFont(GLOBAL_FONT_NAME_IOS());
    claim->title()->setMaxWidth(240);  // keeps the text clear of the button's round ends
    claim->setTouchSize({274, 73});
    claim->onTap([this] { onDisappear(); });
}

void BrokeWidget::update(double dt) {
    if (gameView() && gameView()->isBehindPage()) return;  // doesn't close by itself below another page
    showTime_ -= dt;
    if (showTime_ < 0) onDisappear();
}

void BrokeWidget::onDisappear() {
    if (args_.handler) args_.handler(args_.bonus);
    closeView();
}

}  // namespace slots
