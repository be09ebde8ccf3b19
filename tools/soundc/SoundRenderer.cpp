/*
 * Turns one sound of a score into a finished audio file. renderSound arranges the notes,
 * synthesizes them as a loop or as a single pass, brings the result to its target loudness and
 * writes it below the first folder; the other folders get hard links to that file. renderKeyOf
 * gathers the inputs of this work into one text, by which a caller can tell whether an earlier
 * result still matches. Both use targetLoudness, so a changed loudness step also changes the key.
 */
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

const char* const VERSION = "5";  // must be increased when the same score gives another result

// Sounds up to this length are not compressed, because clicks and stops must load immediately.
constexpr double MAX_UNCOMPRESSED_SECONDS = 0.5;
constexpr double VORBIS_QUALITY = 0.1;     // 0 to 1
constexpr double MAX_RELEASE_SECONDS = 6;  // how long an instrument can sound after its note

void write(const AudioBuffer& buffer, const fs::path& path) {
    const bool isCompressed = buffer.frames() > toFrames(MAX_UNCOMPRESSED_SECONDS);
    SF_INFO info{};
    info.samplerate = SAMPLE_RATE;
    info.channels = 2;
    info.format = isCompressed ? SF_FORMAT_OGG | SF_FORMAT_VORBIS : SF_FORMAT_WAV | SF_FORMAT_PCM_16;
    fs::create_directories(path.parent_path());
    std::unique_ptr<SNDFILE, decltype(&sf_close)> file(sf_open(path.c_str(), SFM_WRITE, &info), sf_close);
    if (!file) throw std::runtime_error("cannot write " + path.string() + ": " + sf_strerror(nullptr));
    double quality = VORBIS_QUALITY;
    sf_command(file.get(), SFC_SET_VBR_ENCODING_QUALITY, &quality, sizeof quality);
    constexpr std::size_t CHUNK_FRAMES = 4096;  // the encoder puts each write on the stack
    for (std::size_t at = 0; at < buffer.frames(); at += CHUNK_FRAMES) {
        const auto count = static_cast<sf_count_t>(std::min(CHUNK_FRAMES, buffer.frames() - at));
        // Samples are interleaved stereo, so frame `at` begins at index 2 * at. A short write
        // counts as an error.
        if (sf_writef_float(file.get(), &buffer.samples[at * 2], count) != count) {
            throw std::runtime_error("cannot write " + path.string() + ": " + sf_strerror(file.get()));
        }
    }
}

}  // namespace

AudioBuffer synthesizeLoop(const Arrangement& arrangement) {
    constexpr double TAIL_SECONDS = 0.1;  // longer than the blend in crossfadeLoop
    // The buffer has room for just one earlier pass, so the lead must not exceed the length of a
    // pass: a loop of 10 s gets a lead of 6 s, a loop of 2 s a lead of 2 s.
    const double lead = std::min(MAX_RELEASE_SECONDS, arrangement.length);
    AudioBuffer buffer = synthesize(arrangement, lead, TAIL_SECONDS);
    const std::size_t begin = toFrames(lead);
    crossfadeLoop(buffer, begin, begin + toFrames(arrangement.length));
    return buffer;
}

bool isMusic(const Sound& sound) {
    return sound.loop && sound.loudness.empty();
}

double targetLoudness(const Sound& sound, const Score& score) {
    const std::string name = isMusic(sound) ? "music" : sound.loudness.empty() ? "effect" : sound.loudness;
    const auto step = score.loudnessSteps.find(name);
    if (step == score.loudnessSteps.end()) throw ScoreError("unknown loudness step \"" + name + "\"");
    return step->second + sound.level;
}

std::string renderKeyOf(const Sound& sound, const Score& score) {
    std::string renderKey = VERSION + sound.text + std::to_string(targetLoudness(sound, score));
    for (const Section& section : sound.sections) {
        for (const Line& line : section.lines) renderKey += line.instrument->text;
    }
    // The whole drum table goes in, even if the sound has no drums, so a change to one entry
    // alters the keys of all sounds.
    for (const auto& [letter, key] : score.drums) renderKey += letter + std::to_string(key);
    return renderKey;
}

void renderSound(const Sound& sound, const Score& score, const fs::path& output) {
    Arrangement arrangement = arrange(sound, score);
    // Read before humanise gets the arrangement, so that trim knows the first start as arrange set
    // it. Without notes, front() would be invalid.
    const double rest = arrangement.notes.empty() ? 0 : arrangement.notes.front().start;
    humanise(arrangement, 4 * sound.beats * 60 / sound.tempo);
    AudioBuffer buffer =
        sound.loop ? synthesizeLoop(arrangement) : synthesize(arrangement, 0, MAX_RELEASE_SECONDS);
    // A loop keeps its full length, because cutting its ends would shift the beat at each repeat.
    if (!sound.loop) trim(buffer, sound, rest);
    normalize(buffer, sound.loop, isMusic(sound) ? integratedLoudness : maxMomentaryLoudness,
              targetLoudness(sound, score));

    const fs::path first = output / sound.folders.front() / sound.file;
    write(buffer, first);
    for (std::size_t i = 1; i < sound.folders.size(); ++i) {
        fs::create_directories(output / sound.folders[i]);
        // A hard link can't replace an existing file, so the one from an earlier run must go
        // first. It is no error if there is none.
        fs::remove(output / sound.folders[i] / sound.file);
        fs::create_hard_link(first, output / sound.folders[i] / sound.file);
    }
}

}  // namespace soundc
