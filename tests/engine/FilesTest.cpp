/*
 * Tests looking up files below several root folders, a store of named values kept as JSON, and the
 * safe replacement of a file. Each test works in a temporary folder that the fixture removes
 * afterwards. Stores are closed at the end of an inner block and opened again from the same path,
 * so that the values must have gone through the disk.
 */
#include "engine/files/Files.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "base/SafeFile.h"
#include "engine/base/Log.h"
#include "engine/files/KeyValueStore.h"

namespace engine {
namespace {
namespace fs = std::filesystem;

struct FilesTest : testing::Test {
    fs::path folder = fs::temp_directory_path() / "files";

    FilesTest() {
        Log::setSink([](LogLevel, std::string_view) {});
        // Sets the error count back to zero, as a test compares it with an exact number.
        Log::reset();
    }
    ~FilesTest() override {
        fs::remove_all(folder);
        Log::setSink({});
        Log::reset();
    }
    std::string write(const std::string& name, const std::string& text) {
        const fs::path path = folder / name;
        // Creates missing folders, without which the stream would fail to open the file.
        fs::create_directories(path.parent_path());
        std::ofstream(path) << text;
        return path.string();
    }
};

TEST_F(FilesTest, ResolvesPathsOnlyBelowTheRoots) {
    write("first/a.txt", "first");
    write("second/a.txt", "second");
    write("second/b.txt", "b");
    // Lies next to the roots, so that a path with ".." would reach a real file if it were let
    // through.
    write("secret", "secret");
    const Files files({(folder / "first").string(), (folder / "second").string()});
    // Both roots have this file, and the first root wins.
    EXPECT_EQ(files.read("a.txt"), "first");
    EXPECT_EQ(files.read("b.txt"), "b");
    for (const char* path : {"", "A.txt", "../secret", "x/../../secret", "/etc/passwd"}) {
        EXPECT_FALSE(files.exists(path)) << path;
    }
}

TEST_F(FilesTest, SavedValuesAreReadBack) {
    // The folder does not exist yet, so the store has to create it.
    const std::string path = (folder / "new" / "store.json").string();
    {
        KeyValueStore store(path);
        // This is 2^53 + 1, the first whole number that a double cannot hold. It would come back
        // changed if it were stored as one.
        store.set("chips", std::int64_t{9'007'199'254'740'993});
        store.set("percent", 12.5);
        store.set("shown", true);
        store.set("sprites", "1,2");
    }
    const KeyValueStore store(path);
    EXPECT_EQ(store.getInt("chips"), 9'007'199'254'740'993);
    EXPECT_EQ(store.getReal("percent"), 12.5);
    EXPECT_TRUE(store.getBool("shown"));
    EXPECT_EQ(store.getText("sprites"), "1,2");
    EXPECT_EQ(store.getInt("sprites", 7), 7) << "a value of another type is replaced by the default";
    EXPECT_EQ(store.getText("none", "default"), "default");
}

TEST_F(FilesTest, TruncatedStoreIsBackedUpAndReplaced) {
    // The closing brace is missing, so the chips must not be taken from this text.
    const std::string broken = "{\"chips\": 50";
    const std::string path = write("store.json", broken);
    {
        KeyValueStore store(path);
        EXPECT_EQ(store.getInt("chips", 3), 3);
        EXPECT_EQ(Log::errorCount(), 1);
        store.set("chips", 4);
    }
    EXPECT_EQ(KeyValueStore(path).getInt("chips"), 4);
    // The unreadable text is kept unchanged next to the new file.
    EXPECT_EQ(Files({folder.string()}).read("store.json.broken"), broken);
}

TEST_F(FilesTest, FullDiskIsReportedAndKeepsTheOldFile) {
    const std::string path = write("store.json", "old");
    // New content is written to the path with ".new" first. The link leads it to a Linux device
    // that fails every write as if the disk were full, so the old file stays untouched.
    fs::create_symlink("/dev/full", path + ".new");
    EXPECT_EQ(base::writeFileSafely(path, "new"), std::errc::no_space_on_device);
    EXPECT_EQ(Files({folder.string()}).read("store.json"), "old");
}

}  // namespace
}  // namespace engine
