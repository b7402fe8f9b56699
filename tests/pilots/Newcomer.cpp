/*
 * Plays the game as somebody with a touch screen would: it looks up buttons on the open pages by
 * name or text, turns their places into touches, and runs frames so that the game reacts. Press
 * taps and then calls ReadNews, which lets GoOn close one announcement after another, except on
 * pages listed in _visited. WaitFor does the same until a condition holds or its time is up. Apart
 * from Rest, frames go through Run, which first lets AwaitOthers serve the game's requests on this
 * same thread, so simulated time does not run ahead of real work.
 */
#include "tests/pilots/Newcomer.h"

#include <algorithm>
#include <thread>

#include "engine/data/Format.h"
#include "engine/input/Input.h"
#include "engine/render/Screen.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/system/Files.h"
#include "engine/system/System.h"
#include "engine/threads/Underway.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "game/Startup.h"
#include "game/battle/missions/BattleManager.h"
#include "game/boot/Level2.h"
#include "game/boot/Utils.h"
#include "game/common/Identifys.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/net/Client.h"
#include "game/player/net/ServerConfig.h"
#include "game/player/net/ServerHelper.h"
#include "game/tutorial/TutorialMgr.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/pilots/Belongings.h"
#include "tests/pilots/ScreenPilot.h"

using namespace engine;

namespace {

constexpr float FrameTime = 1 / 30.0f;
/// Seconds of a frame while a page is open, where fewer are enough.
constexpr float PageFrameTime = 0.1f;
/// Seconds that he reads before he touches anything.
constexpr float ReadingTime = 1.5f;

/// Pages that only have to be read, with the button that leads on. What the store and the
/// exchange ask, he has decided before.
constexpr std::pair<const char*, const char*> Announcements[] = {{"ConfirmPage", "Buy"},
                                                                 {"ConfirmPage", "Confirm"},
                                                                 {"ConfirmPage", "Left"},
                                                                 {"ConfirmPage", "Center"},
                                                                 {"PurchasePage", "Center"},
                                                                 {"DisconnectPage", "Button"},
                                                                 {"PopPage_NewerSign", "Take"},
                                                                 {"PopPage_NewerSign", "Close"},
                                                                 {"PopPage_SignIn", "Take"},
                                                                 {"PopPage_SignIn", "Close"},
                                                                 {"PopPage_OA", "Close"},
                                                                 {"PopPage_FristPurchasePage", "Take reward"},
                                                                 {"PopPage_FristPurchasePage", "Close"},
                                                                 {"PopPage_LevelUpPage", "Continue"},
                                                                 {"PopPage_LeaderboardPage", "Close"},
                                                                 {"PopPage_SeasonChest", "Receive"},
                                                                 {"PopPage_GameOverMap", "Menu"},
                                                                 {"PopPage_GameOverVersus", "Menu"},
                                                                 {"PopPage_GameOverLimitActivity", "Menu"},
                                                                 {"PopPage_GameOverLevelChallenge", "Menu"},
                                                                 {"PopPage_GameOverColSato", "Menu"},
                                                                 {"PopPage_GameOverLtGenVictor", "Menu"},
                                                                 {"PopPage_NeedMoreMoney", "Cancel"},
                                                                 {"PopPage_ChestOpen", "Tap"},
                                                                 {"PopPage_ChestInclude", "Tap"},
                                                                 {"PopPage_ChestBalance", "Tap"},
                                                                 {"PopPage_ChoosePlane", "Close"},
                                                                 {"PopPage_DrGhost", "Take"},
                                                                 {"PopPage_DrGhost", "Close"},
                                                                 {"BattleActStageRwdBubble", "Amount"},
                                                                 {"PopPage_ColSato", "Take"},
                                                                 {"PopPage_ColSato", "Close"},
                                                                 {"PopPage_LtGenVictor", "Take"},
                                                                 {"PopPage_LtGenVictor", "Close"},
                                                                 {"PopPage_CPA", "Take"},
                                                                 {"PopPage_CPA", "Close"},
                                                                 {"PopPage_CLGSC", "Take"},
                                                                 {"PopPage_CLGSC", "Close"}};

/// The page, once it is open and nothing on it moves; none before that.
const SceneObject* Read(std::string_view page) {
    // A page that still moves counts as absent, since its buttons would have left their places
    // when the touch arrives. Callers such as GoTo then simply try again in a later frame.
    const AbstractPage* shown = PageMgr::GetPage(page, nullptr, false);
    return shown && shown->IsFinishedBringIn() ? shown->Object() : nullptr;
}

// The match must be complete; a part of the name or text is not enough.
bool IsCalled(const SceneObject& element, std::string_view name) {
    const auto* label = element.Get<Label>();
    return element.Name() == name || (label && label->Text() == name);
}

// Accepts no page, so that the result of Read can be passed on directly. The name may belong to a
// label inside the button, from which the search climbs to the button itself. A match whose button
// has its middle off the screen is passed over, and the search goes on.
const SceneObject* FindButton(const SceneObject* page, std::string_view name) {
    if (!page) return nullptr;
    for (const Rectangle* element : page->GetAllInChildren<Rectangle>(false)) {
        if (!IsCalled(*element->Object(), name)) continue;
        const auto* button = element->Object()->GetInParents<Button>(true);
        if (button && Newcomer::IsOnScreen(Newcomer::PlaceOf(*button->Object()))) return button->Object();
    }
    return nullptr;
}

}  // namespace

// Port 0 leaves the choice of a port to the system. Requests go through the virtual Answer, so a
// subclass can change the replies. The frames that run in this constructor still use the versions
// of AwaitOthers, Lateness and Answer in this class, as a subclass is not yet built.
Newcomer::Newcomer(Beginning beginning, double minute, const DateTime& firstDay)
    : _server(Files::PersistentFolder() + "/players"),
      _http(0, [this](const auto& request) { return Answer(request); }),
      _start(BeginningOn(firstDay)) {
    // The clock is set before the game starts, so that it never sees the real time. Minute 2 means
    // 120,000 milliseconds after _start.
    Time::Simulate(_start + static_cast<int64_t>(minute * 60'000));
    Screen::SetSize(1280, 720);
    Identifys::GetDeviceId = [] { return Text("phone"); };
    System::SetOnline(true);  // his server is on this machine
    Startup::Open("Level1");
    ServerConfig::SetUrl("http://127.0.0.1:" + std::to_string(_http.Port()) + "/");
    // Nobody flies yet in this case: the caller chooses a pilot with LetFly, and the tutorial
    // stays in.
    if (beginning == Beginning::FirstFlight) return;
    TutorialMgr::LeaveOut();
    LetFly<ScreenPilot>();
    WaitFor("the hangar", &Level2::IsOpen);
    ProfileMgr::LocalUserProfile().SetIsControlPad(true);
}

// Counts milliseconds from UNIX_START, so that Minutes can subtract the result from the current
// time.
int64_t Newcomer::BeginningOn(const DateTime& firstDay) {
    return (firstDay.AddHours(FirstHour) - TimeManager::UNIX_START).Milliseconds();
}

Vector2 Newcomer::ScreenSize() {
    return Vector2(static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height()));
}

// The result is in pixels of the screen, as touches need it. The element must lie within a canvas.
Vector2 Newcomer::PlaceOf(const SceneObject& element) {
    return element.GetInParents<Canvas>()->Root()->MiddleOf(*Rectangle::Of(&element));
}

// On a screen of 1280 by 720, the place (640, 100) is at the shares 0.5 and 0.14. It passes
// without a margin, but not with one of 0.2. A place exactly on the border does not count.
bool Newcomer::IsOnScreen(const Vector2& place, float margin) {
    const Vector2 part = place / ScreenSize();
    return std::min(part.x, part.y) > margin && std::max(part.x, part.y) < 1 - margin;
}

// Each name follows a space, so that messages can append the result directly to a word.
std::string Newcomer::ShownPages() {
    std::string names;
    for (const AbstractPage* page : Scenes::FindAll<AbstractPage>())
        if (page->Shown()) names += " " + page->PageName().Str();
    return names;
}

double Newcomer::Minutes() const { return static_cast<double>(Time::UtcMilliseconds() - _start) / 60'000; }

bool Newcomer::IsServerAsked() { return ServerHelper::Exist() && ServerHelper::Inst()->connecting; }

// Lateness is asked once, in the first frame that sees a request. Until that time has passed, only
// the other threads are awaited: the one that may remain is the request itself, which nobody
// serves, and so the game goes on without its answer. With a lateness of 2, a request seen at
// second 10 is served in the first frame from second 12 on. With 0 it is served at once, before
// the frame runs.
void Newcomer::AwaitOthers() {
    const bool wasAsked = std::exchange(_isAsked, IsServerAsked());
    if (_isAsked && !wasAsked) _answerTime = Time::SinceStart() + Lateness();
    if (_isAsked && Time::SinceStart() < _answerTime)
        while (Underway::Count() > 1) std::this_thread::yield();
    else
        while (Underway::Count() > 0) Serve();
}

void Newcomer::Run(float seconds) {
    AwaitOthers();
    _engine.Step(seconds);
}

// The length is chosen anew for each frame, and returned so that Wait can subtract what has really
// passed.
float Newcomer::Step() {
    const float seconds = IsInBattle() ? FrameTime : PageFrameTime;
    Run(seconds);
    return seconds;
}

// Runs whole frames, so it may last up to a frame longer than asked. On a page, 0.1 seconds are a
// single frame.
void Newcomer::Wait(float seconds) {
    while (seconds > 0) seconds -= Step();
}

// Steps the engine directly, without AwaitOthers, so nobody would serve a request during this
// time.
void Newcomer::Rest(double minutes) { _engine.Step(static_cast<float>(minutes * 60), FrameTime); }

void Newcomer::PutAway() {
    Scenes::TellPause(true);
    Wait(3);  // until the server has answered everything
}

// The minute must lie after the three seconds that PutAway takes. Put away at minute 10, a return
// at minute 60 rests for 49.95 minutes.
void Newcomer::ComeBack(double minute) {
    PutAway();
    Rest(minute - Minutes());
    ZQ::Utils::LoadToLevel1();
    // The login is awaited first, because the hangar of the last session could otherwise satisfy
    // the second wait at once.
    WaitFor("the login", [] { return Scenes::IsLoaded("Level1"); });
    WaitFor("the hangar", &Level2::IsOpen);
}

// The condition is tested before each frame and may itself act, as those of GoTo and Leave do. The
// limit counts minutes of the game's clock, not real ones. The first touch comes at once, and
// later ones at least ReadingTime after the last was finished.
void Newcomer::WaitFor(const std::string& what, const std::function<bool()>& isThere, float minutes) {
    const double latest = Minutes() + minutes;
    for (double nextTouch = 0; !isThere(); Step()) {
        if (Minutes() > latest)
            throw Error("the pilot waits in vain for " + what + ", and sees" + ShownPages());
        if (Time::SinceStart() < nextTouch) continue;
        GoOn();
        nextTouch = Time::SinceStart() + ReadingTime;
    }
}

// Makes one tap at most, on the first entry of the list that is visible. The order of the entries
// therefore matters: where a page has both Take and Close, the reward is taken first, and a later
// call closes the page.
bool Newcomer::GoOn() {
    if (Read("StoryDialog_UGUI")) return Tap(ScreenSize() / 2), true;
    for (const auto& [page, button] : Announcements) {
        // A page that he visits is left to the errand, which would otherwise lose it.
        if (std::ranges::count(_visited, page)) continue;
        // Who has lost all planes watches the others until the end.
        if (std::string_view(page).starts_with("PopPage_GameOver") && !BattleManager::IsGameOver()) continue;
        if (const SceneObject* found = FindButton(Read(page), button)) return Tap(PlaceOf(*found)), true;
    }
    return false;
}

// Every round waits before it looks, so even without news this takes ReadingTime. It ends when
// there was nothing to tap and no MaskPage is open. GoOn uses Tap and not Press, since Press would
// call this method again.
void Newcomer::ReadNews() {
    constexpr double Longest = 3;  // minutes
    const double latest = Minutes() + Longest;
    do {
        Wait(ReadingTime);
        if (Minutes() > latest) throw Error("the pilot reads news without end, and sees" + ShownPages());
    } while (GoOn() || PageMgr::IsPageActice("MaskPage"));
}

// The page is listed before the errand opens it, and ReadNews closes it only after it is off the
// list. As the list works like a stack, an errand may visit a further page.
void Newcomer::Visit(const std::string& page, const std::function<void()>& errand) {
    _visited.push_back(page);
    errand();
    _visited.pop_back();
    ReadNews();
}

bool Newcomer::Press(std::string_view page, std::string_view button) {
    const SceneObject* found = FindButton(Read(page), button);
    if (found) Press(*found);
    // The tap may have removed the button, so afterwards the pointer is only compared.
    return found != nullptr;
}

bool Newcomer::PressTwice(std::string_view page, std::string_view button) {
    constexpr float Pause = 0.4f;  // no button hears taps that follow each other faster
    const SceneObject* found = FindButton(Read(page), button);
    if (!found) return false;
    // The place is kept from before the first tap, so the second one lands there whatever the
    // first has changed. Press would not do here, since it reads the news between the taps.
    const Vector2 place = PlaceOf(*found);
    Tap(place);
    Wait(Pause);
    Tap(place);
    ReadNews();
    return true;
}

// The condition presses the button whenever the next page is not open, and the comma makes it
// false then, so that the page is looked for again after another frame.
void Newcomer::GoTo(std::string_view next, std::string_view page, std::string_view button) {
    WaitFor(std::string(next),
            [=, this] { return PageMgr::IsPageActice(next) || (Press(page, button), false); });
}

void Newcomer::Leave(std::string_view page, std::string_view button) {
    WaitFor("the end of " + std::string(page),
            [=, this] { return !PageMgr::IsPageActice(page) || (Press(page, button), false); });
}

bool Newcomer::PressItem(std::string_view page, std::string_view list, ptrdiff_t index,
                         std::string_view part) {
    const SceneObject* root = Read(page);
    const SceneObject* items = root ? root->Find(list) : nullptr;
    return items && PressItem(*items, index, part);
}

// The index counts from 0, must not be negative, and includes hidden children: if the first is
// hidden, the second still has index 1. For a hidden item or a missing part the result is false,
// and nothing is touched.
bool Newcomer::PressItem(const SceneObject& list, ptrdiff_t index, std::string_view part) {
    if (index >= static_cast<ptrdiff_t>(list.Children().size())) return false;
    const SceneObject* item = list.Children()[static_cast<size_t>(index)].Get();
    if (!part.empty()) item = item->Find(part);
    if (!item || !item->IsActive()) return false;
    ScrollTo(*item);
    Press(*item);
    return true;
}

// The first wait lets earlier requests finish. The device's list is written down before the
// request, because the answer replaces it.
void Newcomer::CheckGoods() {
    Wait(2);
    const Text own = Belongings::List();
    Client::Request("UpdateUserProfile");
    Wait(2);
    if (const Text known = Belongings::List(); known != own)
        throw Error(Format("the device has {0}\nthe server has {1}", own, known));
}

bool Newcomer::IsInBattle() { return BattlefieldUnitsMgr::Exist() && BattlefieldUnitsMgr::Inst()->Player(); }

// Without a visible button the answer is no, just as without a badge.
bool Newcomer::HasBadge(std::string_view page, std::string_view button) {
    const SceneObject* found = FindButton(Read(page), button);
    const SceneObject* badge = found ? found->Find("HintBadge") : nullptr;
    return badge && badge->IsActive();
}

// Drags from the middle of the list along its one direction, at most 300 pixels at a time, and
// measures again after each drag. If an element is 700 pixels away and the list follows the
// finger, 400 and then 100 remain. With a list 500 pixels high on a screen of 720, it stops below
// 200, the smaller of 0.4 * 500 and 0.3 * 720. After 12 drags it stops wherever the list is.
void Newcomer::ScrollTo(const SceneObject& element) {
    const auto* list = element.GetInParents<ScrollView>();
    if (!list) return;
    const Vector2 middle = PlaceOf(*list->Object());
    const float scale = list->Object()->GetInParents<Canvas>()->Root()->ScaleFactor();
    // The list's size is in units of its canvas, and the scale turns it into pixels like the other
    // distances here.
    const Vector2 seen = 0.4f * scale * Rectangle::Of(*list).Size();
    for (int tries = 0; tries < 12; ++tries) {
        const Vector2 all = middle - PlaceOf(element);
        const Vector2 way = list->vertical ? Vector2(0, all.y) : Vector2(all.x, 0);
        if (std::abs(way.x) < std::min(0.4f * ScreenSize().x, seen.x) &&
            std::abs(way.y) < std::min(0.3f * ScreenSize().y, seen.y))
            return;
        Drag(middle, middle + way * std::min(1.0f, 300 / way.Length()));
        Wait(1);
    }
}

// The picture has to reach the inner 60 per cent of the screen in both directions, which is 256 to
// 1024 by 144 to 576 on 1280 by 720. A building that is already there is pressed without a drag,
// and after five drags it is pressed in any case.
void Newcomer::PressOnMap(const SceneObject& building) {
    const SceneObject* picture = building.Find("Picture");
    for (int tries = 0; tries < 5 && !IsOnScreen(PlaceOf(*picture), 0.2f); ++tries) {
        const Vector2 middle = ScreenSize() / 2, way = middle - PlaceOf(*picture);
        Drag(middle, middle + way * std::min(1.0f, 300 / way.Length()));
        Wait(1);
    }
    Press(*picture);
}

/// Presses a button, and reads the pages that this opens.
void Newcomer::Press(const SceneObject& button) {
    Tap(PlaceOf(button));
    ReadNews();
}

void Newcomer::PressKey(const Text& key) {
    Input::Feed({.kind = InputKind::KeyDown, .text = key});
    // The key stays down for at least one frame, so that the game can see it held.
    Wait(0.1f);
    Input::Feed({.kind = InputKind::KeyUp, .text = key});
}

// The field is pressed first so that it receives the text. As Press also reads the news, a page
// among the Announcements has to be open through Visit, or its button would be tapped before the
// text arrives.
void Newcomer::Write(std::string_view page, std::string_view field, const Text& text) {
    const SceneObject* shown = Read(page);
    if (!shown) throw Error("he can't write, and sees" + ShownPages());
    Press(*shown->Find(field));
    Input::Feed({.kind = InputKind::Text, .text = text});
    Wait(0.1f);
}

// With equal ends, Drag leaves out the moves, so a tap is a touch and a release with a frame after
// each.
void Newcomer::Tap(const Vector2& place) { Drag(place, place); }

// The way is divided into eight moves with a frame each, so the game sees a moving finger and not
// a jump: 300 pixels become steps of 37.5. The last move already reaches the end, where the finger
// is then lifted. The final frame lets the game react before the caller looks at the result.
void Newcomer::Drag(const Vector2& from, const Vector2& to) {
    constexpr int Moves = 8;
    Input::Feed({.kind = InputKind::TouchDown, .position = from});
    Step();
    for (int move = 1; move <= Moves && from != to; ++move) {
        Input::Feed({.kind = InputKind::TouchMove,
                     .position = from + (to - from) * (static_cast<float>(move) / Moves)});
        Step();
    }
    Input::Feed({.kind = InputKind::TouchUp, .position = to});
    Step();
}
