#include "localserver/people/Friends.h"

#include "localserver/player/Mailbox.h"
#include "visits/Visit.h"

namespace {

void giveCompany(localserver::Player& player) {
    for (int id = 20001; id <= 20006; ++id) {
        localserver::friendList(player).add(id);
        localserver::applicantsOf(player).add(id + 30);
    }
}

void fillMailbox(localserver::Player& player) {
    using localserver::Attached;
    localserver::Mailbox mailbox(player);
    mailbox.add({"问候", "别来无恙？", {}, "司马长风", 4});
    mailbox.add({"好友赠送体力", "请收下。", {Attached::Item, 2, 2222221}, "司马长风", 5});
    for (const localserver::Attachment& attachment :
         {localserver::Attachment{Attached::Gold, 50}, {Attached::Item, 3, 1111075}, {Attached::Card, 1, 81}})
        mailbox.add({"军中犒赏", "请查收。", attachment});
}

const Visiting friends({.feature = "friendShip", .prepare = giveCompany, .tour = [](Visitor& visitor) {
                            visitor.tap("分享");
                            visitor.look("share");
                        }});

const Visiting mail({.feature = "mail", .prepare = fillMailbox, .tour = [](Visitor& visitor) {
                         visitor.tap(visitor.find("mails")->toStage({200, 40}));
                         visitor.look("read");
                     }});

}  // namespace
