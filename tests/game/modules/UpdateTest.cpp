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
constexpr std::size_t LONG = 20000, SHORT_OF_ROOM = 10000;

std::string table(char letter) {
    return std::string(LONG, letter);
}

const std::string OLD =
    "<assets><dataXML>"
    "<pack name=\"cards\" version=\"9\"><data name=\"card\"/><data name=\"skill\"/></pack>"
    "<pack name=\"gone\" version=\"1\"><data name=\"fish\"/></pack></dataXML></assets>";
const std::string NEW =
    "<assets><dataXML>"
    "<pack name=\"cards\" version=\"10\"><data name=\"card\"/><data name=\"skill\"/></pack>"
    "<pack name=\"maps\" version=\"1\"><data name=\"map\"/></pack></dataXML></assets>";

const Files INSTALLED{{MANIFEST, OLD},
                      {"assets/dataXML/card.xml", "old card"},
                      {"assets/dataXML/skill.xml", "old skill"},
                      {"assets/dataXML/fish.xml", "old fish"}};
const Files WANTED{{MANIFEST, NEW},
                   {"assets/dataXML/card.xml", table('c')},
                   {"assets/dataXML/skill.xml", table('s')},
                   {"assets/dataXML/map.xml", table('m')}};

/// While this object exists, the disk accepts only small files, as if it were full.
class FullDisk {
public:
    explicit FullDisk(bool isFull) : isFull(isFull) {
        getrlimit(RLIMIT_FSIZE, &before);
        if (isFull)
            allow(SHORT_OF_ROOM);
    }
    ~FullDisk() {
        if (isFull)
            allow(before.rlim_cur);
    }

private:
    void allow(rlim_t size) {
        std::signal(SIGXFSZ, SIG_IGN);
        const rlimit limit{size, before.rlim_max};
        setrlimit(RLIMIT_FSIZE, &limit);
    }

    const bool isFull;
    rlimit before{};
};

struct Update : testing::Test {
    GameScreen screen;
    localserver::WebServer web{engine::TcpClient::context()};
    const fs::path place = fs::temp_directory_path() / ("update" + std::to_string(getpid()));
    const Folder former = Folder::cache();
    std::string manifest = NEW;
    Files cards{{"card.xml", table('c')}, {"skill.xml", table('s')}}, maps{{"map.xml", table('m')}};
    std::string ended;

    Update() {
        screen.beforeFrame = [this] { awaitWeb(web); };
        BuildSettings::set("network", "1");
        auto server = engine::make<ChannelData>();
        server->assetsUrl = "127.0.0.1:" + std::to_string(web.port());
        PlatformManager::setChannelData(server);
        web.route("/*/assets/assets.xml", [this](const WebRequest&) { return WebAnswer{manifest}; });
        web.route("/*/cards.zip", [this](const WebRequest&) { return zip(cards); });
        web.route("/*/maps.zip", [this](const WebRequest&) { return zip(maps); });
    }
    ~Update() override {
        ModuleManager::removeModule<DownloadResModule>();
        Folder::cache() = former;
        fs::remove_all(place);
        BuildSettings::reset();
    }

    static WebAnswer zip(const Files& files) {
        std::vector<engine::ZipEntry> entries;
        for (const auto& [name, content] : files)
            entries.push_back({name, {content.begin(), content.end()}});
        const engine::Bytes bytes = engine::writeZip(entries);
        return {{bytes.begin(), bytes.end()}, 200, "application/zip"};
    }

    void install(const Files& files) {
        fs::remove_all(place);
        Folder::cache() = Folder((place / "cache").string(), Folder::Access::Write);
        for (const auto& [name, content] : files)
            ASSERT_TRUE(Folder::cache().write(name, content));
    }

    /// Returns all files in the cache, also hidden ones.
    Files found() const {
        Files all;
        fs::create_directories(place / "cache");
        for (const auto& entry : fs::recursive_directory_iterator(place / "cache"))
            if (entry.is_regular_file()) {
                const std::string name = fs::relative(entry.path(), place / "cache").string();
                const auto bytes = Folder::cache().read(name).value_or(engine::Bytes());
                all[name] = {bytes.begin(), bytes.end()};
            }
        return all;
    }

    DownloadResModule& open() {
        auto* module = ModuleManager::registerModule<DownloadResModule>();
        for (const char* event : {"downloadResComplete", "steupAssetsSuccess", "loadAssetsError"})
            module->on(event, module, [this, event] { ended = event; });
        wait();
        return *module;
    }

    /// Runs one update from start to end. Returns the event with which it has ended.
    std::string check() {
        static_cast<void>(ModuleManager::getModuleByName(DownloadResModule::NAME) || open().view());
        ended.clear();
        ModuleManager::controller<DownloadResController>()->checkActiveNetAndDownloadAssets();
        wait();
        return ended;
    }

    void wait() {
        for (int i = 0; i < 5000 && ended.empty(); ++i)
            screen.step();
    }
};

}  // namespace

TEST_F(Update, LosesNothingWhereverItIsCutOffAndGoesOnFromThere) {
    struct Case {
        const char* what;
        WebFault fault;
        const char* path;
        bool isDiskFull = false;
    };
    const Case cases[] = {
        {"no manifest", WebFault::Refuse, "/android/assets/assets.xml"},
        {"half a manifest", WebFault::CutOff, "/android/assets/assets.xml"},
        {"a manifest that breaks off", WebFault::WrongLength, "/android/assets/assets.xml"},
        {"no first pack", WebFault::Refuse, "/android/assets/dataXML/cards.zip"},
        {"half a pack", WebFault::CutOff, "/android/assets/dataXML/cards.zip"},
        {"a damaged pack", WebFault::WrongLength, "/android/assets/dataXML/maps.zip"},
        {"a pack that never comes", WebFault::Stall, "/android/assets/dataXML/maps.zip"},
        {"a full disk", WebFault::None, "", true},
    };
    GameConfig::os = "android";
    for (const Files& before : {INSTALLED, Files()})
        for (const Case& c : cases) {
            SCOPED_TRACE(std::string(c.what) + (before.empty() ? ", nothing installed" : ""));
            install(before);
            web.fail(c.fault, c.fault == WebFault::None ? 0 : 1, c.path);
            {
                const FullDisk disk(c.isDiskFull);
                EXPECT_EQ(check(), "loadAssetsError");
            }
            for (const auto& [name, content] : found()) {
                const auto old = before.find(name), wanted = WANTED.find(name);
                EXPECT_TRUE((old != before.end() && old->second == content) ||
                            (wanted != WANTED.end() && wanted->second == content))
                    << name << " is neither old nor new";
                EXPECT_TRUE(name != MANIFEST || content != NEW) << "the rest would never be fetched";
            }
            EXPECT_EQ(check(), "steupAssetsSuccess");
            EXPECT_TRUE(found() == WANTED);
        }
}

TEST_F(Update, NothingOutsideItsFolderIsWrittenOrDeleted) {
    install({{"assets/dataXML/skill.xml", "old skill"}});
    const auto write = [](const fs::path& file, const std::string& text) {
        std::FILE* out = std::fopen(file.c_str(), "w");
        std::fputs(text.c_str(), out);
        std::fclose(out);
    };
    write(place / "victim.xml", "precious");
    // The installed manifest lists a file outside the folder, and the server no longer lists this file. The
    // update must not delete it.
    Folder::cache().write(MANIFEST,
                          std::string("<assets><dataXML><pack name=\"gone\" version=\"1\">"
                                      "<data name=\"../../../victim\"/></pack></dataXML></assets>"));
    cards["../../../victim.xml"] = "conquered";
    EXPECT_EQ(check(), "loadAssetsError");
    EXPECT_EQ(fs::file_size(place / "victim.xml"), 8u);
    cards.erase("../../../victim.xml");
    EXPECT_EQ(check(), "steupAssetsSuccess");
    EXPECT_EQ(fs::file_size(place / "victim.xml"), 8u);
}

TEST_F(Update, AHotelsPageIsNoManifest) {
    install(INSTALLED);
    manifest = "<html><body>Welcome to our hotel</body></html>";
    EXPECT_EQ(check(), "loadAssetsError");
    EXPECT_TRUE(found() == INSTALLED);
}

TEST_F(Update, APackWithoutOneOfItsFilesKeepsNobodyOutAndIsFetchedAgain) {
    install(INSTALLED);
    maps = {{"more/map2.xml", "not listed"}};
    EXPECT_EQ(check(), "steupAssetsSuccess");
    EXPECT_TRUE(found().contains("assets/dataXML/more/map2.xml"));
    maps = {{"map.xml", table('m')}};
    EXPECT_EQ(check(), "steupAssetsSuccess");
    EXPECT_EQ(found()["assets/dataXML/map.xml"], table('m'));
}

TEST_F(Update, AServerMayOfferNoPacks) {
    install({});
    manifest = "<assets><dataXML xmlUrl=\"assets/dataXML/\"/></assets>";
    EXPECT_EQ(check(), "steupAssetsSuccess");
    EXPECT_EQ(check(), "steupAssetsSuccess");
}

TEST_F(Update, WithoutAManifestNothingCountsAsInstalled) {
    for (const char* damaged : {"", "<assets><data"}) {
        Files files = INSTALLED;
        files[MANIFEST] = damaged;
        install(files);
        EXPECT_EQ(check(), "steupAssetsSuccess");
        EXPECT_TRUE(found() == WANTED);
    }
}

TEST_F(Update, ShowsHowFarItIs) {
    install({});
    screen.stage().add(open().view<DownloadResView>());
    EXPECT_EQ(check(), "steupAssetsSuccess");
    screen.step();
    EXPECT_TRUE(screen.isReadable("正在进入游戏……"));
    screen.save("update");
}
