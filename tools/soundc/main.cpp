// Renders the sounds of the game: see USAGE.
#include <fmt/format.h>

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <mutex>
#include <thread>

#include "tools/soundc/RenderManifest.h"
#include "tools/soundc/ScoreReader.h"
#include "tools/soundc/SoundRenderer.h"

using namespace soundc;

namespace {

constexpr const char* USAGE = R"(usage: soundc OUTPUT SCORE...
  renders the sounds of all scores into the folder OUTPUT, if they have changed, and removes earlier sounds
  that these scores lack; the instruments of the first score are for all others
)";

// Renders all sounds on all cores. Returns whether all of them succeeded.
bool renderAll(const std::vector<const Sound*>& sounds, const Score& score, RenderManifest& manifest,
               const std::filesystem::path& output) {
    std::atomic<std::size_t> next = 0, done = 0;
    std::atomic<bool> hasSucceeded = true;
    const auto work = [&] {
        // The atomic increment gives each index to one thread, so no sound is rendered twice.
        for (std::size_t i; (i = next++) < sounds.size();) {
            const Sound& sound = *sounds[i];
            try {
                renderSound(sound, score, output);
                // Reached only if renderSound has not thrown, so a failed sound isn't marked as
                // rendered. Several threads can make this call at the same time.
                for (const auto& folder : sound.folders)
                    manifest.setRendered(folder + "/" + sound.file, renderKeyOf(sound, score));
                fmt::print("[{}/{}] {}/{}\n", ++done, sounds.size(), sound.folders.front(), sound.file);
                std::fflush(stdout);
            } catch (const std::exception& e) {
                // An exception that left a thread would end the program. Caught here, it costs one
                // sound, and the thread goes on with the next.
                hasSucceeded = false;
                fmt::print(stderr, "error: {}: {}\n", sound.source, e.what());
            }
        }
    };
    std::vector<std::jthread> threads;
    // hardware_concurrency may return 0 if the number is unknown.
    for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i)
        threads.emplace_back(work);
    // Destroying a jthread joins it, so the result is read after the last sound is done.
    threads.clear();
    return hasSucceeded;
}

}  // namespace

int main(int argc, char** argv) {
    if (argc < 3) {
        fmt::print(stderr, "{}", USAGE);
        return 2;
    }
    try {
        ScoreReader reader;
        // The order matters, because the instruments of the first file are shared with the others.
        for (int i = 2; i < argc; ++i) reader.read(argv[i]);
        const Score& score = reader.score();

        RenderManifest manifest(argv[1]);
        std::vector<const Sound*> changed;
        // An unknown loudness step makes renderKeyOf throw here, which ends the run before earlier
        // sounds are removed or new ones rendered.
        for (const Sound& sound : score.sounds) {
            const std::string renderKey = renderKeyOf(sound, score);
            bool isCurrent = true;
            for (const auto& folder : sound.folders)
                isCurrent &= manifest.add(folder + "/" + sound.file, renderKey);
            // Points into the score, so the reader must outlive the rendering and read no more
            // files.
            if (!isCurrent) changed.push_back(&sound);
        }
        // Starts with the longest scores, so that the run doesn't end with one piece of music on a single
        // core.
        std::stable_sort(changed.begin(), changed.end(),
                         [](const Sound* a, const Sound* b) { return a->text.size() > b->text.size(); });
        // Must follow the loop above, which has told the manifest about the sounds of all scores.
        manifest.removeStale();
        manifest.save();  // if this run is interrupted, the next one renders the changed sounds again
        const bool hasSucceeded = renderAll(changed, score, manifest, argv[1]);
        // Saves even after failures, so that the sounds that succeeded are kept on record.
        manifest.save();
        return hasSucceeded ? 0 : 1;
    } catch (const std::exception& e) {
        fmt::print(stderr, "error: {}\n", e.what());
        return 1;
    }
}
