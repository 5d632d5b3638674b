#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>
#include <set>

#include "engine/core/Slip.h"
#include "engine/io/Files.h"
#include "engine/io/Store.h"

namespace {

// What the game forgives, a test does not. A test that wants to see a slip holds a Logged.
void failTest(std::string_view slip) {
    static std::set<std::pair<const testing::TestInfo*, std::string>> told;
    if (told.emplace(testing::UnitTest::GetInstance()->current_test_info(), slip).second)
        ADD_FAILURE() << slip;
}

/// What a test has stored is written when it ends, and not a second later into the files of the next one.
struct Writer : testing::EmptyTestEventListener {
    void OnTestEnd(const testing::TestInfo&) override { engine::Store::flushAll(); }
};

}  // namespace

// The leak check guesses the bounds of a loaded driver's thread-local storage, and now and then crashes on a
// wrong guess.
extern "C" const char* __asan_default_options() {
    return "intercept_tls_get_addr=0";
}

int main(int argc, char** argv) {
    // Tests draw and play without a display or a sound card, and remember nothing from run to run.
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    std::string folder = (std::filesystem::temp_directory_path() / "cardgame-test-XXXXXX").string();
    if (!mkdtemp(folder.data()))
        return 1;
    engine::Folder::cache() = engine::Folder(folder, engine::Folder::Access::Write);
    testing::InitGoogleTest(&argc, argv);
    engine::setSlipHandler(failTest);
    testing::UnitTest::GetInstance()->listeners().Append(new Writer);
    const int result = RUN_ALL_TESTS();
    std::filesystem::remove_all(folder);
    return result;
}
