#include <gtest/gtest.h>

#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <set>

#include "engine/core/Chance.h"
#include "engine/core/Slip.h"
#include "engine/io/Files.h"
#include "engine/io/Store.h"
#include "engine/time/Timer.h"

#ifdef __SANITIZE_ADDRESS__
#include <sanitizer/common_interface_defs.h>
#endif

namespace {

// What the game forgives, a test does not. A test that wants to see a slip holds a Logged.
void failTest(std::string_view slip) {
    static std::set<std::pair<const testing::TestInfo*, std::string>> told;
    if (told.emplace(testing::UnitTest::GetInstance()->current_test_info(), slip).second)
        ADD_FAILURE() << slip;
}

/// Saturday, 2026-12-26, 20:00, when most of the game is open.
constexpr double AN_EVENING = 1798315200;

double setting(const char* name, double usual) {
    const char* given = std::getenv(name);
    return given ? std::atof(given) : usual;
}

/// No test depends on luck, on the hour, or on the one before it. By hand, CHANCE=3 or HOUR=1798416000 in the
/// environment shows which do.
struct SameForAll : testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        engine::chance().seed(static_cast<unsigned>(setting("CHANCE", 2)));
        engine::RealTime::stopAt(setting("HOUR", AN_EVENING));
    }
    /// What is stored goes to the disk a moment later, where the next test may have files of its own.
    void OnTestEnd(const testing::TestInfo&) override { engine::Store::flushAll(); }
};

/// Last in the log stands what failed, or what was underway when the program died.
void tellFailed() {
    const testing::UnitTest& all = *testing::UnitTest::GetInstance();
    if (const testing::TestInfo* underway = all.current_test_info())
        std::fprintf(stderr, "DIED in %s.%s\n", underway->test_suite_name(), underway->name());
    for (int i = 0; i < all.total_test_suite_count(); ++i)
        for (int j = 0; j < all.GetTestSuite(i)->total_test_count(); ++j)
            if (const testing::TestInfo& test = *all.GetTestSuite(i)->GetTestInfo(j); test.result()->Failed())
                std::fprintf(stderr, "FAILED %s.%s\n", test.test_suite_name(), test.name());
}

}  // namespace

// The leak check guesses the bounds of a loaded driver's thread-local storage, and now and then crashes on a
// wrong guess. Freed memory is kept back for a while, but not so much that a test waits for ever new pages.
extern "C" const char* __asan_default_options() {
    return "intercept_tls_get_addr=0:quarantine_size_mb=16:handle_abort=1:print_legend=0";
}

int main(int argc, char** argv) {
    // Tests draw and play without a display or a sound card, and remember nothing from run to run.
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    setenv("TZ", "UTC", 1);
    tzset();
    std::string folder = (std::filesystem::temp_directory_path() / "cardgame-test-XXXXXX").string();
    if (!mkdtemp(folder.data()))
        return 1;
    engine::Folder::cache() = engine::Folder(folder, engine::Folder::Access::Write);
    testing::InitGoogleTest(&argc, argv);
    engine::setSlipHandler(failTest);
    testing::UnitTest::GetInstance()->listeners().Append(new SameForAll);
#ifdef __SANITIZE_ADDRESS__
    __sanitizer_set_death_callback(tellFailed);
#endif
    int result = RUN_ALL_TESTS();
    tellFailed();
    if (!testing::GTEST_FLAG(list_tests) && testing::UnitTest::GetInstance()->test_to_run_count() == 0) {
        std::fprintf(stderr, "No test has such a name.\n");
        result = 1;
    }
    std::filesystem::remove_all(folder);
    return result;
}
