// Draws the pictures of the game: see USAGE.
#include <fmt/format.h>

#include <malloc.h>

#include <algorithm>
#include <atomic>
#include <chrono>
#include <cstdio>
#include <deque>
#include <exception>
#include <fstream>
#include <functional>
#include <map>
#include <mutex>
#include <optional>
#include <set>
#include <sstream>
#include <thread>

#include "tools/artc/Lettering.h"
#include "tools/artc/Painter.h"
#include "tools/artc/Products.h"
#include "tools/artc/Recipe.h"
#include "tools/artc/ThemeKeys.h"

namespace {

namespace fs = std::filesystem;
using namespace artc;

constexpr const char* USAGE = R"(usage: artc SOURCE OUTPUT [--clean | RECIPE...]
  draws the pictures that the recipes below SOURCE/recipes describe into OUTPUT, if they have changed
  --clean   also removes pictures that no recipe describes any more
  RECIPE    draws only recipes whose paths below SOURCE/recipes contain this text
)";

// Must be increased when the same recipes give different files than before.
constexpr int FORMAT_VERSION = 8;

struct Options {
    fs::path source, output;
    std::vector<std::string> recipes;
    bool clean = false;

    // `recipe`: path below the folder of recipes.
    bool isRequested(const std::string& recipe) const {
        return recipes.empty() || std::any_of(recipes.begin(), recipes.end(), [&](const std::string& part) {
                   return recipe.find(part) != std::string::npos;
               });
    }
};

// Returns the atlas page for a frame that is not on the main page. Large frames get a page of their own,
// which is loaded only for that frame.
std::string pageOf(pugi::xml_node frame, const std::string& page) {
    constexpr double LARGE = 120'000;  // square points, about 0.6 MB of video memory
    // A large frame "bg/moon.png" on page "night" goes to "night-moon". An area of exactly
    // 120,000, such as 400 by 300, already counts as large.
    const bool isLarge = frame.attribute("w").as_double() * frame.attribute("h").as_double() >= LARGE;
    return isLarge ? page + "-" + fs::path(frame.attribute("name").value()).stem().string() : page;
}

// All products of the requested recipes, expanded, by file name.
class ProductPlan {
  public:
    // Reads each recipe even if only some are requested. Other recipes can add frames to a
    // requested sheet, and the warnings about unread keys would be wrong if some recipes had not
    // been read. Unrequested products are therefore dropped last.
    ProductPlan(const Options& options, const Library& library)
        : options_(options), library_(library), themeKeys_(library) {
        std::vector<fs::path> files;
        for (const auto& entry : fs::recursive_directory_iterator(options.source / "recipes")) {
            if (entry.path().extension() == ".xml") files.push_back(entry.path());
        }
        // The iterator gives files in no fixed order. Frames of a shared sheet are appended in
        // reading order, so without sorting its fingerprint could differ from one machine to
        // another.
        std::sort(files.begin(), files.end());
        for (const auto& file : files) read(file);
        for (const auto& line : themeKeys_.describeUnread()) fmt::print("warning: art/themes/{}\n", line);
        removeUnrequested();
    }

    std::map<std::string, pugi::xml_node>& products() { return products_; }

  private:
    void read(const fs::path& file) {
        std::string place = file;
        try {
            pugi::xml_document recipe;
            const auto result = recipe.load_file(file.c_str());
            if (!result)
                throw std::runtime_error(fmt::format("byte {}: {}", result.offset, result.description()));
            const auto root = recipe.document_element();
            const std::string wanted = root.attribute("themes").value();
            themeKeys_.addReadGroups(wanted);
            // A recipe without themes is expanded once, for "common".
            for (const auto& theme :
                 wanted.empty() ? std::vector<std::string>{"common"} : library_.themes(wanted)) {
                place = fmt::format("{} for themes/{}.json", file.string(), theme);
                expandForTheme(theme, root, file.lexically_relative(options_.source / "recipes"));
            }
        } catch (const std::exception& problem) {
            throw std::runtime_error(fmt::format("{}: {}", place, problem.what()));
        }
    }

    // Expands a recipe for one theme into a document of its own. The scope is new for each theme,
    // so the keys read through it can be credited to that theme alone.
    void expandForTheme(const std::string& theme, pugi::xml_node recipe, const std::string& from) {
        Scope scope;
        library_.loadTexts("en", scope);
        library_.loadTheme(theme, scope);
        std::set<std::string> keys;
        scope.recordReads(keys);
        auto& document = documents_.emplace_back();
        Expander expander(library_);
        for (const auto child : recipe.children()) expander.expand(child, document, scope);
        for (const auto product : document.children()) add(product, from);
        themeKeys_.addReadKeys(theme, keys);
    }

    // Adds a product. Several recipes can add frames to the same sheet.
    void add(pugi::xml_node product, const std::string& recipe) {
        if (product.type() != pugi::node_element) return;
        const std::string file = product.attribute("file").value();
        if (file.empty())
            throw std::runtime_error(fmt::format("<{}> has no attribute 'file'", product.name()));
        // Marks the file even if another recipe added it first, so one requested recipe keeps the
        // whole sheet, including the frames of the others.
        if (options_.isRequested(recipe)) wanted_.insert(file);
        product.append_attribute(RECIPE).set_value(recipe.c_str());
        for (auto frame : product.children("frame")) {
            // The sheet's page is only the default for its frames. Writing the result into each
            // frame matters when sheets are merged below, because only the children are copied and
            // not the attributes of the second sheet.
            const std::string page = frame.attribute("page").as_string(product.attribute("page").value());
            frame.remove_attribute("page");
            frame.append_attribute(RECIPE).set_value(recipe.c_str());
            if (!page.empty()) frame.append_attribute("page").set_value(pageOf(frame, page).c_str());
        }
        // emplace keeps the first product if the file is already known, and `known` then points to
        // it. A second product is accepted only if it is a sheet, and its children are added to
        // the first.
        const auto [known, isNew] = products_.emplace(file, product);
        if (isNew) return;
        if (std::string(product.name()) != "sheet")
            throw std::runtime_error(fmt::format("two recipes create {}", file));
        for (const auto frame : product.children()) known->second.append_copy(frame);
    }

    void removeUnrequested() {
        std::erase_if(products_, [&](const auto& product) { return !wanted_.contains(product.first); });
    }

    const Options& options_;
    const Library& library_;
    ThemeKeys themeKeys_;
    // Owns the nodes in `products_`, which are only handles into these documents. A deque doesn't
    // move its elements when it grows at the end, so the handles stay valid as long as the plan
    // exists.
    std::deque<pugi::xml_document> documents_;
    std::map<std::string, pugi::xml_node> products_;
    std::set<std::string> wanted_;
};

// Hashes the format version, the package versions and the product's XML. The file name is blanked
// in the node itself and put back afterwards. The XML includes the path of the recipe, so equal
// pictures from different recipes are still hashed from different texts.
std::string fingerprint(pugi::xml_node product, const std::string& packageVersions) {
    const std::string file = product.attribute("file").value();
    // Without the file name, equal pictures of several machines get the same fingerprint.
    product.attribute("file").set_value("");
    std::ostringstream text;
    text << FORMAT_VERSION << packageVersions;
    product.print(text, "", pugi::format_raw);
    product.attribute("file").set_value(file.c_str());
    return fmt::format("{:016x}", std::hash<std::string>()(text.str()));
}

// Returns an empty text for a file that can't be opened. findChangedTasks relies on this: a
// missing fingerprint equals no hash, so the product is drawn.
std::string readAll(const fs::path& file) {
    std::ifstream in(file);
    std::ostringstream text;
    text << in.rdbuf();
    return text.str();
}

fs::path fingerprintFileOf(const Options& options, const std::string& file) {
    return options.output / ".drawn" / file;
}

// Removes the additional atlas pages of a sheet or skeleton, such as "x-night.png" for "x.plist".
void removePages(const fs::path& sheet) {
    if (!fs::exists(sheet.parent_path())) return;
    std::vector<fs::path> pages;
    for (const auto& entry : fs::directory_iterator(sheet.parent_path())) {
        if (entry.path().filename().string().starts_with(sheet.stem().string() + "-")) pages.push_back(entry);
    }
    for (const auto& page : pages) fs::remove(page);
}

// Removes files that no recipe describes any more. The game would still show them, as many pictures are
// optional.
void removeStale(const Options& options, const std::map<std::string, pugi::xml_node>& products) {
    const fs::path fingerprints = options.output / ".drawn";
    if (!fs::exists(fingerprints)) return;
    std::vector<std::string> stale;
    for (const auto& entry : fs::recursive_directory_iterator(fingerprints)) {
        const std::string file = entry.path().lexically_relative(fingerprints);
        if (entry.is_regular_file() && !products.contains(file)) stale.push_back(file);
    }
    for (const auto& file : stale) {
        fs::path outputFile = options.output / file;
        // A stale "x.plist" normally takes "x.png" and "x.atlas" with it. If a recipe describes
        // "x.png" as a product of its own, both are left alone here.
        const bool hasNoPages =
            outputFile.extension() == ".png" || products.contains(fs::path(file).replace_extension(".png"));
        fs::remove(outputFile);
        if (outputFile.extension() != ".png") removePages(outputFile);
        for (const char* ending : {".png", ".atlas"})  // pages, and frame lists of skeletons
            if (!hasNoPages) fs::remove(outputFile.replace_extension(ending));
        // Goes last: if an earlier removal throws, the fingerprint remains and the next run with
        // --clean finds the file again.
        fs::remove(fingerprintFileOf(options, file));
    }
}

// One drawing and the files it is written to. `names` holds their paths below the output folder,
// and `weight` is the length of the XML, as a rough measure of the work.
struct RenderTask {
    std::string fingerprint;
    Product product;
    std::vector<std::string> names;
    std::size_t weight = 0;
};

std::vector<RenderTask> findChangedTasks(const Options& options, ProductPlan& plan) {
    const std::string packageVersions = readAll(options.source / "package-lock.json");
    std::map<std::string, RenderTask> tasks;
    for (auto& [file, node] : plan.products()) {
        const std::string hash = fingerprint(node, packageVersions);
        // A matching fingerprint isn't enough, as the output file may have been deleted. The
        // comparison expects a newline after the saved fingerprint.
        if (fs::exists(options.output / file) && readAll(fingerprintFileOf(options, file)) == hash + '\n')
            continue;
        // Products with the same hash share one task and are drawn once. If one of two equal files
        // is up to date, the task contains just the other.
        auto& task = tasks[hash];
        task.fingerprint = hash;
        task.product.description = node;
        task.product.files.push_back(options.output / file);
        task.names.push_back(file);
        std::ostringstream text;
        node.print(text, "", pugi::format_raw);
        task.weight = text.str().size();
    }
    std::vector<RenderTask> result;
    result.reserve(tasks.size());
    for (auto& [hash, task] : tasks) result.push_back(std::move(task));
    // Starts with the largest tasks, so that the run doesn't end with one large sheet on a single core.
    std::sort(result.begin(), result.end(),
              [](const RenderTask& a, const RenderTask& b) { return a.weight > b.weight; });
    return result;
}

// Draws all tasks on all cores. Returns the number of failures.
int drawAll(const Options& options, const std::vector<RenderTask>& tasks, const Painter& painter,
            const Library& library) {
    std::atomic<std::size_t> next = 0;
    std::atomic<int> failures = 0, done = 0;
    std::mutex console;
    const auto draw = [&] {
        // Each thread takes the next free index until none is left. The atomic increment gives an
        // index to one thread only, so the tasks need no lock.
        for (std::size_t i; (i = next++) < tasks.size();) {
            const RenderTask& task = tasks[i];
            std::string message;
            // An exception that left the thread would end the program. Caught here, it costs only
            // its own task.
            try {
                // Without fingerprints, the next run draws an interrupted task again.
                for (const auto& name : task.names) fs::remove(fingerprintFileOf(options, name));
                writeProduct(task.product, painter, library);
                // Saved only after the product is written, so a task that fails while drawing has
                // no fingerprints and the next run tries it again.
                for (const auto& name : task.names)
                    saveText(task.fingerprint, fingerprintFileOf(options, name));
                // `done` counts successes only: with 2 failures in 10 tasks, it ends at 8.
                message = fmt::format("[{}/{}] {}", ++done, tasks.size(), task.names.front());
            } catch (const std::exception& problem) {
                ++failures;
                message = fmt::format("error: {}: {}", task.names.front(), problem.what());
            }
            const std::lock_guard lock(console);
            fmt::print("{}\n", message);
            std::fflush(stdout);
        }
    };
    std::vector<std::jthread> threads;
    for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i)
        threads.emplace_back(draw);
    // Joins the threads. Until then, `failures` isn't final and the threads still use the local
    // variables.
    threads.clear();
    return failures;
}

int run(const Options& options) {
    const auto begin = std::chrono::steady_clock::now();
    addFonts(options.source);
    const Library library(options.source);
    ProductPlan plan(options, library);
    // This check comes before the clean-up, so --clean removes nothing when the recipe folder
    // yields no products.
    if (plan.products().empty())
        throw std::runtime_error(
            fmt::format("no recipe has \"{}\" in its path", fmt::join(options.recipes, "\" or \"")));
    if (options.clean) removeStale(options, plan.products());
    const auto tasks = findChangedTasks(options, plan);
    if (tasks.empty()) return 0;

    const Icons icons(options.source);
    const Painter painter(icons);
    const int failures = drawAll(options, tasks, painter, library);
    const std::chrono::duration<double> time = std::chrono::steady_clock::now() - begin;
    // Equal files count as one task but separately among the products: three files from one
    // drawing give "1 of 3".
    fmt::print("{} of {} pictures, sheets and skeletons drawn in {:.1f} s\n", tasks.size() - failures,
               plan.products().size(), time.count());
    return failures ? 1 : 0;
}

// Keeps freed memory in the process. Requesting it from the system again for each large picture takes long.
void configureAllocator() {
    // Without separate mappings, large blocks come from the heap, and a trim threshold of -1 keeps
    // the free end of the heap from being returned.
    mallopt(M_MMAP_MAX, 0);
    mallopt(M_TRIM_THRESHOLD, -1);
}

}  // namespace

int main(int count, char** arguments) {
    configureAllocator();
    std::vector<std::string> recipes(arguments + std::min(count, 3), arguments + count);
    const bool clean = std::erase(recipes, "--clean") > 0;
    // --clean excludes filters, because a filtered plan lacks the other products and removeStale
    // would take their files for stale ones.
    if (count < 3 || (clean && !recipes.empty())) {
        fmt::print(stderr, "{}", USAGE);
        return 2;
    }
    try {
        return run({std::filesystem::canonical(arguments[1]), arguments[2], recipes, clean});
    } catch (const std::exception& problem) {
        fmt::print(stderr, "error: {}\n", problem.what());
        return 1;
    }
}
