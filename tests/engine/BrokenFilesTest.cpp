/*
 * Feeds damaged asset files to a headless engine and checks that loading, running and drawing them
 * neither throws nor reports an error. A table pairs the valid JSON of a file with a function that
 * builds a node from it. The test writes the valid files first, then swaps one value at a time,
 * rewrites the file and puts the loaded node into a fresh scene. The log sink and the error
 * handler are shared by the whole program, so the test clears both at the end.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/Engine.h"
#include "engine/base/ErrorHandler.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/layout/LayoutLoader.h"
#include "engine/particles/ParticleEmitter.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/widgets/BitmapLabel.h"
#include "engine/widgets/Sprite.h"
#include "tests/JsonPointers.h"
#include "tests/engine/PictureFiles.h"

namespace engine {
namespace {

// load() reads the file from disk, so the file must be written first. It may return null, and then
// the scene stays empty.
struct Kind {
    const char* file;
    const char* content;
    std::function<Ref<Node>()> load;
};

const Kind KINDS[] = {
    {"a.json",
     R"({"bones":[{"name":"root"},{"name":"arm","parent":"root","x":1,"rotation":30,"scaleX":2}],
         "slots":[{"name":"arm","bone":"arm","picture":"p","x":1,"color":[9,9,9,9],"blend":"add"}],
         "boxes":[{"name":"0","bone":"arm","points":[[0,0],[9,0],[9,9]]}],
         "animations":{"go":{"duration":0.1,"bones":{"arm":{"move":[[0,1,2,"in"],[1,3,4]],"turn":[[0,5]]}},
             "slots":{"arm":{"color":[[0,1,2,3,4]],"picture":[[0,"p"]]}},"events":[[0.05,"half"]]}}})",
     [] {
         // Plays the animation and looks up a box, so that the broken values are used and not just
         // parsed.
         auto skeleton = create<Skeleton>("a");
         skeleton->play("go", true);
         skeleton->boxAt({1, 1});
         return skeleton;
     }},
    {"a.atlas",
     R"({"page":"page.png","frames":{"p":{"x":1,"y":1,"w":9,"h":9,"offsetX":1,"offsetY":1,"sourceW":12,"sourceH":12}}})",
     [] {
         Engine::get().pictures().addSheet("a.atlas");
         auto sprite = create<Sprite>("p");
         // The sheet goes away while the sprite still uses its frame, so slicing and drawing have
         // to work without it.
         Engine::get().pictures().removeSheet("a.atlas");
         sprite->setSlice(1, 1, 1, 1);
         return sprite;
     }},
    {"a.fnt",
     R"({"page":"page.png","lineHeight":9,"glyphs":{"1":{"x":1,"y":1,"w":9,"h":9,"offsetX":1,"advance":9}}})",
     [] { return create<BitmapLabel>("a.fnt", "11"); }},
    {"a.plist",
     R"({"picture":"page.png","duration":1,"rate":300,"total":20,"life":[0.5,0.2],"positionX":[0,10],"angle":[90,20],
         "speed":[50,10],"gravityY":-100,"radial":[1,0],"startSize":[20,5],"endSize":[0,0],"startSpin":[0,9],
         "startColor":[255,255,255,255],"startColorVar":[0,0,0,0],"blend":"add","follow":false})",
     [] { return create<ParticleEmitter>("a.plist"); }},
    {"layout.json",
     R"({"kind":"panel","name":"root","width":90,"height":90,"fill":[1,2,3,4],"clip":true,"children":[
         {"kind":"button","x":3,"scale":2,"rotation":9,"pictures":["page.png"],"title":"Go","fontSize":9},
         {"kind":"text","text":"one two","fontSize":20,"width":30,"outline":[1,2,3],"outlineWidth":2,"maxWidth":40},
         {"kind":"picture","picture":"page.png","slice":[1,1,1,1],"width":40,"height":40,"z":2,"opacity":9},
         {"kind":"progress","picture":"page.png","percent":40}]})",
     [] { return loadLayout("layout"); }},
};

// Replaces each value of a file in turn by unexpected ones, loads the file and runs the engine for a moment.
TEST(BrokenFiles, NeverCrashTheEngine) {
    const auto folder = std::filesystem::temp_directory_path() / "broken";
    EngineOptions options;
    options.headless = true;
    options.window = {96, 64};
    options.searchRoots = {folder.string()};
    Engine engine(options);
    Log::setSink([](LogLevel, std::string_view) {});
    // An exception in a callback goes to this handler and does not leave step(), so
    // EXPECT_NO_THROW alone would miss it.
    setErrorHandler([](const std::string& message) { ADD_FAILURE() << message; });
    std::filesystem::create_directories(folder);
    // The page is 96 by 64 pixels, so the valid frames, which end at pixel 10, fit into it.
    writePicture(folder / "page.png", 96, std::vector<std::uint32_t>(96UL * 64));
    const auto write = [&](const Kind& kind, const std::string& text) {
        std::ofstream(folder / kind.file) << text;
    };
    for (const Kind& kind : KINDS) write(kind, kind.content);

    for (const Kind& kind : KINDS) {
        const Json valid = Json::parse(kind.content);
        for (const std::string& place : jsonPointersIn(valid)) {
            // The values are null, a negative number, zero, a number far beyond the integer range
            // and three values of other types. A place such as lineHeight in a.fnt is therefore
            // tested with seven files that differ from the valid one just there.
            for (const Json& wrongValue :
                 {Json(), Json(-1), Json(0), Json(1e30), Json("x"), Json::array({1}), Json::object()}) {
                Json broken = valid;
                broken[Json::json_pointer(place)] = wrongValue;
                write(kind, broken.dump());
                // Names the case in a failure message, for example a.fnt/lineHeight = -1.
                SCOPED_TRACE(std::string(kind.file) + place + " = " + wrongValue.dump());
                EXPECT_NO_THROW({
                    auto scene = create<Scene>();
                    engine.director().replaceScene(scene);
                    engine.step();  // frees what the last scene used, so that the file is read again
                    if (auto node = kind.load()) scene->add(node);
                    engine.step(3);
                    engine.drawFrame();
                });
            }
        }
        // Puts the valid text back, so that no second file is broken while the next kind is
        // tested.
        write(kind, kind.content);
    }
    setErrorHandler({});
    Log::setSink({});
}

}  // namespace
}  // namespace engine
