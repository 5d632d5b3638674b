// The root of everything the player sees. It leads from the login to the city.
#pragma once

#include "engine/display/Container.h"

namespace engine {
class DelayedCall;
class Image;
class Texture;
}  // namespace engine

namespace game {

class LoadingBar;

class Game : public engine::Container {
public:
    /// The picture that the splash has shown, as large as it was; it stays until the player is in the game.
    explicit Game(engine::Ref<engine::Image> startupImage = nullptr);
    ~Game() override;

    /// Resumes an interrupted battle, or opens the notice board. The last step of every login.
    static void checkUserStatus();

    void onActivate();
    void onDeActivate();

private:
    void start();
    void startChannel();
    void listenToSystem();

    void onLoginSuccess();
    void updateResources();
    void onUpdateReady();
    void onUpdateError();
    void onUpdateComplete();

    void loadAssets();
    void onLoaded(double ratio);
    void initCard();
    void onCardsMissing();
    void showScene();

    engine::Ref<engine::Image> startupImage;
    engine::Ref<LoadingBar> loadingBar;
    engine::Ref<engine::DelayedCall> cardsTimeOut;
    bool isAssetsLoaded = false;
    static inline int updateRetries = 0;
};

}  // namespace game
