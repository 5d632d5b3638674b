#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>

#include "engine/io/Files.h"

int main(int argc, char** argv) {
    // Tests draw and play without a display or a sound card, and remember nothing from run to run.
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    std::string folder = (std::filesystem::temp_directory_path() / "cardgame-test-XXXXXX").string();
    if (!mkdtemp(folder.data()))
        return 1;
    engine::Folder::cache() = engine::Folder(folder, engine::Folder::Access::Write);
    testing::InitGoogleTest(&argc, argv);
    const int result = RUN_ALL_TESTS();
    std::filesystem::remove_all(folder);
    return result;
}
