// Answers what the player wants of the event's packs.
#pragma once

#include "game/base/Controller.h"

namespace game::shop {

class UndeadTearPackageModel;
class UndeadTearPackageView;

class UndeadTearPackageController : public Controller {
protected:
    void initialize() override;

private:
    void open();
    void draw(std::string_view service, const Value& request);
    void drawTen(Event& event);

    UndeadTearPackageModel& packs() const;
    UndeadTearPackageView& page() const;
};

}  // namespace game::shop
