#include "kit/PopUpContent.h"

#include "engine/display/Stage.h"
#include "kit/TapElsewhere.h"

namespace kit {

void PopUpContentManager::open(Control* shown, DisplayObject* source) {
    if (content && content != shown)
        close();
    if (watched.get() != shown) {
        watched = shown;
        onTapElsewhere(shown, this, &PopUpContentManager::close);
    }
    PopUps::show(shown, {.overlay = PopUps::overlay(), .owner = source});
    if (!shown->isOnStage())
        return;
    content = shown;
    content->on("removedFromStage", this, &PopUpContentManager::onLeft);
    layout(*content, source);
}

void PopUpContentManager::close() {
    if (const Ref<Control> shown = content)
        shown->removeFromParent();
}

void PopUpContentManager::onLeft() {
    const Ref<Control> shown = std::exchange(content, nullptr);
    if (!shown)
        return;
    shown->off("removedFromStage", this, &PopUpContentManager::onLeft);
    dispatch("close");
}

void PopUpContentManager::layout(Control& shown, DisplayObject*) {
    const engine::Stage& stage = *shown.stage();
    shown.setMaxWidth(stage.width() - 2 * margin);
    shown.setMaxHeight(stage.height() - 2 * margin);
    PopUps::centre(&shown);
}

void PopUpContentManager::onDispose() {
    close();
    Object::onDispose();
}

}  // namespace kit
