/*
 * Parses the line-based text of scores into a Score and stops at the first error with an exception
 * that names file and line. read() strips the comment from each line and hands it to readLine(),
 * where the first word selects the handler; lines it does not recognise belong to the sound begun
 * last, as notes if they contain a | and as a setting otherwise. Instruments, patterns and
 * loudness steps are looked up as soon as they are named, so they must be defined before their
 * use. Folders last until the end of a file, while patterns, drums and loudness steps carry over
 * to the files read next.
 */
#include "tools/soundc/ScoreReader.h"

#include <fmt/format.h>

#include <algorithm>
#include <fstream>
#include <sstream>

namespace soundc {

namespace {

// A separator at the very end adds no empty part, but two in a row do: "a|b|" gives two parts,
// "a||b" three. Callers rely on this for lines that end with |.
std::vector<std::string> split(const std::string& text, char at) {
    std::vector<std::string> parts;
    std::istringstream in(text);
    for (std::string part; std::getline(in, part, at);) parts.push_back(part);
    return parts;
}

std::vector<std::string> wordsOf(const std::string& text) {
    std::istringstream in(text);
    return {std::istream_iterator<std::string>(in), {}};
}

// Removes a comment. Its # must begin the line or stand between spaces, because others belong to notes like
// f#4 and chords like F#.
std::string withoutComment(const std::string& line) {
    return line.rfind('#', 0) == 0 ? "" : line.substr(0, line.find(" # "));
}

const std::map<std::string, Wave::Shape> SHAPES = {{"sine", Wave::Shape::Sine},
                                                   {"triangle", Wave::Shape::Triangle},
                                                   {"square", Wave::Shape::Square},
                                                   {"saw", Wave::Shape::Saw},
                                                   {"noise", Wave::Shape::Noise}};

}  // namespace

// The position of a letter in STEPS is its distance from c in semitones, with spaces standing for
// the black keys. For f#4 this gives 12 * (4 + 1) + 5 + 1 = 66, and for bb3 it gives 48 + 11 - 1 =
// 58. Only lower-case letters and a single octave digit are accepted; anything else returns no
// value, and the caller decides whether that is an error.
std::optional<int> keyOf(const std::string& pitch) {
    static const std::string STEPS = "c d ef g a b";
    // A space has to be ruled out here, because the search in STEPS would find it.
    if (pitch.size() < 2 || pitch[0] == ' ') return {};
    const auto step = STEPS.find(pitch[0]);
    if (step == std::string::npos) return {};
    const int accidental = pitch[1] == '#' ? 1 : pitch[1] == 'b' ? -1 : 0;
    const std::string octave = pitch.substr(accidental == 0 ? 1 : 2);
    if (octave.size() != 1 || octave[0] < '0' || octave[0] > '9') return {};
    return 12 * (octave[0] - '0' + 1) + static_cast<int>(step) + accidental;
}

void ScoreReader::read(const std::filesystem::path& file) {
    std::ifstream in(file);
    file_ = file.filename();
    line_ = 0;
    inSound_ = false;
    folders_.clear();
    // The file works on a copy, so it can redefine a shared instrument without affecting other
    // files.
    instruments_ = sharedInstruments_;
    // This check follows the resets because fail() reports file_ and line_, which must not come
    // from the previous file.
    if (!in) fail("cannot open the file");
    for (std::string line; std::getline(in, line);) {
        ++line_;
        readLine(withoutComment(line));
    }
    // The first file that defines instruments shares them with all files read after it, so the
    // order of reading matters.
    if (sharedInstruments_.empty()) sharedInstruments_ = instruments_;
}

void ScoreReader::readLine(const std::string& line) {
    const Words words = wordsOf(line);
    if (words.empty()) return;
    const std::string& first = words[0];
    if (first == "sound") return beginSound(words);
    if (first == "folder") {
        // Replaces the list for the sounds that follow; those already begun hold their own copy.
        folders_.assign(words.begin() + 1, words.end());
    } else if (first == "instrument") {
        readInstrument(words, line);
    } else if (first == "drum" && words.size() == 3) {
        score_.drums[words[1]] = static_cast<int>(number(words[2]));
    } else if (first == "pattern") {
        readPattern(line);
    } else if (first == "loudness" && words.size() == 3) {
        score_.loudnessSteps[words[1]] = number(words[2]);
    } else {
        // The text is collected without comments, so rewording a comment leaves it unchanged.
        // Outside a sound, sound() throws here, which also catches misspelt keywords at the top of
        // a file.
        sound().text += line + '\n';
        if (line.find('|') != std::string::npos) return readNotes(line);
        if (!readSetting(words)) fail("unknown setting \"" + first + "\", or wrong number of values");
    }
}

// Adds the bars of one line to the chords or to an instrument of the current section. "piano | c4
// | d4 |" appends the bars " c4 " and " d4 " to the line of piano.
void ScoreReader::readNotes(const std::string& line) {
    // Trailing white space must go first: after the last | it would count as one more bar, which
    // addBar() rejects as empty.
    std::vector<std::string> bars = split(line.substr(0, line.find_last_not_of(" \t\r") + 1), '|');
    const Words head = wordsOf(bars[0]);
    if (head.size() != 1) fail("the name of one instrument must be before the first |");
    bars.erase(bars.begin());
    if (bars.empty()) fail("no bars after the name of the instrument");

    // "chords" is a reserved word here, so an instrument of that name could not be played.
    std::vector<std::string>* target = &section().chords;
    if (head[0] != "chords") {
        const auto player = instruments_.find(head[0]);
        if (player == instruments_.end()) fail("unknown instrument \"" + head[0] + "\"");
        auto& lines = section().lines;
        // A part may be spread over several lines of text: the same instrument in the same section
        // continues its earlier bars. The comparison is by pointer, so an instrument redefined in
        // between starts a new part.
        auto known = std::ranges::find(lines, player->second, &Line::instrument);
        if (known == lines.end()) known = lines.insert(lines.end(), Line{player->second, {}, line_});
        target = &known->bars;
    }
    for (const std::string& bar : bars) addBar(bar, *target);
}

void ScoreReader::readPattern(const std::string& line) {
    const std::vector<std::string> parts = split(line.substr(0, line.find_last_not_of(" \t\r") + 1), '|');
    const Words head = wordsOf(parts[0]);
    if (head.size() != 2 || parts.size() < 2)
        fail("a pattern must have the form: pattern NAME | bar | bar |");
    Bars& bars = score_.patterns[head[1]];
    // A second definition replaces the first, but sounds read before it keep the bars they copied.
    bars.clear();
    for (std::size_t i = 1; i < parts.size(); ++i) addBar(parts[i], bars);
}

// Appends one written bar to the target, which may grow by several bars if a pattern is named.
// Bars stay text here; only rests, signs and references are checked.
void ScoreReader::addBar(const std::string& bar, Bars& target) {
    const Words content = wordsOf(bar);
    if (content.empty()) fail("empty bar: use . for a rest");
    for (const std::string& word : content) {
        const auto sign = word.find_first_of("!?");
        // "c4!" passes, while "!c4" fails, as does "(c4 e4)!", whose last word has the sign behind
        // the bracket.
        if (sign == 0 || (sign != std::string::npos && word[sign - 1] == ')'))
            fail("! and ? must directly follow a note");
    }
    // The previous bar is the last one of this target, so at the start of a line it can come from
    // an earlier line of the same instrument.
    if (content[0] == "%") {
        if (target.empty()) fail("% has no previous bar to repeat");
        target.push_back(target.back());
    } else if (content[0][0] == '@') {
        const auto pattern = score_.patterns.find(content[0].substr(1));
        if (pattern == score_.patterns.end()) fail("unknown pattern \"" + content[0] + "\"");
        for (const std::string& each : pattern->second) {
            target.push_back(each);
            sound().text += each;  // a change of the pattern renders the sound again
        }
    } else {
        target.push_back(bar);
    }
}

void ScoreReader::readInstrument(const Words& words, const std::string& line) {
    // The keyword and the name are followed by pairs, so the number of words is even and at least
    // four.
    if (words.size() < 4 || words.size() % 2)
        fail("an instrument must have the form: instrument NAME KEY VALUE KEY VALUE ...");
    Instrument made;
    made.name = words[1];
    made.text = line;
    for (std::size_t i = 2; i + 1 < words.size(); i += 2) {
        const std::string &key = words[i], &value = words[i + 1];
        if (key == "midi" || key == "drums") {
            made.kind = key == "midi" ? Instrument::Kind::Midi : Instrument::Kind::Drums;
            made.program = static_cast<int>(number(value));
        } else if (key == "wave") {
            made.kind = Instrument::Kind::Wave;
            const auto shape = SHAPES.find(value);
            if (shape == SHAPES.end()) fail("unknown wave \"" + value + "\"");
            made.wave.shape = shape->second;
        } else if (key == "low") {
            const auto low = keyOf(value);
            if (!low) fail("\"" + value + "\" is not a pitch");
            made.lowestKey = *low;
        } else if (key == "volume") {
            made.volume = static_cast<int>(number(value));
        } else if (key == "pan") {
            made.pan = static_cast<int>(number(value));
        } else if (key == "reverb") {
            made.reverb = static_cast<int>(number(value));
        } else if (key == "length") {
            made.length = number(value);
        } else if (key == "strum") {
            made.strum = number(value);
        } else {
            // Keys not handled above are left to readWave(), which rejects unknown ones. They do
            // not change the kind; only "midi", "drums" and "wave" do, and the last of them wins.
            readWave(made.wave, key, value);
        }
    }
    // Stores a new object instead of changing the old one, because lines already read may still
    // point to that.
    instruments_[words[1]] = std::make_shared<const Instrument>(std::move(made));
}

void ScoreReader::readWave(Wave& wave, const std::string& key, const std::string& value) {
    // The table points into this particular wave, so it cannot be static.
    const std::map<std::string, double*> numbers = {
        {"attack", &wave.attack},           {"decay", &wave.decay},
        {"release", &wave.release},         {"vibrato", &wave.vibrato},
        {"vibratorate", &wave.vibratoRate}, {"tremolo", &wave.tremolo},
        {"tremolorate", &wave.tremoloRate}, {"breath", &wave.breath},
        {"sharpness", &wave.sharpness}};
    if (key == "bend") {
        wave.bend = glide(value);
    } else if (key == "formants") {
        wave.formants.clear();
        // "800>400,1200" makes two resonances: one falls from 800 to 400 Hz, the other stays at
        // 1200 Hz.
        for (const std::string& formant : split(value, ',')) wave.formants.push_back(glide(formant));
    } else if (const auto found = numbers.find(key); found != numbers.end()) {
        *found->second = number(value);
    } else {
        fail("unknown key \"" + key + "\" of an instrument");
    }
}

void ScoreReader::beginSound(const Words& words) {
    if (words.size() != 2) fail("a sound must have the form: sound FILE");
    if (folders_.empty()) fail("missing \"folder\" line before the first sound");
    for (const Sound& other : score_.sounds) {
        const auto isShared = [&](const std::string& folder) {
            return std::ranges::find(other.folders, folder) != other.folders.end();
        };
        // The same file name may occur twice as long as the two sounds have no folder in common.
        if (other.file == words[1] && std::ranges::any_of(folders_, isShared))
            fail(fmt::format("{} is already defined in {}", words[1], other.source));
    }
    Sound made;
    made.file = words[1];
    made.folders = folders_;
    made.source = fmt::format("{}:{}", file_, line_);
    score_.sounds.push_back(std::move(made));
    inSound_ = true;
}

// Returns false for an unknown key or a wrong number of values, which readLine() turns into an
// error. Values that are malformed throw directly.
bool ScoreReader::readSetting(const Words& words) {
    Sound& current = sound();
    const std::string& key = words[0];
    if (key == "loop" && words.size() == 1) return current.loop = true;
    if (key == "play") {
        current.order.assign(words.begin() + 1, words.end());
        return true;
    }
    if (key == "bars" && words.size() > 1) {
        for (std::size_t i = 1; i < words.size(); ++i) {
            const double begin = number(words[i]);
            // The first bar begins at 0 and is not listed, so the first value must be above 0.
            // "bars 1.9 3.7" sets the second and third bar; another "bars" line continues the
            // list.
            if (begin <= (current.barStarts.empty() ? 0 : current.barStarts.back()))
                fail("the start times in \"bars\" must increase");
            current.barStarts.push_back(begin);
        }
        return true;
    }
    if (words.size() != 2) return false;
    if (key == "section") {
        current.sections.push_back({words[1], {}, {}});
        return true;
    }
    if (key == "loudness") {
        if (!score_.loudnessSteps.contains(words[1])) fail("unknown loudness step \"" + words[1] + "\"");
        current.loudness = words[1];
        return true;
    }
    if (key == "beats") {
        current.beats = static_cast<int>(number(words[1]));
        // Zero or fewer beats are reported like an unknown setting.
        return current.beats > 0;
    }
    if (key == "length") {
        current.length = number(words[1]);
        return true;
    }
    const std::map<std::string, double*> numbers = {{"tempo", &current.tempo},
                                                    {"swing", &current.swing},
                                                    {"level", &current.level},
                                                    {"fade", &current.fade}};
    const auto found = numbers.find(key);
    if (found == numbers.end()) return false;
    *found->second = number(words[1]);
    return true;
}

Sound& ScoreReader::sound() {
    if (!inSound_) fail("this line must follow a \"sound\" line");
    return score_.sounds.back();
}

Section& ScoreReader::section() {
    // Notes before any "section" line go into a section without a name.
    if (sound().sections.empty()) sound().sections.push_back({});
    return sound().sections.back();
}

double ScoreReader::number(const std::string& text) const {
    std::size_t end = 0;
    double value = 0;
    try {
        value = std::stod(text, &end);
    } catch (const std::exception&) {
    }
    // An exception leaves end at 0, and text such as "12x" stops at 2 of 3 characters, so both end
    // in the same message.
    if (end == 0 || end != text.size()) fail("\"" + text + "\" is not a number");
    return value;
}

// "2>-3" changes from 2 to -3 and a single number stays constant. If one side of the > is empty,
// number() fails.
Glide ScoreReader::glide(const std::string& text) const {
    const auto arrow = text.find('>');
    if (arrow == std::string::npos) return {number(text), number(text)};
    return {number(text.substr(0, arrow)), number(text.substr(arrow + 1))};
}

// Always throws, so callers can use a looked-up iterator or value right after their check.
void ScoreReader::fail(const std::string& what) const {
    throw ScoreError(fmt::format("{}:{}: {}", file_, line_, what));
}

}  // namespace soundc
