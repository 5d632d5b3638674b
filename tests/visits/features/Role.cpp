/*
 * Visits the role window and the smithy with the same full bag. Both tours double-tap the first
 * cell of a list to use an item, then picture what follows. The check opens the role window's data
 * afresh and compares the client's slots with the server's bag entry by entry.
 */
#include "game/manager/ModuleManager.h"
#include "game/modules/role/RoleModel.h"
#include "localserver/player/Bag.h"
#include "visits/Visit.h"

namespace {

using engine::Value;
using game::Item;

// Fills the bag with items of every kind that the bag or the smithy treats in a special way.
void fillBag(localserver::Player& player) {
    player.userData().set("bag_num", 40);
    localserver::Bag bag(player);
    // These pieces get strengthening level 9, and the hat comes twice. The next loop adds two more
    // such hats without a level, so the bag holds both strengthened and plain ones.
    for (const int piece : {Item::GAUZE_HAT, Item::GAUZE_HAT, Item::CHAIN_ARMOUR, Item::EAGLE_WINGS})
        bag.add(piece).front().set("intensifyLv", 9);
    for (const int item : {Item::GAUZE_HAT, Item::BAMBOO_HAT, Item::BRIGHT_ARMOUR, Item::CAREER_BOOK,
                           Item::SILVER_PACK_TICKET, Item::COMMON_BOX, Item::LUXURY_BOX, Item::STONE_1})
        bag.add(item, 2);
    bag.add(Item::PANG_TONG_FRAGMENT, 120);
}

// No time passes between the two taps, so that they count as one double tap.
void doubleTap(Visitor& visitor, engine::Point point) {
    visitor.tap(point);
    visitor.tap(point);
}

// The point is relative to the list and must stay inside its first cell.
engine::Point firstCell(Visitor& visitor, const char* list) {
    return visitor.find(list)->toStage({41, 41});
}

// Compares the slots of the bag with the server. Other features change the bag without telling the client, so
// the bag must be opened again first.
void checkSlots(Visitor& visitor) {
    const auto* model = game::ModuleManager::model<game::role::RoleModel>();
    // Before the role window has been opened, the client has no slots to compare.
    if (!model->isOpenRole)
        return;
    // The number of slots is compared before the data is refreshed, so the client must keep it up
    // to date by itself.
    EXPECT_EQ(model->slots.userBagNum(), visitor.player().number("bag_num"));
    game::ModuleManager::tell("role", "openRole");
    // Gives the server's answer time to arrive. Compared at once, the slots could still be the old
    // ones.
    visitor.passSeconds(1);
    const localserver::Bag bag(visitor.player());
    for (const Value& entry : bag.entries()) {
        const int tid = entry["tid"].toInt();
        // Worn equipment is looked up by its place on the body, everything else by its item id.
        const Value slot = entry["is_on"].toBool() ? model->slots.getEquip(entry["equip_type"].toInt())
                                                   : model->slots.getItemDataByTID(tid);
        // A full bag has no slot for further items, so one that the client lacks is skipped. While
        // an empty slot is left, a missing item goes on to the comparison below.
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
                                  // The short wait catches the stroke while it is still moving.
                                  visitor.savePicture("stroke", 0.3);
                                  visitor.tap("装备继承");
                                  visitor.savePicture("inherit");
                              }});

}  // namespace
