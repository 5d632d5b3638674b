/*
 * Builds the figures of a battle from its records: units from the card that a record names, and
 * generals from user data. Both functions choose an atlas and a folder, pass the standing frames
 * to the constructor, and then add the other key frames and the parts around the body. For units
 * the order of these calls decides what covers what: the frame, the flames and the plate each go
 * directly below the body, so a later one lies above an earlier one.
 */
#include "game/controls/fighters/BattleFactory.h"

#include "game/controls/cards/CardFace.h"
#include "game/controls/fighters/OptionalTextures.h"
#include "game/manager/DataManager.h"

namespace game {

namespace {

KeyFrame keyFrame(const std::string& atlas, const std::string& folder, const std::string& name) {
    return {name, framesOf(atlas, folder + name)};
}

}  // namespace

Ref<BattleRoleAnimation> BattleFactory::createRoleAnimation(const BattleActionData& actionData, bool isOwn) {
    const Ref<CardData> card = DataManager::getCardByID(actionData.id);
    const auto unit = make<BattleRoleAnimation>(card->res, keyFrame(card->res, "", AnimationStatus::STAND),
                                                FPS, actionData.direction);
    unit->addKeyFrame(keyFrame(card->res, "", AnimationStatus::ATTACK));
    unit->addKeyFrame(keyFrame(card->res, "", AnimationStatus::WALK));
    // The card's `lv` serves as the quality, which also sets how wide the unit's strokes are.
    unit->SetQuality(card->lv, card->id);
    unit->showFlames(optionalTexture("battle", flamesOf(*card)));
    unit->setShadow(optionalTexture("battle", "shadow"));
    unit->showSide(isOwn);
    // Begin at different frames, so that the units don't all move in step.
    unit->mc()->setFrame(actionData.tid & 3);
    return unit;
}

Ref<BattleUserAnimation> BattleFactory::createUserAnimation(const Ref<BattleUserData>& userData, int dir) {
    if (userData->img_id.empty())
        userData->img_id = "51-0";
    // Generals without their own atlas share "hero", with one folder each: "51-0" becomes the
    // prefix "51-0/".
    std::string atlas = userData->hasOwnAtlas() ? userData->img_id : "hero";
    std::string folder = userData->hasOwnAtlas() ? "" : userData->img_id + '/';
    // If this version of the game has no pictures for this general, show those of an unknown player.
    if (framesOf(atlas, folder + AnimationStatus::STAND).empty()) {
        atlas = "hero";
        folder = "0/";
    }
    // After the fallback above, the general still keeps its own `img_id`; only the key frames come
    // from folder "0/".
    const auto general = make<BattleUserAnimation>(userData->img_id, userData->onload_item,
                                                   keyFrame(atlas, folder, AnimationStatus::STAND), FPS, dir);
    general->addKeyFrame(keyFrame(atlas, folder, AnimationStatus::ATTACK));
    general->setUserData(userData);
    general->setShadow(optionalTexture("battle", "shadow"));
    return general;
}

}  // namespace game
