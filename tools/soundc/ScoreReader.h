#pragma once

#include <filesystem>
#include <stdexcept>

#include "tools/soundc/Score.h"

namespace soundc {

// A fault in a score, worded for the musician: file, line and what is wrong.
struct ScoreError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// Reads the note lists; sound/README.md tells how they are written. The instruments of the first file are
// everybody's, those of all others play in their own file only: each lion has its own roar.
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
    Instruments sharedInstruments_, instruments_;  // of the first file; of the one being read, too
    std::vector<std::string> folders_;
    std::string file_;
    int line_ = 0;
    bool inSound_ = false;
};

// "c4" is 60; also "f#3", "bb2". Nothing if the text is no pitch.
std::optional<int> keyOf(const std::string& pitch);

}  // namespace soundc
