#include "game/manager/CpLogoManager.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Log.h"
#include "engine/display/Container.h"
#include "engine/io/Files.h"

namespace game {

using namespace engine;

namespace {

constexpr const char* LOGOS[] = {"Default-Landscape.png"};
constexpr double TICK = 15, HOLD = 1200, STEP = 0.05;

}  // namespace

CpLogoManager& CpLogoManager::getInstance() {
    static const Ref<CpLogoManager> manager = make<CpLogoManager>();
    return *manager;
}

CpLogoManager::CpLogoManager()
    : fadingIn(make<Timer>(TICK, this, &CpLogoManager::fadeIn)),
      holding(make<Timer>(
          HOLD, this, [this] { fadingOut->start(); }, 1)),
      fadingOut(make<Timer>(TICK, this, &CpLogoManager::fadeOut)) {
}

void CpLogoManager::startLogo(Container& container, const Rect& screen) {
    root = &container;
    area = screen;
    current = -1;
    showNext();
}

void CpLogoManager::showNext() {
    if (logo)
        logo->dispose();
    logo = nullptr;
    if (++current >= static_cast<int>(std::size(LOGOS))) {
        root = nullptr;
        dispatch("cpLogoComplete");
        return;
    }
    log("当前的cpLogo:" + std::to_string(current));
    logo = root->add(make<Image>(Texture::fromFile(Folder::application().locate(LOGOS[current]))));
    const double scale = std::max(logo->width() / area.width, logo->height() / area.height);
    if (scale > 0) {
        logo->setWidth(std::floor(logo->width() / scale));
        logo->setHeight(std::floor(logo->height() / scale));
    }
    logo->place(area.x + std::floor((area.width - logo->width()) / 2),
                area.y + std::floor((area.height - logo->height()) / 2));
    logo->setAlpha(0);
    fadingIn->start();
}

void CpLogoManager::fadeIn() {
    logo->setAlpha(logo->alpha() + STEP);
    if (logo->alpha() < 1 - STEP / 2)
        return;
    fadingIn->stop();
    holding->reset();
    holding->start();
}

void CpLogoManager::fadeOut() {
    logo->setAlpha(logo->alpha() - STEP);
    if (logo->alpha() > STEP / 2)
        return;
    fadingOut->stop();
    showNext();
}

}  // namespace game
