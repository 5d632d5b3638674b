// The root of everything the player sees. It leads from the login to the city.
#pragma once

#include "engine/display/Container.h"

namespace engine {
class DelayedCall;
class Image;
}  // namespace engine

namespace game {

class LoadingBar;

class Game : public engine::Container {
public:
    /// The picture that the splash has shown, as large as it was; it stays until the player is in the game.
    explicit Game(engine::Ref<engine::Image> startupImage = nullptr);
    ~Game() override;

    /// Resumes an interrupted battle, or opens the notice board. The last step of every login.
    /// The feature whose room the battle belongs to hears "ResumeBattle" on its module.
    static void checkUserStatus();

    void onActivate();
    void onDeActivate();

private:
    void start();
    void startChannel();
    void listenToSystem();
    void onEscape();
    void fillHooks();

    void onLoginSuccess();
    void updateResources();
    void onUpdateReady();
    void onUpdateError(engine::Event& event);
    void askToGoOn(const char* languageKey, std::function<void()> retry);
    void onUpdateComplete();

    void loadAssets();
    void onLoaded(double ratio);
    void onContentComplete();
    /// True when the cache held tables that can't be read; they are gone now.
    static bool dropDamagedTables();

    /// The screen before stays until this one has its pictures, and for some seconds at least.
    void showProgress(engine::Ref<engine::DisplayObject> screen, double seconds);
    void revealProgress();
    void removeFormerScreens();

    void initCard();
    void onCardsMissing();
    void showScene();
    void onBackInGame();

    engine::Ref<engine::Image> startupImage;
    engine::Ref<LoadingBar> loadingBar;
    /// What the player sees until the city is there.
    engine::Ref<engine::DisplayObject> progress;
    engine::Ref<engine::DelayedCall> revealing;
    bool isUpdating = false;
    bool hasFetchedAgain = false;
    bool isAssetsLoaded = false;
    static inline int updateRetries = 0;
};

}  // namespace game
