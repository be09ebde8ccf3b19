/*
 * Turns the bars of a score into a list of notes with times, keys and velocities, sorted by start.
 * arrange() puts the sections in playing order and gives each line of a section its own
 * LineArranger, which divides every bar into nested groups, finds the keys of each word with the
 * chord at that position, and appends to the shared list of notes. Positions are counted in bars
 * from the beginning of the sound and become seconds only when a note is written. What can't be
 * played ends the work with a ScoreError. humanise() is a separate pass over the finished list.
 */
#include "tools/soundc/Arranger.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <numbers>
#include <random>
#include <sstream>

#include "tools/soundc/ScoreReader.h"

namespace soundc {

namespace {

// The accents add up: a note marked "!" at the beginning of a bar gets 92 + 26 + 6 = 124, before
// the small variation in strike().
constexpr int DEFAULT_VELOCITY = 92, ACCENT = 26, SOFT_OFFSET = -34, FIRST_BEAT_ACCENT = 6;

// Chords are compared by value, which is how hold() notices a change of chord.
struct Chord {
    int root = 0;                        // 0 = C
    std::vector<int> tones = {0, 4, 7};  // semitones above the root

    bool operator==(const Chord&) const = default;
};

Chord chordOf(const std::string& name) {
    static const std::map<std::string, std::vector<int>> KINDS = {
        {"", {0, 4, 7}},         {"m", {0, 3, 7}},         {"7", {0, 4, 7, 10}},   {"m7", {0, 3, 7, 10}},
        {"maj7", {0, 4, 7, 11}}, {"6", {0, 4, 7, 9}},      {"m6", {0, 3, 7, 9}},   {"dim", {0, 3, 6, 9}},
        {"sus4", {0, 5, 7}},     {"aug", {0, 4, 8}},       {"9", {0, 4, 10, 14}},  {"m7b5", {0, 3, 6, 10}},
        {"5", {0, 7}},           {"maj9", {0, 4, 11, 14}}, {"m9", {0, 3, 10, 14}}, {"13", {0, 4, 10, 21}}};
    // Only the second character can alter the root: "Bbm7" is B flat with the kind "m7", while the
    // last b in "Bm7b5" belongs to the kind.
    const bool altered = name.size() > 1 && (name[1] == '#' || name[1] == 'b');
    std::string root = name.substr(0, altered ? 2 : 1);
    if (!root.empty()) root[0] = static_cast<char>(std::tolower(root[0]));
    // Any octave would do, because only the pitch class is kept below.
    const auto key = keyOf(root + "4");
    const auto kind = KINDS.find(name.substr(root.size()));
    if (!key || kind == KINDS.end()) throw ScoreError("unknown chord \"" + name + "\"");
    return {(*key + 12) % 12, kind->second};
}

// Entry i of barStarts is the start of bar i + 1, as the first bar starts at 0. Within the listed
// bars, the time is interpolated between two starts, and behind the last one the tempo applies.
// With 4 beats and starts at 2 and 4.4 s, beat 6 is halfway through the second bar: 2 + 2 / 4 *
// 2.4 = 3.2 s.
double toSeconds(double beat, const Sound& sound) {
    const std::size_t bar = std::min(static_cast<std::size_t>(beat / sound.beats), sound.barStarts.size());
    const double begin = bar == 0 ? 0 : sound.barStarts[bar - 1];
    beat -= static_cast<double>(bar) * sound.beats;
    if (bar == sound.barStarts.size()) return begin + beat * 60 / sound.tempo;
    return begin + beat / sound.beats * (sound.barStarts[bar] - begin);
}

// Returns the lowest key of a pitch class that isn't below `low`. The remainder can be negative,
// hence the second one: for low = 40 and pitch class 0, -40 % 12 is -4, which becomes 8 and gives
// key 48.
int lowestFrom(int low, int pitchClass) {
    return low + ((pitchClass - low) % 12 + 12) % 12;
}

// Returns the key of a scale step: "1", "3", "5", "8", "10". The scale contains the chord's own third, fifth
// and seventh, except the seventh of "dim".
int keyOfStep(int step, const Chord& chord, int low) {
    // Begins with a major scale with a minor seventh, which the tones of the chord then correct.
    int scale[] = {0, 2, 4, 5, 7, 9, 10};
    for (int tone : chord.tones) {
        if (tone == 3 || tone == 4) scale[2] = tone;
        if (tone >= 6 && tone <= 8) scale[4] = tone;
        if (tone == 11) scale[6] = tone;
    }
    const int index = step - 1;
    // Every seven steps add an octave. For A minor from key 45, step 10 has index 9: 45 + 3 + 12 =
    // 60. Steps begin at 1, which keysOf() ensures.
    return lowestFrom(low, chord.root) + scale[index % 7] + 12 * (index / 7);
}

// Removes a root directly above its major seventh, which sounds dissonant. The chord stays recognizable
// without it.
void removeClashingRoot(std::vector<int>& keys, int root) {
    // For Cmaj7 from key 59, the keys are 59, 60, 64 and 67, and 60 is removed.
    std::erase_if(keys, [&](int key) {
        return key % 12 == root && std::find(keys.begin(), keys.end(), key - 1) != keys.end();
    });
}

// Arranges the notes of one instrument, bar by bar.
class LineArranger {
  public:
    LineArranger(const Sound& sound, const Score& score, const Instrument& instrument,
                 std::vector<Note>& notes)
        : sound_(sound), score_(score), instrument_(instrument), notes_(notes) {}

    // The sounding notes and the last word survive from bar to bar, so that a "-" at the beginning
    // of a bar can hold a note of the previous one. Bars must therefore be played in order.
    void playBar(const std::string& bar, const std::string& chords, int number) {
        chords_.clear();
        std::istringstream names(chords);
        for (std::string name; names >> name;) chords_.push_back(chordOf(name));
        bar_ = number;
        std::string text = bar;
        for (char sign : {'(', ')'}) {
            // Sets brackets apart as words of their own. The search goes on behind the three
            // inserted characters, or it would find the same bracket forever.
            for (auto at = text.find(sign); at != std::string::npos; at = text.find(sign, at + 3)) {
                text.replace(at, 1, std::string(" ") + sign + " ");
            }
        }
        std::istringstream in(text);
        const std::vector<std::string> words{std::istream_iterator<std::string>(in), {}};
        std::size_t at = 0;
        playGroup(words, at, words.size(), number, number + 1);
    }

  private:
    struct StruckNote {
        std::string word;
        double from = 0;  // in bars from the beginning
        bool isOfChord = false;
        Chord chord;
    };

    // Divides the time equally among the items of a group. A group in brackets counts as one item.
    void playGroup(const std::vector<std::string>& words, std::size_t begin, std::size_t end, double from,
                   double to) {
        // Each item is a range of words, with the end excluded. In "1 (3 5) 8", the items get a
        // third of the bar each, and 3 and 5 share the middle third with a sixth each.
        std::vector<std::pair<std::size_t, std::size_t>> items;
        for (std::size_t i = begin; i < end; ++i) {
            const std::size_t first = i;
            if (words[i] == "(") i = closing(words, i, end);
            items.push_back({first, i + 1});
        }
        for (std::size_t n = 0; n < items.size(); ++n) {
            const double a = from + (to - from) * static_cast<double>(n) / static_cast<double>(items.size());
            const double b =
                from + (to - from) * static_cast<double>(n + 1) / static_cast<double>(items.size());
            const auto [first, last] = items[n];
            if (words[first] == "(") {
                playGroup(words, first + 1, last - 1, a, b);
            } else {
                playWord(words[first], a, b);
            }
        }
    }

    static std::size_t closing(const std::vector<std::string>& words, std::size_t open, std::size_t end) {
        int depth = 0;
        for (std::size_t i = open; i < end; ++i) {
            if (words[i] == "(") ++depth;
            if (words[i] == ")" && --depth == 0) return i;
        }
        throw ScoreError("missing )");
    }

    void playWord(const std::string& word, double from, double to) {
        // A rest also forgets the sounding notes, so a "-" after it holds nothing.
        if (word == ".") return sounding_.clear();
        if (word == "-") return hold(from, to);
        strike(word, from, to, chordAt(from));
    }

    // Extends the current notes. Chord steps and whole chords follow a chord change: they are struck again on
    // the new chord, or moved to it from their start if that is at most a beat ago.
    void hold(double from, double to) {
        const Chord* chord = chordAt(from);
        const bool hasMoved = !sounding_.empty() && last_.isOfChord && chord && *chord != last_.chord;
        if (hasMoved) {
            // With 4 beats, a note struck at 0.75 of a bar is (1 - 0.75) * 4 = 1 beat old at the
            // next bar line, and so is moved to the new chord. The tiny addition allows for
            // rounding.
            const bool isEarly = (from - last_.from) * sound_.beats <= 1 + 1e-9;
            // The notes of the last strike are at the end of the list, because lines are arranged
            // one after the other. Cutting it at the first of them removes exactly these.
            if (isEarly) notes_.resize(sounding_.front());
            return strike(last_.word, isEarly ? last_.from : from, to, chord);
        }
        for (std::size_t held : sounding_) notes_[held].end = endTime(notes_[held].start, to);
    }

    // Takes the word by value: hold() passes last_.word, which is overwritten here. last_ keeps
    // the accent sign, so a repeated strike has the same accent.
    void strike(std::string word, double from, double to, const Chord* chord) {
        const bool isOfChord = chord && (word[0] == '*' || std::isdigit(word[0]));
        last_ = {word, from, isOfChord, chord ? *chord : Chord{}};
        sounding_.clear();
        const double part = from - std::floor(from);
        int velocity = DEFAULT_VELOCITY + (part == 0 ? FIRST_BEAT_ACCENT : 0);
        if (word.back() == '!') velocity += ACCENT;
        if (word.back() == '?') velocity += SOFT_OFFSET;
        if (word.back() == '!' || word.back() == '?') word.pop_back();

        double start = time(from);
        for (int key : keysOf(word, chord)) {
            // Varies the velocity as a player would. The same bar always gets the same values, so that loops
            // repeat exactly.
            const int touch = (key * 7 + bar_ * 5 + static_cast<int>(part * 64) * 11) % 9 - 4;
            sounding_.push_back(notes_.size());
            notes_.push_back(
                {&instrument_, start, endTime(start, to), key, std::clamp(velocity + touch, 1, 127)});
            // Delays each further key of the chord, like a strummed guitar. With 0, all start
            // together.
            start += instrument_.strum;
        }
    }

    // Returns the chord at a position in the current bar.
    const Chord* chordAt(double at) const {
        if (chords_.empty()) return nullptr;
        // Chords share the bar equally: with two of them, the second begins at 0.5. The tiny
        // addition keeps a position that was rounded down from getting the chord before.
        return &chords_[static_cast<std::size_t>((at - bar_) * static_cast<double>(chords_.size()) + 1e-9)];
    }

    std::vector<int> keysOf(const std::string& word, const Chord* chord) const {
        std::vector<int> keys;
        std::istringstream parts(word);
        for (std::string part; std::getline(parts, part, '+');) {
            const auto drum = score_.drums.find(part);
            // Drum names come first, so for drums they win over a pitch of the same spelling.
            if (instrument_.kind == Instrument::Kind::Drums && drum != score_.drums.end()) {
                keys.push_back(drum->second);
            } else if (const auto key = keyOf(part)) {
                keys.push_back(*key);
            } else if (chord && part == "*") {
                for (int tone : chord->tones)
                    keys.push_back(lowestFrom(instrument_.lowestKey, chord->root + tone));
                std::sort(keys.begin(), keys.end());
                removeClashingRoot(keys, chord->root);
            } else if (chord && !part.empty() && part.size() < 3 &&
                       std::all_of(part.begin(), part.end(), ::isdigit) && part[0] != '0') {
                keys.push_back(keyOfStep(std::stoi(part), *chord, instrument_.lowestKey));
            } else {
                throw ScoreError(instrument_.name + " cannot play \"" + word +
                                 "\": not a pitch, a drum or a step of a chord");
            }
        }
        return keys;
    }

    double endTime(double start, double to) const {
        // Scales the duration by the instrument's length, but keeps at least 0.01 s, also for a
        // strummed key that starts after the word has ended.
        return std::max(start + 0.01, start + (time(to) - start) * instrument_.length);
    }

    // Returns the time of a position with swing, which delays the middle of each beat by up to a sixth of a
    // beat.
    double time(double at) const {
        const double beats = at * sound_.beats;
        const double whole = std::floor(beats + 1e-9), rest = std::max(0.0, beats - whole);
        // Stretches the first half of the beat and compresses the second. With a swing of 1, the
        // middle moves from 0.5 to 2/3 of the beat, as in triplets, and 0.75 moves to 0.833. Whole
        // beats stay in place.
        const double middle = 0.5 + sound_.swing / 6;
        const double swung = rest < 0.5 ? rest * 2 * middle : middle + (rest - 0.5) * 2 * (1 - middle);
        return toSeconds(whole + swung, sound_);
    }

    const Sound& sound_;
    const Score& score_;
    const Instrument& instrument_;
    std::vector<Note>& notes_;
    // Indices into notes_, since pointers would become invalid when the vector grows.
    std::vector<std::size_t> sounding_;
    StruckNote last_;
    std::vector<Chord> chords_;
    int bar_ = 0;
};

// The longest line or chord list sets the length of the section; arrange() repeats the shorter
// ones.
std::size_t barsOf(const Section& section) {
    std::size_t bars = section.chords.size();
    for (const Line& line : section.lines) bars = std::max(bars, line.bars.size());
    return bars;
}

const Section& sectionNamed(const Sound& sound, const std::string& name) {
    for (const Section& section : sound.sections) {
        if (section.name == name) return section;
    }
    throw ScoreError("unknown section \"" + name + "\"");
}

void requireBeforeEnd(const Note& note, const Line& line, const Sound& sound) {
    if (!sound.length || note.start < *sound.length) return;
    throw ScoreError(fmt::format("line {}: {} plays at {:.2f} s, after the sound has ended at {:.2f} s",
                                 line.sourceLine, line.instrument->name, note.start, *sound.length));
}

}  // namespace

Arrangement arrange(const Sound& sound, const Score& score) {
    std::vector<const Section*> order;
    for (const std::string& name : sound.order) order.push_back(&sectionNamed(sound, name));
    // Without a given order, the sections play once each as written.
    if (order.empty()) {
        for (const Section& section : sound.sections) order.push_back(&section);
    }

    Arrangement result;
    std::size_t before = 0;
    for (const Section* section : order) {
        const std::size_t bars = barsOf(*section);
        for (const Line& line : section->lines) {
            // A new arranger for each line and section, so held notes don't continue into the next
            // section.
            LineArranger player(sound, score, *line.instrument, result.notes);
            for (std::size_t i = 0; i < bars; ++i) {
                // Shows whether the bar has added notes. If it only rests or holds, the last note
                // belongs to an earlier bar or another line and isn't checked.
                const std::size_t played = result.notes.size();
                player.playBar(line.bars[i % line.bars.size()],
                               section->chords.empty() ? "" : section->chords[i % section->chords.size()],
                               static_cast<int>(before + i));
                // Repetitions of a short line may exceed the end of the sound, but written bars must not.
                if (i < line.bars.size() && result.notes.size() > played)
                    requireBeforeEnd(result.notes.back(), line, sound);
            }
        }
        before += bars;
    }
    result.length = toSeconds(static_cast<double>(before) * sound.beats, sound);
    // Stable, so that notes with the same start keep the order of their lines.
    std::stable_sort(result.notes.begin(), result.notes.end(),
                     [](const Note& a, const Note& b) { return a.start < b.start; });
    return result;
}

void humanise(Arrangement& arrangement, double phraseSeconds) {
    constexpr double MAX_DELAY_SECONDS = 0.012, MAX_DRUM_DELAY_SECONDS = 0.004;
    constexpr double MAX_VELOCITY_JITTER = 5, MAX_SWELL = 9;  // of 127
    // The fixed seed gives the same result in each run. Every note draws two numbers, so a further
    // draw would change all notes after it.
    std::minstd_rand generator(1);
    const auto chance = [&generator] { return static_cast<double>(generator()) / std::minstd_rand::max(); };
    for (Note& note : arrangement.notes) {
        const double phrase = std::fmod(note.start, phraseSeconds) / phraseSeconds;
        // Velocity rises and falls over each phrase, from -4.5 at its ends to +4.5 in the middle.
        const double swell = MAX_SWELL * (std::sin(std::numbers::pi * phrase) - 0.5);
        const bool isDrum = note.instrument->kind == Instrument::Kind::Drums;
        const double late = chance() * (isDrum ? MAX_DRUM_DELAY_SECONDS : MAX_DELAY_SECONDS);
        // Start and end move together, so the duration stays the same. Notes are only ever
        // delayed, so none can start before 0.
        note.start += late;
        note.end += late;
        const double velocity = note.velocity + swell + MAX_VELOCITY_JITTER * (2 * chance() - 1);
        note.velocity = std::clamp(static_cast<int>(std::lround(velocity)), 1, 127);
    }
}

}  // namespace soundc
