/*
 * Takes scores from text to finished sound and checks each stage: reading, arranging into timed
 * notes, synthesis, trimming and normalizing. Each test writes a short score behind a common
 * header, which is read from a temporary file like any other. Tests of the arrangement compare
 * notes, those of the sound measure samples.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <fstream>
#include <thread>

#include "tools/soundc/Arranger.h"
#include "tools/soundc/Mastering.h"
#include "tools/soundc/ScoreReader.h"
#include "tools/soundc/SoundRenderer.h"
#include "tools/soundc/Synthesizer.h"

namespace soundc {
namespace {

const char* const BAND =
    "instrument piano midi 0 low c4 length 1\n"
    "instrument tone wave sine\n"
    "loudness music -23\n"
    "loudness click -24\n"
    "loudness mega -11\n"
    "pattern march | c4 d4 | e4 |\n"
    "folder Slots/Audio\n"
    "sound test.mp3\n"
    "tempo 60\n";

// One reader reads all files in turn, so the result contains the sounds of all of them.
Score readAll(const std::vector<std::string>& files) {
    const auto file = std::filesystem::temp_directory_path() / "Test.txt";
    ScoreReader reader;
    for (const std::string& text : files) {
        // The temporary stream is closed at the end of this statement, so the text is in the file
        // before it is read.
        std::ofstream(file) << text;
        reader.read(file);
    }
    return reader.score();
}

Score read(const std::string& lines) {
    return readAll({BAND + lines});
}

// Returns "key@start-end" for every note, in beats of one second.
std::string notesOf(const std::string& lines) {
    const Score score = read(lines);
    std::string text;
    for (const Note& note : arrange(score.sounds[0], score).notes) {
        const auto beats = [](double time) {
            // Rounds to hundredths and keeps four characters, such as "3.50". That is enough for
            // times below 10 seconds.
            return std::to_string(std::lround(time * 100) / 100.0).substr(0, 4);
        };
        text += std::to_string(note.key) + "@" + beats(note.start) + "-" + beats(note.end) + " ";
    }
    return text;
}

TEST(Score, ArrangesBarsIntoNotes) {
    // A bar lasts four seconds and is divided evenly among its entries; a group in parentheses
    // divides its share again. In the second case c4 and the group get 2 seconds each, d4 gets one
    // of them, and e4 and f4 half a second each. With "bars 1 1.5" the first bars end at these
    // times; the bar after them has the usual length again, so f4 lasts from 1.5 to 3.5.
    const std::pair<const char*, const char*> cases[] = {
        {"piano | c4 - . f#4+bb4 |", "60@0.00-2.00 66@3.00-4.00 70@3.00-4.00 "},
        {"piano | c4 (d4 (e4 f4)) |", "60@0.00-2.00 62@2.00-3.00 64@3.00-3.50 65@3.50-4.00 "},
        {"piano | c4 | - . |", "60@0.00-6.00 "},  // held over the bar line
        {"chords | F# |  # no comment\npiano | 1 |", "66@0.00-4.00 "},
        {"chords | Am G7 |\npiano | 1 7 |", "69@0.00-2.00 77@2.00-4.00 "},    // steps follow the chords
        {"chords | C G |\npiano | 5 - - - |", "67@0.00-2.00 74@2.00-4.00 "},  // held over a new chord
        {"chords | C | G |\npiano | . . . 1 | - |", "67@3.00-8.00 "},         // anticipates the next chord
        {"chords | G |\npiano | * |", "62@0.00-4.00 67@0.00-4.00 71@0.00-4.00 "},
        {"tone | c4 | d4 |\npiano | e4 |", "60@0.00-3.80 64@0.00-4.00 62@4.00-7.80 64@4.00-8.00 "},
        {"piano | @march |", "60@0.00-2.00 62@2.00-4.00 64@4.00-8.00 "},
        {"bars 1 1.5\npiano | . c4 | (d4 e4) | f4 . |",
         "60@0.50-1.00 62@1.00-1.25 64@1.25-1.50 65@1.50-3.50 "},
        {"section A\npiano | c4 |\nsection B\npiano | d4 |\nplay B A", "62@0.00-4.00 60@4.00-8.00 "},
    };
    for (const auto& [lines, notes] : cases) EXPECT_EQ(notesOf(lines), notes) << lines;
}

TEST(Score, ErrorsNameFileAndLine) {
    for (const char* line : {"trumpet | c4 |", "piano | |", "temp 3", "tempo fast", "piano | % |",
                             "bars 1 0.5", "loudness roar", "piano | @waltz |", "piano | (c4 d4)! e4 |"}) {
        try {
            read(line);
            // Reached only if the line was accepted. It leaves the test, so the remaining lines
            // aren't tried.
            FAIL() << line;
        } catch (const ScoreError& e) {
            // "Test.txt:10:" has exactly 12 characters; the text of the message after it is free.
            EXPECT_EQ(std::string(e.what()).substr(0, 12), "Test.txt:10:") << e.what();
        }
    }
    // These lines are also arranged, so the error may come from either stage.
    EXPECT_THROW(notesOf("piano | h4 |"), ScoreError);
    EXPECT_THROW(notesOf("piano | (c4 |"), ScoreError);
}

// Every written note must begin before the end of the sound. Only repetitions of a short line may begin
// later.
TEST(Score, NotesBeyondTheEndAreAnError) {
    // Each bar lasts 4 seconds, so d4 would begin exactly at the end, which is already too late.
    EXPECT_THROW(notesOf("length 4\npiano | c4 | d4 |"), ScoreError);
    // e4 begins at 4 seconds, before the end at 6. The piano line is repeated from 4 seconds on,
    // and its second d4 would begin at 6, which is allowed for a repetition.
    EXPECT_NO_THROW(notesOf("length 6\npiano | c4 d4 |\ntone | c4 | e4 . |"));
}

// Two folders define different instruments with the same name. Sound 0 comes from the header, so
// the lion is sound 1 and the sky sound 2.
TEST(Score, InstrumentsBelongToTheirScore) {
    const std::string lion = "folder Slots/Lion\ninstrument roar wave saw\nsound lion.mp3\nroar | c3 |\n";
    const std::string thunder = "folder Slots/Sky\ninstrument roar wave noise\nsound sky.mp3\nroar | c3 |\n";
    const Score score = readAll({BAND, lion, thunder});
    const auto shapeOf = [&](std::size_t sound) {
        return arrange(score.sounds[sound], score).notes[0].instrument->wave.shape;
    };
    EXPECT_EQ(shapeOf(1), Wave::Shape::Saw);
    EXPECT_EQ(shapeOf(2), Wave::Shape::Noise);
    // Without a definition of its own, the second folder must not find the instrument of the
    // first.
    EXPECT_THROW(readAll({BAND, lion, "folder Slots/Sky\nsound sky.mp3\nroar | c3 |\n"}), ScoreError);
}

// Sounds that are still audible at the end must continue at the beginning; otherwise every repetition clicks.
TEST(Score, LoopEndContinuesIntoItsBeginning) {
    const Score score = read("loop\npiano | c3+e4 . . c5 |\ntone | . . a4 - |");
    const Arrangement arrangement = arrange(score.sounds[0], score);
    AudioBuffer buffer = synthesizeLoop(arrangement);
    normalize(buffer, true, integratedLoudness, -23);
    ASSERT_EQ(buffer.frames(), toFrames(4));

    const auto step = [&](std::size_t frame) {
        // The samples of both channels alternate, so frame * 2 is the first channel. The modulo
        // makes the frame after the last one the first.
        return std::abs(buffer.samples[(frame + 1) % buffer.frames() * 2] - buffer.samples[frame * 2]);
    };
    float usual = 0;
    // Finds the largest usual step shortly before the end. The very last step is left out, because
    // it leads to the beginning and is the one under test.
    for (std::size_t i = buffer.frames() - 2000; i < buffer.frames() - 1; ++i)
        usual = std::max(usual, step(i));
    // In silence, all steps would be 0 and the next check would prove nothing.
    EXPECT_GT(usual, 0);
    EXPECT_LE(step(buffer.frames() - 1), usual * 1.5f);
    for (float sample : buffer.samples) ASSERT_LE(std::abs(sample), 0.9f);
}

// The tool renders several sounds at once, which must not change them.
TEST(Score, RenderingIsDeterministicAcrossThreads) {
    const Score score = read("piano | c4 e4 g4 c5 |\ntone | c5 - - - |");
    Arrangement arrangement = arrange(score.sounds[0], score);
    // Done once before the threads start, so that all of them read the same notes.
    humanise(arrangement, 8);
    std::vector<AudioBuffer> buffers(8);
    {
        // The threads are joined at the end of this block, so all buffers are complete when they
        // are compared.
        std::vector<std::jthread> threads;
        threads.reserve(buffers.size());
        for (AudioBuffer& buffer : buffers)
            threads.emplace_back([&] { buffer = synthesize(arrangement, 0, 1); });
    }
    // Compares for exact equality; even rounding must not differ.
    for (const AudioBuffer& buffer : buffers) EXPECT_EQ(buffer.samples, buffers[0].samples);
}

// Effects accompany pictures: a note after a second of rest must be heard after a second.
TEST(Score, KeepsARestAtTheBeginning) {
    const Score score = read("length 3\npiano | . c4! - - |");
    const Arrangement arrangement = arrange(score.sounds[0], score);
    AudioBuffer buffer = synthesize(arrangement, 0, 1);
    // Gets the start of the first note, one second, so that the rest before it is kept.
    trim(buffer, score.sounds[0], arrangement.notes[0].start);
    const auto firstAudible =
        std::ranges::find_if(buffer.samples, [](float sample) { return std::abs(sample) > 0.01f; });
    // Divided by two channels and the sample rate, the index becomes seconds. If nothing were
    // audible, the result would be the length of 3 seconds and the check would fail.
    EXPECT_NEAR(static_cast<double>(firstAudible - buffer.samples.begin()) / 2 / SAMPLE_RATE, 1, 0.02);
    EXPECT_EQ(buffer.frames(), toFrames(3));
}

TEST(Score, SoundsReachTheirTargetLoudness) {
    // The targets come from the header: the loop counts as music with -23, and "level -2" lowers
    // -11 to -13.
    const std::pair<const char*, double> cases[] = {
        {"loop\npiano | c4 e4 g4 c5 |", -23},
        {"loudness click\nlength 0.1\npiano | c5 . . . |", -24},
        {"loudness mega\ntone | c4+e4+g4+c5 |\npiano | c2 c2! c2 c2 |", -11},
        {"loudness mega\nlevel -2\ntone | c5 - - - |", -13},
    };
    for (const auto& [lines, loudness] : cases) {
        const Score score = read(lines);
        const Sound& sound = score.sounds[0];
        AudioBuffer buffer = synthesize(arrange(sound, score), 0, 1);
        trim(buffer, sound, 0);
        // Music is measured over its whole length, other sounds at their loudest moment.
        // Normalizing and checking must use the same measure.
        const Loudness measureLoudness = isMusic(sound) ? integratedLoudness : maxMomentaryLoudness;
        normalize(buffer, sound.loop, measureLoudness, targetLoudness(sound, score));
        EXPECT_NEAR(measureLoudness(buffer), loudness, 0.5) << lines;
        // Reaching the target must not drive the peaks to full scale.
        for (float sample : buffer.samples) ASSERT_LE(std::abs(sample), 0.95f) << lines;
    }
}

}  // namespace
}  // namespace soundc
