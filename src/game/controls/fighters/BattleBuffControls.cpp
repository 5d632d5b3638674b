/*
 * Shows buff icons in turn. addBuff() starts the timer, and the first tick that finds no buffs
 * hides the icon and stops it.
 */
#include "game/controls/fighters/BattleBuffControls.h"

#include "engine/display/Motion.h"
#include "game/controls/Create.h"

namespace game {

void showBuffIcon(Image& image, const BuffData& buff, double size) {
    image.setTexture(texture("buff-" + buff.res, "battle"));
    image.adoptTextureSize();
    // A width of 0 would make the scale infinite.
    if (image.width() > 0)
        image.setScale(size / image.width());
}

BattleBuffControls::BattleBuffControls()
    : icon(add(make<Image>())), timer(adopt(make<Timer>(1000, this, &BattleBuffControls::onTimer))) {
    setSize(SIZE, SIZE);
    setTouchable(false);
}

void BattleBuffControls::addBuff(Ref<BuffData> buff) {
    if (!buff || isDisposed())
        return;
    buffs.push_back(std::move(buff));
    setScale(1.9);
    scaleTo(this, 1, 0.25, ease::outBack);
    if (timer->isRunning())
        return;
    timer->start();
    // Shows the first icon at once instead of after one second.
    onTimer();
}

void BattleBuffControls::removeBuff(const BuffData* buff) {
    std::erase(buffs, buff);
}

void BattleBuffControls::onTimer() {
    icon->setVisible(!buffs.empty());
    if (buffs.empty()) {
        index = -1;
        timer->stop();
        return;
    }
    // This also wraps when removals have shortened the list: index 2 with one buff left gives 0.
    index = index + 1 < length() ? index + 1 : 0;
    showBuffIcon(*icon, *buffs[index], SIZE);
}

}  // namespace game
