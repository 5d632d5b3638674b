#include "game/manager/Atlases.h"

#include "engine/core/Background.h"
#include "engine/render/Gpu.h"
#include "game/controls/Create.h"
#include "game/manager/ResourceManager.h"
#include "game/support/GameScreen.h"

using namespace game;

namespace {

Ref<TextureAtlas> stored(const char* name) {
    return ResourceManager::instance().getTextureAtlas(name);
}

}  // namespace

TEST(Atlases, OneLoadServesAllAndTheLastOwnerDropsIt) {
    GameScreen screen;
    auto first = make<Object>(), second = make<Object>(), impatient = make<Object>();
    std::string called;
    Atlases::need("scene-3101", impatient.get(), [&] { called += "impatient "; });
    Atlases::need("scene-3101", first.get(), [&] { called += "first "; });
    Atlases::needAll({"scene-3101", "scene-3102", "windows"}, second.get(), [&] { called += "second "; });
    impatient->dispose();
    Background::finish();
    EXPECT_EQ(called, "first second ");

    Atlases::release("scene-3102", second.get());
    EXPECT_FALSE(stored("scene-3102"));
    second->dispose();
    EXPECT_TRUE(stored("scene-3101"));
    EXPECT_TRUE(stored("windows")) << "what was preloaded stays";
    first = nullptr;
    EXPECT_FALSE(stored("scene-3101"));
}

TEST(Atlases, AWindowsPixelsGoWithItAndComeBack) {
    GameScreen screen;
    const auto window = screen.stage().add(make<Container>());
    const Colour below = screen.colourAt(50, 50);
    Atlases::keepFor(window.get(), "scene-3101");
    window->add(make<Image>(stored("scene-3101")->all().front().texture));
    window->add(make<Quad>(100, 100, 0xFF0000));
    EXPECT_EQ(screen.colourAt(50, 50), below) << "nothing of a window is seen before its pictures are read";
    window->remove(window->childAt(1));
    Background::finish();
    const Colour ground = screen.colourAt(50, 50);
    ASSERT_NE(ground, below);
    const auto uploadsAfterAbsence = [&](double seconds) {
        const unsigned before = gpu::uploads();
        window->removeFromParent();
        screen.step(seconds);
        screen.stage().add(window);
        Background::finish();
        EXPECT_EQ(screen.colourAt(50, 50), ground);
        return gpu::uploads() - before;
    };
    EXPECT_EQ(uploadsAfterAbsence(0.1), 0u);
    EXPECT_EQ(uploadsAfterAbsence(1.5), 1u);
    window->dispose();
    EXPECT_FALSE(stored("scene-3101"));
}
