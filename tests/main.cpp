#include <gtest/gtest.h>

#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <set>

#include "engine/core/Mistakes.h"
#include "engine/core/RandomGenerator.h"
#include "engine/io/Files.h"
#include "engine/io/Store.h"
#include "engine/time/Timer.h"

#ifdef __SANITIZE_ADDRESS__
#include <sanitizer/common_interface_defs.h>
#endif

namespace {

// Fails the test after a mistake that the game only logs, such as a missing text. Tests that expect a mistake
// create a LogCapture.
void failTest(std::string_view message) {
    static std::set<std::pair<const testing::TestInfo*, std::string>> reported;
    if (reported.emplace(testing::UnitTest::GetInstance()->current_test_info(), message).second)
        ADD_FAILURE() << message;
}

/// Saturday, 2026-12-26, 20:00, in seconds since 1970. Most of the game is open at this time.
constexpr double TEST_START_SECONDS = 1798315200;

double environmentNumber(const char* name, double defaultValue) {
    const char* value = std::getenv(name);
    return value ? std::atof(value) : defaultValue;
}

/// Begins each test at the same time and with the same random numbers. Other values in the environment, such
/// as CHANCE=3 or HOUR=1798416000, show which tests depend on them.
struct EqualConditions : testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        engine::randomGenerator().seed(static_cast<unsigned>(environmentNumber("CHANCE", 2)));
        engine::RealTime::stopAt(environmentNumber("HOUR", TEST_START_SECONDS));
    }
    /// Saves stored data immediately. Otherwise this would happen a moment later, when the next test may
    /// already use other files.
    void OnTestEnd(const testing::TestInfo&) override { engine::Store::flushAll(); }
};

/// Lists the failed tests at the end of the log. After a crash, also prints the test that was running.
void printFailedTests() {
    const testing::UnitTest& unitTest = *testing::UnitTest::GetInstance();
    if (const testing::TestInfo* running = unitTest.current_test_info())
        std::fprintf(stderr, "DIED in %s.%s\n", running->test_suite_name(), running->name());
    for (int i = 0; i < unitTest.total_test_suite_count(); ++i)
        for (int j = 0; j < unitTest.GetTestSuite(i)->total_test_count(); ++j)
            if (const testing::TestInfo& test = *unitTest.GetTestSuite(i)->GetTestInfo(j);
                test.result()->Failed())
                std::fprintf(stderr, "FAILED %s.%s\n", test.test_suite_name(), test.name());
}

}  // namespace

// Options of the address sanitizer. The first one prevents a rare crash of its leak check in graphics
// drivers. The next two make the tests faster: they limit how much freed memory it keeps, and how many
// functions it remembers for each piece of memory. The fill size, in bytes, is larger than most pictures: new
// memory is filled with values, so that pixels that nobody sets become visible.
extern "C" const char* __asan_default_options() {
    return "intercept_tls_get_addr=0:quarantine_size_mb=16:malloc_context_size=8:"
           "max_malloc_fill_size=10000000:handle_abort=1:print_legend=0";
}

// The leak check ignores what Mesa's graphics driver allocates and never frees.
extern "C" const char* __lsan_default_suppressions() {
    return "leak:libgallium\n";
}

// The thread sanitizer can't see how graphics drivers lock their data.
extern "C" const char* __tsan_default_options() {
    return "ignore_noninstrumented_modules=1";
}

int main(int argc, char** argv) {
    // Tests need neither a display nor a sound card. All data that the game saves goes into this folder,
    // which is deleted at the end.
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    setenv("TZ", "UTC", 1);
    tzset();
    std::string folder = (std::filesystem::temp_directory_path() / "cardgame-test-XXXXXX").string();
    if (!mkdtemp(folder.data())) {
        std::perror(folder.c_str());
        return 1;
    }
    engine::Folder::cache() = engine::Folder(folder, engine::Folder::Access::Write);
    testing::InitGoogleTest(&argc, argv);
    engine::setMistakeHandler(failTest);
    testing::UnitTest::GetInstance()->listeners().Append(new EqualConditions);
#ifdef __SANITIZE_ADDRESS__
    __sanitizer_set_death_callback(printFailedTests);
#endif
    int result = RUN_ALL_TESTS();
    printFailedTests();
#ifdef __SANITIZE_ADDRESS__
    // The leak check follows at the end of the program, when GoogleTest's list of tests no longer exists.
    __sanitizer_set_death_callback(nullptr);
#endif
    if (!testing::GTEST_FLAG(list_tests) && testing::UnitTest::GetInstance()->test_to_run_count() == 0) {
        std::fprintf(stderr, "No test has such a name.\n");
        result = 1;
    }
    std::filesystem::remove_all(folder);
    return result;
}
