#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace soundc {

// Value that changes linearly during a note.
struct Glide {
    double from = 0, to = 0;
    double at(double part) const { return from + (to - from) * part; }
};

// Synthesized voice for sounds that General MIDI lacks: an oscillator with an envelope and optional
// resonances ("formants"), for example for animals and wind.
struct Wave {
    enum class Shape { Sine, Triangle, Square, Saw, Noise } shape = Shape::Sine;
    Glide bend;                                        // semitones relative to the written pitch
    double attack = 0.005, decay = 0, release = 0.03;  // seconds; decay 0 = sustained
    double vibrato = 0, vibratoRate = 6;               // semitones, Hz
    double tremolo = 0, tremoloRate = 12;              // 0 to 1, Hz
    double breath = 0;                                 // share of noise, 0 to 1
    double sharpness = 4;                              // Q factor of the resonances
    std::vector<Glide> formants;                       // Hz
};

struct Instrument {
    std::string name;
    std::string text;  // source text: a change renders its sounds again
    enum class Kind { Midi, Drums, Wave } kind = Kind::Midi;
    int program = 0;
    int volume = 100;      // 0 to 127
    int pan = 0;           // -100 left to 100 right
    int reverb = 30;       // 0 to 127
    int lowestKey = 48;    // lower limit for whole chords and for the root of chord steps
    double length = 0.95;  // sounding share of a note's time in the bar
    double strum = 0;      // seconds between the notes of a chord
    Wave wave;
};

struct Line {
    std::shared_ptr<const Instrument> instrument;
    std::vector<std::string> bars;
    int sourceLine = 0;  // first line in the file, for messages
};

using Bars = std::vector<std::string>;

struct Section {
    std::string name;
    std::vector<std::string> chords;
    std::vector<Line> lines;
};

struct Sound {
    std::string file;
    std::vector<std::string> folders;  // the sound is written to each of them
    std::string text;
    std::string source;  // "slotLion.txt:12", for messages
    double tempo = 120;  // beats per minute
    int beats = 4;       // per bar
    // Start times of the second, third ... bar in seconds. Later bars follow `tempo`.
    std::vector<double> barStarts;
    double swing = 0;              // 0 = straight, 1 = triplets
    std::string loudness;          // name of a loudness step; empty = music for loops, else effect
    double level = 0;              // decibels relative to that step
    std::optional<double> length;  // seconds, for sounds that must match an event of the game
    double fade = 0.03;            // seconds of fade-out
    bool loop = false;
    std::vector<Section> sections;
    std::vector<std::string> order;  // names of sections; empty = as written
};

struct Score {
    std::map<std::string, int> drums;  // letter -> key
    std::map<std::string, Bars> patterns;
    std::map<std::string, double> loudnessSteps;  // name -> LUFS
    std::vector<Sound> sounds;
};

}  // namespace soundc
