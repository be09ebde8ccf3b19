/*
 * Builds a pulsing chest, turning rays and a store link from a layout, with the whole banner as
 * the tap target. The availability of the chips tab governs the banner's touch, while the
 * countdown appears in the title of the inner button.
 */
#include "host/widget/EmbedPromotionView.h"

#include "engine/layout/LayoutLoader.h"
#include "engine/scene/Action.h"
#include "engine/widgets/Sprite.h"
#include "host/platform/ScriptProxy.h"
#include "host/widget/DisableUntilReady.h"
#include "host/widget/HallArt.h"

namespace host {

using namespace engine;

void EmbedPromotionView::init() {
    setAnchor(0.5f, 0.5f);
    auto banner = loadLayout("Hall/Promotion");
    // Without its layout the node stays empty and accepts no taps.
    if (!banner) return;
    setSize(banner->size());
    add(banner);
    localizeTexts(*banner);
    need(*banner, "chest")
        ->run(act::forever(act::sequence(
            {act::scaleTo(0.8, 1.06f, Ease::sineInOut()), act::scaleTo(0.8, 1, Ease::sineInOut())})));
    need(*banner, "rays")->run(act::forever(act::rotateBy(20, 360)));
    setName("promotion");
    onPress(*this, [] { ScriptProxy::displayStoreView(StoreTab::CHIPS, "GetMoreChips"); });
    const auto button = need<Button>(*banner, "getChips");
    button->setTouchEnabled(false);  // lets the whole banner accept the tap
    // Must follow localizeTexts(), because the title's text at this point is the one restored
    // after a countdown.
    disableWhileSoldOut(*this, *button->title(), StoreTab::CHIPS);
}

}  // namespace host
