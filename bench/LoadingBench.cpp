/*
 * Times loading the start-up folders through the resource manager's queue, while the program keeps
 * drawing frames, against reading the same files one by one on a single thread. Each run makes a
 * new store and disposes of it, so neither side can reuse what a store has kept.
 */
#include <thread>

#include "bench/Compare.h"
#include "engine/Program.h"
#include "engine/core/Background.h"
#include "engine/core/Log.h"
#include "engine/io/Files.h"
#include "game/manager/GameConfig.h"
#include "game/manager/ResourceManager.h"

using namespace game;

namespace {

const char* const STARTUP_FOLDERS[] = {GameConfig::preloadAtlasAtfUrl, GameConfig::preloadAtlasXmlUrl,
                                       GameConfig::dataXmlUrl, GameConfig::languageUrl, GameConfig::soundUrl};

// Loads everything in the same way as the game does while it shows the loading bar.
void loadAll(Program& program) {
    const auto store = make<ResourceManager>();
    for (const char* folder : STARTUP_FOLDERS)
        store->enqueue(Folder::application(), folder);
    bool isLoaded = false;
    // The callback writes to a local variable, so the loop below must not end before the ratio has
    // reached exactly 1.
    store->loadQueue(&program, [&](double ratio) { isLoaded = ratio == 1; });
    while (!isLoaded) {
        program.runOnce(1.0 / 60);
        program.draw();
        // Leaves the processor to other threads for a moment instead of drawing without pause.
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    store->dispose();
}

// Goes down through the folders. A path that is not a folder is read and added before the next one
// is touched.
void loadOneByOne(const std::string& path, AssetManager& store) {
    const Folder& files = Folder::application();
    if (!files.isFolder(path))
        return store.add({files, path}, readAsset({files, path}));
    for (const std::string& child : files.list(path))
        loadOneByOne(child, store);
}

void loadStartupContent(benchmark::State& state) {
    setLogOutput([](std::string_view) {});
    const auto program = make<Program>("measure", 960, 640);
    compare(
        state, [&] { loadAll(*program); },
        [] {
            const auto store = make<ResourceManager>();
            for (const char* folder : STARTUP_FOLDERS)
                loadOneByOne(folder, *store);
            store->dispose();
        });
    setLogOutput({});
}

}  // namespace

BENCHMARK(loadStartupContent)
    ->Name("load all start-up content, against one file after the other")
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime();
