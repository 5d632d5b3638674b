/*
 * Checks how atlases are shared between owners and how the texture of a closed window is dropped
 * and uploaded again. Owners ask for atlases by name, loading runs in the background, and
 * waitForAll lets the callbacks run before anything is checked. An atlas goes when its last owner
 * is disposed of, destroyed or releases it by name. The window test reads screen colours and
 * counts uploads to the GPU.
 */
#include "game/manager/Atlases.h"

#include "engine/core/Background.h"
#include "engine/render/Gpu.h"
#include "game/controls/Create.h"
#include "game/manager/ResourceManager.h"
#include "game/support/GameScreen.h"

using namespace game;

namespace {

Ref<TextureAtlas> findAtlas(const char* name) {
    return ResourceManager::instance().getTextureAtlas(name);
}

}  // namespace

TEST(Atlases, AnAtlasIsLoadedOnceAndDroppedWithItsLastOwner) {
    GameScreen screen;
    auto first = make<Object>(), second = make<Object>(), leaving = make<Object>();
    std::string calls;
    // This owner is disposed of before waitForAll, so its callback must not run, although the
    // atlas is still loaded for the others.
    Atlases::loadFor("scene-3101", leaving.get(), [&] { calls += "impatient "; });
    Atlases::loadFor("scene-3101", first.get(), [&] { calls += "first "; });
    Atlases::loadAllFor({"scene-3101", "scene-3102", "windows"}, second.get(), [&] { calls += "second "; });
    leaving->dispose();
    Background::waitForAll();
    EXPECT_EQ(calls, "first second ");

    Atlases::release("scene-3102", second.get());
    EXPECT_FALSE(findAtlas("scene-3102"));
    second->dispose();
    EXPECT_TRUE(findAtlas("scene-3101"));
    EXPECT_TRUE(findAtlas("windows")) << "atlases that were loaded at the start of the game must stay";
    // Here the owner is destroyed without a call of dispose, which must give up the atlas just the
    // same.
    first = nullptr;
    EXPECT_FALSE(findAtlas("scene-3101"));
}

TEST(Atlases, TheTextureOfAClosedWindowIsDroppedAndUploadedAgain) {
    GameScreen screen;
    const auto window = screen.stage().add(make<Container>());
    const Colour colourBelow = screen.colourAt(50, 50);
    Atlases::loadForWindow(window.get(), "scene-3101");
    window->add(make<Image>(findAtlas("scene-3101")->allTextures().front().texture));
    window->add(make<Quad>(100, 100, 0xFF0000));
    EXPECT_EQ(screen.colourAt(50, 50), colourBelow)
        << "a window must be invisible until its pictures are loaded";
    window->remove(window->childAt(1));
    Background::waitForAll();
    const Colour windowColour = screen.colourAt(50, 50);
    ASSERT_NE(windowColour, colourBelow);
    // Takes the window off the stage for the given time, shows it again and returns how many
    // uploads that cost. An absence of 0.1 seconds keeps the texture, one of 1.5 seconds drops it.
    const auto uploadsAfterAbsence = [&](double seconds) {
        const unsigned before = gpu::uploadCount();
        window->removeFromParent();
        screen.step(seconds);
        screen.stage().add(window);
        Background::waitForAll();
        EXPECT_EQ(screen.colourAt(50, 50), windowColour);
        return gpu::uploadCount() - before;
    };
    EXPECT_EQ(uploadsAfterAbsence(0.1), 0u);
    EXPECT_EQ(uploadsAfterAbsence(1.5), 1u);

    // The next time, the window closes long before its pixels arrive.
    window->removeFromParent();
    screen.step(1.5);
    screen.stage().add(window);
    window->removeFromParent();
    Clock::main().advance(1.5);
    Background::waitForAll();
    EXPECT_EQ(uploadsAfterAbsence(1.5), 1u);
    window->dispose();
    EXPECT_FALSE(findAtlas("scene-3101"));
}
