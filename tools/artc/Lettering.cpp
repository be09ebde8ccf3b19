#include "tools/artc/Lettering.h"

#include <cairo.h>
#include <fmt/format.h>
#include <fontconfig/fontconfig.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <iterator>
#include <memory>
#include <mutex>
#include <numbers>
#include <stdexcept>
#include <vector>

namespace artc {
namespace {

constexpr const char* DEFAULT_FONT = "Lilita One";

// Outlines are taken at a large size and scaled down, so that hinting doesn't distort them.
constexpr double OUTLINE_FONT_SIZE = 200;

constexpr double WORD_SPACING_FACTOR = 7;  // relative to the spacing between letters

// Lines never break at this space. The default font has no glyph for it, and draws nothing there.
constexpr std::string_view NO_BREAK_SPACE = "\u00a0";

struct Letter {
    std::string text;
    double at = 0;  // origin on the line, at OUTLINE_FONT_SIZE
};

struct Line {
    std::vector<Letter> letters;
    double width = 0;  // at OUTLINE_FONT_SIZE
};

class Pen {
  public:
    explicit Pen(std::string name) : font_(std::move(name)) {
        // Splits the font name, which has the form "Lato:bold:italic".
        const std::string family = font_.substr(0, font_.find(':'));
        const bool bold = font_.find(":bold") != std::string::npos;
        const bool italic = font_.find(":italic") != std::string::npos;
        cairo_select_font_face(cairo_.get(), family.c_str(),
                               italic ? CAIRO_FONT_SLANT_ITALIC : CAIRO_FONT_SLANT_NORMAL,
                               bold ? CAIRO_FONT_WEIGHT_BOLD : CAIRO_FONT_WEIGHT_NORMAL);
        cairo_set_font_size(cairo_.get(), OUTLINE_FONT_SIZE);
    }

    const std::string& font() const { return font_; }

    double advance(const std::string& text) {
        cairo_text_extents_t extents;
        cairo_text_extents(cairo_.get(), text.c_str(), &extents);
        return extents.x_advance;
    }

    // Whether the font has a glyph for a letter.
    bool has(const std::string& letter) {
        cairo_glyph_t* glyphs = nullptr;
        int count = 0;
        cairo_scaled_font_text_to_glyphs(cairo_get_scaled_font(cairo_.get()), 0, 0, letter.c_str(), -1,
                                         &glyphs, &count, nullptr, nullptr, nullptr);
        const std::unique_ptr<cairo_glyph_t, decltype(&cairo_glyph_free)> owner(glyphs, cairo_glyph_free);
        return count > 0 && glyphs->index != 0;
    }

    double capHeight() {
        cairo_text_extents_t extents;
        cairo_text_extents(cairo_.get(), "H", &extents);
        return extents.height;
    }

    void draw(const std::string& letter, const cairo_matrix_t& place, std::string& path) {
        cairo_new_path(cairo_.get());
        cairo_move_to(cairo_.get(), 0, 0);
        cairo_text_path(cairo_.get(), letter.c_str());
        std::unique_ptr<cairo_path_t, decltype(&cairo_path_destroy)> data(cairo_copy_path(cairo_.get()),
                                                                          cairo_path_destroy);
        for (int i = 0; i < data->num_data; i += data->data[i].header.length) {
            append(data->data + i, place, path);
        }
    }

  private:
    // Keeps a second pen from being created while this one exists, because Cairo's font cache is not
    // thread-safe.
    static inline std::mutex mutex_;
    const std::lock_guard<std::mutex> lock_{mutex_};

    static void append(const cairo_path_data_t* piece, const cairo_matrix_t& place, std::string& path) {
        // By cairo_path_data_type_t.
        static constexpr std::array<char, 4> COMMANDS{'M', 'L', 'C', 'Z'};
        path += COMMANDS.at(piece->header.type);
        for (int i = 1; i < piece->header.length; ++i) {
            double x = piece[i].point.x, y = piece[i].point.y;
            cairo_matrix_transform_point(&place, &x, &y);
            path += fmt::format("{:.2f} {:.2f} ", x, y);
        }
    }

    std::string font_;
    std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)> surface_{
        cairo_image_surface_create(CAIRO_FORMAT_A8, 1, 1), cairo_surface_destroy};
    std::unique_ptr<cairo_t, decltype(&cairo_destroy)> cairo_{cairo_create(surface_.get()), cairo_destroy};
};

std::vector<std::string> split(const std::string& text, char at) {
    std::vector<std::string> parts{""};
    for (const char c : text) {
        if (c == at) {
            parts.emplace_back();
        } else {
            parts.back() += c;
        }
    }
    return parts;
}

Line layOutLine(Pen& pen, const std::string& text, double spacing) {
    Line line;
    for (const auto& letter : splitCharacters(text)) {
        if (letter != NO_BREAK_SPACE && !pen.has(letter))
            throw std::runtime_error(
                fmt::format("font {} has no character '{}' for \"{}\"", pen.font(), letter, text));
        line.letters.push_back({letter, line.width});
        line.width += pen.advance(letter) + spacing * (letter == " " ? WORD_SPACING_FACTOR : 1);
    }
    line.width = std::max(0.0, line.width - spacing);
    return line;
}

// Prevents line breaks before marks that must not begin a line, such as the French " !".
std::string insertNoBreakSpaces(std::string text) {
    for (const std::string_view mark : {" :", " ;", " !", " ?", " ×"}) {
        for (std::size_t at = 0; (at = text.find(mark, at)) != std::string::npos; ++at) {
            const std::string_view rest = std::string_view(text).substr(at + mark.size());
            if (rest.empty() || rest.starts_with(' ') || rest.starts_with(NO_BREAK_SPACE))
                text.replace(at, 1, NO_BREAK_SPACE);
        }
    }
    return text;
}

std::vector<Line> breakLines(Pen& pen, const std::string& paragraph, double spacing, double wrap) {
    std::vector<Line> lines;
    std::string current;
    for (const auto& word : split(paragraph, ' ')) {
        const std::string longer = current.empty() ? word : current + " " + word;
        if (wrap > 0 && !current.empty() && layOutLine(pen, longer, spacing).width > wrap) {
            lines.push_back(layOutLine(pen, current, spacing));
            current = word;
        } else {
            current = longer;
        }
    }
    lines.push_back(layOutLine(pen, current, spacing));
    return lines;
}

// Breaks a text into as many lines as the width requires, but of similar length.
std::vector<Line> breakEvenly(Pen& pen, const std::string& paragraph, double spacing, double wrap) {
    constexpr int STEPS = 16;
    auto lines = breakLines(pen, paragraph, spacing, wrap);
    for (int step = 1; step < STEPS; ++step) {
        auto narrower = breakLines(pen, paragraph, spacing, wrap * (STEPS - step) / STEPS);
        if (narrower.size() > lines.size()) break;
        lines = std::move(narrower);
    }
    return lines;
}

std::vector<Line> layOutText(Pen& pen, const std::string& text, double spacing, double wrap, bool isEven) {
    std::vector<Line> lines;
    for (const auto& paragraph : split(insertNoBreakSpaces(text), '|')) {
        auto more = isEven && wrap > 0 ? breakEvenly(pen, paragraph, spacing, wrap)
                                       : breakLines(pen, paragraph, spacing, wrap);
        std::ranges::move(more, std::back_inserter(lines));
    }
    return lines;
}

// Returns the transform that places a letter on a curved line.
cairo_matrix_t onArc(double middle, double baseline, double halfAdvance, double radius, double scale) {
    const double angle = middle / radius;
    cairo_matrix_t matrix;
    cairo_matrix_init_translate(&matrix, radius * std::sin(angle), radius * (1 - std::cos(angle)));
    cairo_matrix_rotate(&matrix, angle);
    cairo_matrix_translate(&matrix, -halfAdvance, baseline);
    cairo_matrix_scale(&matrix, scale, scale);
    return matrix;
}

}  // namespace

void addFonts(const std::filesystem::path& folder) {
    for (const auto& entry :
         std::filesystem::recursive_directory_iterator(folder / "node_modules/@fontsource")) {
        const std::string file = entry.path();
        const bool isUsed =
            file.ends_with("-latin-400-normal.woff") || file.ends_with("-latin-900-normal.woff");
        if (isUsed && !FcConfigAppFontAddFile(nullptr, reinterpret_cast<const FcChar8*>(file.c_str()))) {
            throw std::runtime_error(fmt::format("cannot load font {}", file));
        }
    }
}

std::string toPathData(pugi::xml_node node) {
    Pen pen(node.attribute("font").as_string(DEFAULT_FONT));
    double scale = node.attribute("size").as_double(20) / OUTLINE_FONT_SIZE;
    const double spacing = node.attribute("spacing").as_double() / scale;
    auto lines = layOutText(pen, node.attribute("text").value(), spacing,
                            node.attribute("wrap").as_double() / scale, node.attribute("even").as_bool());

    double widest = 0;
    for (const auto& line : lines) widest = std::max(widest, line.width);
    const double fit = node.attribute("fit").as_double();
    if (fit > 0 && widest * scale > fit) scale = fit / widest;

    const double x = node.attribute("x").as_double(), y = node.attribute("y").as_double();
    const double arc = node.attribute("arc").as_double();
    const std::string align = node.attribute("align").as_string("middle");
    const double leading = node.attribute("leading").as_double(1.1) * OUTLINE_FONT_SIZE * scale;
    const double height = pen.capHeight() * scale;
    // Whether the first line is at y, regardless of the number of lines. Otherwise all lines together are
    // centred there.
    const bool isTopAligned = node.attribute("hang").as_bool();
    double baseline = height / 2 - (isTopAligned ? 0 : leading * static_cast<double>(lines.size() - 1) / 2);

    std::string path;
    for (const auto& line : lines) {
        const double start = align == "left" ? 0 : align == "right" ? -line.width : -line.width / 2;
        for (const auto& letter : line.letters) {
            const double left = (start + letter.at) * scale;
            const double half = pen.advance(letter.text) * scale / 2;
            cairo_matrix_t place;
            if (arc != 0) {
                place = onArc(left + half, baseline, half, arc, scale);
            } else {
                cairo_matrix_init(&place, scale, 0, 0, scale, left, baseline);
            }
            place.x0 += x;
            place.y0 += y;
            pen.draw(letter.text, place, path);
        }
        baseline += leading;
    }
    return path;
}

double advance(const std::string& font, double size, const std::string& text) {
    return Pen(font.empty() ? DEFAULT_FONT : font).advance(text) * size / OUTLINE_FONT_SIZE;
}

std::vector<std::string> splitCharacters(std::string_view text) {
    std::vector<std::string> result;
    for (const char c : text) {
        if ((static_cast<unsigned char>(c) & 0xC0) == 0x80) {
            result.back() += c;
        } else {
            result.emplace_back(1, c);
        }
    }
    return result;
}

bool isLetteringAttribute(std::string_view name) {
    static constexpr std::array<std::string_view, 13> NAMES{"text",    "font",  "size", "x",   "y",
                                                            "fit",     "wrap",  "even", "arc", "spacing",
                                                            "leading", "align", "hang"};
    return std::find(NAMES.begin(), NAMES.end(), name) != NAMES.end();
}

}  // namespace artc
