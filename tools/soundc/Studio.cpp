/*
 * Renders one sound to a stereo file and copies it into the other folders of the sound. record
 * arranges the score, performs it, closes the loop or trims the tape, balances it and writes it
 * last, so that the file holds the finished tape. recipeOf joins the texts that shape the result
 * into one string, which can be compared between runs.
 */
#include "tools/soundc/Studio.h"

#include <sndfile.h>

#include <memory>
#include <stdexcept>

#include "tools/soundc/Arranger.h"
#include "tools/soundc/Band.h"
#include "tools/soundc/Mastering.h"

namespace soundc {

namespace fs = std::filesystem;

namespace {

const char* const VERSION = "1";  // raise it when the same score comes out differently

// Music is packed; effects are kept plain, so that the game loads them in no time.
void write(const Tape& tape, const fs::path& path) {
    // The length decides, not sound.loop: a tape of more than eight seconds becomes Ogg Vorbis,
    // while a loop of exactly 8 s stays PCM.
    const bool music = tape.frames() > RATE * 8;
    SF_INFO info{};
    info.samplerate = RATE;
    info.channels = 2;
    info.format = music ? SF_FORMAT_OGG | SF_FORMAT_VORBIS : SF_FORMAT_WAV | SF_FORMAT_PCM_16;
    fs::create_directories(path.parent_path());
    std::unique_ptr<SNDFILE, decltype(&sf_close)> file(sf_open(path.c_str(), SFM_WRITE, &info), sf_close);
    if (!file) throw std::runtime_error(path.string() + " cannot be written: " + sf_strerror(nullptr));
    double quality = 0.5;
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

std::string recipeOf(const Sound& sound, const Score& score) {
    std::string recipe = VERSION + sound.text;
    for (const Section& section : sound.sections) {
        // Instruments are looked up by name here; at() throws std::out_of_range if the score lacks
        // one.
        for (const Line& line : section.lines) recipe += score.instruments.at(line.instrument).text;
    }
    for (const auto& [letter, key] : score.drums) recipe += letter + std::to_string(key);
    return recipe;
}

void record(const Sound& sound, const Score& score, const fs::path& output) {
    const Arrangement arrangement = arrange(sound, score);
    Tape tape = sound.loop ? perform(arrangement, 2, 0.1) : perform(arrangement, 1, 6);
    if (sound.loop) {
        closeLoop(tape, framesIn(arrangement.length));
    } else {
        trim(tape, sound);
    }
    balance(tape, sound);

    const fs::path first = output / sound.folders.front() / sound.file;
    write(tape, first);
    // Starts at 1, because the first folder already has the file. The list must not be empty, as
    // front() needs an element.
    for (std::size_t i = 1; i < sound.folders.size(); ++i) {
        fs::create_directories(output / sound.folders[i]);
        // Without overwrite_existing, copy_file would fail on a file from an earlier run.
        fs::copy_file(first, output / sound.folders[i] / sound.file, fs::copy_options::overwrite_existing);
    }
}

}  // namespace soundc
