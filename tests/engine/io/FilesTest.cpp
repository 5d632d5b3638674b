/*
 * Checks that Folder and FileWriter replace files completely or not at all, and that no name
 * reaches beyond the folder. The tests share the real cache folder, and TearDown empties it after
 * each of them. Where hidden or temporary files matter, a test looks at the directory itself,
 * because Folder::list leaves them out.
 */
#include "engine/io/Files.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "support/LogCapture.h"

using namespace engine;

namespace {

struct Files : testing::Test {
    const Folder& folder = Folder::cache();

    void TearDown() override {
        // Hidden files are not listed, but those in "packs" go together with their folder.
        for (const std::string& name : folder.list())
            folder.remove(name);
    }
    std::string content(std::string_view name) const {
        // A missing file reads as an empty text here, so tests for existence call read or exists
        // themselves.
        const Bytes bytes = folder.read(name).value_or(Bytes());
        return {bytes.begin(), bytes.end()};
    }

    LogCapture log;
};

}  // namespace

TEST_F(Files, AreWrittenCompletelyAndListedWithoutHiddenOnes) {
    // The folders on the way are created as needed.
    EXPECT_TRUE(folder.write("packs/b/one.xml", "1"));
    EXPECT_TRUE(folder.write("packs/b/one.xml", "two"));
    EXPECT_TRUE(folder.write("packs/a.xml", Bytes()));
    EXPECT_TRUE(folder.write("packs/.secret", "x"));
    EXPECT_EQ(content("packs/b/one.xml"), "two");
    // An empty file is a result without bytes, unlike the missing file below, which gives no
    // result at all.
    EXPECT_TRUE(folder.read("packs/a.xml")->empty());
    EXPECT_FALSE(folder.read("packs"));
    EXPECT_FALSE(folder.read("packs/c.xml"));
    EXPECT_EQ(folder.list("packs/"), (std::vector<std::string>{"packs/a.xml", "packs/b"}));
    EXPECT_TRUE(folder.isFolder("packs/b"));
    EXPECT_TRUE(folder.remove("packs"));
    // Removing what is already gone counts as success.
    EXPECT_TRUE(folder.remove("packs"));
    EXPECT_FALSE(folder.exists("packs"));
    // Asking for a missing file is no mistake and must not be logged.
    EXPECT_EQ(log.lines, "");
}

TEST_F(Files, AnUnfinishedOrFailedWriteLeavesTheOldFile) {
    const auto countFiles = [&] {
        // This iterator also counts hidden files, so a temporary file left behind would change the
        // number.
        return std::distance(std::filesystem::directory_iterator(folder.path()), {});
    };
    folder.write("pack.zip", "old");
    const auto countBefore = countFiles();
    {
        // The writer ends with this block without a call to finish, so its half file must
        // disappear and the old one stay.
        FileWriter writer(folder, "pack.zip");
        EXPECT_TRUE(writer.write("half", 4));
        EXPECT_EQ(content("pack.zip"), "old");
    }
    EXPECT_EQ(content("pack.zip"), "old");
    EXPECT_EQ(countFiles(), countBefore);

    // The file "pack.zip" cannot serve as a folder, so this write must fail and name the path in
    // the log.
    EXPECT_FALSE(folder.write("pack.zip/inside", "new"));
    EXPECT_NE(log.lines.find("pack.zip/inside"), std::string::npos);
    EXPECT_FALSE(Folder(folder.path(), Folder::Access::Read).write("pack.zip", "new"));
    EXPECT_EQ(content("pack.zip"), "old");
}

TEST_F(Files, TheTemporaryFileOfAKilledProgramIsDeletedWithTheNextWrite) {
    const auto hiddenFiles = [&] {
        std::vector<std::string> names;
        for (const auto& entry : std::filesystem::directory_iterator(folder.path() + "/packs"))
            if (const std::string name = entry.path().filename().string(); name.starts_with('.'))
                names.push_back(name.substr(0, name.find(".part")));
        std::ranges::sort(names);
        return names;
    };
    folder.write("packs/.secret", "x");
    folder.write("packs/.killed.zip.part12345-1", "half");
    // This writer stays open during the next write. Its temporary file looks much like the
    // abandoned one but is still in use, so it must survive the cleaning.
    FileWriter writer(folder, "packs/running.zip");
    EXPECT_TRUE(folder.write("packs/a.xml", "a"));
    // The file ".secret" is hidden too, but it is not a temporary file and stays.
    EXPECT_EQ(hiddenFiles(), (std::vector<std::string>{".running.zip", ".secret"}));
    EXPECT_TRUE(writer.finish());
    EXPECT_TRUE(folder.exists("packs/running.zip"));
}

TEST_F(Files, NoNameLeadsOutOfTheFolder) {
    const std::string outside = folder.path() + "-outside";
    std::ofstream(outside) << "outside";
    std::filesystem::create_symlink(outside, folder.path() + "/link");
    std::filesystem::create_directory_symlink("/tmp", folder.path() + "/links");
    // The outside file lies next to the folder, so one step up reaches it.
    const std::string up = "../" + std::filesystem::path(outside).filename().string();
    // The names try an absolute path, steps upwards, links to a file and to a folder, and
    // unsuitable characters. Even "a/.." is refused, although it would lead back to the folder
    // itself.
    for (const std::string& name : {outside, up, "a/../" + up, std::string("link"), std::string("links/x"),
                                    std::string("a\\b"), std::string("a\nb"), std::string("a/..")}) {
        EXPECT_FALSE(folder.read(name)) << name;
        EXPECT_FALSE(folder.exists(name)) << name;
        EXPECT_FALSE(folder.write(name, "inside")) << name;
        EXPECT_FALSE(folder.remove(name)) << name;
    }
    // An empty name would mean the folder itself.
    EXPECT_FALSE(folder.remove(""));
    // "outside" has 7 letters and "inside" only 6, so a write through any of these names would
    // show.
    EXPECT_EQ(std::filesystem::file_size(outside), 7u);
    std::filesystem::remove(outside);
    // The links are removed directly, because Folder refuses to touch them and TearDown could not
    // clear them away.
    std::filesystem::remove(folder.path() + "/link");
    std::filesystem::remove(folder.path() + "/links");
}
