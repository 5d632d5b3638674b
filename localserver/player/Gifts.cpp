#include "localserver/player/Gifts.h"

namespace localserver {

Value gift(std::string_view type, int number, int id) {
    return Value::object({{"type", type}, {"id", id}, {"num", number}});
}

void give(Player& player, const Value& gifts) {
    for (const Value& entry : gifts) {
        const std::string type = entry["type"].toText();
        const int id = entry["id"].toInt(), number = entry["num"].toInt();
        if (type == "card")
            player.addCard(id, number);
        else if (type == "item")
            player.addItem(id, number);
        else
            player.add(type == "G" ? "gold" : "silver", number);
    }
}

}  // namespace localserver
