// Saves a picture of a single asset as the game draws it. For work on art and layouts.

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <map>
#include <span>
#include <string>
#include <vector>

#include "engine/Engine.h"
#include "engine/base/Log.h"
#include "engine/layout/LayoutLoader.h"
#include "engine/particles/ParticleEmitter.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/skeleton/SkeletonData.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Panel.h"
#include "engine/widgets/Sprite.h"

namespace {
using namespace engine;

constexpr const char* USAGE =
    R"(peek [--size WxH] [--with SHEET.plist]... KIND NAME ... OUT.png

  peek skeleton Slots/slotFarm/resources/Spine/animation0 animation 0.5 out.png  the pose after half a second
  peek skeleton Slots/slotFarm/resources/Spine/animation0 out.png                all animations, a row each
  peek particle Slots/slotFarm/resources/Slots_freespin_particle.plist 1 out.png after one second
  peek layout   Slots/SlotsCommon/Slots_BottomBar out.png                        needs its sheets: --with
  peek sheet    Slots/SlotsCommon/SlotsCommon.plist out.png                      all frames with their names
  peek picture  Slots/slotFarm/resources/Slots_bg1.png out.png

Names are paths below assets/ and the rendered folder.
)";

using Words = std::span<const std::string>;

// Exits with 2, so that a wrong call differs from the 1 that main() returns for a failed picture.
[[noreturn]] void exitWithUsage() {
    std::fputs(USAGE, stderr);
    std::exit(2);
}

Scene& scene() {
    return *Engine::get().director().runningScene();
}

void showCentered(const Ref<Node>& node) {
    node->setPosition(screenSize().center());
    scene().add(node);
}

// Adds 0.5 to round to the nearest whole tick. Text that isn't a number counts as 0 seconds.
void play(const std::string& seconds) {
    Engine::get().step(static_cast<int>(std::atof(seconds.c_str()) / Director::TICK + 0.5));
}

// Shows poses of an animation side by side, from its beginning to its end.
void showAnimation(const std::string& path, const std::string& name, float top, float height) {
    constexpr int POSES = 8;
    const float width = screenSize().width / POSES;
    for (int i = 0; i < POSES; ++i) {
        auto skeleton = scene().add(create<Skeleton>(path));
        const Rect shape = skeleton->bounds();
        // Only shrinks: a skeleton smaller than its cell keeps its size.
        skeleton->setScale(std::min({1.0F, width / shape.width, height / shape.height}));
        skeleton->setPosition(width * (static_cast<float>(i) + 0.5F), top - height / 2);
        skeleton->play(name);
        // Divides by one less than the number of poses, so that the first is at 0/7 and the last
        // at 7/7 of the duration.
        skeleton->advance(skeleton->duration(name) * i / (POSES - 1));
        // Freezes the pose, so that later engine steps don't move it on.
        skeleton->setTimeScale(0);
    }
    auto label = scene().add(create<Label>(name, "", 14.0F));
    label->setPosition(label->size().width / 2 + 6, top - 10);
}

void showAllAnimations(const std::string& path) {
    const auto data = SkeletonData::load(path);
    // A skeleton without animations counts as one row, which avoids a division by zero.
    const float height =
        screenSize().height / static_cast<float>(std::max<std::size_t>(data->animations.size(), 1));
    float top = screenSize().height;
    for (const auto& [name, animation] : data->animations) {
        showAnimation(path, name, top, height);
        top -= height;
    }
}

void showSkeleton(Words words) {
    // The words exclude the kind and the output file. An animation needs its time too: with a name
    // alone, all animations are shown.
    if (words.size() < 3) return showAllAnimations(words[0]);
    auto skeleton = create<Skeleton>(words[0]);
    // The skeleton must be in the scene before play() steps the engine, which is what advances it.
    showCentered(skeleton);
    skeleton->play(words[1]);
    play(words[2]);
}

void showParticles(Words words) {
    showCentered(create<ParticleEmitter>(words[0]));
    play(words.size() > 1 ? words[1] : "1");
}

void showLayout(Words words) {
    const auto layout = loadLayout(words[0]);
    if (!layout) return;  // loadLayout() has logged the reason
    // The offset of the lower left corner that centers the layout: on a screen 800 wide, a layout
    // of 600 begins at 400 - 300 = 100. It is negative for a layout larger than the screen.
    const Point free = screenSize().center() - layout->size().center();
    layout->setPosition(free.x, free.y);
    layout->setAnchor(0, 0);
    scene().add(layout);
}

void showSheet(Words words) {
    const auto frames = Engine::get().pictures().loadSheet(words[0]);
    constexpr float LINE = 12;
    const Size screen = screenSize();
    // Gives about 1.5 times as many columns as rows: 24 frames make sqrt(36) = 6 columns and 4
    // rows. An empty sheet still gets one column, since the cell width is divided by it.
    const auto columns = std::max(1, static_cast<int>(std::ceil(std::sqrt(frames.size() * 1.5))));
    const float cell = screen.width / static_cast<float>(columns);
    Point at{0, screen.height};
    for (const auto& [name, frame] : frames) {
        auto sprite = scene().add(create<Sprite>());
        sprite->setFrame(frame);
        const Size size = frame->size;
        const float room = cell - LINE;
        sprite->setScale(std::min({1.0F, room / size.width, room / size.height}));
        // Moves the picture up by half a text line, because the name takes the lowest line of the
        // cell. In a cell of 100, the picture has the upper 88.
        sprite->setPosition(at.x + cell / 2, at.y - cell / 2 + LINE / 2);
        auto label = scene().add(create<Label>(name, "", LINE * 0.8F));
        label->setMaxWidth(cell - 2);
        label->setPosition(at.x + cell / 2, at.y - cell + LINE / 2);
        at.x += cell;
        // The extra unit absorbs rounding in the cell width, which could otherwise push the last
        // column into the next row.
        if (at.x + cell > screen.width + 1) at = {0, at.y - cell};
    }
}

void showPicture(Words words) {
    auto sprite = create<Sprite>(words[0]);
    const Size screen = screenSize();
    sprite->setScale(
        std::min({1.0F, screen.width / sprite->size().width, screen.height / sprite->size().height}));
    showCentered(sprite);
}

// Each function receives the words between the kind and the output file.
const std::map<std::string, void (*)(Words)> KINDS{
    {"skeleton", showSkeleton}, {"particle", showParticles}, {"layout", showLayout},
    {"sheet", showSheet},       {"picture", showPicture},
};
}  // namespace

int main(int count, char** arguments) {
    std::vector<std::string> words(arguments + 1, arguments + count);
    EngineOptions options;
    options.headless = true;
    options.searchRoots = {ASSETS_FOLDER, RENDERED_FOLDER};
    std::vector<std::string> sheets;
    // Options come in pairs of name and value, and each round removes one pair. What remains
    // begins with the kind.
    while (words.size() > 2 && words[0].starts_with("--")) {
        if (words[0] == "--with") {
            sheets.push_back(words[1]);
        } else if (words[0] != "--size" || std::sscanf(words[1].c_str(), "%fx%f", &options.window.width,
                                                       &options.window.height) != 2) {
            exitWithUsage();
        }
        words.erase(words.begin(), words.begin() + 2);
    }
    // Three words are the least: kind, name and output file. The functions rely on this when they
    // read their first word unchecked.
    if (words.size() < 3 || !KINDS.contains(words[0])) exitWithUsage();

    Engine engine(options);
    // Sheets must be loaded before the asset is created, since a layout looks for its frames in
    // them.
    for (const auto& sheet : sheets) engine.pictures().addSheet(sheet);
    // scene() dereferences the running scene, so there must be one before anything is added.
    engine.director().replaceScene(create<Scene>());
    engine.step();
    scene().add(create<Panel>(screenSize(), Color{70, 80, 100, 255}));
    KINDS.at(words[0])(Words(words).subspan(1, words.size() - 2));
    // A logged error fails the call even if the picture was saved, so a script notices an asset
    // that was drawn incompletely.
    return engine.saveScreenshot(words.back()) && Log::errorCount() == 0 ? 0 : 1;
}
