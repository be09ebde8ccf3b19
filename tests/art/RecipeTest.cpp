#include <fmt/format.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <nlohmann/json.hpp>
#include <sstream>

#include "tools/artc/Lettering.h"
#include "tools/artc/Packer.h"
#include "tools/artc/Products.h"
#include "tools/artc/Recipe.h"
#include "tools/artc/ThemeKeys.h"

using namespace artc;
namespace fs = std::filesystem;

namespace {

// A temporary art folder with one library, one theme, and texts in German and English.
class RecipeTest : public testing::Test {
  protected:
    RecipeTest() {
        fs::remove_all(folder_);
        write("themes/plain.json",
              R"({"palette": {"red": "#ff0000"}, "n": 3, "scene": [{"shape": "dot", "r": 9, "x": 7}]})");
        write("texts/en.json", "{}");
        write("texts/de.json", R"({"WIN": "GEWINN", "win %s spins": "bringen %s Spiele"})");
        write("library/shapes.xml", R"(<library>
            <shape name="dot" r="5" color="${palette.red}"><circle id="${id}" r="${r}" fill="${color}"/><content/></shape>
            <motion name="hop" by="10" move="0 0 0; 0.5 0 ${-by}; 1 0 0"/></library>)");
        write("node_modules/@iconify-json/fluent-emoji/icons.json", R"({"icons": {}, "aliases": {}})");
    }
    ~RecipeTest() override { fs::remove_all(folder_); }

    void write(const std::string& file, const std::string& text) {
        fs::create_directories((folder_ / file).parent_path());
        std::ofstream(folder_ / file) << text;
    }

    std::string expanded(const std::string& recipe, const std::string& theme = "plain") {
        const Library library(folder_);
        Scope scope;
        library.loadTheme(theme, scope);
        pugi::xml_document from, into;
        EXPECT_TRUE(from.load_string(recipe.c_str()));
        Expander(library).expand(from.document_element(), into, scope);
        std::ostringstream text;
        into.print(text, "", pugi::format_raw);
        return text.str();
    }

    // Draws a product and returns the content of its JSON file.
    nlohmann::json draw(const std::string& product) {
        pugi::xml_document recipe;
        recipe.load_string(product.c_str());
        const fs::path file = folder_ / recipe.document_element().attribute("file").value();
        const Icons icons(folder_);
        artc::writeProduct({recipe.document_element(), {file}}, Painter(icons), Library(folder_));
        std::ifstream in(file);
        return nlohmann::json::parse(in);
    }

    fs::path folder_ = fs::temp_directory_path() / "art";
};

TrimmedPicture picture(int width, int height) {
    return {"", makeSurface(width, height), width, height, 0, 0, width, height};
}

}  // namespace

TEST_F(RecipeTest, ExpandsShapesLoopsAndTexts) {
    const std::pair<const char*, const char*> cases[]{
        {R"x(<a b="${n*2-1}"/>)x", R"x(<a b="5"/>)x"},
        {R"x(<a b="${n==3 ? 'yes' : 'no'} ${dark(palette.red,0.5)}"/>)x", R"x(<a b="yes #800000"/>)x"},
        {R"x(<a b="${grouped(n*100)} ${grouped(n*1000)} ${lastWord('OLD TOWN')}"/>)x",
         R"x(<a b="300 3,000 TOWN"/>)x"},
        {R"x(<g repeat="2"><a b="${i}"/><c/></g>)x", R"x(<a b="0"/><c/><a b="1"/><c/>)x"},
        {R"x(<a repeat="2..${n}" as="k" b="${k}"/>)x", R"x(<a b="2"/><a b="3"/>)x"},
        {R"x(<a each="3 4 5" as="k" if="k!=4" b="${k} ${index}"/>)x", R"x(<a b="3 0"/><a b="5 2"/>)x"},
        {R"x(<dot if="n==4"/>)x", ""},
        {R"x(<dot r="2" x="4"><b c="${n}"/></dot>)x",
         R"x(<g transform="translate(4 0)"><circle id="s1" r="2" fill="#ff0000"/><b c="3"/></g>)x"},
        {R"x(<draw shape="${scene.0.shape}" with="scene.0" color="blue"/>)x",
         R"x(<g transform="translate(7 0)"><circle id="s1" r="9" fill="blue"/></g>)x"},
        {R"x(<languages><a b="${lang} ${t('WIN')}"/></languages>)x",
         R"x(<a b="de GEWINN"/><a b="en WIN"/>)x"},
        {R"x(<languages><a b="${t('win %s spins',n)}"/></languages>)x",
         R"x(<a b="bringen 3 Spiele"/><a b="win 3 spins"/>)x"},
    };
    for (const auto& [recipe, result] : cases) EXPECT_EQ(expanded(recipe), result) << recipe;
    EXPECT_THROW(expanded(R"x(<dot colour="blue"/>)x"), std::runtime_error)
        << "a misspelt attribute must not pass";
    EXPECT_THROW(expanded(R"x(<a b="${nobody}"/>)x"), std::runtime_error);
    EXPECT_THROW(expanded(R"x(<a repeat="two"/>)x"), std::runtime_error);
}

TEST_F(RecipeTest, GradientsBecomeElements) {
    EXPECT_EQ(
        expanded(R"x(<a><b fill="down: #fff; ${palette.red} 0.5; #000"/></a>)x"),
        R"x(<a><linearGradient id="s1" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#fff"/>)x"
        R"x(<stop offset="0.5" stop-color="#ff0000" stop-opacity="0.5"/><stop offset="1" stop-color="#000"/>)x"
        R"x(</linearGradient><b fill="url(#s1)"/></a>)x");
    EXPECT_EQ(expanded(R"x(<a><b stroke="points 1 2 ${n}: 0.2 #fff; 0.9 #000"/></a>)x"),
              R"x(<a><radialGradient id="s1" gradientUnits="userSpaceOnUse" cx="1" cy="2" r="3">)x"
              R"x(<stop offset="0.2" stop-color="#fff"/><stop offset="0.9" stop-color="#000"/>)x"
              R"x(</radialGradient><b stroke="url(#s1)"/></a>)x");
    for (const char* wrong :
         {"dwon: #fff; #000", "down: #fff", "down: #fff; ", "1 2: #fff; #000", "down: #fff 1 1; #000"})
        EXPECT_THROW(expanded(fmt::format(R"(<a fill="{}"/>)", wrong)), std::runtime_error) << wrong;
}

TEST_F(RecipeTest, ExtendingThemeReplacesListsAsAWhole) {
    write("themes/heir.json", R"({"extends": "plain", "scene": [{"shape": "dot", "x": 2}]})");
    EXPECT_EQ(expanded(R"x(<a b="${n}"/><draw shape="dot" with="scene.0"/>)x", "heir"),
              expanded(R"x(<a b="3"/><dot x="2"/>)x"));
}

TEST_F(RecipeTest, RecipeForAThemeAppliesToExtendingThemes) {
    write("themes/common.json", "{}");
    write("themes/farm.json", R"({"extends": "common", "groups": "machine farm"})");
    write("themes/second.json", R"({"extends": "farm"})");
    const Library library(folder_);
    using Names = std::vector<std::string>;
    EXPECT_EQ(library.themes("farm"), (Names{"farm", "second"}));
    EXPECT_EQ(library.themes("second *farm"), (Names{"farm", "second"})) << "no theme is listed twice";
    EXPECT_EQ(library.themes("second"), Names{"second"});
    EXPECT_THROW(library.themes("fram"), std::runtime_error);
}

TEST_F(RecipeTest, MachineTitlesComeFromTheCatalogue) {
    write("../assets/Casion_GameConfigDataFileName.json",
          R"({"QVSlots": {"machines": [{"name": "plain", "descName": "Señor Café ÷ 2"}]}})");
    EXPECT_EQ(expanded(R"x(<a b="${title}" c="${written.plain}"/>)x"),
              R"x(<a b="SEÑOR CAFÉ ÷ 2" c="Señor Café ÷ 2"/>)x");
}

TEST_F(RecipeTest, UnreadThemeKeysAreReported) {
    write("themes/heir.json",
          R"({"extends": "plain", "groups": "farm frm", "pallete": {"red": "#f00"}, "n": 4})");
    const Library library(folder_);
    ThemeKeys keys(library);
    keys.addReadGroups("plain *farm");
    Scope scope;
    library.loadTheme("heir", scope);
    std::set<std::string> reads;
    scope.recordReads(reads);
    substitute("${n} ${palette.red} ${pick('scene.'+0+'.shape')} ${pick('scene.0.r')}", Scope(&scope));
    keys.addReadKeys("heir", reads);
    EXPECT_EQ(keys.describeUnread(),
              (std::vector<std::string>{R"(heir.json: no recipe uses the group "frm")",
                                        R"(heir.json: no recipe uses the key "pallete.red")",
                                        R"(plain.json: no recipe uses the key "scene.0.x")"}));
}

TEST(LetteringTest, ThrowsForCharactersThatTheFontLacks) {
    pugi::xml_document text;
    text.load_string("<lettering text='WIN'/>");
    EXPECT_NE(toPathData(text.document_element()), "");
    text.load_string("<lettering text='WIN \uE0FF'/>");
    EXPECT_THROW(toPathData(text.document_element()), std::runtime_error);
}

TEST_F(RecipeTest, SkeletonFilesHaveTheYAxisUpwards) {
    const auto skeleton = draw(R"x(<skeleton file="x.json" w="40" h="40">
        <part name="a" pivot="3 10"><rect width="4" height="4"/></part><part name="b" parent="a" picture="a" pivot="5 4"/>
        <animation name="jump" duration="2"><play motion="hop" on="a" from="1" by="8"/><event name="Event3" at="1.5"/></animation>
        <animation name="ever" duration="2"><play motion="hop" on="b" late="0.25"/></animation>
      </skeleton>)x");
    EXPECT_EQ(skeleton["bones"][1]["y"], -10);
    EXPECT_EQ(skeleton["bones"][2]["x"], 2);
    EXPECT_EQ(skeleton["bones"][2]["y"], 6);
    const auto& jump = skeleton["animations"]["jump"];
    EXPECT_EQ(jump["bones"]["a"]["move"][1], nlohmann::json({1.5, 0.0, 8.0}));
    EXPECT_EQ(jump["events"][0], nlohmann::json({1.5, "Event3"}));
    // The motion has already played for a quarter when the animation begins, so it starts again before the
    // end.
    const auto& ever = skeleton["animations"]["ever"]["bones"]["b"]["move"];
    EXPECT_EQ(ever.front()[0], -0.5);
    EXPECT_EQ(ever.back()[0], 3.5);
    EXPECT_TRUE(fs::exists(folder_ / "x.atlas") && fs::exists(folder_ / "x.png"));
}

TEST_F(RecipeTest, TintsCanFadeButNotBesideAFade) {
    const auto colors = [&](const char* keys) {
        const auto skeleton = draw(fmt::format(R"x(<skeleton file="x.json"><part name="a"/>
            <animation name="x"><keys on="a" {}/></animation></skeleton>)x",
                                               keys));
        return skeleton["animations"]["x"]["slots"]["a"]["color"].dump();
    };
    EXPECT_EQ(colors(R"(tint="0 9 8 7 0; 1 9 8 7")"), "[[0,9,8,7,0],[1,9,8,7,255]]");
    EXPECT_THROW(colors(R"(tint="0 9 8 7" fade="0 1")"), std::runtime_error);
}

TEST_F(RecipeTest, SpriteFramesAreOnTheirAtlasPages) {
    const auto sheet = draw(
        R"x(<sheet file="x.plist"><frame name="day" w="4" h="4"><rect width="4" height="4"/></frame>
        <frame name="owl" page="night" w="8" h="4"><rect width="8" height="4"/></frame></sheet>)x");
    EXPECT_EQ(sheet["page"], "x.png");
    EXPECT_FALSE(sheet["frames"]["day"].contains("page"));
    EXPECT_EQ(sheet["frames"]["owl"]["page"], "x-night.png");
    EXPECT_TRUE(fs::exists(folder_ / "x.png") && fs::exists(folder_ / "x-night.png"));
}

TEST_F(RecipeTest, SoftPicturesAreStoredSmallerAndKeepTheirSize) {
    const auto frames = draw(
        R"x(<sheet file="glow.plist"><frame name="glow" w="120" h="120">
        <radialGradient id="g"><stop offset="0" stop-color="#fff"/><stop offset="1" stop-opacity="0"/></radialGradient>
        <circle cx="60" cy="60" r="59" fill="url(#g)"/></frame>
        <frame name="coin" w="120" h="120"><circle cx="60" cy="60" r="59"/></frame></sheet>)x")["frames"];
    EXPECT_EQ(frames["glow"].value("coarse", 1), 2);
    EXPECT_GT(frames["glow"]["w"], 220);
    EXPECT_EQ(frames["coin"].value("coarse", 1), 1);
}

TEST_F(RecipeTest, OnlyDistantElementsAreBlurred) {
    pugi::xml_document recipe;
    recipe.load_string(R"x(<picture w="40" h="20" soft="4"><rect x="3" y="5" width="13" height="10"/>
        <filter id="f"><feOffset/></filter><g transform="translate(20 0)" near="1" filter="url(#f)">
        <rect x="3" y="5" width="13" height="10"/></g></picture>)x");
    const Icons icons(folder_);
    const Surface drawn = Painter(icons).paint(recipe.document_element()).surface;
    const auto opacityAt = [&](int x) {
        const auto* middle = cairo_image_surface_get_data(drawn.get()) +
                             std::ptrdiff_t{20} * cairo_image_surface_get_stride(drawn.get());
        return int{middle[x * 4 + 3]};
    };
    EXPECT_LT(opacityAt(3 * PIXELS_PER_POINT), 255) << "the distant rectangle has a soft edge";
    EXPECT_EQ(opacityAt(23 * PIXELS_PER_POINT), 255) << "the near rectangle has a sharp edge";
}

TEST_F(RecipeTest, CutOffDrawingsAreReportedUnlessAllowed) {
    const Icons icons(folder_);
    const Painter painter(icons);
    struct Case {
        const char *attributes, *drawing, *cutOff;
    };
    const Case cases[]{
        {"", R"x(<circle r="40"/>)x", ""},
        {"", R"x(<circle cy="-30" r="40"/>)x", "at its top"},
        {"", R"x(<circle cy="-30" r="40" opacity="0.5"/>)x", ""},         // no fault: shadows may be cut off
        {"", R"x(<rect x="-20" y="-50" width="40" height="60"/>)x", ""},  // ends exactly at the edge
        {"", R"x(<rect x="-90" y="10" width="180" height="90"/>)x", "at its left bottom right"},
        {R"x(bleeds="left bottom right")x", R"x(<rect x="-90" y="10" width="180" height="90"/>)x", ""},
        {R"x(bleeds="bottom")x", R"x(<rect x="-20" y="-90" width="40" height="180"/>)x", "at its top"},
        {R"x(overhang="30 0 0 0")x", R"x(<circle cy="-30" r="40"/>)x", ""},
        {"", R"x(<stamp w="40" h="40"><circle cx="9" r="15"/></stamp>)x",
         "in a stamp of 40 x 40 at its right"},
    };
    for (const auto& [attributes, drawing, cutOff] : cases) {
        pugi::xml_document frame;
        frame.load_string(
            fmt::format(R"x(<frame w="100" h="100" centred="yes" {}>{}</frame>)x", attributes, drawing)
                .c_str());
        EXPECT_EQ(painter.paint(frame.document_element()).cutOff, cutOff) << attributes << drawing;
    }
}

TEST_F(RecipeTest, OverhangKeepsTheSizeAndOffsetOfAFrame) {
    const Icons icons(folder_);
    pugi::xml_document frame;
    frame.load_string(R"x(<frame w="100" h="100" centred="yes" overhang="30 5 0 5">
        <rect x="-10" y="-60" width="20" height="200"/></frame>)x");
    const TrimmedPicture drawn = Painter(icons).paintTrimmed(frame.document_element());
    EXPECT_EQ(drawn.sourceHeight, 100 * PIXELS_PER_POINT);
    EXPECT_EQ(drawn.offsetX, 40 * PIXELS_PER_POINT);
    EXPECT_EQ(drawn.offsetY, -10 * PIXELS_PER_POINT);
    EXPECT_EQ(drawn.height, 110 * PIXELS_PER_POINT) << "the drawing is cut off at the lower edge";
}

TEST(PackerTest, PicturesDoNotOverlapOrExceedThePage) {
    std::vector<TrimmedPicture> pictures;
    for (int i = 0; i < 60; ++i) pictures.push_back(picture(1 + i * 37 % 190, 1 + i * 53 % 140));
    const AtlasPage page = pack(pictures);
    const int width = cairo_image_surface_get_width(page.surface.get());
    const int height = cairo_image_surface_get_height(page.surface.get());
    for (std::size_t i = 0; i < pictures.size(); ++i) {
        const Position a = page.positions[i];
        ASSERT_TRUE(a.x + pictures[i].width <= width && a.y + pictures[i].height <= height) << i;
        for (std::size_t j = 0; j < i; ++j) {
            const Position b = page.positions[j];
            const bool apart = a.x + pictures[i].width <= b.x || b.x + pictures[j].width <= a.x ||
                               a.y + pictures[i].height <= b.y || b.y + pictures[j].height <= a.y;
            ASSERT_TRUE(apart) << "picture " << i << " overlaps " << j;
        }
    }
    EXPECT_THROW(pack({picture(5000, 10)}), std::runtime_error);
}
