#include "tools/soundc/SoundRenderer.h"

#include <sndfile.h>

#include <algorithm>
#include <memory>
#include <stdexcept>

#include "tools/soundc/Arranger.h"
#include "tools/soundc/Mastering.h"
#include "tools/soundc/ScoreReader.h"
#include "tools/soundc/Synthesizer.h"

namespace soundc {

namespace fs = std::filesystem;

namespace {

const char* const VERSION = "5";  // raise it when the same score comes out differently

constexpr double LONGEST_PLAIN = 0.5;  // seconds: clicks and stops must load in no time, the rest is packed
constexpr double QUALITY = 0.1;        // of the packing, 0 to 1
constexpr double RINGING = 6;          // seconds that an instrument may go on after its note

void write(const Tape& tape, const fs::path& path) {
    const bool packed = tape.frames() > framesIn(LONGEST_PLAIN);
    SF_INFO info{};
    info.samplerate = RATE;
    info.channels = 2;
    info.format = packed ? SF_FORMAT_OGG | SF_FORMAT_VORBIS : SF_FORMAT_WAV | SF_FORMAT_PCM_16;
    fs::create_directories(path.parent_path());
    std::unique_ptr<SNDFILE, decltype(&sf_close)> file(sf_open(path.c_str(), SFM_WRITE, &info), sf_close);
    if (!file) throw std::runtime_error(path.string() + " cannot be written: " + sf_strerror(nullptr));
    double quality = QUALITY;
    sf_command(file.get(), SFC_SET_VBR_ENCODING_QUALITY, &quality, sizeof quality);
    constexpr std::size_t PIECE = 4096;  // the encoder keeps a whole piece on its stack
    for (std::size_t at = 0; at < tape.frames(); at += PIECE) {
        const auto count = static_cast<sf_count_t>(std::min(PIECE, tape.frames() - at));
        if (sf_writef_float(file.get(), &tape.samples[at * 2], count) != count) {
            throw std::runtime_error(path.string() + " cannot be written: " + sf_strerror(file.get()));
        }
    }
}

}  // namespace

Tape performLoop(const Arrangement& arrangement) {
    constexpr double BEYOND = 0.1;  // more than closeLoop blends with the beginning
    const double lead = std::min(RINGING, arrangement.length);
    Tape tape = perform(arrangement, lead, BEYOND);
    const std::size_t begin = framesIn(lead);
    closeLoop(tape, begin, begin + framesIn(arrangement.length));
    return tape;
}

bool isMusic(const Sound& sound) {
    return sound.loop && sound.loudness.empty();
}

double loudnessOf(const Sound& sound, const Score& score) {
    const std::string name = isMusic(sound) ? "music" : sound.loudness.empty() ? "effect" : sound.loudness;
    const auto step = score.ladder.find(name);
    if (step == score.ladder.end()) throw ScoreError("the ladder has no step \"" + name + "\"");
    return step->second + sound.level;
}

std::string recipeOf(const Sound& sound, const Score& score) {
    std::string recipe = VERSION + sound.text + std::to_string(loudnessOf(sound, score));
    for (const Section& section : sound.sections) {
        for (const Line& line : section.lines) recipe += line.instrument->text;
    }
    for (const auto& [letter, key] : score.drums) recipe += letter + std::to_string(key);
    return recipe;
}

void record(const Sound& sound, const Score& score, const fs::path& output) {
    Arrangement arrangement = arrange(sound, score);
    const double rest = arrangement.notes.empty() ? 0 : arrangement.notes.front().start;
    humanise(arrangement, 4 * sound.beats * 60 / sound.tempo);
    Tape tape = sound.loop ? performLoop(arrangement) : perform(arrangement, 0, RINGING);
    if (!sound.loop) trim(tape, sound, rest);
    balance(tape, sound.loop, isMusic(sound) ? wholeLoudness : loudestMoment, loudnessOf(sound, score));

    const fs::path first = output / sound.folders.front() / sound.file;
    write(tape, first);
    for (std::size_t i = 1; i < sound.folders.size(); ++i) {
        fs::create_directories(output / sound.folders[i]);
        fs::remove(output / sound.folders[i] / sound.file);
        fs::create_hard_link(first, output / sound.folders[i] / sound.file);
    }
}

}  // namespace soundc
