#include <filesystem>
#include <fstream>
#include <iterator>

#include "host/platform/LogFile.h"
#include "host/session/PlayerSettings.h"
#include "tests/host/HostFixture.h"

namespace host {
namespace {

namespace fs = std::filesystem;

fs::path newFolder() {
    const fs::path folder = fs::temp_directory_path() / "saved";
    fs::remove_all(folder);
    fs::create_directories(folder);
    return folder;
}

class SavedData : public HostFixture {
  protected:
    SavedData() : SavedData(newFolder()) {}
    explicit SavedData(const fs::path& folder_)
        : HostFixture((folder_ / "store.json").string()), folder(folder_) {}

    const fs::path folder;
};

TEST_F(SavedData, TruncatedFileLosesOnlyItsOwnValues) {
    PlayerSettings::sharedInstance().setMusicOn(false);
    const fs::path file = folder / "store.json";
    engine::Engine::get().store().waitUntilSaved();
    ASSERT_TRUE(fs::exists(file)) << "settings are written immediately";
    fs::resize_file(file, fs::file_size(file) / 2);

    {
        engine::KeyValueStore after(file.string());
        EXPECT_TRUE(after.getBool("HostMusicOn", true));
        after.set("HostVibrateOn", false);
    }
    EXPECT_FALSE(engine::KeyValueStore(file.string()).getBool("HostVibrateOn", true));
    EXPECT_GT(std::distance(fs::directory_iterator(folder), {}), 1) << "the broken file is kept";
}

TEST_F(SavedData, LogLinesAreWrittenImmediately) {
    const LogFile log(folder);
    engine::Log::write(engine::LogLevel::Info, "the last word");
    std::ifstream file(folder / "slots.log");
    const std::string text{std::istreambuf_iterator<char>(file), {}};
    EXPECT_TRUE(text.ends_with(" the last word\n")) << text;
}

TEST_F(SavedData, UnreadableFileIsNotReplaced) {
    const fs::path file = folder / "store.json";
    fs::remove(file);
    fs::create_symlink("store.json", file);  // a link to itself, which not even root can open
    engine::KeyValueStore store(file.string());
    store.set("HostVibrateOn", false);
    store.flush();
    EXPECT_FALSE(store.getBool("HostVibrateOn", true));
    EXPECT_TRUE(fs::is_symlink(file));
}

}  // namespace
}  // namespace host
