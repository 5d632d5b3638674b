// Shows the window that fits the server's data: the list of areas, or the area in which the player is.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/skyCity/SkyCityModel.h"
#include "game/modules/skyCity/SkyCityView.h"

namespace game::skyCity {

class SkyCityController : public ControllerOf<SkyCityModel, SkyCityView> {
protected:
    void initialize() override;

private:
    void listenToView();
    void showAreaList(const Event& event);
    void showArea(const Event& event);
    void closeIfEmpty();
};

}  // namespace game::skyCity
