/*
 * Checks the basic types the engine is built on: texts that can be absent, counted references,
 * events, callables and the log. Much of it turns on lifetime, since an object marked as destroyed
 * reads as none while its memory lives on as long as a reference holds it. Listener writes down
 * each value it hears, which shows both the number and the order of calls.
 */
#include <gmock/gmock.h>

#include <thread>

#include "engine/core/Error.h"
#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"

using namespace engine;
using testing::ElementsAre;

namespace {

struct Listener : Shared {
    std::vector<int> heard;
    void Hear(int value) { heard.push_back(value); }
    // Opens MarkDestroyed to the tests, which can thus end an object that references still hold.
    void Destroy() { MarkDestroyed(); }
};

}  // namespace

TEST(Text, AbsentIsNotEmpty) {
    Text absent;
    // An absent text counts as empty but does not equal "", so the two can be told apart.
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

TEST(Ref, IsCountedRightOnSeveralThreads) {
    const auto listener = Make<Listener>();
    {
        // The threads join at the end of this block. Only then are all copies gone, and a single
        // lost count would show as a second owner or a dead object.
        std::vector<std::jthread> threads;
        for (int i = 0; i < 3; ++i)
            threads.emplace_back([&] {
                for (int copies = 0; copies < 100000; ++copies) Ref<Shared> copy = listener;
            });
    }
    EXPECT_TRUE(listener);
    EXPECT_FALSE(listener->HasSeveralOwners());
}

TEST(Event, RunsTheListAsItWasAndRemovesTheLastEqual) {
    auto a = Make<Listener>();
    auto b = Make<Listener>();
    Event<int> event;
    Event<int>::Listener hearA(a.Get(), &Listener::Hear);
    event.Add(hearA);
    // The first Invoke runs the list as it was: b is still called although just removed, and the
    // added hearA waits. The second runs hearA, this lambda and hearA again, so a hears 2 twice.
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

TEST(Event, AListenerThatDiesMeanwhileIsStillCalled) {
    auto listener = Make<Listener>();
    Event<int> event;
    // Dying within the round does not spare the listener its call; from the next Invoke on it is
    // skipped.
    event.Add([&](int) { listener->Destroy(); });
    event.Add({listener.Get(), &Listener::Hear});
    event.Invoke(1);
    event.Invoke(2);
    EXPECT_THAT(listener->heard, ElementsAre(1));
}

namespace {

struct First {
    virtual ~First() = default;
    virtual int One() { return 1; }
};
struct Second {
    virtual ~Second() = default;
    virtual int Two() { return 2; }
};
// Two bases of the same shape lie at different places in one object, so One and Two can differ in
// nothing but the shift of the object pointer. Comparing and calling must both heed it.
struct Both : Shared, First, Second {
    int Three() const { return 3; }
};

}  // namespace

TEST(Callable, TellsMethodsApartAndNeedsATarget) {
    auto both = Make<Both>();
    using Get = Callable<int()>;
    const Get one(both.Get(), &First::One), two(both.Get(), &Second::Two), three(both.Get(), &Both::Three);
    EXPECT_FALSE(one == two);
    EXPECT_TRUE(one == Get(both.Get(), &Both::One));
    EXPECT_EQ(one() + two() + three(), 6);
    EXPECT_FALSE(Get(static_cast<Both*>(nullptr), &Both::Three));
}

TEST(Log, NamesWhatItSpeaksOfAndBearsItsListeners) {
    std::vector<std::string> heard;
    // The listener logs and throws on purpose. Its own line must not come back to it, and its
    // error must reach neither Warning nor Contain.
    const Log::Listener listener = [&](const std::string& text, const std::string&, LogType) {
        heard.push_back(text);
        Log::Info("said by a listener");
        throw Error("a listener fails");
    };
    struct Named : Shared {
        std::string LogName() const override { return "Page/Ok"; }
    };
    Log::AddListener(listener);
    Log::Warning("no text", Make<Named>());
    EXPECT_FALSE(Contain([] { throw 42; }));
    Log::RemoveListener(listener);
    EXPECT_THAT(heard, ElementsAre("no text (Page/Ok)", "something that is no error was thrown"));
}
