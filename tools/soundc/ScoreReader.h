#pragma once

#include <filesystem>
#include <stdexcept>

#include "tools/soundc/Score.h"

namespace soundc {

// Error in a score, described for its author.
struct ScoreError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// Reads scores; sound/README.md describes their format. All scores can use the instruments of the first file;
// other instruments belong to their own file.
class ScoreReader {
  public:
    void read(const std::filesystem::path& file);
    const Score& score() const { return score_; }

  private:
    using Words = std::vector<std::string>;

    void readLine(const std::string& line);
    void readNotes(const std::string& line);
    void readPattern(const std::string& line);
    void addBar(const std::string& bar, Bars& target);
    void readInstrument(const Words& words, const std::string& line);
    void readWave(Wave& wave, const std::string& key, const std::string& value);
    void beginSound(const Words& words);
    bool readSetting(const Words& words);
    Sound& sound();
    Section& section();
    double number(const std::string& text) const;
    Glide glide(const std::string& text) const;
    [[noreturn]] void fail(const std::string& what) const;

    using Instruments = std::map<std::string, std::shared_ptr<const Instrument>>;

    Score score_;
    // Instruments of the first file, and all instruments that the current file can use.
    Instruments sharedInstruments_, instruments_;
    std::vector<std::string> folders_;
    std::string file_;
    int line_ = 0;
    bool inSound_ = false;
};

// Returns the MIDI key of a pitch: 60 for "c4"; also "f#3", "bb2". Returns nothing if the text is not a
// pitch.
std::optional<int> keyOf(const std::string& pitch);

}  // namespace soundc
