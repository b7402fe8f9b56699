/*
 * Taps, strokes and writes at random in a game whose room and chat servers it runs itself, and
 * brings the game back to a state that can be checked. Deeds are noted before they are done and
 * take effect while Pass runs short frames; AwaitOthers keeps the servers going. Rest leaves any
 * battle or search, clears the pages over the hangar and then checks. A game repeats only if its
 * draws come in the same order, so a new draw changes the rest of it.
 */
#include "tests/pilots/RandomPlayer.h"

#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "engine/data/Texts.h"
#include "engine/input/Input.h"
#include "engine/reflect/TextConversion.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scenes.h"
#include "engine/system/Files.h"
#include "engine/ui/Control.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Selection.h"
#include "game/battle/matching/PopPage_Versus.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/net/PhotonHelper.h"
#include "game/battle/net/PhotonParams.h"
#include "game/battle/net/RoomPropertyKey.h"
#include "game/battle/tutorial/TutorialController.h"
#include "game/chat/AV.h"
#include "game/chat/AVParams.h"
#include "game/common/DataAsset.h"
#include "game/common/Identifys.h"
#include "game/hangar/hall/CameraCloseUp.h"
#include "game/hangar/hall/Han.h"
#include "game/player/UserProfile.h"
#include "game/ui/pages/PageMgr.h"
#include "localserver/battle/rooms/BattleLeaders.h"
#include "localserver/player/Players.h"

using namespace engine;

namespace {

constexpr float LongestFrame = 1 / 30.0f;
constexpr size_t Remembered = 40;  // deeds

/// Also when its close-up is open.
bool IsInHangar() {
    return Scenes::IsLoaded("Level2_3D") && !BattleManager::Exist() && !Scenes::IsLoaded("Level1") &&
           !Scenes::IsLoaded("Level3");
}

Text PathOf(const SceneObject& element) {
    const auto* page = element.GetInParents<AbstractPage>();
    return (page ? page->Object()->Name() : Text("no page")) + "/" + element.Name();
}

}  // namespace

RandomPlayer::RandomPlayer(uint32_t seed, Beginning beginning)
    : Newcomer(beginning), records(Files::PersistentFolder() + "/players"), random(seed) {
    // The shared generator gets the seed too, so that draws made through it repeat along with his
    // own.
    Random::Shared().Seed(seed);
    // The servers have to run before their ports are handed to the game, because they are started
    // without fixed ones and asked afterwards which they have.
    StartServers();
    DataAsset<PhotonParams>("PhotonParams").Port = _rooms->Port();
    AVParams::Inst().Port = _chats->Port();
    AV::Logout();  // it still looks for another port
}

// ---- the servers

void RandomPlayer::StartServers(int roomsPort, int chatsPort) {
    _rooms.emplace(roomsPort, BattleLeaders(records));
    _chats.emplace(chatsPort, records);
}

void RandomPlayer::KillServers(float seconds) {
    Note("the servers are killed");
    // Read before the servers are gone. The new ones take the same ports, so what the game has
    // been told about them stays true.
    const int roomsPort = _rooms->Port(), chatsPort = _chats->Port();
    _rooms.reset();
    _chats.reset();
    // The game runs on without servers in this time, which is why AwaitOthers looks whether they
    // exist.
    Pass(seconds);
    StartServers(roomsPort, chatsPort);
}

void RandomPlayer::MakeRich(const std::vector<Text>& userIds) const {
    // Works on the servers' folder through a Players of its own, and saves once after the last
    // change.
    Players players(records);
    for (const Text& userId : userIds) {
        Player& player = players.Open(userId.Str(), Identifys::GetDeviceId());
        player.Set("Exp", 150'000);
        player.Set("Gold", 3'000'000);
        player.Set("Diamond", 20'000);
        player.AddPlane("B08");
    }
    players.Save();
}

void RandomPlayer::AwaitOthers() {
    if (_rooms) _rooms->Update();
    if (_chats) _chats->Update();
    Newcomer::AwaitOthers();
}

// ---- what he does

void RandomPlayer::Note(const Text& deed) {
    // The time is in seconds with two decimals.
    _deeds.push_back(Format("{0:F2} {1}", Minutes() * 60, deed));
    Log::Info(_deeds.back());
    // One deed comes in and at most one goes out, so the list never holds more than 40 after a
    // call.
    if (_deeds.size() > Remembered) _deeds.pop_front();
}

Text RandomPlayer::LastDeeds() const { return Join(std::vector<Text>(_deeds.begin(), _deeds.end()), "\n"); }

void RandomPlayer::Pass(float seconds) {
    // The last frame takes what is left: 0.05 seconds become one frame of 0.033 and one of 0.017.
    // Zero or less runs none.
    for (; seconds > 0; seconds -= LongestFrame) Run(std::min(seconds, LongestFrame));
}

// In 15 of 100 cases he aims at no control, and likewise when none can be seen.
void RandomPlayer::TapSomewhere() { Touch(random.Chance(0.85f) ? ChooseControl() : nullptr); }

bool RandomPlayer::TapOne(std::string_view name) {
    const SceneObject* control = ChooseControl(name);
    if (control) Touch(control);
    return control;
}

/// Anywhere, if no control is given.
void RandomPlayer::Touch(const SceneObject* control) {
    const Vector2 screen = ScreenSize();
    const Vector2 from = control ? PlaceOf(*control) : Vector2(random.Unit(), random.Unit()) * screen;
    // One touch in ten becomes a stroke of up to half the screen along each axis, which may end
    // beyond its edge.
    const Vector2 way =
        random.Chance(0.1f) ? Vector2(random.Unit() - 0.5f, random.Unit() - 0.5f) * screen : Vector2::Zero;
    // Noted before the touch, so that if this brings the game down, its cause is the last deed.
    // The place is given as a share of the screen and does not depend on its size.
    Note(Format("{0} at {1:F3} {2:F3}{3}", control ? PathOf(*control) : Text("somewhere"), from.x / screen.x,
                from.y / screen.y, way == Vector2::Zero ? "" : ", with a stroke"));
    Input::Feed({.kind = InputKind::TouchDown, .position = from});
    // Each event gets a frame of its own, so that the game sees the finger go down, move and lift
    // one after the other.
    Pass(0.03f);
    if (way != Vector2::Zero) {
        Input::Feed({.kind = InputKind::TouchMove, .position = from + way});
        Pass(0.03f);
    }
    Input::Feed({.kind = InputKind::TouchUp, .position = from + way});
    Pass(0.03f);
    // Looks at what is selected now, not at what was aimed at, so a tap elsewhere also leads to
    // writing while a field stays selected.
    if (const SceneObject* touched = Selection::Current(); touched && touched->Get<InputField>())
        WriteSomething();
}

void RandomPlayer::WriteSomething() {
    // An ordinary word, a very wide one, an unclosed tag before Chinese characters, a digit and a
    // lone blank.
    constexpr const char* Texts[] = {"Hello", "WWWWWWWWWWWWWWWW", "<b>天空", "7", " "};
    const Text text = Texts[random.Range(0, static_cast<int>(std::size(Texts)))];
    Note("he writes " + text);
    Input::Feed({.kind = InputKind::Text, .text = text});
    if (random.Chance(0.5f)) PressKey("Return");
}

const SceneObject* RandomPlayer::ChooseControl(std::string_view name) {
    std::vector<const SceneObject*> seen;
    // The draw is an index into this list, so the order in which the controls are found matters
    // for repeating a game. Sees is asked last, after the plain conditions.
    for (const Control* control : Scenes::FindAll<Control>())
        if (control->IsRunning() && control->IsInteractable() &&
            (name.empty() || control->Object()->Name() == name) && Sees(*control->Object()))
            seen.push_back(control->Object());
    return seen.empty() ? nullptr : seen[static_cast<size_t>(random.Range(0, static_cast<int>(seen.size())))];
}

void RandomPlayer::BeginMission(GameMode mode, std::optional<TerrainName> terrain) {
    // Six terrains, from 0 to 5; nothing is drawn when the caller names one.
    if (!terrain) terrain = static_cast<TerrainName>(random.Range(0, 6));
    Note(Format("he begins a battle: {0} over {1}", ToText(mode), ToText(*terrain)));
    UserProfile::TakeSnapshot();
    Photon::PhotonHelper::CreatSinglePlayerRoomForGameMode(mode, *terrain,
                                                           {{Photon::RoomPropertyKey::MissionID, 1}});
}

void RandomPlayer::SearchFor(GameMode mode) {
    Note(Format("he searches for opponents: {0}", ToText(mode)));
    Photon::PhotonHelper::NormalAutoMatch(mode, ActMode::None, 0);
    PageMgr::ShowBasePage<PopPage_Versus>(mode);
}

// ---- the way home

void RandomPlayer::Rest() {
    constexpr float Longest = 12;  // minutes: nobody can give up a battle against others
    Note("he rests");
    Wait(5);
    // The condition also acts: each time it is asked, he presses whatever leads out next. He is
    // home when the hangar is there, the search is closed and no answer from a server is awaited.
    const auto isHome = [this] {
        LeaveBattle();
        return IsInHangar() && !PageMgr::IsPageActice("PopPage_Versus") && !IsServerAsked();
    };
    WaitFor("the hangar", isHome, Longest);
    GoHome();
    CheckAll();
}

void RandomPlayer::LeaveBattle() {
    // Leaving a search is tried first. Without a battle, or with one that is already over, there
    // is nothing to press.
    if (Press("PopPage_Versus", "Back") || !IsInBattle() || BattleManager::IsGameOver()) return;
    // These two would lie over the buttons needed below.
    for (const char* page : {"PopPage_ControlPage", "PopPage_CalibratePage"}) PageMgr::Hide(page);
    if (Press("PopPage_PausePage", "Surrender")) return;
    // Leaving takes more than one call: the first opens the page with the question, and the next
    // finds it and presses its button. The answer is therefore tried before the button that opens
    // it.
    if (TutorialController::Exist())
        Press("PopPage_SkipTutorial", "Skip") || Press("HUDTutorialPage_UGUI", "Skip");
    else
        Press("HUDPage", "Pause");
}

void RandomPlayer::GoHome() {
    if (CameraCloseUp::Inst()->IsCloseUp) CameraCloseUp::Inst()->Action();
    PageMgr::ShowBasePage("MainPage");
    Wait(1);
    WaitFor("the end of all pages over the hangar", [] {
        PageMgr::ShowBasePage("MainPage");  // what he has tapped may open another one late
        bool isAlone = true;
        for (AbstractPage* page : Scenes::FindAll<AbstractPage>()) {
            if (!page->Shown() || page->PageName() == "MainPage") continue;
            // A page that has just been hidden still counts as shown in this look, so the wait
            // ends with a later one that finds nothing but the main page.
            isAlone = false;
            page->Hide();
        }
        return isAlone;
    });
}

void RandomPlayer::CheckHangar() {
    for (const char* page : {"MaskPage", "LoadingPage", "CloseUpPage", "MapUIPage"})
        if (PageMgr::IsPageActice(page)) throw Error(Format("{0} stays", page));
    // The page may still be coming in, so it gets 0.1 minutes, 6 seconds, to become usable.
    const auto isUsable = [] {
        const AbstractPage* page = PageMgr::GetPage("MainPage", nullptr, false);
        return page && page->IsFinishedBringIn() && page->Object()->IsActive();
    };
    WaitFor("a page that can be used", isUsable, 0.1f);
    if (CameraCloseUp::Inst()->IsCloseUp) throw Error("the camera is that of the close-up");
    const auto* camera = Han::Inst()->Object()->GetInChildren<Camera>(true);
    if (!camera->IsRunning()) throw Error("the hangar is not drawn");
}

/// A battle that he has left may go on for a while, and change his records when it ends.
void RandomPlayer::CheckAll() {
    constexpr double Longest = 1.1;  // minutes
    CheckHangar();
    // Waits at most 66 seconds for the rooms to become idle, and goes on even if they have not.
    for (const double latest = Minutes() + Longest; !_rooms->IsIdle() && Minutes() < latest;) Wait(1);
    // Rest comes back to this method when he is home again, so the checks below are made there and
    // not in the middle of a battle.
    if (!IsInHangar()) return Rest();  // a friendly battle has begun, for which he has called
    CheckGoods();
    errors.Check();
}
