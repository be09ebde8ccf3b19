#include "engine/audio/Audio.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <vector>

#include "engine/audio/Ducking.h"
#include "engine/base/Log.h"
#include "engine/files/Files.h"

namespace engine {
namespace {

// A tenth of a second of silence as WAV, whatever the name says.
void writeSound(const std::filesystem::path& path) {
    constexpr std::uint32_t DATA = 8820;
    std::ofstream out(path, std::ios::binary);
    const auto number = [&](std::uint32_t value, int bytes) {
        for (int i = 0; i < bytes; ++i) out.put(static_cast<char>(value >> (8 * i)));
    };
    out << "RIFF", number(36 + DATA, 4), out << "WAVEfmt ", number(16, 4);
    number(1, 2), number(1, 2), number(44100, 4), number(88200, 4), number(2, 2), number(16, 2);
    out << "data", number(DATA, 4), out << std::string(DATA, '\0');
}

class AudioTest : public testing::TestWithParam<bool> {
  protected:
    void SetUp() override {
        folder_ = std::filesystem::temp_directory_path() / "sounds";
        std::filesystem::create_directories(folder_);
        for (const char* name : {"farm.mp3", "lobby.mp3", "click.wav"}) writeSound(folder_ / name);
    }
    void TearDown() override { std::filesystem::remove_all(folder_); }

    std::filesystem::path folder_;
};

TEST_P(AudioTest, NewTrackSoundsThoughTheOldOneWasPaused) {
    const Files files({folder_.string()});
    Audio audio(files, GetParam());
    audio.playMusic("farm.mp3");
    EXPECT_TRUE(audio.musicPlaying());
    audio.pauseMusic();
    EXPECT_FALSE(audio.musicPlaying());
    audio.playMusic("lobby.mp3");
    EXPECT_TRUE(audio.musicPlaying());
    EXPECT_EQ(audio.music(), "lobby.mp3");
}

TEST_P(AudioTest, MusicIsSoftWhileSomebodyWantsItAtMostToItsEnd) {
    const Files files({folder_});
    Audio audio(files, GetParam());
    audio.playMusic("farm.mp3");
    const auto win = audio.hushMusic(0.7);
    {
        const auto page = audio.hushMusic(0);
        EXPECT_EQ(audio.musicVolume(), 0);
    }
    EXPECT_EQ(audio.musicVolume(), 0.7);
    audio.playMusic("lobby.mp3");  // though nobody has let go
    EXPECT_EQ(audio.musicVolume(), 1);
}

TEST_P(AudioTest, MissingFilesAreSilentAndNoError) {
    const Files files({folder_.string()});
    Audio audio(files, GetParam());
    const int errors = Log::errorCount();
    audio.playMusic("nothing.mp3");
    EXPECT_FALSE(audio.musicPlaying());
    audio.play("nothing.mp3", true);
    audio.play("click.wav", true);
    audio.unloadBelow("");  // while it sounds
    audio.stop("click.wav");
    EXPECT_EQ(Log::errorCount(), errors);
}

TEST_P(AudioTest, TracksGiveWayByFading) {
    const Files files({folder_.string()});
    Audio audio(files, GetParam());
    audio.playMusic("farm.mp3");
    audio.playMusic("lobby.mp3");  // while the farm's fades out
    for (int i = 0; i < 60; ++i) audio.tick(1.0 / 60);
    EXPECT_TRUE(audio.musicPlaying());
    audio.pauseMusic();
    for (int i = 0; i < 60; ++i) audio.tick(1.0 / 60);
    EXPECT_FALSE(audio.musicPlaying());
    audio.resumeMusic();
    EXPECT_TRUE(audio.musicPlaying());
}

TEST_P(AudioTest, EffectsOfOneMomentSoundOnce) {
    const Files files({folder_.string()});
    Audio audio(files, GetParam());
    int started = 0;
    Log::setSink([&](LogLevel, std::string_view line) { started += line.ends_with("sound click.wav"); });
    for (int i = 0; i < 3; ++i) audio.play("click.wav");
    audio.tick(0.1);
    audio.play("click.wav");
    Log::setSink(nullptr);
    EXPECT_EQ(started, 2);
}

TEST(EffectWeight, CelebrationsAreLongAndLoud) {
    const auto weight = [](double seconds, std::int16_t sample) {
        return weightOf(std::vector<std::int16_t>(static_cast<std::size_t>(seconds * 88200), sample));
    };
    EXPECT_EQ(weight(0.9, 20000), EffectWeight::Touch);
    EXPECT_EQ(weight(2, 20000), EffectWeight::Phrase);
    EXPECT_EQ(weight(9, 800), EffectWeight::Touch);
    EXPECT_EQ(weight(9, 1500), EffectWeight::Phrase);
    EXPECT_EQ(weight(4, 4000), EffectWeight::Celebration);
}

TEST(EffectWeight, OnlyCelebrationsKeepTheirRoom) {
    EXPECT_EQ(weightAfter(0.3, EffectWeight::Phrase), EffectWeight::Phrase);
    EXPECT_EQ(weightAfter(2, EffectWeight::Phrase), EffectWeight::Touch);
    EXPECT_EQ(weightAfter(15, EffectWeight::Celebration), EffectWeight::Celebration);
}

INSTANTIATE_TEST_SUITE_P(Device, AudioTest, testing::Bool(),
                         [](const auto& run) { return run.param ? "silent" : "sounding"; });

}  // namespace
}  // namespace engine
