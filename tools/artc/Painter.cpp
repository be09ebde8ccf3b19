#include "tools/artc/Painter.h"

#include <fmt/format.h>
#include <librsvg/rsvg.h>

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <fstream>
#include <functional>
#include <set>
#include <sstream>
#include <stdexcept>
#include <string_view>
#include <vector>

#include "tools/artc/Edges.h"
#include "tools/artc/Lettering.h"

namespace artc {
namespace {

// Highest alpha that counts as empty. Fainter pixels are invisible, but would enlarge the pictures in the
// sheets.
constexpr int MAX_INVISIBLE_ALPHA = 3;

// Some drawings of the npm package have filters with hard edges. Drawing them at twice the size and scaling
// them down smooths the edges. Large drawings take too long for this and don't need it.
constexpr int SUPERSAMPLING = 2;
constexpr int MAX_SUPERSAMPLED_SIDE = 400;

// Margin in points that is searched for parts that a picture's edge cuts off.
constexpr int MARGIN = 1;

// Scales down by averaging squares of 2 x 2 pixels, which is exact and faster than a general filter.
Surface downsample(const Surface& large) {
    const int width = cairo_image_surface_get_width(large.get()) / SUPERSAMPLING;
    const int height = cairo_image_surface_get_height(large.get()) / SUPERSAMPLING;
    auto small = makeSurface(width, height);
    const auto* from = cairo_image_surface_get_data(large.get());
    auto* to = cairo_image_surface_get_data(small.get());
    const std::ptrdiff_t fromStride = cairo_image_surface_get_stride(large.get());
    const std::ptrdiff_t toStride = cairo_image_surface_get_stride(small.get());
    for (int y = 0; y < height; ++y) {
        const auto* upper = from + fromStride * y * SUPERSAMPLING;
        const auto* lower = upper + fromStride;
        auto* row = to + toStride * y;
        for (int x = 0; x < width; ++x, upper += 8, lower += 8, row += 4) {
            for (int c = 0; c < 4; ++c) {
                row[c] =
                    static_cast<unsigned char>((upper[c] + upper[c + 4] + lower[c] + lower[c + 4] + 2) / 4);
            }
        }
    }
    cairo_surface_mark_dirty(small.get());
    return small;
}

// Enlarges a small picture, which blurs it. Used for backgrounds that are out of focus.
Surface upsample(const Surface& small, int width, int height) {
    auto large = makeSurface(width, height);
    const std::unique_ptr<cairo_t, decltype(&cairo_destroy)> cairo(cairo_create(large.get()), cairo_destroy);
    cairo_scale(cairo.get(), static_cast<double>(width) / cairo_image_surface_get_width(small.get()),
                static_cast<double>(height) / cairo_image_surface_get_height(small.get()));
    cairo_set_source_surface(cairo.get(), small.get(), 0, 0);
    cairo_pattern_set_filter(cairo_get_source(cairo.get()), CAIRO_FILTER_BILINEAR);
    cairo_pattern_set_extend(cairo_get_source(cairo.get()), CAIRO_EXTEND_PAD);
    cairo_paint(cairo.get());
    return large;
}

bool visible(const Surface& surface, int x, int y) {
    return static_cast<int>(pixel(surface, x, y) >> 24) > MAX_INVISIBLE_ALPHA;
}

TrimmedPicture trim(const Surface& whole) {
    TrimmedPicture result;
    result.sourceWidth = cairo_image_surface_get_width(whole.get());
    result.sourceHeight = cairo_image_surface_get_height(whole.get());
    int left = result.sourceWidth, right = 0, top = result.sourceHeight, bottom = 0;
    for (int y = 0; y < result.sourceHeight; ++y) {
        for (int x = 0; x < result.sourceWidth; ++x) {
            if (!visible(whole, x, y)) continue;
            left = std::min(left, x);
            right = std::max(right, x + 1);
            top = std::min(top, y);
            bottom = std::max(bottom, y + 1);
        }
    }
    if (right <= left) {  // an empty picture keeps one transparent pixel
        left = top = 0;
        right = bottom = 1;
    }
    result.offsetX = left;
    result.offsetY = top;
    result.width = right - left;
    result.height = bottom - top;
    result.surface = makeSurface(result.width, result.height);
    std::unique_ptr<cairo_t, decltype(&cairo_destroy)> cairo(cairo_create(result.surface.get()),
                                                             cairo_destroy);
    cairo_set_source_surface(cairo.get(), whole.get(), -left, -top);
    cairo_paint(cairo.get());
    return result;
}

int toPixels(double points) {
    return static_cast<int>(std::lround(points * PIXELS_PER_POINT));
}

// Visible part of a drawing, in points.
struct Area {
    double left, top, width, height;

    Area grownBy(double toLeft, double toTop, double toRight, double toBottom) const {
        return {left - toLeft, top - toTop, width + toLeft + toRight, height + toTop + toBottom};
    }
    Area withMargin() const { return grownBy(MARGIN, MARGIN, MARGIN, MARGIN); }
};

Area centeredArea(double width, double height) {
    return {-width / 2, -height / 2, width, height};
}

// Returns the area that layouts use as the size of the picture.
Area areaOf(pugi::xml_node picture) {
    const double width = picture.attribute("w").as_double(), height = picture.attribute("h").as_double();
    if (width <= 0 || height <= 0) throw std::runtime_error("the attributes w and h must be greater than 0");
    return picture.attribute("centred").as_bool() ? centeredArea(width, height) : Area{0, 0, width, height};
}

// Returns the area including parts that extend beyond the edges: overhang="TOP RIGHT BOTTOM LEFT".
Area paintedAreaOf(pugi::xml_node picture) {
    double top = 0, right = 0, bottom = 0, left = 0;
    std::istringstream(picture.attribute("overhang").value()) >> top >> right >> bottom >> left;
    return areaOf(picture).grownBy(left, top, right, bottom);
}

// Returns an SVG document that shows this area of the content.
std::string page(const Area& area, const std::string& content) {
    return fmt::format(
        R"(<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" viewBox="{} {} {} {}" preserveAspectRatio="none">{}</svg>)",
        area.left, area.top, area.width, area.height, content);
}

std::string serialised(pugi::xml_node node) {
    std::ostringstream out;
    node.print(out, "", pugi::format_raw);
    return out.str();
}

// Returns the factor by which a transform list scales lengths.
double scaleOf(const std::string& transform) {
    double scale = 1;
    for (std::size_t at = 0; (at = transform.find("scale(", at)) != std::string::npos;) {
        at += 6;
        scale *= std::abs(std::strtod(transform.c_str() + at, nullptr));
    }
    return scale;
}

bool isNear(pugi::xml_node node) {
    return node.attribute("near").as_bool();
}

bool showsNear(pugi::xml_node node) {
    return isNear(node) || node.find_node(isNear);
}

// Removes distant elements. Keeps gradients and clips, which near elements may use.
void removeDistant(pugi::xml_node node) {
    static const std::set<std::string_view> DEFINITIONS{"linearGradient", "radialGradient", "clipPath",
                                                        "filter",         "mask",           "pattern"};
    for (auto child = node.first_child(); child;) {
        const auto next = child.next_sibling();
        const bool isKept = isNear(child) || DEFINITIONS.contains(child.name());
        if (!isKept && showsNear(child)) {
            removeDistant(child);
        } else if (!isKept) {
            node.remove_child(child);
        }
        child = next;
    }
}

// Moves the opacity of a shape to its fill or stroke, if it has only one of them. The result looks the same,
// but needs no extra layer.
void moveOpacityToPaint(pugi::xml_node shape) {
    static const std::set<std::string_view> SHAPES{"path", "rect", "circle", "ellipse", "polygon"};
    const auto opacity = shape.attribute("opacity");
    if (!opacity || !SHAPES.contains(shape.name())) return;
    const auto setsStroke = [](pugi::xml_node node) { return !!node.attribute("stroke"); };
    const bool hasFill = std::string_view(shape.attribute("fill").value()) != "none";
    bool hasStroke = setsStroke(shape);
    for (auto group = shape.parent(); group && !hasStroke; group = group.parent())
        hasStroke = setsStroke(group);
    if (hasFill && hasStroke) return;
    const char* paint = hasFill ? "fill-opacity" : "stroke-opacity";
    const double paintOpacity = opacity.as_double() * shape.attribute(paint).as_double(1);
    shape.remove_attribute(paint);
    shape.append_attribute(paint).set_value(paintOpacity);
    shape.remove_attribute(opacity);
}

// Splits a morphology filter into a horizontal and a vertical one. This takes a fraction of the time and
// makes a slight difference only in rotated shapes.
void separateMorphology(pugi::xml_node filter) {
    const auto radius = filter.attribute("radius");
    const std::string reach = radius.value();
    if (std::string_view(filter.name()) != "feMorphology" || reach.find(' ') != std::string::npos) return;
    auto rows = filter.parent().insert_copy_before(filter, filter);
    rows.remove_attribute("result");
    rows.attribute("radius").set_value((reach + " 0").c_str());
    filter.remove_attribute("in");
    filter.attribute("radius").set_value(("0 " + reach).c_str());
}

cairo_status_t append(void* text, const unsigned char* data, unsigned int length) {
    static_cast<std::string*>(text)->append(reinterpret_cast<const char*>(data), length);
    return CAIRO_STATUS_SUCCESS;
}

std::string asDataUri(const Surface& surface) {
    std::string png;
    cairo_surface_write_to_png_stream(surface.get(), append, &png);
    const std::unique_ptr<gchar, decltype(&g_free)> text(
        g_base64_encode(reinterpret_cast<const guchar*>(png.data()), png.size()), g_free);
    return std::string("data:image/png;base64,") + text.get();
}

Surface render(const std::string& svg, int width, int height) {
    GError* error = nullptr;
    const auto check = [&error](bool good) {
        if (good) return;
        const std::string why = error ? error->message : "cannot read the drawing as SVG";
        g_clear_error(&error);
        throw std::runtime_error(why);
    };
    const std::unique_ptr<RsvgHandle, decltype(&g_object_unref)> handle(
        rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(svg.data()), svg.size(), &error),
        g_object_unref);
    check(handle != nullptr);
    auto surface = makeSurface(width, height);
    const std::unique_ptr<cairo_t, decltype(&cairo_destroy)> cairo(cairo_create(surface.get()),
                                                                   cairo_destroy);
    const RsvgRectangle page{0, 0, static_cast<double>(width), static_cast<double>(height)};
    check(rsvg_handle_render_document(handle.get(), cairo.get(), &page, &error));
    cairo_surface_flush(surface.get());
    return surface;
}

void replaceWithOutlines(pugi::xml_node node) {
    auto path = node.parent().insert_child_before("path", node);
    path.append_attribute("d").set_value(toPathData(node).c_str());
    for (const auto attribute : node.attributes()) {
        if (!isLetteringAttribute(attribute.name())) {
            path.append_attribute(attribute.name()).set_value(attribute.value());
        }
    }
    node.parent().remove_child(node);
}

// Sets the size and offset of a picture without its overhang. The offset can be negative.
void setSourceArea(const Area& own, const Area& painted, TrimmedPicture& picture) {
    picture.offsetX -= toPixels(own.left - painted.left);
    picture.offsetY -= toPixels(own.top - painted.top);
    picture.sourceWidth = toPixels(own.width);
    picture.sourceHeight = toPixels(own.height);
}

// Returns the sides at which a picture is cut off without permission, such as "top left". Only pictures that
// touch their edges are drawn again with a margin to check this.
std::string cutOff(const Surface& drawn, pugi::xml_node picture, const std::function<Surface()>& withMargin) {
    const auto allowed = parseSides(picture.attribute("bleeds").value());
    const auto withoutAllowed = [&](std::vector<std::string> sides) {
        std::erase_if(sides,
                      [&](const auto& side) { return std::ranges::find(allowed, side) != allowed.end(); });
        return sides;
    };
    if (withoutAllowed(findOverrunSides(drawn, 0)).empty()) return "";
    return fmt::format(
        "{}", fmt::join(withoutAllowed(findOverrunSides(withMargin(), MARGIN * PIXELS_PER_POINT)), " "));
}

}  // namespace

std::uint32_t pixel(const Surface& surface, int x, int y) {
    const auto* rows = cairo_image_surface_get_data(surface.get());
    const auto* row = rows + static_cast<std::ptrdiff_t>(y) * cairo_image_surface_get_stride(surface.get());
    return reinterpret_cast<const std::uint32_t*>(row)[x];
}

Surface makeSurface(int width, int height) {
    cairo_surface_t* surface = cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height);
    if (cairo_surface_status(surface) != CAIRO_STATUS_SUCCESS) {
        throw std::runtime_error(fmt::format("cannot create a picture of {} x {} pixels", width, height));
    }
    return {surface, cairo_surface_destroy};
}

Icons::Icons(const std::filesystem::path& folder) {
    const auto file = folder / "node_modules/@iconify-json/fluent-emoji/icons.json";
    std::ifstream in(file);
    if (!in) throw std::runtime_error(fmt::format("cannot open {}: run 'npm ci' in art/", file.string()));
    icons_ = nlohmann::json::parse(in);
}

std::string Icons::body(const std::string& name) const {
    const auto& icons = icons_.at("icons");
    if (const auto found = icons.find(name); found != icons.end()) return found->at("body");
    if (const auto alias = icons_.at("aliases").find(name); alias != icons_.at("aliases").end()) {
        return body(alias->at("parent"));
    }
    throw std::runtime_error(fmt::format(
        "unknown drawing '{}': neither in the package nor a library shape with field=\"32\"", name));
}

// Replaces an element by an image of its own, because an SVG filter is computed for the whole picture in
// which it is used. Applies to <art> and to our own drawings in <stamp w h>.
void Painter::stamp(pugi::xml_node node, const std::string& content, double width, double height,
                    double scale, Cuts& cuts) const {
    const bool isDrawing = std::string_view(node.name()) == "art";
    const Area area = isDrawing ? Area{0, 0, 32, 32} : centeredArea(width, height);
    const std::string svg = page(area, content);
    scale = std::ceil(scale * 4) / 4;  // so that the frames of an animation share a stamp
    const int pixelWidth = static_cast<int>(std::ceil(width * scale * PIXELS_PER_POINT));
    const int pixelHeight = static_cast<int>(std::ceil(height * scale * PIXELS_PER_POINT));
    const bool isSupersampled = isDrawing && std::max(pixelWidth, pixelHeight) <= MAX_SUPERSAMPLED_SIDE;
    const std::string key =
        fmt::format("{}x{} {}:{}", pixelWidth, pixelHeight, node.attribute("bleeds").value(), svg);
    const Stamp stamp = stamps_.get(key, [&] {
        const Surface drawn =
            isSupersampled ? downsample(render(svg, pixelWidth * SUPERSAMPLING, pixelHeight * SUPERSAMPLING))
                           : render(svg, pixelWidth, pixelHeight);
        const auto withMargin = [&] {
            const Area larger = area.withMargin();
            return render(page(larger, content), toPixels(larger.width), toPixels(larger.height));
        };
        return Stamp{asDataUri(drawn), isDrawing ? "" : cutOff(drawn, node, withMargin)};
    });
    if (!stamp.cutOff.empty())
        cuts.insert(fmt::format("in a stamp of {} x {} at its {}", width, height, stamp.cutOff));
    auto image = node.parent().insert_child_before("image", node);
    std::string transform =
        fmt::format("translate({} {})", node.attribute("x").as_double(), node.attribute("y").as_double());
    if (node.attribute("rotate"))
        transform += fmt::format(" rotate({})", node.attribute("rotate").as_double());
    if (node.attribute("flip")) transform += " scale(-1 1)";
    image.append_attribute("transform").set_value(transform.c_str());
    image.append_attribute("x").set_value(-width / 2);
    image.append_attribute("y").set_value(-height / 2);
    image.append_attribute("width").set_value(width);
    image.append_attribute("height").set_value(height);
    image.append_attribute("preserveAspectRatio").set_value("none");
    image.append_attribute("xlink:href").set_value(stamp.uri.c_str());
    if (showsNear(node)) image.append_attribute("near").set_value("1");
    node.parent().remove_child(node);
}

void Painter::replaceDrawings(pugi::xml_node node, double scale, Cuts& cuts) const {
    scale *= scaleOf(node.attribute("transform").value());
    for (auto child = node.first_child(); child;) {
        const auto next = child.next_sibling();
        const std::string name = child.name();
        if (name == "art") {
            const double size = child.attribute("size").as_double(32);
            const double opacity = child.attribute("opacity").as_double(1);
            const std::string body = icons_.body(child.attribute("name").value());
            stamp(child, opacity < 1 ? fmt::format("<g opacity=\"{}\">{}</g>", opacity, body) : body, size,
                  size, scale, cuts);
        } else if (name == "stamp") {
            replaceDrawings(child, scale, cuts);
            const double width = child.attribute("w").as_double(), height = child.attribute("h").as_double();
            std::string content;
            for (const auto inner : child.children()) content += serialised(inner);
            // Factor by which the resolution is lower, for elements like shadows and grain.
            const double coarse = child.attribute("coarse").as_double(1);
            stamp(child, content, width, height, scale / coarse, cuts);
        } else if (name == "lettering") {
            replaceWithOutlines(child);
        } else {
            moveOpacityToPaint(child);
            separateMorphology(child);
            replaceDrawings(child, scale, cuts);
        }
        child = next;
    }
}

PaintedPicture Painter::paint(pugi::xml_node picture) const {
    const Area area = paintedAreaOf(picture);
    const double stretch = picture.attribute("stretch").as_double(area.width) / area.width;
    Cuts cuts;
    const auto contentFor = [&](pugi::xml_document& document, double softness) {
        auto content = document.append_child("g");
        for (const auto child : picture.children()) content.append_copy(child);
        replaceDrawings(content, 1 / softness, cuts);
        return content;
    };
    const auto draw = [&](pugi::xml_node content, const Area& shown, double softness) {
        return render(page(shown, serialised(content)),
                      static_cast<int>(toPixels(shown.width * stretch) / softness),
                      static_cast<int>(toPixels(shown.height) / softness));
    };

    pugi::xml_document document;
    const double softness = std::max(1.0, picture.attribute("soft").as_double(1));
    const auto content = contentFor(document, softness);
    Surface whole = draw(content, area, softness);
    if (softness > 1) whole = upsample(whole, toPixels(area.width * stretch), toPixels(area.height));
    const auto sides = cutOff(whole, picture, [&] { return draw(content, area.withMargin(), 1); });
    if (!sides.empty()) cuts.insert("at its " + sides);
    if (softness > 1 && showsNear(picture)) {
        // Draws the sharp picture over the blurred one through the outlines of the near elements, which stay
        // sharp.
        pugi::xml_document sharp;
        const auto sharpContent = contentFor(sharp, 1);
        const Surface all = draw(sharpContent, area, 1);
        removeDistant(sharpContent);
        const Surface near = draw(sharpContent, area, 1);
        const std::unique_ptr<cairo_t, decltype(&cairo_destroy)> cairo(cairo_create(whole.get()),
                                                                       cairo_destroy);
        cairo_set_source_surface(cairo.get(), all.get(), 0, 0);
        cairo_mask_surface(cairo.get(), near.get(), 0, 0);
    }
    return {whole, fmt::format("{}", fmt::join(cuts, ", "))};
}

TrimmedPicture Painter::paintTrimmed(pugi::xml_node picture) const {
    const std::string name = picture.attribute("name").value();
    std::string key;
    for (const char* attribute : {"w", "h", "centred", "bleeds", "overhang"})
        key += fmt::format(" {}", picture.attribute(attribute).value());
    for (const auto child : picture.children()) key += serialised(child);
    try {
        TrimmedPicture result = pictures_.get(key, [&] {
            const auto slot = acquireSlot();
            const PaintedPicture whole = paint(picture);
            TrimmedPicture trimmed = trim(whole.surface);
            trimmed.cutOff = whole.cutOff;
            if (picture.attribute("overhang"))
                setSourceArea(areaOf(picture), paintedAreaOf(picture), trimmed);
            return trimmed;
        });
        result.name = name;
        return result;
    } catch (const std::exception& problem) {
        throw std::runtime_error(fmt::format("{}: {}", name, problem.what()));
    }
}

std::shared_ptr<void> Painter::acquireSlot() const {
    slots_.acquire();
    return {nullptr, [this](void*) { slots_.release(); }};
}

}  // namespace artc
