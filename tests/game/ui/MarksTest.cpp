/*
 * Checks which events make a mark refresh and when it makes its badge. Marks are attached to one
 * button by a helper that sets their mask of refresh types first; a recording subclass then logs
 * each refresh and counts the badges. The tests cause events by taps, messages, ids, level-ups and
 * stepped frames, and compare the log afterwards.
 */
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/operations/pages/Mark_OAItemCount.h"
#include "game/ui/pages/MarkModule.h"
#include "tests/engine/UiFixture.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;
using UIMark::RefreshType;

namespace {

/// Notes when it is refreshed.
template <class Base>
class Watched : public Base {
public:
    std::vector<RefreshType> log;
    int badges = 0;

protected:
    void Create() override { ++badges; }
    void Refresh(RefreshType type) override { log.push_back(type); }
};
using LoggingMark = Watched<UIMark::Mark>;

struct MarksTest : UiTest {
    Image* button = Add<Image>("Button", canvas, {0, 0, 100, 100});

    template <class T = LoggingMark>
    T* AddMark(int refreshType) {
        // The object is inactive while the mark is added, so the mask is set before the mark is
        // enabled. Adding a second mark switches the first off and on as well, which leaves no
        // trace in a mark that asks for neither Enable nor Disable.
        button->Object()->SetActive(false);
        auto* mark = button->Object()->Add<T>();
        mark->refreshType = static_cast<RefreshType>(refreshType);
        button->Object()->SetActive(true);
        return mark;
    }
    static int All(std::initializer_list<RefreshType> types) {
        int all = 0;
        for (const RefreshType type : types) all |= static_cast<int>(type);
        return all;
    }
};

TEST_F(MarksTest, RefreshesOnWhatItAsksFor) {
    auto* mark = AddMark(All({RefreshType::Enable, RefreshType::Disable, RefreshType::Click,
                              RefreshType::IdValueChange, RefreshType::LevelUp}));
    Tap({50, 50});
    mark->SetId("B01");
    // Setting the same id again still counts: the log has two IdValueChange entries.
    mark->SetId("B01");
    UIMark::MarkModule::Inst()->LevelUp();
    // The mask lacks UserProfileUpdate, so this leaves no entry.
    Messenger::Broadcast(MessengerName::MSG_UserProfileUpdate);
    button->Object()->SetActive(false);
    // A disabled mark no longer hears of level-ups; Disable stays the last entry.
    UIMark::MarkModule::Inst()->LevelUp();
    EXPECT_THAT(mark->log,
                ElementsAre(RefreshType::Enable, RefreshType::Click, RefreshType::IdValueChange,
                            RefreshType::IdValueChange, RefreshType::LevelUp, RefreshType::Disable));
    EXPECT_EQ(mark->badges, 1);
}

TEST_F(MarksTest, MakesItsBadgeWhenItIsNeeded) {
    auto* mark = AddMark(All({RefreshType::UserProfileUpdate}));
    loop.Step(2);
    EXPECT_EQ(mark->badges, 0);
    Messenger::Broadcast(MessengerName::MSG_UserProfileUpdate);
    EXPECT_THAT(mark->log, ElementsAre(RefreshType::UserProfileUpdate));
    EXPECT_EQ(mark->badges, 1);
}

TEST_F(MarksTest, RefreshesEveryFrameOrSecond) {
    // These two flags together mean a refresh in every frame, without any message.
    auto* busy = AddMark(All({RefreshType::UserProfileUpdate, RefreshType::LevelUp}));
    auto* calm = AddMark(All({RefreshType::UpdatePerSec}));
    // 25 steps of 0.1 s make 2.5 s, hence two refreshes for the mark that works by seconds.
    for (int frame = 0; frame < 25; ++frame) loop.Step(0.1f);
    EXPECT_EQ(busy->log.size(), 25);
    EXPECT_EQ(calm->log.size(), 2);
    // Scaled time stands still now: the frames still count, the seconds do not.
    Time::SetScale(0);
    for (int frame = 0; frame < 25; ++frame) loop.Step(0.1f);
    EXPECT_EQ(busy->log.size(), 50);
    EXPECT_EQ(calm->log.size(), 2);
}

TEST_F(MarksTest, ActivitiesReachTheirMarkOnly) {
    auto* mark = AddMark(0);
    // Its own mask is 0 too, yet the activity message reaches it, logged as UserProfileUpdate.
    auto* activities = AddMark<Watched<Mark_OAItemCount>>(0);
    Messenger::Broadcast(MessengerName::MSG_OAMarkUpdate);
    EXPECT_THAT(mark->log, IsEmpty());
    EXPECT_THAT(activities->log, ElementsAre(RefreshType::UserProfileUpdate));
}

}  // namespace
