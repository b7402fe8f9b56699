/*
 * Plays a game in rounds: the player earns, perhaps spends, leaves some page open, goes away for a
 * drawn time and comes back to whatever is on the screen. Battles and event wins are written
 * straight into the server's records, so HearNews has to fetch them before the game knows of them.
 * Each round ends in checks: Compare sets what he is owed against a list made before he left, and
 * GoOnWhereHeWas sets each deal against what its button had shown. Both throw an Error when
 * something doesn't hold.
 */
#include "tests/pilots/Traveller.h"

#include <span>

#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/HitTester.h"
#include "game/activities/ActivityModeProfile.h"
#include "game/battle/missions/ClosingStatus.h"
#include "game/boot/Level2.h"
#include "game/boot/Utils.h"
#include "game/chests/ChestWorkflows.h"
#include "game/common/Identifys.h"
#include "game/config/GameFuncMgr.h"
#include "game/operations/ActivityManager.h"
#include "game/operations/ActivitySource.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/player/net/Client.h"
#include "game/store/CostHelper.h"
#include "game/ui/pages/PageMgr.h"
#include "localserver/Now.h"
#include "localserver/activities/PaidEvents.h"
#include "localserver/battle/rooms/BattleRewards.h"
#include "localserver/league/Seasons.h"
#include "tests/pilots/ActivityErrands.h"
#include "tests/pilots/DailyErrands.h"
#include "tests/pilots/Deal.h"
#include "tests/pilots/HangarErrands.h"
#include "tests/pilots/MapErrands.h"
#include "tests/pilots/StoreErrands.h"

using namespace engine;

namespace {

constexpr double Day = 24 * 60;  // minutes

DateTime Clock() { return TimeManager::InstAC()->ClientTrustyNowTime(); }

/// A button of a page, or any item of a list there, or a part of that.
struct Door {
    // Null marks an unused place in a way of fewer than three doors, and ends it.
    const char* page = nullptr;
    // A name or a path below the page, which leads to the button or to the list.
    const char* what = nullptr;
    // The children of what is found are then the items, and one of them is drawn.
    bool isList = false;
    // Names the thing to press within the item; empty when no part of it is singled out.
    const char* part = "";
};
constexpr Door Store{"MainPage", "Store"}, Offers{"PopPage_Store", "Discount"},
    Gifts{"PopPage_Store", "GiftBag"}, Lab{"MainPage", "Lab"}, Missiles{"MainPage", "Missile"},
    Chests{"MainPage", "Chests"}, Tasks{"MainPage", "Tasks"}, Activities{"MainPage", "Activities"};

/// The ways to where he is when he leaves.
constexpr Door Ways[][3] = {
    {Store, Offers, {"Store_Discount", "List/Content/Market/Cards", true}},
    {Store, Offers, {"Store_Discount", "List/Content/Gold/Cards", true}},
    {Store, {"PopPage_Store", "Senior"}, {"Store_Senior", "Cards", true}},
    {Store, Gifts, {"Store_GiftBag", "List/Content/Sections/Blueprints/Cards", true}},
    {Store, Gifts, {"Store_GiftBag", "List/Content/Sections/SupplyBoxes/Cards", true}},
    {Store, Gifts, {"Store_GiftBag", "List/Content/Sections/PushPlane/Cards", true}},
    {Missiles, {"Weapon_Missile", "Cards/Content", true, "Buy"}},
    {Missiles, {"Main_Weapon", "Boosts"}, {"Weapon_Premium", "Cards/Content", true}},
    {{"MainPage", "Cannon"}, {"Weapon_Cannon", "Cards/Content", true, "Buy"}},
    {Lab, {"PopPage_Alteration", "Tech"}, {"PopPage_TechPage", "Tree/Content/Nodes", true}},
    {Lab, {"PopPage_Alteration", "Lab"}, {"PopPage_EquipmentPage", "Install"}},
    {Chests, {"PopPage_Chest", "Window/Slots", true}},
    {Chests, {"PopPage_Chest", "ForSale"}},
    {Chests, {"PopPage_Chest", "Open"}},
    {Tasks, {"DailyTask_TaskCollection", "Open"}},
    {Tasks, {"PopPage_DailyTask", "Achievements"}},
    {Activities, {"OA_Activity", "List/Content", true}},
    {Activities, {"PopPage_OA", "Tab2"}, {"OA_Bulletin", "List/Content", true}},
    {{"MainPage", "Profile"},
     {"PopPage_Profile", "Change"},
     {"Person_Avatar", "List/Content/Recommend", true}},
    {{"MainPage", "Social"}, {"SocialPage", "Team"}},
    {{"MainPage", "Map"}},
};

}  // namespace

// Gives him a past before the game first sees him: the values go into the server's records and are
// saved, and only then does he come back, 1 to 299 days later. There must be at least one team, as
// the index is drawn from 0 to the count less one.
Traveller::Traveller(uint32_t seed) : RandomPlayer(seed, Beginning::Hangar) {
    Players players(records);
    Player& player = players.Open(Identifys::UserId().Str(), Identifys::GetDeviceId());
    player.Set("Exp", random.Range(3'000, 300'000));
    player.Set("Gold", random.Range(0, 1'000'000));
    player.Set("Diamond", random.Range(0, 20'000));
    Seasons(player).AddMedals(random.Range(0, 6'000), Now());
    const auto teams = players.Teams();
    const int team = teams[static_cast<size_t>(random.Range(0, static_cast<int>(teams.size())))]->id;
    players.Join(*players.FindTeam(team), player.Id(), Now());
    players.Save();
    ComeBack(Minutes() + random.Range(1, 300) * Day);
}

// The time is looked at only between rounds, so a long absence may end well after the minutes
// asked for.
void Traveller::Play(double minutes) {
    // LoseServer has to stay last. A settled player draws from one way fewer, 5 - 1 = 4, which
    // gives the indices 0 to 3 and leaves it out, since Compare needs a server on both sides of
    // the absence. Inside this method the name hides the table of doors.
    constexpr void (Traveller::* Ways[])(double) = {&Traveller::LeaveOpen, &Traveller::Sleep,
                                                    &Traveller::Close, &Traveller::HaveWrongDate,
                                                    &Traveller::LoseServer};
    const double end = Minutes() + minutes;
    while (Minutes() < end) {
        Earn();
        if (random.Chance(0.5f)) Spend();
        OpenSomething();
        const bool isSettled = random.Chance(0.5f);
        // The wait lets pending answers arrive before the dues are listed. Otherwise something
        // still under way could be missing from the list, or appear there and then rightly change.
        if (isSettled) isCalm = true, Wait(3);
        const Dues before;
        // Without an answer nobody knows yet what he has.
        const int ways = static_cast<int>(std::size(Ways)) - isSettled;
        (this->*Ways[random.Range(0, ways)])(DrawReturn());
        Note(Format("he is back on {0}", Clock().ToText()));
        if (isSettled) Compare(before);
        GoOnWhereHeWas();
        Rest();
    }
}

// A hit on a child counts too, such as the label on a button. When another page's graphic lies in
// front, or nothing is hit at all, he doesn't see the control.
bool Traveller::Sees(const SceneObject& control) const {
    const Graphic* foremost = HitTester::Find(PlaceOf(control));
    return foremost && (foremost->Object() == &control || foremost->Object()->IsChildOf(&control));
}

// While LoseServer holds the flag down, requests never reach the server's code, so nothing is
// recorded for them.
HttpServer::Answer Traveller::Answer(const HttpServer::Request& request) {
    return _hasServer ? Newcomer::Answer(request) : HttpServer::Answer{"gone", 503};
}

// ---- what he does

void Traveller::Earn() {
    // The upper bound of a whole-number draw is left out, here and below: this gives 0 to 3
    // battles.
    for (int fights = random.Range(0, 4); fights > 0; --fights) FightOthers();
    if (random.Chance(0.7f)) VisitMap();
    if (random.Chance(0.7f)) VisitEvents();
    if (random.Chance(0.5f)) DailyErrands(*this, _diary).Run();
    if (random.Chance(0.5f)) ActivityErrands(*this, _diary).Run();
}

/// A battle in a room, of which only the result matters.
void Traveller::FightOthers() {
    constexpr GameMode Modes[] = {GameMode::PHOTON_VER_1V1, GameMode::PHOTON_VER_2V2,
                                  GameMode::PHOTON_VER_4V4};
    // With 0 to 14 against a fixed 5, the score can be lower, equal or higher.
    const int kills = random.Range(0, 15);
    Note(Format("he shoots down {0} planes of others", kills));
    ClosingStatus battle{.GameMode = Modes[random.Range(0, 3)], .Score = {kills, 5, {}}};
    battle.Players = {{.Id = UserProfile::Inst()->id, .ActorNr = 1, .Camp = Camp::Blue, .Plane = "C01"},
                      {.Id = -5, .ActorNr = 2, .IsVirtual = true, .Camp = Camp::Red, .Plane = "C01"}};
    // One event for each plane, so that the events agree with the score: 3 kills make 3 events and
    // a score of 3 to 5.
    for (int i = 0; i < kills; ++i)
        battle.Events.push_back(
            {.Code = ShootDownPlayerPlane, .ShooterId = UserProfile::Inst()->id, .Worth = 900});
    // The rewards go into the server's records without the game taking part, which is why the news
    // must be fetched next.
    BattleRewards(records).Give(battle);
    HearNews();
}

/// The server knows more of him than his game.
void Traveller::HearNews() {
    Client::Request("UpdateUserProfile");
    ReadNews();
}

void Traveller::VisitMap() {
    Note("he visits the map");
    ReadNews();  // the hangar may have much to tell
    HangarErrands(*this, _diary).TakeBestPlane();
    MapErrands map(*this, _diary);
    Press("MainPage", "Map");  // so may the map
    GoTo("MapUIPage", "MainPage", "Map");
    Wait(3);
    map.Gather();
    for (int fights = random.Range(0, 4); fights > 0; --fights) map.Attack(false);
    GoTo("MainPage", "MapUIPage", "Back");
}

/// He joins what takes place now, as its page lets him, and wins there at times.
void Traveller::VisitEvents() {
    Note("he visits the events");
    ActivityModeProfile& events = ProfileMgr::ActivityModeProfile();
    OfficerProfile& victor = events.LtGenVictor;
    int rest = 0;
    const int period = victor.Rules().CalcOpenStatus(Clock(), rest);
    // The period must be open and differ from the one on record, so he joins once in each period
    // and not again after it is done.
    if (victor.IsUnlocked() && !victor.IsJoined() && period > 0 && period != victor.Period()) victor.Join();
    // The price is checked against what he has at that moment, so each joining can rule out the
    // next when money runs short.
    const auto canJoin = [](const PaidEventRecord& event) {
        return event.IsOpen() && !event.IsJoined() && !event.NeedReceive() &&
               CostHelper::IsMoneyEnough(event.GetJoinPrice());
    };
    for (const ActMode cup : CommonPayActivityProfile::relativeModes)
        if (canJoin(events.Cups.GetActModeRecord(cup))) events.Cups.JoinCommonPayActivity(cup);
    for (const GameMode challenge : LimitedTimeActivityProfile::relativeModes)
        if (GameFuncMgr::IsUnlockLimitedTimeAct() && canJoin(events.Challenges.GetRecord(challenge)))
            events.Challenges.GetRecord(challenge).JoinActivity();
    // The joinings are made by the game and need time to reach the server, whose records are read
    // next and asked whether he has joined.
    Wait(2);

    Players players(records);
    Player& player = *players.FindUser(Identifys::UserId());
    // Each cup and each challenge gets a count of -1, 0 or 1, whether he has joined it or not.
    for (const ActMode cup : CommonPayActivityProfile::relativeModes)
        PaidEvents(player).CountBattle(ToText(cup), random.Range(-1, 2), Now());
    for (const GameMode challenge : LimitedTimeActivityProfile::relativeModes)
        PaidEvents(player).CountBattle(ToText(challenge), random.Range(-1, 2), Now());
    // This is changed apart from the player's record: without Set and Save the server would know
    // nothing of the stage and the waves.
    auto won = player.Get<ActivityModeProfile>();
    if (won.LtGenVictor.IsJoined()) won.LtGenVictor.Temporary_RecordCompleteStage();
    won.DrGhost.CountWave(random.Range(1, 10), random.Range(1, 5));
    player.Set(won);
    players.Save();
    HearNews();
}

void Traveller::Spend() {
    Note("he spends");
    HangarErrands(*this, _diary).Run();
    StoreErrands(*this, _diary, random.Chance(0.5f)).Run();
}

// Follows the first one to three doors of a drawn way, so he may stop halfway, with only the store
// open and no offer chosen. A way with fewer doors ends at its first empty place.
void Traveller::OpenSomething() {
    const auto& way = Ways[random.Range(0, static_cast<int>(std::size(Ways)))];
    const int doors = random.Range(1, static_cast<int>(std::size(way)) + 1);
    for (const Door& door : std::span(way).first(static_cast<size_t>(doors))) {
        if (!door.page) break;
        Note(Format("he opens {0}/{1}", door.page, door.what));
        const AbstractPage* page = PageMgr::GetPage(door.page, nullptr, false);
        const SceneObject* list = page ? page->Object()->Find(door.what) : nullptr;
        // An empty list still gives a valid draw, as at least one child is assumed: the index is
        // then 0. When the page or the list isn't found, the door is treated as a button by the
        // branches below.
        if (door.isList && list)
            PressItem(*list, random.Range(0, std::max(list->ChildCount(), 1)), door.part);
        else if (random.Chance(0.7f))
            Press(door.page, door.what);
        else if (TapOne(door.what))
            Pass(random.Range(0.1f, 4.0f));  // he doesn't see what this opens
    }
    // Play overrules this for a settled player, after the stray taps.
    isCalm = random.Chance(0.7f);
    for (int taps = random.Chance(0.3f) ? random.Range(1, 4) : 0; taps > 0; --taps) {
        TapSomewhere();
        Pass(random.Range(0.2f, 2.0f));
    }
}

// ---- how he is away

double Traveller::DrawReturn() {
    // Draws the minute of his return, mostly from moments at which something may change: midnight,
    // the new week, the new month or the end of an open activity. Midnight stands twice in the
    // list, and so is twice as likely as another single entry.
    const DateTime now = Clock(), today = now.Date();
    std::vector<DateTime> moments{now.AddHours(1),
                                  now.AddHours(3),
                                  today.AddDays(1),
                                  today.AddDays(1),
                                  today.AddDays(1).AddHours(random.Range(7, 23)),
                                  TimeManager::GetWeekFirstDay(now).AddDays(7),
                                  now.AddDays(7),
                                  DateTime(now.Year(), now.Month(), 1).AddMonths(1),
                                  now.AddDays(30)};
    for (const ActivityInfo* activity : ActivityManager::InstAC()->GetAllOpenActivity())
        if (const auto dated = ActivitySource::Of(activity->type).dated)
            moments.push_back(dated(now)->endTime);
    const DateTime back = moments[static_cast<size_t>(random.Range(0, static_cast<int>(moments.size())))];
    // An end that is already past counts as now. The 0.1 to 5 minutes on top bring him back
    // shortly after the moment, never exactly on it: midnight in two hours gives 120.1 to 125
    // minutes.
    return Minutes() + std::max((back - now).TotalSeconds() / 60, 0.0) + random.Range(0.1f, 5.0f);
}

/// The game runs on.
void Traveller::LeaveOpen(double until) {
    constexpr int Looks = 30;
    Note("he leaves the game open");
    isCalm = true;
    Wait(3);
    // The step is worked out once, from the time left at the start: 30 days make 30 steps of about
    // a day. The short waits between them also use up time, so the last step can run a little past
    // the end.
    for (const double step = (until - Minutes()) / Looks; Minutes() < until;) {
        Newcomer::Rest(step);
        Wait(2);
    }
}

/// Perhaps before the server has answered.
void Traveller::StandStill(double until) {
    // The game is told of the pause before time jumps, as a device would do it. The caller has to
    // bring the game back: Sleep ends the pause, Close loads the first level.
    Scenes::TellPause(true);
    if (random.Chance(0.5f)) Wait(3);
    isCalm = true;
    // The whole absence is one frame: an hour away is a single step of 3600 seconds, where
    // LeaveOpen lets the game live through it.
    Time::BeginFrame(static_cast<float>((until - Minutes()) * 60), 0);
}

/// The device is put away, and sleeps.
void Traveller::Sleep(double until) {
    Note("he puts the device away");
    StandStill(until);
    Scenes::TellPause(false);
    Wait(3);
}

void Traveller::Close(double until) {
    Note("he closes the game");
    StandStill(until);
    ZQ::Utils::LoadToLevel1();
    // He touches nothing until he has seen what waits.
    const double latest = Minutes() + 1;
    // The order matters: the first level must be seen before the hangar is waited for, or a hangar
    // still open from before could pass for the new one. The plus turns the lambda into a plain
    // function pointer, so that both entries have the same type.
    for (const auto isThere : {+[] { return Scenes::IsLoaded("Level1"); }, &Level2::IsOpen})
        while (!isThere()) {
            Wait(0.1f);
            if (Minutes() > latest) throw Error("the hangar does not open again, he sees" + ShownPages());
        }
    Wait(1);
}

/// The server's clock is ahead until then. Meanwhile he only logs in.
void Traveller::HaveWrongDate(double until) {
    Note("the date is wrong");
    const int64_t now = Time::UtcMilliseconds();
    Close(until);
    Wait(5);
    // Puts the clock at five minutes after he left, however long the wrong date lasted: gone at
    // 12:00 and back at 15:00, he finds 12:05. The game is then closed once more, so that it also
    // starts with the right date.
    Time::Simulate(now + 300'000);
    Close(Minutes() + 1);
}

/// It is gone for as long as he is.
void Traveller::LoseServer(double until) {
    Note("the server is gone");
    _hasServer = false;
    // The tap comes after the server has gone, so whatever it asks for meets a 503.
    if (random.Chance(0.5f)) TapSomewhere();
    random.Chance(0.5f) ? LeaveOpen(until) : Sleep(until);
    _hasServer = true;
}

// ---- what must hold

void Traveller::Compare(const Dues& before) {
    // Fresh dues are taken only after the server's profile has had time to arrive, so the
    // comparison covers what the server has kept.
    Client::Request("UpdateUserProfile");
    Wait(3);
    if (const Text lost = Dues().LostSince(before); !lost.IsEmpty()) throw Error("he has lost " + lost);
}

void Traveller::GoOnWhereHeWas() {
    constexpr const char* Buttons[] = {"Buy",     "Take",     "Open",  "Receive",    "Ok",
                                       "Right",   "Center",   "Free",  "Strengthen", "Learn",
                                       "Upgrade", "Exchange", "Start", "Confirm"};
    for (const char* button : Buttons) {
        // Has to be made before the tap, which may change or close what the button stands on.
        const Deal deal;
        if (!TapOne(button)) continue;
        const bool isImpatient = random.Chance(0.3f);
        if (isImpatient) Pass(0.4f);
        // The second tap is made only while the same deal is still shown. Otherwise it could hit a
        // new offer, which the check below knows nothing of.
        if (isImpatient && Deal().IsLike(deal)) TapOne(button);
        Wait(3);
        // Chance decides what is in a chest.
        if (!ChestWorkflows::IsInOpenChestPageProcess()) deal.Check();
    }
}
