#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace soundc {

// A value that moves from one end to the other while a note sounds.
struct Glide {
    double from = 0, to = 0;
    double at(double part) const { return from + (to - from) * part; }
};

// What General MIDI has no sound for: an oscillator with an envelope and, for throats and wind,
// resonances ("formants") over it.
struct Wave {
    enum class Shape { Sine, Triangle, Square, Saw, Noise } shape = Shape::Sine;
    Glide bend;                                        // semitones from the written pitch
    double attack = 0.005, decay = 0, release = 0.03;  // seconds; decay 0 = holds its level
    double vibrato = 0, vibratoRate = 6;               // semitones, times a second
    double tremolo = 0, tremoloRate = 12;              // 0 to 1
    double breath = 0;                                 // part of noise in the tone, 0 to 1
    double sharpness = 4;                              // of the resonances
    std::vector<Glide> formants;                       // Hz
};

struct Instrument {
    std::string name;
    std::string text;  // as written: a change renders its sounds again
    enum class Kind { Midi, Drums, Wave } kind = Kind::Midi;
    int program = 0;
    int volume = 100;      // 0 to 127
    int pan = 0;           // -100 left to 100 right
    int reverb = 30;       // 0 to 127
    int lowestKey = 48;    // chord tones are looked for from this key upwards
    double length = 0.95;  // part of its place in the bar that a note sounds
    double strum = 0;      // seconds between the notes of a chord
    Wave wave;
};

struct Line {
    std::shared_ptr<const Instrument> instrument;
    std::vector<std::string> bars;
    int sourceLine = 0;  // where it begins in its file, for messages
};

using Bars = std::vector<std::string>;

struct Section {
    std::string name;
    std::vector<std::string> chords;
    std::vector<Line> lines;
};

struct Sound {
    std::string file;
    std::vector<std::string> folders;  // the same sound goes into each
    std::string text;
    std::string source;             // "slotLion.txt:12", for messages
    double tempo = 120;             // beats a minute
    int beats = 4;                  // a bar
    std::vector<double> barStarts;  // of the second bar, the third ..., in seconds; `tempo` counts on
    double swing = 0;               // 0 even to 1 for triplets
    std::string loudness;           // its step on the ladder; empty = music for loops, else effect
    double level = 0;               // decibels above that step
    std::optional<double> length;   // seconds, where a moment of the game sets them
    double fade = 0.03;             // seconds at the end
    bool loop = false;
    std::vector<Section> sections;
    std::vector<std::string> order;  // of the sections; empty = as written
};

struct Score {
    std::map<std::string, int> drums;  // letter -> key
    std::map<std::string, Bars> patterns;
    std::map<std::string, double> loudnessSteps;  // loudness step -> LUFS
    std::vector<Sound> sounds;
};

}  // namespace soundc
