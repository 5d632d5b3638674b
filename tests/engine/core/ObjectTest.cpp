/*
 * Checks that listeners, adopted parts and weak references stop working once their owner or target
 * is disposed or destroyed. Bell plays the source, the listener's owner and the parent in turn,
 * and its handlers write into receivedEvents so that a test can compare what arrived. Local
 * structs add special destructors or parts where Bell is not enough.
 */
#include <gtest/gtest.h>

#include "engine/core/Event.h"

using namespace engine;

namespace {

struct Bell : Object {
    Ref<Bell> tower;
    std::vector<std::string> receivedEvents;
    int disposeCount = 0;

    void onRing() { receivedEvents.push_back("ring"); }
    void onNamed(Event& event) { receivedEvents.push_back(event.type + event.data.toText()); }
    void onDispose() override {
        ++disposeCount;
        Object::onDispose();
    }
    // Bubbling follows this link. It is null without a tower, which ends the path at the bell
    // itself.
    Object* eventParent() const override { return tower.get(); }
};

}  // namespace

TEST(Object, TheSameOwnerAndMethodCountAsOneListener) {
    auto bell = make<Bell>(), listener = make<Bell>();
    bell->on("ring", listener.get(), &Bell::onRing);
    bell->on("ring", listener.get(), &Bell::onRing);
    // Another method of the same owner is a listener of its own. It gets the 7 as event.data and
    // records "ring7".
    bell->on("ring", listener.get(), &Bell::onNamed);
    bell->dispatch("ring", 7);
    EXPECT_EQ(listener->receivedEvents, (std::vector<std::string>{"ring", "ring7"}));

    bell->off("ring", listener.get(), &Bell::onRing);
    bell->off("ring", listener.get(), &Bell::onNamed);
    // One off per method is enough, because the repeated on stored nothing twice.
    EXPECT_FALSE(bell->hasListener("ring"));
}

TEST(Object, ListenersAreNotCalledAfterTheirOwnerIsDisposed) {
    auto bell = make<Bell>(), disposed = make<Bell>();
    int calls = 0;
    {
        // The only reference ends with this block, so this owner is destroyed, while the other one
        // below is disposed but still referenced.
        auto gone = make<Bell>();
        bell->on("ring", gone.get(), [&] { ++calls; });
    }
    bell->on("ring", disposed.get(), [&] { ++calls; });
    disposed->dispose();
    disposed->dispose();
    EXPECT_EQ(disposed->disposeCount, 1);
    EXPECT_FALSE(bell->hasListener("ring"));
    bell->dispatch("ring");
    EXPECT_EQ(calls, 0);
}

TEST(Object, APartEndsWithItsOwnerEvenIfItIsStillReferenced) {
    struct Tower : Object {
        const Ref<Bell> bell = adopt(make<Bell>());
    };
    const auto tower = make<Tower>();
    // This second reference keeps the bell alive, so the count can only come from the tower's
    // disposal and can still be read afterwards.
    const Ref<Bell> bell = tower->bell;
    tower->dispose();
    EXPECT_EQ(bell->disposeCount, 1);
}

TEST(Object, ListenersMayChangeListenersAndDisposeTheSource) {
    auto bell = make<Bell>(), listener = make<Bell>();
    std::string order;
    bell->on("ring", listener.get(), [&] {
        order += 'a';
        // A listener added while the event is running is not called for that event, so no 'n'
        // appears. The one removed in the next step is skipped although its turn had not come.
        bell->on("ring", listener.get(), [&] { order += 'n'; });
        bell->off("ring", listener.get(), &Bell::onRing);
    });
    bell->on("ring", listener.get(), &Bell::onRing);
    bell->once("ring", listener.get(), [&] { order += 'o'; });
    bell->on("ring", listener.get(), [&] {
        order += 'z';
        // The raw pointer is taken first because the next line clears the variable that all these
        // lambdas share. The running dispatch has to keep the bell alive until this listener
        // returns.
        Bell* last = bell.get();
        bell = nullptr;
        last->dispose();
    });
    bell->dispatch("ring");
    EXPECT_EQ(order, "aoz");
    EXPECT_TRUE(listener->receivedEvents.empty());
}

TEST(Object, ABubblingEventReachesTheParentsAndKnowsItsSource) {
    auto bell = make<Bell>(), tower = make<Bell>();
    bell->tower = tower;
    Object *target = nullptr, *current = nullptr;
    tower->on("ring", tower.get(), [&](Event& event) {
        target = event.target();
        current = event.currentTarget();
    });
    bell->dispatch("ring");
    // A plain dispatch stays at the bell and does not reach the tower.
    EXPECT_EQ(target, nullptr);
    bell->bubble("ring");
    EXPECT_EQ(target, bell.get());
    EXPECT_EQ(current, tower.get());
}

TEST(Object, AWeakReferenceIsEmptyAsSoonAsTheObjectIsDestroyed) {
    struct Ghost : Object {
        Weak<Ghost>* last;
        explicit Ghost(Weak<Ghost>* last) : last(last) {}
        // Even a weak reference made during destruction must not outlast the object. The pointer
        // leads to a variable outside the block, which still exists at this moment.
        ~Ghost() override { *last = Weak<Ghost>(this); }
    };
    Weak<Ghost> memory;
    Weak<Ghost> seen;
    {
        auto ghost = make<Ghost>(&memory);
        seen = Weak<Ghost>(ghost);
        EXPECT_EQ(seen.lock(), ghost);
    }
    EXPECT_FALSE(seen);
    EXPECT_FALSE(memory);
}

TEST(Object, MayDisposeItselfInItsDestructor) {
    struct Lamp : Object {
        int* disposals;
        explicit Lamp(int* disposals) : disposals(disposals) {}
        // Inside this destructor the object is still a Lamp, so dispose reaches the override
        // below. Later, in the base destructor, it would not.
        ~Lamp() override { dispose(); }
        void onDispose() override {
            ++*disposals;
            Object::onDispose();
        }
    };
    int disposals = 0;
    // The temporary reference dies at the end of this statement, so the count is final on the next
    // line.
    make<Lamp>(&disposals);
    EXPECT_EQ(disposals, 1);
}
