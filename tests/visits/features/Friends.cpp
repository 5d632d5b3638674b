/*
 * Visits the friends window and the mailbox, each with a player whose server data is filled
 * beforehand. The preparations write friends, applicants and letters straight into the player's
 * records, so that the windows have something to show when the tours take their pictures.
 */
#include "localserver/people/Friends.h"

#include "localserver/player/Mailbox.h"
#include "visits/Visit.h"

namespace {

using game::Card;
using game::Item;

void addFriends(localserver::Player& player) {
    // Friends get the ids 20001 to 20006 and applicants 20031 to 20036, so nobody is in both
    // lists.
    for (int id = 20001; id <= 20006; ++id) {
        localserver::friendList(player).add(id);
        localserver::applicantsOf(player).add(id + 30);
    }
}

void fillMailbox(localserver::Player& player) {
    using localserver::AttachmentKind;
    localserver::Mailbox mailbox(player);
    mailbox.addLetter({"问候", "别来无恙？", {}, "司马长风", 4});
    mailbox.addLetter({"好友赠送体力", "请收下。", {AttachmentKind::Item, 2, Item::STAMINA}, "司马长风", 5});
    // One letter for each kind of attachment. Only the first entry names its type: the loop
    // deduces the type of the list from it, and would not compile without it.
    for (const localserver::Attachment& attachment : {localserver::Attachment{AttachmentKind::Gold, 50},
                                                      {AttachmentKind::Item, 3, Item::COIN_PURSE},
                                                      {AttachmentKind::Card, 1, Card::WEI_YAN}})
        mailbox.addLetter({"军中犒赏", "请查收。", attachment});
}

const RegisteredVisit friends({.feature = "friendShip", .prepare = addFriends, .tour = [](Visitor& visitor) {
                                   visitor.tap("分享");
                                   visitor.savePicture("share");
                               }});

const RegisteredVisit mail({.feature = "mail", .prepare = fillMailbox, .tour = [](Visitor& visitor) {
                                // The point lies within the list, near its top, and is converted
                                // to stage coordinates because taps use those.
                                visitor.tap(visitor.find("mails")->toStage({200, 40}));
                                visitor.savePicture("read");
                            }});

}  // namespace
