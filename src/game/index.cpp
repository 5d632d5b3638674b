#include "game/index.h"

#include <algorithm>

#include "engine/Program.h"
#include "engine/Statistics.h"
#include "engine/core/Guard.h"
#include "engine/core/Log.h"
#include "engine/display/Image.h"
#include "engine/io/Files.h"
#include "game/Game.h"
#include "game/controls/Create.h"
#include "game/controls/theme/CustomMobileTheme.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/controls/windows/ErrorTip.h"
#include "game/controls/windows/WebCanvas.h"
#include "game/manager/CpLogoManager.h"
#include "game/manager/ExitCode.h"
#include "game/manager/GameConfig.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/Modules.h"
#include "game/modules/downloadRes/DownloadResModule.h"
#include "game/net/SocketConnection.h"
#include "game/platform/StandInExtensions.h"

namespace game {

using namespace engine;

namespace {

constexpr double LOGO_DELAY_MILLISECONDS = 700;
constexpr double PICTURE_WIDTH = 1024, PICTURE_HEIGHT = 692;

// Returns the position and size of the start-up picture: it covers the whole area, and its middle is in the
// middle of the area.
Rect coverRect(const Rect& area) {
    const double scale = std::max(area.width / PICTURE_WIDTH, area.height / PICTURE_HEIGHT);
    const double width = PICTURE_WIDTH * scale, height = PICTURE_HEIGHT * scale;
    return {(area.width - width) / 2, (area.height - height) / 2, width, height};
}

}  // namespace

index::index(Program& program, int screenWidth, int screenHeight) {
    program.setKeepAwake(true);
    setErrorHandler(&index::onUncaughtError);
    GameConfig::initialize(screenWidth, screenHeight);
    program.setStageSize(GameConfig::gameWidth, GameConfig::gameHeight, Program::Fit::Letterboxed);
    provideStandInExtensions();
    makeModulesAvailable();
    once("addedToStage", this, &index::start);
}

// Stops an update that is still running. Removes the error handler, because it shows messages on the screen,
// which no longer exists after this.
void index::onDispose() {
    ModuleManager::removeModule<downloadRes::DownloadResModule>();
    setErrorHandler({});
    Container::onDispose();
}

void index::start() {
    const Rect screen{0, 0, stage()->width(), stage()->height()};
    auto picture = make<Image>(Texture::fromFile(Folder::application().locate("startup.jpg")));
    const Rect pictureRect = coverRect(screen);
    startupPicture = add(picture, pictureRect.x, pictureRect.y, pictureRect.width, pictureRect.height);
    if (!GameConfig::isCpLogo) {
        startEngine();
        return;
    }
    startupPicture->setVisible(false);
    logoTimer = make<Timer>(
        LOGO_DELAY_MILLISECONDS, this,
        [this, screen] {
            CpLogoManager::getInstance().once("cpLogoComplete", this, &index::startEngine);
            CpLogoManager::getInstance().startLogo(*this, screen);
        },
        1);
    logoTimer->start();
}

void index::startEngine() {
    startupPicture->setVisible(true);
    log("game scale: " +
        shortestDecimal(static_cast<double>(GameConfig::screenWidth) / GameConfig::gameWidth));
    add(make<Game>(Ref<Image>(dynamic_cast<Image*>(startupPicture.get()))));
    if (GameConfig::isDebugger)
        stage()->add(make<Statistics>());
}

// An error may happen again in every frame, so this shows at most one message at a time.
void index::onUncaughtError(std::string_view message) {
    static Weak<ErrorTip> lastTip;
    log("出错了!!! message: " + std::string(message));
    if (lastTip && lastTip->isOnStage())
        return;
    // Without the game's theme no message can be shown. End the program instead.
    if (!dynamic_cast<CustomMobileTheme*>(&Theme::current())) {
        if (Program* program = Program::current())
            program->quit(int(ExitCode::Fault));
        return;
    }
    auto tip = make<ErrorTip>();
    lastTip = Weak<ErrorTip>(tip);
    CustomPopUpManager::addPopUp(tip.get(), nullptr, true);
    CustomPopUpManager::setOwner(tip.get(), nullptr);
    tip->setData({{"title", text("index_duankailianjie")}, {"desc", text("index_tixing")}});
    WebCanvas::remove();
    SocketConnection::instance().disconnect();
}

}  // namespace game
