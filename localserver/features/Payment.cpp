// The top-up catalogue, and what the channel reports when somebody has paid.
#include "engine/core/Log.h"
#include "engine/io/Xml.h"
#include "engine/text/Characters.h"
#include "localserver/Server.h"

namespace localserver {

namespace {

constexpr const char* CATALOGUE = "assets/dataXML/pay.xml";
// Tells the client that a payment went through.
constexpr int PUSHES = 100, FINISH_PAY = 112;
constexpr std::size_t LONGEST_ORDER = 200;

std::string catalogue() {
    const Bytes text = Folder::application().read(CATALOGUE).value_or(Bytes());
    return {text.begin(), text.end()};
}

/// The gold for a price, with its bonus.
int goldFor(int price) {
    const XmlDocument document = XmlDocument::parse(catalogue(), CATALOGUE);
    for (const XmlElement& offer : document.root().all("pay"))
        if (offer.integer("pay_price") == price)
            return offer.integer("pay_value") + offer.integer("pay_give");
    return 0;
}

// The order names the player first: "12_1_<unique>_0".
WebAnswer pay(Server& server, const WebRequest& request) {
    const std::string order = request["customInfo"];
    const Ref<Player> player = server.players.byId(Value(order).toInt());
    const int gold = goldFor(Value(request["amount"]).toInt());
    if (!player || gold == 0 || !isPlainText(order, LONGEST_ORDER))
        return {"no such order", 400};
    // A channel tells of a payment until it is sure to have been heard. The order is saved with its gold.
    Value paid = player->own("orders");
    if (paid.has(order))
        return {order};
    paid.set(order, gold);
    player->add("gold", gold);
    player->push(PUSHES, FINISH_PAY, Value::object({{"type", 1}}));
    server.players.save(*player);
    return {order};
}

}  // namespace

void payment(Server& server) {
    server.web.route("/xml/*pay.xml", [](const WebRequest&) { return WebAnswer{catalogue()}; });
    server.web.route("/api/*/pay_api.php", [&](const WebRequest& request) { return pay(server, request); });
}

}  // namespace localserver
