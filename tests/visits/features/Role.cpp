#include "game/manager/ModuleManager.h"
#include "game/modules/role/RoleModel.h"
#include "localserver/player/Bag.h"
#include "visits/Visit.h"

namespace {

using engine::Value;

// Fills the bag with items of every kind that the bag or the smithy treats in a special way.
void fillBag(localserver::Player& player) {
    player.userData().set("bag_num", 40);
    localserver::Bag bag(player);
    for (const int piece : {1111003, 1111003, 1111020, 1111053})
        bag.add(piece).front().set("intensifyLv", 9);
    for (const int item : {1111003, 1111004, 1111021, 1111070, 1111068, 1111106, 1111108, 1111057})
        bag.add(item, 2);
    bag.add(4000003, 120);
}

void doubleTap(Visitor& visitor, engine::Point point) {
    visitor.tap(point);
    visitor.tap(point);
}

engine::Point firstCell(Visitor& visitor, const char* list) {
    return visitor.find(list)->toStage({41, 41});
}

// Compares the slots of the bag with the server. Other features change the bag without telling the client, so
// the bag must be opened again first.
void checkSlots(Visitor& visitor) {
    const auto* model = game::ModuleManager::model<game::role::RoleModel>();
    if (!model->isOpenRole)
        return;
    EXPECT_EQ(model->slots.userBagNum(), visitor.player().number("bag_num"));
    game::ModuleManager::tell("role", "openRole");
    visitor.passSeconds(1);
    const localserver::Bag bag(visitor.player());
    for (const Value& entry : bag.entries()) {
        const int tid = entry["tid"].toInt();
        const Value slot = entry["is_on"].toBool() ? model->slots.getEquip(entry["equip_type"].toInt())
                                                   : model->slots.getItemDataByTID(tid);
        if (slot.isNone() && !model->slots.getEmptyItemData())
            continue;
        for (const char* field : {"tid", "item_id", "num", "intensifyLv"})
            EXPECT_EQ(slot[field].toInt(), entry[field].toInt()) << field << " of " << tid;
    }
}

const RegisteredVisit role({.feature = "role",
                            .prepare = fillBag,
                            .tour =
                                [](Visitor& visitor) {
                                    doubleTap(visitor, firstCell(visitor, "listAllItem"));
                                    visitor.savePicture("worn", 0.5);
                                    visitor.tap("btnChangeCareer");
                                    visitor.savePicture("careers");
                                },
                            .check = checkSlots});

const RegisteredVisit smithy({.feature = "smithy", .prepare = fillBag, .tour = [](Visitor& visitor) {
                                  doubleTap(visitor, firstCell(visitor, "lstEquips"));
                                  visitor.tap("button_strength");
                                  visitor.savePicture("stroke", 0.3);
                                  visitor.tap("装备继承");
                                  visitor.savePicture("inherit");
                              }});

}  // namespace
