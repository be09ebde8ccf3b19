/*
 * Checks labels, layouts and scroll views in an engine that has no renderer, by their sizes, texts
 * and positions instead of by pixels. Layouts are built from JSON in the tests, and the log's
 * error count shows which faults in them were reported. Scroll views get their touches through the
 * engine's director, and steps of the engine between the touches let drags and flings take effect.
 */
#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/layout/LayoutLoader.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/ScrollView.h"

namespace engine {
namespace {

EngineOptions withoutScreen() {
    EngineOptions options;
    options.hasRenderer = false;
    return options;
}

struct WidgetsTest : testing::Test {
    Engine engine{withoutScreen()};

    WidgetsTest() {
        Log::setSink([](LogLevel, std::string_view) {});
        // Comes after the engine is built, so errors logged during its construction do not count
        // in the tests.
        Log::reset();
    }
    ~WidgetsTest() override { Log::setSink({}); }
};

TEST_F(WidgetsTest, LabelSizeIsUpdatedImmediately) {
    auto label = create<Label>("Größe", "Avenir-Black", 20);
    const Size small = label->size();
    EXPECT_GT(small.width, 40);
    label->setFontSize(60);
    // Three times the font size gives three times the width. No step of the engine lies in
    // between, so the label must measure itself in the setter.
    EXPECT_NEAR(label->size().width, small.width * 3, 0.01F);
    label->setMaxWidth(90);
    EXPECT_NEAR(label->size().width, 90, 0.01F);

    // A maximum of 0 means no limit, so the label is as wide as its text again.
    label->setMaxWidth(0);
    label->setFontSize(20);
    label->setText("one two three\nfour");
    const float oneLine = small.height;
    EXPECT_NEAR(label->size().height, 2 * oneLine, 0.01F);
    // The box is 80 wide, so "one two three" no longer fits on one line and wraps: two lines and
    // "four" make three. The height of 0 does not limit the text.
    label->setBox({80, 0}, Align::Left);
    EXPECT_NEAR(label->size().height, 3 * oneLine, 0.01F);
    EXPECT_EQ(label->size().width, 80);
    label->setText("\xC3");  // a name cut within a character
    label->setText("");
    EXPECT_NEAR(label->size().height, oneLine, 0.01F);
}

TEST_F(WidgetsTest, LayoutSkipsInvalidElements) {
    const Json layout = Json::parse(R"({"kind":"panel","name":"root","width":400,"height":100,"children":[
        {"kind":"hologram","children":[{"kind":"text","name":"count","text":"0","fontSize":"large","z":3}]},
        "rubbish",
        {"kind":"button","name":"spin","x":30,"y":40,"pictures":["missing.png"],"title":"Spin"}]})");
    const auto root = buildLayout(layout, "test");
    EXPECT_EQ(root->size(), (Size{400, 100}));
    // The unknown kind does not take its child with it, and the font size of the wrong type does
    // not prevent the text from being built.
    EXPECT_EQ(root->find<Label>("count")->text(), "0");
    const auto spin = root->find<Button>("spin");
    EXPECT_EQ(spin->position(), (Point{30, 40}));
    EXPECT_EQ(spin->title()->text(), "Spin");
    EXPECT_EQ(Log::errorCount(), 3);  // for the kind, the child and the picture
    EXPECT_EQ(loadLayout("not/there"), nullptr);
    EXPECT_EQ(Log::errorCount(), 4);
}

TEST_F(WidgetsTest, MissingLayoutElementGetsAPlaceholder) {
    const auto root = buildLayout(Json::parse(R"({"kind":"panel","width":400,"height":100})"), "test");
    const auto panel = need(*root, "panel");
    // The panel is itself a placeholder, so this is the second missing element. Callers can go on
    // using what they get without checking for null.
    const auto exit = need<Button>(*panel, "exit");
    EXPECT_GT(exit->size().width, 0) << "the placeholder of a button is visible";
    // The first call has left its placeholder in the panel, so the second call finds the same
    // button.
    EXPECT_EQ(need<Button>(*panel, "exit"), exit);
    EXPECT_EQ(Log::errorCount(), 1) << "only the first missing element is logged";
}

TEST_F(WidgetsTest, ScrollViewTakesOverDragsFromItsChildren) {
    auto scene = create<Scene>();
    auto scroll = scene->add(create<ScrollView>(Size{400, 200}));
    scroll->setInnerSize({1000, 200});
    auto tile = scroll->content()->add(create<Node>());
    tile->setSize({300, 200});
    std::string phases;
    tile->onTouch(
        [&](Node&, const Touch& touch) { phases += std::to_string(static_cast<int>(touch.phase)); });
    auto& director = engine.director();
    director.replaceScene(scene);
    engine.step(15);  // long enough to accept taps

    director.pointerDown({200, 100});
    director.pointerMove({195, 100});
    engine.step();
    director.pointerMove({100, 100});
    engine.step();
    // The digits are the phases the tile received: one for the press, one for the small move of 5
    // points, and a last one when the list takes the finger over.
    EXPECT_EQ(phases, "013");
    // The content follows the finger over the whole way from 200 to 100, including the part before
    // the list took over.
    EXPECT_EQ(tile->worldPosition().x, -100);
    // Pulls the content far beyond its start. After the release it needs some time to move back.
    director.pointerMove({900, 100});
    engine.step();
    director.pointerUp({900, 100});
    engine.step(300);
    EXPECT_EQ(scroll->percent(), 0);  // has returned from beyond its end
    EXPECT_EQ(tile->worldPosition().x, 0);

    director.pointerDown({390, 100});  // a fling that a second press stops
    for (float x = 390; x > 250; x -= 20) {
        director.pointerMove({x, 100});
        engine.step();
    }
    director.pointerUp({250, 100});
    engine.step(5);
    phases.clear();
    director.pointerDown({50, 100});
    engine.step();
    // Measured one step after the press. The position must be the same 30 steps later and also
    // after the release, so the fling does not resume.
    const double stopped = scroll->percent();
    engine.step(30);
    director.pointerUp({50, 100});
    engine.step(30);
    EXPECT_EQ(scroll->percent(), stopped);
    // The press that stops a fling belongs to the list alone, and the tile hears nothing of it.
    EXPECT_EQ(phases, "");

    scroll->jumpToPercent(0);  // a thumb rests on the list while another finger drags it
    constexpr FingerId THUMB = 1;
    director.pointerDown({390, 100}, THUMB);
    director.pointerDown({350, 100});
    director.pointerMove({150, 100});
    director.pointerMove({391, 100}, THUMB);
    engine.step();
    // The list follows the finger that drags, from 350 to 150. The thumb's move by one point
    // neither adds to this nor takes the drag away.
    EXPECT_EQ(tile->worldPosition().x, -200);
    director.pointerUp({150, 100});
    director.pointerUp({391, 100}, THUMB);
    engine.step();

    scroll->jumpToPercent(50);
    // The content is 1000 wide and the view 400, so it can move by 600, and half of that is 300.
    EXPECT_EQ(tile->worldPosition().x, -300);
    scroll->setInnerSize({100, 200});  // the content fits into the view
    scroll->jumpToPercent(50);
    // With nothing to scroll there is no range to take a percentage of, and the result is 0.
    EXPECT_EQ(scroll->percent(), 0);
}

}  // namespace
}  // namespace engine
