/*
 * Works out from a score how syncopated, varied, repetitive and dissonant a loop is. Each section
 * is arranged at one beat per second, its main melody is picked, and the melodies are joined in
 * playing order into one tune with positions in beats. Three of the measures read that tune, while
 * the clashes are counted on a separate arrangement of the whole loop.
 */
#include "tools/tunecheck/Tune.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <set>
#include <string_view>

#include "tools/soundc/Arranger.h"
#include "tools/soundc/ScoreReader.h"

namespace {
using namespace soundc;

constexpr double MEASURED_SECONDS = 900;
constexpr double BEAT_TOLERANCE = 0.01;  // in beats

struct MelodyNote {
    double beat;
    int key;
};

struct Melody {
    std::vector<MelodyNote> notes;
    double length = 0;  // in beats
};

// Whether a line is written in pitches, not in drums or chord steps.
bool isMelody(const Line& line) {
    constexpr const char* SIGNS = "().-+!? ";
    std::string text;
    for (const std::string& bar : line.bars) text += bar + ' ';
    // The first token between signs decides for the whole line, and a line of nothing but signs is
    // no melody.
    const std::size_t begin = text.find_first_not_of(SIGNS);
    if (begin == std::string::npos) return false;
    return keyOf(text.substr(begin, text.find_first_of(SIGNS, begin) - begin)).has_value();
}

Arrangement arrangeInBeats(Sound sound, const Score& score) {
    // At tempo 60 a beat lasts one second, so times in seconds can be read as beats. Without
    // swing, notes stay where they are written.
    sound.tempo = 60;
    sound.swing = 0;
    return arrange(sound, score);
}

// Returns the main melody of a section: the one with most notes before it repeats.
Melody findMelody(Sound loop, const Section& section, const Score& score) {
    loop.sections = {section};
    loop.order.clear();
    const Arrangement all = arrangeInBeats(loop, score);
    Melody tune;
    std::size_t most = 0;
    for (const Line& line : section.lines) {
        if (!isMelody(line)) continue;
        const auto written = static_cast<double>(line.bars.size()) * loop.beats;
        std::vector<MelodyNote> notes;
        std::size_t count = 0;
        for (const Note& note : all.notes) {
            // Keeps one note per chord: after a note at 2.0, one at 2.05 is dropped. This relies
            // on an instrument's notes coming in order of start.
            const bool isChord = !notes.empty() && note.start < notes.back().beat + 0.1;
            if (note.instrument != line.instrument.get() || isChord) continue;
            notes.push_back({note.start, note.key});
            count += note.start < written;
        }
        // Only notes within the written bars were counted, so a short line gains nothing by being
        // repeated to fill the section. On a tie the earlier line stays.
        if (count <= most) continue;
        most = count;
        tune.notes = std::move(notes);
    }
    tune.length = all.length;
    return tune;
}

Melody findMelody(const Sound& loop, const Score& score) {
    std::map<std::string, Melody> parts;
    std::vector<std::string> order = loop.order;
    for (const Section& section : loop.sections) {
        parts[section.name] = findMelody(loop, section, score);
        if (loop.order.empty()) order.push_back(section.name);
    }
    Melody tune;
    // If A has 16 beats and B has 8, the order A B A shifts them by 0, 16 and 24 and gives a
    // length of 40.
    for (const std::string& name : order) {
        for (const MelodyNote& note : parts[name].notes)
            tune.notes.push_back({tune.length + note.beat, note.key});
        tune.length += parts[name].length;
    }
    return tune;
}

// Whether a position is between two beats, or on a beat that is weaker than the next one.
bool isSyncopated(double beat, int beatsInBar) {
    const double last = std::floor(beat + BEAT_TOLERANCE);
    const int next = (static_cast<int>(last) + 1) % beatsInBar;
    // In a bar of 4, counted from 0, beats 1 and 3 are weak because they lead to 2 and 0. Bars of
    // 2 skip the middle rule, which would make their first beat weak.
    return beat > last + BEAT_TOLERANCE || next == 0 || (beatsInBar > 2 && next * 2 == beatsInBar);
}

double offBeat(const Melody& tune, int beatsInBar) {
    int count = 0;
    for (std::size_t i = 0; i < tune.notes.size(); ++i) {
        const double now = tune.notes[i].beat;
        // A note at 1.5 counts if the next is at 2.5, but not if it is at 2.0. The last note is
        // measured against the end of the tune.
        const double next = i + 1 < tune.notes.size() ? tune.notes[i + 1].beat : tune.length;
        count +=
            isSyncopated(now, beatsInBar) && next > std::floor(now + BEAT_TOLERANCE) + 1 + BEAT_TOLERANCE;
    }
    return static_cast<double>(count) / static_cast<double>(std::max<std::size_t>(tune.notes.size(), 1));
}

int rhythms(const Melody& tune, int beatsInBar) {
    std::map<int, std::string> bars;
    for (const MelodyNote& note : tune.notes) {
        const int bar = static_cast<int>((note.beat + BEAT_TOLERANCE) / beatsInBar);
        // Positions are relative to the bar, so in bars of 4, notes at 4 and 5.5 give the same
        // text as notes at 8 and 9.5. Bars without notes get no entry.
        bars[bar] += fmt::format("{:.1f} ", note.beat - bar * beatsInBar);
    }
    std::set<std::string> different;
    for (const auto& [bar, rhythm] : bars) different.insert(rhythm);
    return static_cast<int>(different.size());
}

// Returns how often the most frequent eight bars are heard in MEASURED_SECONDS. `seconds` is the length of
// the tune. Bars are compared beat by beat, in any octave; grace notes don't count.
double countRepeats(const Melody& tune, int beatsInBar, double seconds) {
    std::string beats(static_cast<std::size_t>(std::lround(tune.length)), '.');
    for (const MelodyNote& note : tune.notes) {
        // Rounds up, so a note at 1.5 stands for beat 2 unless a later one at 2.0 overwrites it.
        const auto beat = static_cast<std::size_t>(std::ceil(note.beat - BEAT_TOLERANCE));
        if (beat < beats.size()) beats[beat] = static_cast<char>('a' + note.key % 12);
    }
    const std::size_t bar = static_cast<std::size_t>(beatsInBar), phrase = 8 * bar;
    // Doubled so that a phrase starting near the end runs on into the beginning, as in a loop.
    const std::string ring = beats + beats;
    std::map<std::string, int> counts;
    int most = 0;
    for (std::size_t at = 0; at < beats.size(); at += bar) {
        const std::string bars = ring.substr(at, phrase);
        if (bars.find_first_not_of('.') != std::string::npos) most = std::max(most, ++counts[bars]);
    }
    // For example, 64 beats at tempo 120 last 32 seconds, so a phrase found twice gives 2 * 900 /
    // 32 = 56.25.
    return most * MEASURED_SECONDS / seconds;
}

double semitoneClashes(const Sound& loop, const Score& score) {
    constexpr std::string_view CLASHES = ".X.X.X..X.X.";  // semitones next to D, A and E, starting at C
    int all = 0, count = 0;
    for (const Note& note : arrange(loop, score).notes) {
        if (note.instrument->kind == Instrument::Kind::Drums) continue;
        ++all;
        count += CLASHES[static_cast<std::size_t>(note.key % 12)] == 'X';
    }
    return static_cast<double>(count) / std::max(all, 1);
}
}  // namespace

Tune analyzeTune(const Sound& loop, const Score& score) {
    const Melody tune = findMelody(loop, score);
    // The values must stay in the order of Tune's fields.
    return {offBeat(tune, loop.beats), rhythms(tune, loop.beats),
            countRepeats(tune, loop.beats, tune.length * 60 / loop.tempo), semitoneClashes(loop, score)};
}
