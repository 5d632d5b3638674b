// The list of all features. A new one adds its two lines here.
#include "localserver/Server.h"

namespace localserver {

void battle(Server& server);
void cards(Server& server);
void chat(Server& server);
void city(Server& server);
void downloads(Server& server);
void noticeBoard(Server& server);
void payment(Server& server);
void setting(Server& server);
void signIn(Server& server);

void addFeatures(Server& server) {
    battle(server);
    cards(server);
    chat(server);
    city(server);
    downloads(server);
    noticeBoard(server);
    payment(server);
    setting(server);
    signIn(server);
}

}  // namespace localserver
