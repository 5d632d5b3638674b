// A complete feature that is as small as possible: the server sells lanterns. You can copy it to begin a new
// feature.
#include "game/ConnectedTest.h"
#include "game/base/Controller.h"
#include "game/base/Model.h"
#include "game/controls/ControlHooks.h"
#include "game/controls/Create.h"
#include "game/controls/QuantityChooser.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/controls/windows/Window.h"
#include "game/manager/ModuleManager.h"
#include "game/support/GameScreen.h"
#include "kit/List.h"

// The unnamed namespace allows a real feature to use the same names.
namespace game::lantern {
namespace {

struct LanternCmd {
    static constexpr int DEST = 240;
    static constexpr Command OPEN{DEST, 1};
    static constexpr Command BUY{DEST, 2};
};

// The names in RECORD match the keys of the server's lanterns, because records<LanternData>()
// fills these objects straight from the reply.
struct LanternData : Record {
    int id = 0;
    std::string name;
    int price = 0;
    RECORD(LanternData, (Record), (id, name, price))
};

class LanternModel : public Model {
public:
    void initialize() override {
        addRequest("openLanterns", LanternCmd::OPEN, &LanternModel::onOpen);
        addRequest("buyLantern", LanternCmd::BUY, &LanternModel::onBuy, {.dropsRepeats = true});
    }

    // The view hands this collection to its list once, so a reply must change its contents with
    // replaceAll and not put another collection in its place.
    const Ref<ListCollection> lanterns = make<ListCollection>();

private:
    void onOpen(const Reply& reply) { lanterns->replaceAll(reply.value["lanterns"].records<LanternData>()); }
    // The number is taken from the request that belongs to this reply, so the server need not
    // repeat it in its answer.
    void onBuy(const Reply& reply) { dispatch("lanternBought", reply.request["num"]); }
};

class LanternCell : public ListCell {
    void initialize() override {
        setSize(280, 96);
        add(panel("panel_SEVENTEEN"), 0, 0, 280, 96);
        name = add(label("font24_bold"), 20, 16);
        price = add(label("font20"), 52, 54);
        add(picture("silver-icon", "sceneIcons"), 18, 50)->setScale(0.8);
        selectionFrame = add(panel("panel_TWENTYTWO"), 0, 0, 280, 96);
    }
    void draw() override {
        const auto lantern = data<LanternData>();
        name->setText(lantern->name);
        price->setText(std::to_string(lantern->price));
        selectionFrame->setVisible(isSelected());
    }

    Ref<CustomLabel> name, price;
    Ref<Panel> selectionFrame;
};

class LanternView : public ViewOf<LanternModel, Window> {
public:
    void initialize() override {
        Window::initialize();
        add(label("font32_bold", "花灯铺"), 60, 30);
        add(panel("panel_three"), 40, 90, 880, 430);
        list = add(make<List>(cells<LanternCell>(), TiledRows{.gap = 10}), 50, 100, 860, 410);
        // The collection may still be empty here. The controller requests the lanterns when the
        // window is shown, and onOpen then fills this same collection.
        list->setDataProvider(model()->lanterns);
        list->on("change", this, &LanternView::onSelect);
        add(label("font20", "买几盏？"), 60, 555);
        quantityChooser = add(make<QuantityChooser>(1, 99), 160, 545);
        btnBuy = add(button("blue48", "购买"), 780, 540, 120, 60)->onTap(this, &LanternView::onBuy);
        btnBuy->setName("buy");
        // onBuy reads the selected item without a check, so the button must stay disabled until
        // onSelect finds an index of 0 or more.
        btnBuy->setEnabled(false);
    }

private:
    void onSelect() { btnBuy->setEnabled(list->selectedIndex() >= 0); }
    void onBuy() {
        const int id = list->selectedItem<LanternData>()->id;
        dispatch("buy", {{"id", id}, {"num", quantityChooser->quantity()}});
    }

    Ref<List> list;
    Ref<QuantityChooser> quantityChooser;
    Ref<CustomButton> btnBuy;
};

// Joins the view and the model by names: a tap dispatches "buy" in the view, this sends the
// model's "buyLantern" request, and the reply comes back as "lanternBought" with the number as its
// data. A name that is changed in one of these classes must be changed here too.
class LanternController : public Controller {
    void initialize() override {
        requestWhenShown("openLanterns");
        requestOn("buy", "buyLantern");
        model()->on("lanternBought", this,
                    [](Event& event) { CustomAlert::show("你买了" + event.data.toText() + "盏花灯"); });
    }
};

class LanternModule : public Module {
public:
    static constexpr const char* NAME = "lantern";
    LanternModule() : Module(NAME) {}
    void initialize() override { build<LanternModel, LanternView, LanternController>(); }
};

}  // namespace
}  // namespace game::lantern

using namespace game;
using namespace game::lantern;

TEST_F(ConnectedTest, AnExampleFeatureShowsTheServersDataAndSendsRequests) {
    GameScreen screen;
    fillControlHooks();
    Value buyRequest;
    server->on.replace(LanternCmd::OPEN, [] {
        Value lanterns = Value::array();
        int id = 0;
        // The ids run from 1 to 5 and a price is id * 250, so the second lantern costs 500. The
        // handler for BUY computes the cost by the same rule.
        for (const char* name : {"莲花灯", "走马灯", "兔子灯", "宫灯", "鲤鱼灯"})
            lanterns.append({{"id", ++id}, {"name", name}, {"price", id * 250}});
        return localserver::successReply({{"lanterns", lanterns}});
    });
    server->on.replace(LanternCmd::BUY, [&](localserver::Player& player, const Value& request) {
        localserver::refuseIf(player.number("level") < 20, "20级后开放");
        player.pay("silver", 250 * request["id"].toInt() * request["num"].toInt());
        // This line is reached only if neither check above has refused the request, so buyRequest
        // stays none after a refusal.
        buyRequest = request;
    });
    enter();

    auto* module = ModuleManager::openByClass<LanternModule>();
    auto* lanterns = module->model<LanternModel>()->lanterns.get();
    ASSERT_TRUE(waitUntil([&] { return !lanterns->isEmpty(); }));
    screen.step();
    // Selects the second lantern. The list starts at x 50 and a cell with its gap is 290 wide, so
    // the second column covers x 340 to 620.
    screen.tap({480, 150});
    screen.tap("more");
    screen.save("example-feature");
    // Two lanterns of 500 cost 1000 silver, so 999 is the largest amount that must be refused, and
    // 1000 below is the smallest that must suffice.
    player().set("silver", 999);
    screen.tap("buy");
    const auto isRefusalShown = [&] {
        screen.step();
        return screen.isReadable("您的银币不足");
    };
    EXPECT_TRUE(waitUntil(isRefusalShown));
    EXPECT_TRUE(buyRequest.isNone());
    player().set("silver", 1000);
    EXPECT_TRUE(waitUntil(std::not_fn(isRefusalShown)));
    screen.tap("buy");
    ASSERT_TRUE(waitUntil([&] { return !buyRequest.isNone(); }));
    EXPECT_EQ(buyRequest["id"].toInt(), 2);
    EXPECT_EQ(buyRequest["num"].toInt(), 2);
    EXPECT_TRUE(waitUntil([&] {
        screen.step();
        return screen.isReadable("你买了2盏花灯");
    }));
    ModuleManager::removeModule<LanternModule>();
}
