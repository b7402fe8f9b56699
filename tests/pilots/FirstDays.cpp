#include "tests/pilots/FirstDays.h"

#include <iostream>

#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/boot/Level2.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/tutorial/TutorialMgr.h"
#include "tests/pilots/Pupil.h"
#include "tests/pilots/ScreenPilot.h"

using namespace engine;

namespace {

/// The player's level, gold, diamonds and plane.
Text Possessions() {
    const UserProfile& profile = *UserProfile::Inst();
    const Text plane = PlaneRecordMgr::Inst()->CurrentPlane();
    return Format("{0} | {1} | {2} | {3}, level {4}", profile.Level(), profile.Gold(), profile.Diamond(),
                  plane, PlaneLevelRecordMgr::Inst()->GetPlaneLevel(plane));
}

}  // namespace

void FirstDays::LiveAnHour() {
    std::cout << "| minute | what he did | level | gold | diamonds | plane | won "
                 "|\n|---|---|---|---|---|---|---|\n";
    Learn();
    while (_player->Minutes() < 60) {
        VisitHangar();
        TellStep();
        VisitMap([this] { _map.Attack(true); });
        TellStep();
    }
}

/// Does what the screen asks, up to the first mission.
void FirstDays::Learn() {
    _player->LetFly<Pupil>();
    _player->WaitFor("the end of the first flight", &Level2::IsOpen, 6);
    _diary.Note("the first flight");
    TellStep();
    const Ref<MapBuilding> enemy = MapBuildingRecordMgr::Inst()->GetTutorialGuideBuilding();
    _player->WaitFor(
        "the first attack", [] { return TutorialMgr::Inst()->IsComplete(TutorialStage::EnterBattlefield); },
        3);
    _diary.Note("said his name");
    _player->LetFly<ScreenPilot>();
    ProfileMgr::LocalUserProfile().SetIsControlPad(true);
    _map.Fight(static_cast<const MapBuilding_Common&>(*enemy), true);
    _player->GoTo("MainPage", "MapUIPage", "Back");
    TellStep();
}

void FirstDays::LiveAWeek() {
    std::cout << "| day | hour | what he did | won | level | gold | diamonds | plane "
                 "|\n|---|---|---|---|---|---|---|---|\n";
    Play(7, {}, [this](int day, int hour) { TellSession(day, hour); });
}

Text FirstDays::SaveUp(int days, const Text& name) {
    Text lines;
    const Habit habit;
    Play(days, habit, [&](int day, int hour) {
        if (hour != habit.hours.back()) return;
        lines += Format("| {0} | {1} | {2:F2} | {3} | {4} |\n", name, day, StoreErrands::Paid(),
                        Possessions(), PlaneRecordMgr::Inst()->GetOwnedPlanes().size());
    });
    return lines;
}

Text FirstDays::Earn(int days, const Habit& habit, const Text& name) {
    Play(days, habit, [](int, int) {});
    double all = 0;
    for (const auto& [source, income] : _diary.Income()) all += income.Worth();
    Text lines;
    for (const auto& [source, income] : _diary.Income())
        lines += Format("| {0} | {1} | {2:N0} | {3:N0} | {4:N0} | {5:N0} | {6:F0} |\n", name, source,
                        income.gold / days, income.diamonds / days, income.things / days,
                        income.Worth() / days, 100 * income.Worth() / all);
    return lines;
}

void FirstDays::Play(int days, const Habit& habit, const std::function<void(int day, int hour)>& tell) {
    for (int day = 1; day <= days; ++day) {
        for (const int hour : habit.hours) {
            const double start = ((day - 1) * 24 + hour - Newcomer::FirstHour) * 60;
            if (start > _player->Minutes()) _player->ComeBack(start);
            _diary.Earn("sign-in", [this] { _player->ReadNews(); });
            VisitHangar();
            _store.Run();
            if (habit.flies) VisitMap([this] { _map.AttackDrGhost(); });
            for (bool isFirst = habit.flies; _player->Minutes() < start + habit.minutes; isFirst = false) {
                VisitHangar();
                VisitMap([=, this] { _map.Attack(isFirst); });
            }
            VisitHangar();
            tell(day, hour);
        }
    }
}

void FirstDays::VisitHangar() {
    _daily.Run();
    _activities.Run();
    _hangar.Run();
}

void FirstDays::VisitMap(const std::function<void()>& fight) {
    _player->GoTo("MapUIPage", "MainPage", "Map");
    _player->Wait(3);
    _map.Gather();
    _diary.Earn("battles", [&] {
        fight();
        _map.HearNews();
        _player->GoTo("MainPage", "MapUIPage", "Back");
    });
}

void FirstDays::TellStep() {
    const Text deeds = _diary.TakeDeeds(), fight = _diary.TakeLastFight();
    if (deeds.IsEmpty() && fight.IsEmpty()) return;
    const char* between = deeds.IsEmpty() || fight.IsEmpty() ? "" : "; ";
    std::cout << Format("| {0:F0} | {1}{2}{3} | {4} | {5} of {6} |", _player->Minutes(), deeds, between,
                        fight, Possessions(), _diary.Wins(), _diary.Fights())
              << std::endl;
}

void FirstDays::TellSession(int day, int hour) {
    std::cout << Format("| {0} | {1} | {2} | {3} of {4} | {5} |", day, hour, _diary.TakeDeeds(),
                        _diary.Wins(), _diary.Fights(), Possessions())
              << std::endl;
}
