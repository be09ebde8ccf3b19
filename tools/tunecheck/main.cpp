// Analyses the music of machines: see USAGE.
#include <fmt/format.h>
#include <sndfile.h>

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <set>

#include "app/Options.h"
#include "tools/soundc/Mastering.h"
#include "tools/soundc/ScoreReader.h"
#include "tools/soundc/SoundRenderer.h"
#include "tools/tunecheck/DuckingMeter.h"
#include "tools/tunecheck/Tune.h"

using namespace soundc;

namespace {
constexpr const char* USAGE = R"(usage: tunecheck [MACHINE]...
  prints a line per machine about how repetitive and obtrusive its music is; all machines by default
  off beat       share of notes between two beats or on a weak one, with no other until after the next beat
  rhythms        number of different rhythms of bars
  same 8 bars    how often the most frequent eight bars are heard in 15 minutes
  chime clashes  share of notes a semitone next to the notes of the scatter chime
  loops          loudness of the softest and the loudest loop
  ducked         shares of 15 minutes in which the music is ducked a little and strongly
)";
// The column widths match the format in report(), so change both together. It is printed as a
// format string, where braces would have a meaning.
constexpr const char* HEAD =
    "machine           off beat  rhythms  same 8 bars chime clashes  loops, LUFS   ducked: light, strong\n";

// Directory entries come in no particular order, so the set sorts them to make each run read the
// scores in the same sequence. Band.txt goes first, through the same reader, and is therefore left
// out of the set.
Score readScores() {
    std::set<std::filesystem::path> files;
    for (const auto& file : std::filesystem::directory_iterator(SCORES)) {
        const std::string name = file.path().filename();
        if (name.ends_with(".txt") && name != "Band.txt" && name != "CMakeLists.txt") files.insert(file);
    }
    ScoreReader reader;
    reader.read(std::string(SCORES) + "/Band.txt");
    for (const auto& file : files) reader.read(file);
    return reader.score();
}

double measureLoudness(const std::string& path) {
    // libsndfile wants this zeroed before it opens a file for reading.
    SF_INFO info{};
    const std::unique_ptr<SNDFILE, decltype(&sf_close)> file(sf_open(path.c_str(), SFM_READ, &info),
                                                             sf_close);
    if (!file) throw std::runtime_error("cannot read " + path + ": run ninja -C build/dev rendered first");
    AudioBuffer buffer(static_cast<std::size_t>(info.frames));
    // Counts frames, not single samples: each frame fills one float per channel.
    sf_readf_float(file.get(), buffer.samples.data(), info.frames);
    return integratedLoudness(buffer);
}

// Prints one line for a machine. The loudness range covers all its music, but only the background
// loop is analysed as a score; without one, the values of the tune stay 0.
void report(const std::string& room, const Score& score) {
    const std::string folder = "Slots/" + room + "/resources";
    Tune tune;
    // Start at opposite ends of the scale so that the first loop replaces both: loops at -23 and
    // -18 give "-23.0 to -18.0".
    double softest = 0, loudest = -70;
    for (const Sound& sound : score.sounds) {
        if (!isMusic(sound) || std::ranges::count(sound.folders, folder) == 0) continue;
        if (sound.file == "SlotsAudio_background.mp3") tune = analyzeTune(sound, score);
        const double loudness =
            measureLoudness(std::string(RENDERED_FOLDER) + '/' + folder + '/' + sound.file);
        softest = std::min(softest, loudness);
        loudest = std::max(loudest, loudness);
    }
    const DuckingShares ducking = measureDucking(room);
    fmt::print("{:18}{:6.0f} %{:9}{:13.1f}{:12.0f} %   {:.1f} to {:.1f}{:9.1f} %{:5.1f} %\n", room,
               tune.offBeat * 100, tune.rhythms, tune.repeats, tune.semitoneClashes * 100, softest, loudest,
               ducking.light * 100, ducking.strong * 100);
    // Shows each line as soon as its machine is measured, even when the output goes to a pipe.
    std::fflush(stdout);
}
}  // namespace

int main(int count, char** arguments) {
    try {
        std::vector<std::string> rooms(arguments + 1, arguments + count);
        // Help wins wherever it stands among the arguments, before any score is read.
        if (std::ranges::count(rooms, "--help") > 0) throw app::TextRequested(USAGE);
        if (rooms.empty()) rooms = app::openRooms();
        const Score score = readScores();
        fmt::print(HEAD);
        // The scores are read once for all machines. A name is checked only when its turn comes,
        // after the lines of the machines before it have been printed.
        for (const std::string& room : rooms) report(app::requireRoom(room), score);
        return 0;
    } catch (const app::BadOption& option) {
        return app::reportOption(option);
    } catch (const std::exception& error) {
        // Errors go to stderr, so they don't mix with a table redirected to a file.
        fmt::print(stderr, "{}\n", error.what());
        return 1;
    }
}
