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

// Writes a tenth of a second of silence as WAV, whatever the file extension.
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

TEST_P(AudioTest, NewTrackPlaysAfterThePreviousOneWasPaused) {
    const Files files({folder_.string()});
    Audio audio(files, GetParam());
    audio.playMusic("farm.mp3");
    EXPECT_TRUE(audio.isMusicPlaying());
    audio.pauseMusic();
    EXPECT_FALSE(audio.isMusicPlaying());
    audio.playMusic("lobby.mp3");
    EXPECT_TRUE(audio.isMusicPlaying());
    EXPECT_EQ(audio.musicPath(), "lobby.mp3");
}

TEST_P(AudioTest, VolumeLimitHoldsUntilItIsReleasedOrTheTrackEnds) {
    const Files files({folder_});
    Audio audio(files, GetParam());
    audio.playMusic("farm.mp3");
    const auto win = audio.limitMusicVolume(0.7);
    {
        const auto page = audio.limitMusicVolume(0);
        EXPECT_EQ(audio.musicVolume(), 0);
    }
    EXPECT_EQ(audio.musicVolume(), 0.7);
    audio.playMusic("lobby.mp3");  // the limit's handle still exists
    EXPECT_EQ(audio.musicVolume(), 1);
}

TEST_P(AudioTest, MissingFilesAreSilentWithoutErrors) {
    const Files files({folder_.string()});
    Audio audio(files, GetParam());
    const int errors = Log::errorCount();
    audio.playMusic("nothing.mp3");
    EXPECT_FALSE(audio.isMusicPlaying());
    audio.play("nothing.mp3", true);
    audio.play("click.wav", true);
    audio.evictFolder("");  // before the effect is decoded
    audio.stop("click.wav");
    EXPECT_EQ(Log::errorCount(), errors);
}

TEST_P(AudioTest, MusicPlaysWhenReplacedOrResumed) {
    const Files files({folder_.string()});
    Audio audio(files, GetParam());
    audio.playMusic("farm.mp3");
    audio.playMusic("lobby.mp3");  // before the first track has started
    for (int i = 0; i < 60; ++i) audio.tick(1.0 / 60);
    EXPECT_TRUE(audio.isMusicPlaying());
    audio.pauseMusic();
    for (int i = 0; i < 60; ++i) audio.tick(1.0 / 60);
    EXPECT_FALSE(audio.isMusicPlaying());
    audio.resumeMusic();
    EXPECT_TRUE(audio.isMusicPlaying());
}

TEST_P(AudioTest, SimultaneousEffectsPlayOnce) {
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

TEST(DuckingTest, LongLoudEffectsDuckStrongly) {
    const auto duckingOfNoise = [](double seconds, std::int16_t sample) {
        return duckingOf(std::vector<std::int16_t>(static_cast<std::size_t>(seconds * 88200), sample));
    };
    EXPECT_EQ(duckingOfNoise(0.9, 20000), Ducking::None);
    EXPECT_EQ(duckingOfNoise(2, 20000), Ducking::Light);
    EXPECT_EQ(duckingOfNoise(9, 800), Ducking::None);
    EXPECT_EQ(duckingOfNoise(9, 1500), Ducking::Light);
    EXPECT_EQ(duckingOfNoise(4, 4000), Ducking::Strong);
}

TEST(DuckingTest, OnlyStrongDuckingLastsToTheEnd) {
    EXPECT_EQ(duckingAfter(0.3, Ducking::Light), Ducking::Light);
    EXPECT_EQ(duckingAfter(2, Ducking::Light), Ducking::None);
    EXPECT_EQ(duckingAfter(15, Ducking::Strong), Ducking::Strong);
}

INSTANTIATE_TEST_SUITE_P(Device, AudioTest, testing::Bool(),
                         [](const auto& run) { return run.param ? "silent" : "sounding"; });

}  // namespace
}  // namespace engine
