/*
 * Plays the standing animation of a general and picks portraits by career and sex. The figure is
 * on the main clock only while it is on the stage, so it doesn't use the clock when it is out of
 * sight.
 */
#include "game/controls/role/HeroFigure.h"

#include "game/controls/Create.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/records/common/CareerData.h"
#include "game/records/common/UserData.h"

namespace game {

HeroFigure::HeroFigure() : FrameClip({}, 8) {
    setTouchable(false);
    on("addedToStage", this, [this] { Clock::main().add(motion()); });
    on("removedFromStage", this, [this] { Clock::main().remove(motion()); });
}

void HeroFigure::show(int career, int sex) {
    const std::string sexCode = sex ? "1" : "0", figureName = std::to_string(career) + "-" + sexCode;
    // The name records which figure is shown. If other code renames this control, the next call
    // sets the frames again.
    if (figureName == name())
        return;
    setName(figureName);
    // The atlas is requested first, because the frames are taken from it.
    Atlases::loadForWindow(this, "biggerHero" + sexCode);
    setFrames(game::textures(figureName + "/stand", "biggerHero" + sexCode));
}

Ref<Texture> portraitOf(int career, int sex) {
    // A career below NO_CAREER gets the portrait of NO_CAREER.
    return texture(
        "head-" + std::to_string(std::max(career, CareerData::NO_CAREER)) + (sex == 1 ? "-1" : "-0"),
        "scene");
}

std::string ownPicture(const std::string& name) {
    constexpr int WARRIOR = 51;
    const int career = DataManager::userData->career_id;
    return career > WARRIOR ? name + "-" + std::to_string(career) : name;
}

Ref<Texture> ownPortrait() {
    return texture(ownPicture(DataManager::userData->sex == 1 ? "male_info_head" : "female_info_head"),
                   "scene");
}

}  // namespace game
