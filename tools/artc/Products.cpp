#include "tools/artc/Products.h"

#include <fmt/format.h>

#include <algorithm>
#include <atomic>
#include <cmath>
#include <fstream>
#include <future>
#include <map>
#include <nlohmann/json.hpp>
#include <set>
#include <stdexcept>

#include "engine/graphics/TextureEncoder.h"
#include "tools/artc/Lettering.h"
#include "tools/artc/Packer.h"
#include "tools/artc/SoftPictures.h"

namespace artc {
namespace {

namespace fs = std::filesystem;
using nlohmann::json;

json frameOf(const TrimmedPicture& picture, const Position& place) {
    json frame{{"x", place.x},
               {"y", place.y},
               {"w", picture.width},
               {"h", picture.height},
               {"offsetX", picture.offsetX},
               {"offsetY", picture.offsetY},
               {"sourceW", picture.sourceWidth},
               {"sourceH", picture.sourceHeight}};
    if (picture.downscale > 1) frame["coarse"] = picture.downscale;
    return frame;
}

// Returns the file of an atlas page: "x-night.png" for "x.plist" and the page "night".
fs::path pageFile(const fs::path& list, const std::string& page) {
    return fs::path(list).replace_filename(list.stem().string() + (page.empty() ? "" : "-" + page) + ".png");
}

// Adds frames to the list of a sheet. The first page is the main page, which frames use unless they name
// another.
void addFrames(json& sheet, const std::vector<TrimmedPicture>& pictures, const AtlasPage& page,
               const std::string& file) {
    if (sheet.is_null()) sheet = {{"page", file}, {"frames", json::object()}};
    for (std::size_t i = 0; i < pictures.size(); ++i) {
        json frame = frameOf(pictures[i], page.positions[i]);
        if (sheet["page"] != file) frame["page"] = file;
        if (!sheet["frames"].emplace(pictures[i].name, frame).second) {
            throw std::runtime_error(fmt::format("sprite frame {} is defined twice", pictures[i].name));
        }
    }
}

std::set<std::string> pagesOf(const json& sheet) {
    std::set<std::string> pages;
    if (!sheet.contains("frames")) return pages;
    for (const json& frame : sheet["frames"]) pages.insert(frame.value("page", sheet.value("page", "")));
    return pages;
}

// Saves the list of frames and deletes pages that no frame uses any more.
void saveList(const json& sheet, const fs::path& list) {
    auto unusedPages = pagesOf(json::parse(std::ifstream(list), nullptr, false));
    saveText(sheet.dump(1), list);
    unusedPages.erase(sheet.value("page", ""));
    for (const auto& page : pagesOf(sheet)) unusedPages.erase(page);
    for (const auto& page : unusedPages) fs::remove(list.parent_path() / page);
}

// Writes a file via a temporary one, because a running game may be reading the old file.
void saveFile(std::string_view bytes, const fs::path& file) {
    fs::create_directories(file.parent_path());
    const fs::path temporaryFile = file.string() + ".new";
    if (!(std::ofstream(temporaryFile, std::ios::binary) << bytes << std::flush))
        throw std::runtime_error(fmt::format("cannot write {}", file.string()));
    fs::rename(temporaryFile, file);
}

void savePicture(const Surface& surface, const std::vector<fs::path>& files) {
    engine::Pixels pixels(cairo_image_surface_get_width(surface.get()),
                          cairo_image_surface_get_height(surface.get()));
    for (int y = 0; y < pixels.height(); ++y) {
        for (int x = 0; x < pixels.width(); ++x) pixels.row(y)[x] = pixel(surface, x, y);
    }
    const std::string bytes = engine::encodeTexture(pixels);
    for (const auto& file : files) saveFile(bytes, file);
}

void writePicture(const Product& product, const Painter& painter) {
    const PaintedPicture picture = painter.paint(product.description);
    savePicture(picture.surface, product.files);
    requireUncut({{.name = "the picture", .cutOff = picture.cutOff}}, product);
}

void writeFrames(const Product& product, const Painter& painter) {
    const auto found = product.description.children("frame");
    const std::vector<pugi::xml_node> frames(found.begin(), found.end());
    std::vector<TrimmedPicture> pictures = paintAll(frames, painter);
    for (std::size_t i = 0; i < frames.size(); ++i) pictures[i].page = frames[i].attribute("page").value();
    writeSheet(pictures, product.files);
    requireUncut(pictures, product);
}

// Draws a bitmap font. The pictures of glyphs have a margin for outline and shadow. The attribute "finer" is
// a factor for the resolution of fonts that pages enlarge.
void writeFont(const Product& product, const Painter& painter) {
    const auto font = product.description;
    const std::string face = font.attribute("face").value();
    const double size = font.attribute("size").as_double(), height = font.attribute("height").as_double();
    const double margin = font.attribute("margin").as_double(6),
                 spacing = font.attribute("spacing").as_double();

    std::vector<TrimmedPicture> pictures;
    std::vector<double> advances;
    for (auto glyph : font.children("glyph")) {
        advances.push_back(advance(face, size, glyph.attribute("char").value()) +
                           glyph.attribute("room").as_double());
        glyph.append_attribute("name").set_value(glyph.attribute("char").value());
        glyph.append_attribute("centred").set_value("yes");
        glyph.append_attribute("w").set_value(advances.back() + margin * 2);
        glyph.append_attribute("h").set_value(height);
        pictures.push_back(painter.paintTrimmed(glyph));
    }
    const AtlasPage page = pack(pictures);
    json glyphs;
    for (std::size_t i = 0; i < pictures.size(); ++i) {
        const auto& picture = pictures[i];
        glyphs[picture.name] = {{"x", page.positions[i].x},
                                {"y", page.positions[i].y},
                                {"w", picture.width},
                                {"h", picture.height},
                                {"offsetX", picture.offsetX - std::lround(margin * PIXELS_PER_POINT)},
                                {"offsetY", picture.offsetY},
                                {"advance", std::lround((advances[i] + spacing) * PIXELS_PER_POINT)}};
    }
    std::vector<fs::path> pageFiles;
    for (const auto& file : product.files) {
        pageFiles.push_back(fs::path(file).replace_extension(".png"));
        const json list{{"page", pageFiles.back().filename().string()},
                        {"density", font.attribute("finer").as_double(1) * PIXELS_PER_POINT},
                        {"lineHeight", std::lround(height * PIXELS_PER_POINT)},
                        {"glyphs", glyphs}};
        saveText(list.dump(1), file);
    }
    savePicture(page.surface, pageFiles);
    requireUncut(pictures, product);
}

void writeParticles(const Product& product) {
    json content;
    try {
        content = json::parse(product.description.text().get());
    } catch (const json::exception& problem) {
        throw std::runtime_error(fmt::format("cannot parse the particle settings: {}", problem.what()));
    }
    for (const auto& file : product.files) saveText(content.dump(1), file);
}

}  // namespace

void saveText(const std::string& text, const fs::path& file) {
    saveFile(text + '\n', file);
}

void writeSheet(const std::vector<TrimmedPicture>& pictures, const std::vector<fs::path>& lists) {
    std::map<std::string, std::vector<TrimmedPicture>> pages{{"", {}}};
    for (const auto& picture : pictures) pages[picture.page].push_back(reduceIfSoft(picture));
    std::vector<json> sheets(lists.size());
    for (const auto& [name, members] : pages) {
        const AtlasPage page = pack(members);
        std::vector<fs::path> pageFiles;
        for (std::size_t list = 0; list < lists.size(); ++list) {
            pageFiles.push_back(pageFile(lists[list], name));
            addFrames(sheets[list], members, page, pageFiles.back().filename());
        }
        savePicture(page.surface, pageFiles);
    }
    for (std::size_t list = 0; list < lists.size(); ++list) saveList(sheets[list], lists[list]);
}

void requireUncut(const std::vector<TrimmedPicture>& pictures, const Product& product) {
    std::string cuts;
    for (const auto& picture : pictures) {
        if (picture.cutOff.empty()) continue;
        const auto frame = product.description.find_child_by_attribute("name", picture.name.c_str());
        cuts += fmt::format("\n  {} is cut off {} (recipes/{})", picture.name, picture.cutOff,
                            frame.attribute(RECIPE).as_string(product.description.attribute(RECIPE).value()));
    }
    if (!cuts.empty())
        throw std::runtime_error(
            fmt::format("drawn beyond the edge: enlarge the frame, or allow it with \"bleeds\":{}", cuts));
}

std::vector<TrimmedPicture> paintAll(const std::vector<pugi::xml_node>& drawings, const Painter& painter) {
    std::vector<TrimmedPicture> pictures(drawings.size());
    std::atomic<std::size_t> next = 0;
    const auto paint = [&] {
        for (std::size_t i; (i = next++) < drawings.size();) pictures[i] = painter.paintTrimmed(drawings[i]);
    };
    std::vector<std::future<void>> painters(std::min<std::size_t>(Painter::MAX_PICTURES, drawings.size()));
    for (auto& each : painters) each = std::async(std::launch::async, paint);
    for (auto& each : painters) each.get();
    return pictures;
}

void writeProduct(const Product& planned, const Painter& painter, const Library& library) {
    // Works on a copy, because other threads read the plan, and fonts and skeletons change their description.
    pugi::xml_document own;
    const Product product{own.append_copy(planned.description), planned.files};
    const std::string kind = product.description.name();
    if (kind == "picture") return writePicture(product, painter);
    if (kind == "sheet") return writeFrames(product, painter);
    if (kind == "font") return writeFont(product, painter);
    if (kind == "particles") return writeParticles(product);
    if (kind == "skeleton") return writeSkeleton(product, painter, library);
    throw std::runtime_error(
        fmt::format("unknown element <{}>, must be picture, sheet, font, particles or skeleton", kind));
}

}  // namespace artc
