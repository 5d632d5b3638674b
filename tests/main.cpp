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

// Fails the test after a mistake that the game only logs, such as a missing text. Tests that expect a mistake
// create a LogCapture.
void failTest(std::string_view slip) {
    static std::set<std::pair<const testing::TestInfo*, std::string>> told;
    if (told.emplace(testing::UnitTest::GetInstance()->current_test_info(), slip).second)
        ADD_FAILURE() << slip;
}

/// Saturday, 2026-12-26, 20:00, in seconds since 1970. Most of the game is open at this time.
constexpr double AN_EVENING = 1798315200;

double setting(const char* name, double usual) {
    const char* given = std::getenv(name);
    return given ? std::atof(given) : usual;
}

/// Begins each test at the same time and with the same random numbers. Other values in the environment, such
/// as CHANCE=3 or HOUR=1798416000, show which tests depend on them.
struct SameForAll : testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        engine::chance().seed(static_cast<unsigned>(setting("CHANCE", 2)));
        engine::RealTime::stopAt(setting("HOUR", AN_EVENING));
    }
    /// Saves stored data immediately. Otherwise this would happen a moment later, when the next test may
    /// already use other files.
    void OnTestEnd(const testing::TestInfo&) override { engine::Store::flushAll(); }
};

/// Lists the failed tests at the end of the log. After a crash, also names the test that was running.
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

// Options of the address sanitizer. The first one prevents a rare crash of its leak check in graphics
// drivers. The second one limits how much freed memory it keeps, because more would make the tests slower.
extern "C" const char* __asan_default_options() {
    return "intercept_tls_get_addr=0:quarantine_size_mb=16:handle_abort=1:print_legend=0";
}

int main(int argc, char** argv) {
    // Tests need neither a display nor a sound card. All files that they write are deleted at the end.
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
