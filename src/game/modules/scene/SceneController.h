// Opens the feature that belongs to a tapped building or button, and shows in the city what other features
// report.
#pragma once

#include "engine/time/Timer.h"
#include "game/base/Controller.h"
#include "game/modules/scene/SceneModel.h"
#include "game/modules/scene/SceneView.h"

namespace game::scene {

class SceneController : public ControllerOf<SceneModel, SceneView> {
protected:
    void initialize() override;

private:
    void listenToFeatures();
    void listenToGuide();
    void listenToChat();
    void onTapNavition(Event& event);
    void openFeature(const std::string& name);
    void onWindowClosed();
    void updateAdventures();
    void openAlchemy();
    void onOpenHelper();
    void onTimerComplete();
    void onUpdateValue(Event& event);
    void onActivate();
    void onUpdateChat();
    void onAddCenterBroadCastMsg(Event& event);

    bool isInSecondChapter() const;

    /// Shows a new player the way to the campaign when he has opened no feature for ten seconds. Null if the
    /// player was already experienced when the city was created.
    Ref<Timer> idleTimer;
};

}  // namespace game::scene
