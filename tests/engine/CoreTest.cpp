#include <gmock/gmock.h>

#include "engine/core/Event.h"
#include "engine/core/Text.h"

using namespace engine;
using testing::ElementsAre;

namespace {

struct Listener : Shared {
    std::vector<int> heard;
    void Hear(int value) { heard.push_back(value); }
    void Destroy() { MarkDestroyed(); }
};

}  // namespace

TEST(Text, AbsentIsNotEmpty) {
    Text absent;
    EXPECT_FALSE(absent == "");
    EXPECT_TRUE(absent.IsNone() && absent.IsEmpty());
    EXPECT_EQ("a" + Text("b"), "ab");
    EXPECT_EQ(absent + "x", "x");
}

TEST(Ref, DestroyedReadsAsNoneButKeepsItsFields) {
    auto listener = Make<Listener>();
    Ref<Shared> other = listener;
    listener->Hear(3);
    listener->Destroy();
    EXPECT_FALSE(listener);
    EXPECT_TRUE(other == nullptr);
    EXPECT_THAT(listener->heard, ElementsAre(3));
    EXPECT_ANY_THROW(Ref<Listener>()->Hear(1));
}

TEST(Event, RunsTheListAsItWasAndRemovesTheLastEqual) {
    auto a = Make<Listener>();
    auto b = Make<Listener>();
    Event<int> event;
    Event<int>::Listener hearA(a.Get(), &Listener::Hear);
    event.Add(hearA);
    event.Add([&](int) {
        event.Remove(Event<int>::Listener(b.Get(), &Listener::Hear));
        event.Add(hearA);
    });
    event.Add({b.Get(), &Listener::Hear});
    event.Invoke(1);
    EXPECT_THAT(a->heard, ElementsAre(1));
    EXPECT_THAT(b->heard, ElementsAre(1));
    event.Invoke(2);
    EXPECT_THAT(a->heard, ElementsAre(1, 2, 2));
    EXPECT_THAT(b->heard, ElementsAre(1));
    a->Destroy();
    event.Invoke(3);
    EXPECT_THAT(a->heard, ElementsAre(1, 2, 2));
}
