/*
 * Runs the download module against a local web server and checks which files its cache folder
 * holds after updates that succeed, break off or meet odd server data. Each test fills the cache
 * with install, may change what the server offers, and calls runUpdate, which steps the screen
 * until an event names the outcome. The web handlers read the fixture's members when a request
 * arrives, so a change made between two updates takes effect in the next one. Failures come from
 * the web server or from FullDisk, which lowers a limit of the whole process.
 */
#include <sys/resource.h>

#include <csignal>
#include <filesystem>
#include <map>

#include "engine/io/Compression.h"
#include "engine/io/Files.h"
#include "engine/io/TcpClient.h"
#include "game/manager/BuildSettings.h"
#include "game/manager/GameConfig.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/PlatformManager.h"
#include "game/modules/downloadRes/DownloadResController.h"
#include "game/modules/downloadRes/DownloadResModule.h"
#include "game/modules/downloadRes/DownloadResView.h"
#include "game/support/GameScreen.h"
#include "localserver/web/WebServer.h"
#include "support/AwaitWeb.h"

using namespace game;
using namespace game::downloadRes;
using engine::Folder;
using localserver::WebAnswer;
using localserver::WebFault;
using localserver::WebRequest;
namespace fs = std::filesystem;

namespace {

/// The contents of files, by their names in the cache.
using Files = std::map<std::string, std::string>;

constexpr const char* MANIFEST = "assets/assets.xml";
// A table of 20000 bytes exceeds the limit of 10000, while a manifest of a few hundred bytes stays
// below it. A full disk therefore stops the tables, but would still let a manifest through that is
// saved too early.
constexpr std::size_t TABLE_SIZE = 20000, MAX_FILE_SIZE_ON_FULL_DISK = 10000;

// One letter per table makes the contents differ, so files that were mixed up would be noticed.
std::string tableContent(char letter) {
    return std::string(TABLE_SIZE, letter);
}

// Compared with the new manifest, one pack changes, one disappears and one is added. The change
// from 9 to 10 matters, too: ordered as text, "10" would come before "9".
const std::string OLD_MANIFEST =
    "<assets><dataXML>"
    "<pack name=\"cards\" version=\"9\"><data name=\"card\"/><data name=\"skill\"/></pack>"
    "<pack name=\"gone\" version=\"1\"><data name=\"fish\"/></pack></dataXML></assets>";
// The digits "10" must occur once here, because a test looks for them to raise the version of the
// cards.
const std::string NEW_MANIFEST =
    "<assets><dataXML>"
    "<pack name=\"cards\" version=\"10\"><data name=\"card\"/><data name=\"skill\"/></pack>"
    "<pack name=\"maps\" version=\"1\"><data name=\"map\"/></pack></dataXML></assets>";

const Files INSTALLED_FILES{{MANIFEST, OLD_MANIFEST},
                            {"assets/dataXML/card.xml", "old card"},
                            {"assets/dataXML/skill.xml", "old skill"},
                            {"assets/dataXML/fish.xml", "old fish"}};
// The fish table is missing here, so a comparison with the whole map also checks that dropped
// tables are deleted.
const Files UPDATED_FILES{{MANIFEST, NEW_MANIFEST},
                          {"assets/dataXML/card.xml", tableContent('c')},
                          {"assets/dataXML/skill.xml", tableContent('s')},
                          {"assets/dataXML/map.xml", tableContent('m')}};

/// If `isFull` is true, the disk accepts only small files while this object exists, as if it were full.
class FullDisk {
public:
    // The old limits are read first, because setMaxFileSize takes the hard limit from them.
    explicit FullDisk(bool isFull) : isFull(isFull) {
        getrlimit(RLIMIT_FSIZE, &limitBefore);
        if (isFull)
            setMaxFileSize(MAX_FILE_SIZE_ON_FULL_DISK);
    }
    // Raising the soft limit again is possible because the hard limit was never lowered.
    ~FullDisk() {
        if (isFull)
            setMaxFileSize(limitBefore.rlim_cur);
    }

private:
    // By default, SIGXFSZ ends the process when a write passes the limit. With the signal ignored,
    // the write fails with an error instead, as the module under test needs it. The signal stays
    // ignored afterwards.
    void setMaxFileSize(rlim_t size) {
        std::signal(SIGXFSZ, SIG_IGN);
        const rlimit limit{size, limitBefore.rlim_max};
        setrlimit(RLIMIT_FSIZE, &limit);
    }

    const bool isFull;
    rlimit limitBefore{};
};

struct Update : testing::Test {
    GameScreen screen;
    localserver::WebServer web{engine::TcpClient::context()};
    // The process id keeps test programs that run at the same time out of each other's folders.
    const fs::path testFolder = fs::temp_directory_path() / ("update" + std::to_string(getpid()));
    // A copy of the global cache folder, taken before install replaces it. The destructor puts it
    // back for later tests.
    const Folder cacheBefore = Folder::cache();
    std::string manifest = NEW_MANIFEST;
    // The names are relative to the pack. The update has to put them below assets/dataXML, where
    // UPDATED_FILES expects them.
    Files cards{{"card.xml", tableContent('c')}, {"skill.xml", tableContent('s')}},
        maps{{"map.xml", tableContent('m')}};
    // Empty as long as no event has arrived. The waiting loop relies on this.
    std::string finalEvent;

    Update() {
        screen.beforeFrame = [this] { awaitWeb(web); };
        BuildSettings::set("network", "1");
        auto channel = engine::make<ChannelData>();
        // The server's port is known only at run time, so the address cannot be a constant.
        channel->assetsUrl = "127.0.0.1:" + std::to_string(web.port());
        PlatformManager::setChannelData(channel);
        web.route("/*/assets/assets.xml", [this](const WebRequest&) { return WebAnswer{manifest}; });
        // The star has to span several folders: /android/assets/dataXML/cards.zip is answered by
        // this route.
        web.route("/*/cards.zip", [this](const WebRequest&) { return zip(cards); });
        web.route("/*/maps.zip", [this](const WebRequest&) { return zip(maps); });
    }
    // The module goes first, because its listeners write to finalEvent through the fixture's
    // pointer and the module manager would keep it beyond this test.
    ~Update() override {
        ModuleManager::removeModule<DownloadResModule>();
        Folder::cache() = cacheBefore;
        fs::remove_all(testFolder);
        BuildSettings::reset();
    }

    // Packs are built anew for every request, and entry names are passed on unchanged, even those
    // with "../" that one test uses.
    static WebAnswer zip(const Files& files) {
        std::vector<engine::ZipEntry> entries;
        for (const auto& [name, content] : files)
            entries.push_back({name, {content.begin(), content.end()}});
        const engine::Bytes bytes = engine::writeZip(entries);
        return {{bytes.begin(), bytes.end()}, 200, "application/zip"};
    }

    // Clears the whole test folder, including files beside the cache. The cache lies one level
    // deeper, so that a test can place a file outside it. A failed assertion leaves this method,
    // not the calling test.
    void install(const Files& files) {
        fs::remove_all(testFolder);
        Folder::cache() = Folder((testFolder / "cache").string(), Folder::Access::Write);
        for (const auto& [name, content] : files)
            ASSERT_TRUE(Folder::cache().write(name, content));
    }

    /// Returns all files in the cache, also hidden ones.
    Files cachedFiles() const {
        Files files;
        // Iterating over a missing folder throws, which could happen after a failed first
        // download.
        fs::create_directories(testFolder / "cache");
        for (const auto& entry : fs::recursive_directory_iterator(testFolder / "cache"))
            if (entry.is_regular_file()) {
                const std::string name = fs::relative(entry.path(), testFolder / "cache").string();
                // A file that cannot be read counts as empty and so shows up as a difference in
                // the comparisons.
                const auto bytes = Folder::cache().read(name).value_or(engine::Bytes());
                files[name] = {bytes.begin(), bytes.end()};
            }
        return files;
    }

    // Waits for a first event before returning. If none comes, the wait ends after its last frame.
    DownloadResModule& openModule() {
        auto* module = ModuleManager::registerModule<DownloadResModule>();
        for (const char* event : {"downloadResComplete", "steupAssetsSuccess", "loadAssetsError"})
            module->on(event, module, [this, event] { finalEvent = event; });
        waitForFinalEvent();
        return *module;
    }

    /// Runs one update from start to end. Returns the event with which it has ended.
    std::string runUpdate() {
        // Opens the module just once per test, because || skips the right side if it is already
        // registered. A second opening would add the listeners again.
        static_cast<void>(ModuleManager::getModuleByName(DownloadResModule::NAME) || openModule().view());
        // Without this, the event of the opening or of the previous update would end the wait at
        // once.
        finalEvent.clear();
        ModuleManager::controller<DownloadResController>()->checkActiveNetAndDownloadAssets();
        waitForFinalEvent();
        return finalEvent;
    }

    // The bound of 5000 frames keeps an update that never ends from blocking the tests. runUpdate
    // then returns an empty text, which matches no expected event.
    void waitForFinalEvent() {
        for (int i = 0; i < 5000 && finalEvent.empty(); ++i)
            screen.step();
    }
};

}  // namespace

// Runs eight faults, both on an installed game and on an empty cache. After each fault, a second
// update without any fault must complete the work.
TEST_F(Update, AnInterruptedUpdateDamagesNothingAndCanBeRepeated) {
    struct Case {
        const char* description;
        WebFault fault;
        const char* path;
        bool isDiskFull = false;
    };
    const Case cases[] = {
        {"the server refuses the manifest", WebFault::Refuse, "/android/assets/assets.xml"},
        {"the connection breaks during the manifest", WebFault::CutOff, "/android/assets/assets.xml"},
        {"the manifest is only half as long as it should be", WebFault::WrongLength,
         "/android/assets/assets.xml"},
        {"the server refuses the first pack", WebFault::Refuse, "/android/assets/dataXML/cards.zip"},
        {"the connection breaks during a pack", WebFault::CutOff, "/android/assets/dataXML/cards.zip"},
        {"a pack is only half as long as it should be", WebFault::WrongLength,
         "/android/assets/dataXML/maps.zip"},
        {"a pack never arrives", WebFault::Stall, "/android/assets/dataXML/maps.zip"},
        {"the disk is full", WebFault::None, "", true},
    };
    GameConfig::os = "android";
    for (const Files& filesBefore : {INSTALLED_FILES, Files()})
        for (const Case& testCase : cases) {
            SCOPED_TRACE(std::string(testCase.description) +
                         (filesBefore.empty() ? ", nothing installed" : ""));
            install(filesBefore);
            // One request fails, so the repeated update meets a healthy server. In the case of the
            // full disk, the count is 0 and the server works throughout.
            web.failNextRequests(testCase.fault, testCase.fault == WebFault::None ? 0 : 1, testCase.path);
            {
                // The block ends before the second update, so the old limit is back when that one
                // writes its tables.
                const FullDisk disk(testCase.isDiskFull);
                EXPECT_EQ(runUpdate(), "loadAssetsError");
            }
            for (const auto& [name, content] : cachedFiles()) {
                // A half-written table would match neither version, while a mix of old and new
                // tables is allowed.
                const auto oldFile = filesBefore.find(name), updatedFile = UPDATED_FILES.find(name);
                EXPECT_TRUE((oldFile != filesBefore.end() && oldFile->second == content) ||
                            (updatedFile != UPDATED_FILES.end() && updatedFile->second == content))
                    << name << " must have its old or its new content";
                EXPECT_TRUE(name != MANIFEST || content != NEW_MANIFEST)
                    << "the new manifest must be saved last, or the missing files would never be downloaded";
            }
            EXPECT_EQ(runUpdate(), "steupAssetsSuccess");
            // Comparing the whole maps also reveals leftovers such as fish.xml or temporary files.
            EXPECT_TRUE(cachedFiles() == UPDATED_FILES);
        }
}

// On some networks, every connection breaks after a while. The first download must succeed there, too.
TEST_F(Update, ARetryOfTheFirstDownloadOnlyLoadsWhatIsMissing) {
    GameConfig::os = "android";
    // There is no manifest that vouches for this table, so it must be replaced although a file of
    // that name exists.
    install({{"assets/dataXML/skill.xml", "left by a download before the game was started"}});
    const std::string cardsPath = "/android/assets/dataXML/cards.zip",
                      mapsPath = "/android/assets/dataXML/maps.zip";
    const auto requestCount = [&](const std::string& path) {
        return std::ranges::count(web.requestedPaths(), path);
    };
    web.failNextRequests(WebFault::CutOff, 2, mapsPath);
    EXPECT_EQ(runUpdate(), "loadAssetsError");
    EXPECT_EQ(runUpdate(), "loadAssetsError");
    // The cards arrived during the first attempt, so the second one must not ask for them again.
    EXPECT_EQ(requestCount(cardsPath), 1);

    // The server has changed a table since the first attempt.
    cards["card.xml"] = "newer card";
    // Raises the cards from version 10 to 11, which makes the pack loaded earlier out of date.
    manifest.replace(manifest.find("10"), 2, "11");
    EXPECT_EQ(runUpdate(), "steupAssetsSuccess");
    EXPECT_EQ(requestCount(cardsPath), 2);
    // Two broken requests and one good one make three. The cards were loaded once per version,
    // which makes two.
    EXPECT_EQ(requestCount(mapsPath), 3);
    EXPECT_EQ(cachedFiles()["assets/dataXML/card.xml"], "newer card");
    EXPECT_EQ(cachedFiles()["assets/dataXML/skill.xml"], tableContent('s'));
}

TEST_F(Update, AnUpdateChangesNothingOutsideItsFolder) {
    install({{"assets/dataXML/skill.xml", "old skill"}});
    const auto write = [](const fs::path& file, const std::string& text) {
        std::FILE* out = std::fopen(file.c_str(), "w");
        std::fputs(text.c_str(), out);
        std::fclose(out);
    };
    // Three steps up from cache/assets/dataXML lead to the test folder, so "../../../victim" names
    // exactly this file.
    write(testFolder / "victim.xml", "precious");
    // The installed manifest lists a file outside the folder, and the server no longer lists this file. The
    // update must not delete it.
    Folder::cache().write(MANIFEST,
                          std::string("<assets><dataXML><pack name=\"gone\" version=\"1\">"
                                      "<data name=\"../../../victim\"/></pack></dataXML></assets>"));
    cards["../../../victim.xml"] = "conquered";
    EXPECT_EQ(runUpdate(), "loadAssetsError");
    // "precious" has 8 bytes and "conquered" has 9, so the size reveals an overwritten file. A
    // deleted one would make file_size throw.
    EXPECT_EQ(fs::file_size(testFolder / "victim.xml"), 8u);
    cards.erase("../../../victim.xml");
    // This update gets through, so it also has to deal with the dropped pack "gone", whose listed
    // file must survive.
    EXPECT_EQ(runUpdate(), "steupAssetsSuccess");
    EXPECT_EQ(fs::file_size(testFolder / "victim.xml"), 8u);
}

TEST_F(Update, AWebPageInPlaceOfTheManifestIsRefused) {
    install(INSTALLED_FILES);
    // The page comes through the normal route without a web fault, so it can be told from a
    // manifest only by its content.
    manifest = "<html><body>Welcome to our hotel</body></html>";
    EXPECT_EQ(runUpdate(), "loadAssetsError");
    EXPECT_TRUE(cachedFiles() == INSTALLED_FILES);
}

TEST_F(Update, AnIncompletePackIsAcceptedAndDownloadedAgainNextTime) {
    install(INSTALLED_FILES);
    // The pack lacks the listed map.xml and brings an unlisted file in a subfolder instead.
    maps = {{"more/map2.xml", "not listed"}};
    EXPECT_EQ(runUpdate(), "steupAssetsSuccess");
    EXPECT_TRUE(cachedFiles().contains("assets/dataXML/more/map2.xml"));
    maps = {{"map.xml", tableContent('m')}};
    // The manifest is the same as before, so the missing table alone must cause the new download.
    EXPECT_EQ(runUpdate(), "steupAssetsSuccess");
    EXPECT_EQ(cachedFiles()["assets/dataXML/map.xml"], tableContent('m'));
}

// Some servers give all packs new names with each version.
TEST_F(Update, AFileThatMovesToANewPackIsDownloadedAgain) {
    install(INSTALLED_FILES);
    manifest =
        "<assets><dataXML><pack name=\"maps\" version=\"1\"><data name=\"card\"/></pack></dataXML></assets>";
    // The cache already holds a card.xml from the pack "cards", so checking whether the file
    // exists would not be enough.
    maps = {{"card.xml", "newer card"}};
    EXPECT_EQ(runUpdate(), "steupAssetsSuccess");
    EXPECT_EQ(cachedFiles()["assets/dataXML/card.xml"], "newer card");
    EXPECT_FALSE(cachedFiles().contains("assets/dataXML/skill.xml"));
}

TEST_F(Update, AnUpdateSucceedsIfTheServerOffersNoPacks) {
    install({});
    manifest = "<assets><dataXML xmlUrl=\"assets/dataXML/\"/></assets>";
    EXPECT_EQ(runUpdate(), "steupAssetsSuccess");
    // The second run starts with whatever the first one has saved for a manifest without packs.
    EXPECT_EQ(runUpdate(), "steupAssetsSuccess");
}

TEST_F(Update, WithADamagedManifestEverythingIsDownloadedAgain) {
    for (const char* damagedManifest : {"", "<assets><data"}) {
        Files files = INSTALLED_FILES;
        files[MANIFEST] = damagedManifest;
        install(files);
        EXPECT_EQ(runUpdate(), "steupAssetsSuccess");
        EXPECT_TRUE(cachedFiles() == UPDATED_FILES);
    }
}

TEST_F(Update, TheScreenShowsTheProgress) {
    install({});
    // The view must be on the stage before the update starts. runUpdate then finds the module
    // registered and does not open it again.
    screen.stage().add(openModule().view<DownloadResView>());
    EXPECT_EQ(runUpdate(), "steupAssetsSuccess");
    screen.step();
    EXPECT_TRUE(screen.isReadable("正在进入游戏……"));
    screen.save("update");
}
