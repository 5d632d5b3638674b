// Leads from a name on the city's buttons to the feature that it opens.
#pragma once

#include "engine/time/Timer.h"
#include "game/base/Controller.h"

namespace game::scene {

class SceneModel;
class SceneView;

class SceneController : public Controller {
protected:
    void initialize() override;

private:
    void listenForNews();
    void listenToGuide();
    void listenToChat();
    void onTapNavition(Event& event);
    void open(const std::string& name);
    void openAlchemy();
    void onOpenHelper();
    void onTimerComplete();
    void onUpdateValue(Event& event);
    void onActivate();
    void onUpdateChat();
    void onAddCenterBroadCastMsg(Event& event);

    SceneView& city() const;
    bool isFirstMap() const;

    /// Only players who are new enough are shown the way to the campaign.
    Ref<Timer> timer;
};

}  // namespace game::scene
