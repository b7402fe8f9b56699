/*
 * Takes a new player through his first hour or through many days, and reports what he gains.
 * LiveAnHour learns the game first and then alternates between hangar and map. The other public
 * methods share Play, which goes through the hours of each day and calls back after each session,
 * so that they differ mainly in what they print, return or save there. All errands work on the
 * same player and write into the same diary, from which the reports take deeds, fights and income.
 */
#include "tests/pilots/FirstDays.h"

#include <cmath>
#include <filesystem>
#include <iostream>

#include "engine/reflect/ClassInfo.h"
#include "engine/system/Files.h"
#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/boot/Level2.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/store/CostHelper.h"
#include "game/tutorial/TutorialMgr.h"
#include "tests/pilots/Pupil.h"
#include "tests/pilots/ScreenPilot.h"

using namespace engine;

namespace {

/// The player's level, gold, diamonds and plane.
Text Possessions() {
    // The bars inside make four table cells of this text, so the heads of the printed tables must
    // name level, gold, diamonds and plane in this order.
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
    // The time is checked only between rounds, so a round that begins at minute 59 is still played
    // to its end.
    while (_player->Minutes() < 60) {
        VisitHangar();
        TellStep();
        VisitMap([this] { _map.Attack(true); });
        TellStep();
    }
}

/// Does what the screen asks, up to the first mission.
void FirstDays::Learn() {
    // The pupil flies only the first flight. From the first mission on the screen pilot takes
    // over, and he has to be there before the fight begins.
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
    // The cast checks nothing, so the building to which the tutorial leads has to be a
    // MapBuilding_Common.
    _map.Fight(static_cast<const MapBuilding_Common&>(*enemy));
    _player->GoTo("MainPage", "MapUIPage", "Back");
    TellStep();
}

void FirstDays::LiveAWeek() {
    std::cout << "| day | hour | what he did | won | level | gold | diamonds | plane "
                 "|\n|---|---|---|---|---|---|---|---|\n";
    // The empty habit means its defaults: three sessions a day, thus 21 lines for the week.
    Play(1, 7, {}, [this](int day, int hour) { TellSession(day, hour); });
}

Text FirstDays::SaveUp(int days, const Text& name) {
    Text lines;
    const Habit habit;
    Play(1, days, habit, [&](int day, int hour) {
        // Play reports after each session. Only the one at the last hour, 20 by default, adds a
        // line, so there is one for each day.
        if (hour != habit.hours.back()) return;
        lines += Format("| {0} | {1} | {2:F2} | {3} | {4} |\n", name, day, StoreErrands::Paid(),
                        Possessions(), PlaneRecordMgr::Inst()->GetOwnedPlanes().size());
    });
    return lines;
}

Text FirstDays::Earn(int days, const Habit& habit, const Text& name) {
    Play(1, days, habit, [](int, int) {});
    // The whole worth is needed first, as each line also tells the share of its source. Over 4
    // days, sources worth 300 and 100 bring 75 and 25 a day, which is 75 and 25 percent.
    double all = 0;
    for (const auto& [source, income] : _diary.Income()) all += income.Worth();
    Text lines;
    for (const auto& [source, income] : _diary.Income())
        lines += Format("| {0} | {1} | {2:N0} | {3:N0} | {4:N0} | {5:N0} | {6:F0} |\n", name, source,
                        income.gold / days, income.diamonds / days, income.things / days,
                        income.Worth() / days, 100 * income.Worth() / all);
    return lines;
}

void FirstDays::Play(int from, int to, const Habit& habit,
                     const std::function<void(int day, int hour)>& tell) {
    for (int day = from; day <= to; ++day) {
        for (const int hour : habit.hours) {
            // Minutes since the player began, on day 1 at FirstHour. Day 2 at 13 o'clock is (24 +
            // 13 - FirstHour) * 60.
            const double start = ((day - 1) * 24 + hour - Newcomer::FirstHour) * 60;
            // If the last session has lasted beyond this start, or he is just beginning, he plays
            // on without a break.
            if (start > _player->Minutes()) _player->ComeBack(start);
            _diary.Earn("sign-in", [this] { _player->ReadNews(); });
            VisitHangar();
            _store.Run();
            if (habit.flies) VisitMap([this] { _map.AttackDrGhost(); });
            if (habit.meetsOthers && hour == habit.hours.back()) MeetOthers(day);
            // The end depends on the planned start, not on when he really came. Who is late plays
            // less, and perhaps no battle in the loop below.
            const double end = start + habit.minutes;
            // Without flies even the first battle is passed on as not the first, so Attack gets
            // false each time.
            for (bool isFirst = habit.flies; _player->Minutes() < end; isFirst = false) {
                VisitHangar();
                VisitMap([=, this] {
                    _map.Attack(isFirst);
                    // Who meets others stays on the map for up to three more battles. The time is
                    // checked before each, so the last one may go beyond the end.
                    for (int more = habit.meetsOthers ? 3 : 0; more > 0 && _player->Minutes() < end; --more)
                        _map.Attack(false);
                });
                if (!isFirst)
                    _player->ComeBack(_player->Minutes());  // a real battle loads the hangar again, too
            }
            // Once more after the last battle, so that the report shows what he has after these
            // errands too.
            VisitHangar();
            tell(day, hour);
        }
    }
}

void FirstDays::LiveOn(int from, int to, const Habit& habit, const std::string& folder) {
    Play(from, to, habit, [&](int day, int hour) {
        if (hour != habit.hours.back()) return;
        _player->PutAway();
        const std::string evening = folder + "/" + std::to_string(day);
        // The copy does not overwrite, so files left from an earlier run would make it fail. It
        // also makes only the last folder of the path, which is why the one above must exist
        // before.
        Files::Delete(evening);
        Files::MakeFolder(folder);
        std::filesystem::copy(Files::PersistentFolder(), evening, std::filesystem::copy_options::recursive);
        Files::Write(evening + "/evening.json", Evening(day).Write());
    });
}

/// What he has now, what he has done today, and what that has brought.
Json FirstDays::Evening(int day) {
    const UserProfile& profile = *UserProfile::Inst();
    const Text plane = PlaneRecordMgr::Inst()->CurrentPlane();
    Json things = Json::Object{};
    // Takes the kinds from the enum itself: all after diamond, up to and including P6. So the
    // order of CostType matters here, and a kind added between these two is included without a
    // change.
    for (const EnumValue& type : EnumInfo::Of(typeid(CostType))->values)
        if (type.value > static_cast<int>(CostType::diamond) && type.value <= static_cast<int>(CostType::P6))
            things.Set(type.name, CostHelper::GetOwnVal(static_cast<CostType>(type.value)));
    Json income = Json::Object{};
    // Each source gets a list of three, always in the order gold, diamonds, things. Readers of
    // evening.json depend on the position.
    for (const auto& [source, brought] : _diary.TakeIncome())
        income.Set(source, Json::List{std::round(brought.gold), std::round(brought.diamonds),
                                      std::round(brought.things)});
    const HangarErrands::Lack& lacking = _hangar.Lacking();
    return Json::Object{{"day", day},
                        {"level", profile.Level()},
                        {"medals", profile.Medal()},
                        {"gold", profile.Gold()},
                        {"diamonds", profile.Diamond()},
                        {"dollars", StoreErrands::Paid()},
                        {"planes", PlaneRecordMgr::Inst()->GetOwnedPlanes().size()},
                        {"plane", plane},
                        {"planeLevel", PlaneLevelRecordMgr::Inst()->GetPlaneLevel(plane)},
                        {"lacksBlueprints", lacking.blueprints},
                        {"lacksGold", lacking.gold},
                        {"bosses", MapBuildingRecordMgr::Inst()->KilledBossNum()},
                        {"fights", _diary.Fights()},
                        {"wins", _diary.Wins()},
                        {"things", things},
                        {"income", income},
                        {"deeds", _diary.TakeDeeds()}};
}

/// These battles are really flown, which takes long. So each kind comes only every third day.
void FirstDays::MeetOthers(int day) {
    // Day 1 brings the event, day 2 the Doctor, day 3 the fight, and day 4 the event again. The
    // fight takes place outside VisitMap and so has its own source, "others"; the other two are
    // booked as "battles".
    if (day % 3 == 0) _diary.Earn("others", [this] { _others.Fight(); });
    if (day % 3 == 1) VisitMap([this] { _others.VisitEvent(); });
    if (day % 3 == 2) VisitMap([this] { _map.AttackDrGhost(); });
}

void FirstDays::VisitHangar() {
    _daily.Run();
    _activities.Run();
    _hangar.Run();
}

// The fight must leave him on the map, because the way back starts there. Gathering comes before
// the diary's entry, so that it is not booked as income from battles, while whatever comes in on
// the way back is.
void FirstDays::VisitMap(const std::function<void()>& fight) {
    _player->GoTo("MapUIPage", "MainPage", "Map");
    _player->Wait(3);
    _map.Gather();
    _diary.Earn("battles", [&] {
        fight();
        _player->GoTo("MainPage", "MapUIPage", "Back");
    });
}

void FirstDays::TellStep() {
    const Text deeds = _diary.TakeDeeds(), fight = _diary.TakeLastFight();
    // A visit in which nothing happened prints no line. Otherwise deeds and fight share one cell,
    // with a semicolon only if there are both.
    if (deeds.IsEmpty() && fight.IsEmpty()) return;
    const char* between = deeds.IsEmpty() || fight.IsEmpty() ? "" : "; ";
    std::cout << Format("| {0:F0} | {1}{2}{3} | {4} | {5} of {6} |", _player->Minutes(), deeds, between,
                        fight, Possessions(), _diary.Wins(), _diary.Fights())
              << std::endl;
}

// Unlike TellStep this prints a line even without deeds, so that each session has its own.
void FirstDays::TellSession(int day, int hour) {
    std::cout << Format("| {0} | {1} | {2} | {3} of {4} | {5} |", day, hour, _diary.TakeDeeds(),
                        _diary.Wins(), _diary.Fights(), Possessions())
              << std::endl;
}
