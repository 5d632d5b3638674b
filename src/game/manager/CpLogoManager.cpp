/*
 * Shows the pictures in LOGOS one after another, each fitted to the given area and centred in it.
 * startLogo() resets the index, then showNext() and fadeOut() call each other through the ends of
 * their fades. After the last picture, the manager lets go of the container and raises
 * "cpLogoComplete".
 */
#include "game/manager/CpLogoManager.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Log.h"
#include "engine/display/Container.h"
#include "engine/display/Motion.h"
#include "engine/io/Files.h"

namespace game {

using namespace engine;

namespace {

constexpr const char* LOGOS[] = {"Default-Landscape.png"};
constexpr double FADE_SECONDS = 1 / 3.0, VISIBLE_SECONDS = 1.2;

}  // namespace

CpLogoManager& CpLogoManager::getInstance() {
    static const Ref<CpLogoManager> manager = make<CpLogoManager>();
    return *manager;
}

void CpLogoManager::startLogo(Container& container, const Rect& screen) {
    root = &container;
    area = screen;
    logoIndex = -1;
    showNext();
}

void CpLogoManager::showNext() {
    if (logo)
        logo->dispose();
    logo = nullptr;
    // The index starts at -1, so the first call shows picture 0. With one picture, the second call
    // ends the sequence.
    if (++logoIndex >= static_cast<int>(std::size(LOGOS))) {
        root = nullptr;
        dispatch("cpLogoComplete");
        return;
    }
    log("当前的cpLogo:" + std::to_string(logoIndex));
    logo = root->add(make<Image>(Texture::fromFile(Folder::application().locate(LOGOS[logoIndex]))));
    // The larger ratio wins, so both sides fit: 2048x1536 in 1024x600 gives 2.56, and thus
    // 800x600.
    const double scale = std::max(logo->width() / area.width, logo->height() / area.height);
    if (scale > 0) {
        logo->setWidth(std::floor(logo->width() / scale));
        logo->setHeight(std::floor(logo->height() / scale));
    }
    logo->place(area.x + std::floor((area.width - logo->width()) / 2),
                area.y + std::floor((area.height - logo->height()) / 2));
    logo->setAlpha(0);
    fadeTo(logo.get(), 1, FADE_SECONDS)->onComplete(this, &CpLogoManager::fadeOut);
}

void CpLogoManager::fadeOut() {
    fadeTo(logo.get(), 0, FADE_SECONDS)
        ->setDelay(VISIBLE_SECONDS)
        ->onComplete(this, &CpLogoManager::showNext);
}

}  // namespace game
