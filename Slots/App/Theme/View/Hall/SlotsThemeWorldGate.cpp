#include "Slots/App/Theme/View/Hall/SlotsThemeWorldGate.h"

#include "Slots/App/Theme/Controller/SlotsThemeGameManager.h"
#include "Slots/App/Theme/Controller/SlotsThemeResourceManager.h"
#include "engine/particles/ParticleEmitter.h"

namespace slots {
namespace {

constexpr Color UNAVAILABLE_TINT{100, 100, 100, 255};

}  // namespace

SlotsThemeWorldGate::SlotsThemeWorldGate(const SlotsThemeWorldConfig& world, const std::string& targetWorld)
    : ThemePackItem(targetWorld), world_(world) {}

void SlotsThemeWorldGate::init() {
    ThemePackItem::init();
    initBackground();
    addEntranceView();
    refreshState();
}

void SlotsThemeWorldGate::initBackground() {
    addPicture(world_.UIConfig.NextWorldConfig->backgroundImage, {0, world_.plateY}, PLATE);
    const auto sparks = add(create<ParticleEmitter>("SlotsTheme/Particle/entranceParticle.plist"), SPARKS);
    sparks->setPosition(0, -30);
    const bool isComingSoon = getName().empty();
    addPicture(
        isComingSoon ? "SlotsThemeWorldCommingsoon.png" : themeGame().getWorldEntranceInfoByName(getName()),
        {}, PICTURE);
    if (isComingSoon) addComingSoon(-46, 26, 160);
}

void SlotsThemeWorldGate::addEntranceView() {
    const ThemeGateLook& look = *world_.UIConfig.NextWorldConfig;
    const auto button = addPicture(look.entranceButton.image, look.entranceButton.pos, BUTTON);
    addPicture(look.entranceBackground.imageOn, look.entranceBackground.pos, ENTRANCE_BACKGROUND);
    if (getName().empty()) {
        button->setColor(UNAVAILABLE_TINT);
        return;
    }
    button->setName(getName());
    button->onTap([this] { themePacks().downloadWorld(getName()); });
}

void SlotsThemeWorldGate::refreshState() {
    const SlotsThemeResourceInfo* pack = themePacks().getWorldResourceInfo(getName());
    if (pack && packState(pack->versionCode) == DownloadState::Downloading) ShowLoading(0);
}

}  // namespace slots
