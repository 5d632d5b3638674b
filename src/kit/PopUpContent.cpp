/*
 * Keeps at most one control open and leaves the stacking to PopUps. close() only takes the content
 * off its parent; the "removedFromStage" handler then clears the state and raises "close", so a
 * removal by other code ends the same way.
 */
#include "kit/PopUpContent.h"

#include "engine/display/Stage.h"
#include "kit/TapElsewhere.h"

namespace kit {

void PopUpContentManager::open(Control* newContent, DisplayObject* source) {
    if (content && content != newContent)
        close();
    if (watchedContent.get() != newContent) {
        watchedContent = newContent;
        onTapElsewhere(newContent, this, &PopUpContentManager::close);
    }
    PopUps::show(newContent, {.overlay = PopUps::makeOverlay(), .owner = source});
    // Without a stage, or if the content has closed itself while being added, it must not count as
    // open.
    if (!newContent->isOnStage())
        return;
    content = newContent;
    content->on("removedFromStage", this, &PopUpContentManager::onContentRemoved);
    layout(*content, source);
}

void PopUpContentManager::close() {
    // The local reference keeps the control alive while onContentRemoved() clears `content`.
    if (const Ref<Control> currentContent = content)
        currentContent->removeFromParent();
}

void PopUpContentManager::onContentRemoved() {
    // Cleared before the event, so that isOpen() is already false for listeners of "close".
    const Ref<Control> closedContent = std::exchange(content, nullptr);
    if (!closedContent)
        return;
    closedContent->off("removedFromStage", this, &PopUpContentManager::onContentRemoved);
    dispatch("close");
}

void PopUpContentManager::layout(Control& content, DisplayObject*) {
    const engine::Stage& stage = *content.stage();
    content.setMaxWidth(stage.width() - 2 * margin);
    content.setMaxHeight(stage.height() - 2 * margin);
    PopUps::centre(&content);
}

void PopUpContentManager::onDispose() {
    close();
    Object::onDispose();
}

}  // namespace kit
