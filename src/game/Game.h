// The object that contains all layers, and so nearly everything that the player sees. It leads the player
// from the login screen to the city.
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
    /// `startupImage` is the picture that was shown while the program started. It stays behind the login
    /// screen, and is removed together with it.
    explicit Game(engine::Ref<engine::Image> startupImage = nullptr);
    ~Game() override;

    /// Continues an interrupted battle. If the battle began in a room, the feature of this room receives
    /// "ResumeBattle". If there is no interrupted battle, opens the notice board. Does nothing during the new
    /// player's guide.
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
    void startResourceUpdate();
    void onUpdateError(engine::Event& event);
    void confirmRetry(const std::string& reason, std::function<void()> retry);
    void onUpdateComplete();

    void loadAssets();
    void onLoadProgress(double ratio);
    void onContentComplete();
    /// Deletes tables in the cache folder that can't be read. Returns whether it has deleted any.
    static bool deleteDamagedTables();

    /// Adds a screen that shows the progress of loading. It blocks touches at once, but is invisible at
    /// first. It appears when `seconds` have passed and its pictures are loaded, or earlier if the loading
    /// ends.
    void showProgress(engine::Ref<engine::DisplayObject> screen, double seconds);
    void revealProgress();
    void finishReveal();

    void initCard();
    void onCardsMissing(engine::Event& event);
    void showScene();
    void onBackInGame();

    engine::Ref<engine::Image> startupImage;
    engine::Ref<LoadingBar> loadingBar;
    /// The screen that shows the progress of loading: first the view of the update, then `loadingBar`.
    engine::Ref<engine::DisplayObject> progressScreen;
    engine::Ref<engine::DelayedCall> revealCall;
    bool isUpdating = false;
    bool hasRepeatedUpdate = false;
    bool areAssetsLoaded = false;
    static inline int updateRetries = 0;
};

}  // namespace game
