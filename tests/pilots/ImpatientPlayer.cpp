#include "tests/pilots/ImpatientPlayer.h"

#include "engine/data/Format.h"
#include "engine/data/Texts.h"
#include "engine/input/Input.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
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
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/boot/Utils.h"
#include "game/chat/AV.h"
#include "game/chat/AVParams.h"
#include "game/common/DataAsset.h"
#include "game/common/Identifys.h"
#include "game/hangar/hall/CameraCloseUp.h"
#include "game/hangar/hall/Han.h"
#include "game/player/UserProfile.h"
#include "game/player/net/RPCModelServer.h"
#include "game/ui/pages/PageMgr.h"
#include "localserver/battle/rooms/BattleLeaders.h"
#include "localserver/player/Players.h"
#include "localserver/social/RivalLife.h"

using namespace engine;

namespace {

constexpr float LongestFrame = 1 / 30.0f;
constexpr size_t Remembered = 40;  // deeds

bool IsInBattle() { return BattlefieldUnitsMgr::Exist() && BattlefieldUnitsMgr::Inst()->Player(); }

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

ImpatientPlayer::ImpatientPlayer(uint32_t seed)
    : _records(Files::PersistentFolder() + "/players"), _random(seed) {
    Random::Shared().Seed(seed);
    StartServers();
    DataAsset<PhotonParams>("PhotonParams").Port = _rooms->Port();
    AVParams::Inst().Port = _chats->Port();
    AV::Logout();  // it still looks for another port
    BecomeRich();
}

/// So that most pages are open to him, and to the other player.
void ImpatientPlayer::BecomeRich() {
    _other = "tablet";
    Players players(_records);
    for (const Text& userId : {Identifys::UserId(), _other}) {
        Player& player = players.Open(userId.Str(), Identifys::GetDeviceId());
        player.Set("Exp", 150'000);
        player.Set("Gold", 3'000'000);
        player.Set("Diamond", 20'000);
    }
    players.Save();
    ComeBack(Minutes() + 1);
}

void ImpatientPlayer::StartServers(int roomsPort, int chatsPort) {
    _rooms.emplace(roomsPort, BattleLeaders(_records));
    _chats.emplace(chatsPort, _records);
}

/// Nobody answers until they are there again, and then nobody knows of the battles that went on.
void ImpatientPlayer::KillServers() {
    Note("the servers are killed");
    const int roomsPort = _rooms->Port(), chatsPort = _chats->Port();
    _rooms.reset();
    _chats.reset();
    Pass(_random.Range(0.0f, 10.0f));
    StartServers(roomsPort, chatsPort);
}

/// The other player logs in, and plays until the device is given back.
void ImpatientPlayer::LendDevice() {
    const Text next = std::exchange(_other, Identifys::UserId());
    Note(next + " logs in");
    ZQ::Utils::SwitchAccount(next);
    WaitFor("the login", [] { return Scenes::IsLoaded("Level1"); });
    Rest();
}

void ImpatientPlayer::Play(double minutes) {
    const double end = Minutes() + minutes;
    while (Minutes() < end) {
        TapAround();
        Rest();
        if (_random.Chance(0.1f)) TryBattle();
        if (_random.Chance(0.2f)) TryTeam();
        if (_random.Chance(0.1f)) LendDevice();
    }
}

void ImpatientPlayer::Note(const Text& deed) {
    _deeds.push_back(Format("{0:F2} {1}", Minutes() * 60, deed));
    if (_deeds.size() > Remembered) _deeds.pop_front();
}

Text ImpatientPlayer::LastDeeds() const {
    return Join(std::vector<Text>(_deeds.begin(), _deeds.end()), "\n");
}

void ImpatientPlayer::AwaitOthers() {
    if (_rooms) _rooms->Update();
    if (_chats) _chats->Update();
    Newcomer::AwaitOthers();
}

float ImpatientPlayer::Lateness() {
    constexpr float Latest = 3;  // seconds
    return _isCalm ? 0 : _random.Range(0.0f, Latest);
}

/// The connection breaks before the server hears anything, or before the game does.
HttpServer::Answer ImpatientPlayer::Answer(const HttpServer::Request& request) {
    const HttpServer::Answer lost{"lost", 503};
    if (!_rooms) return lost;
    if (_isCalm || !_random.Chance(0.05f)) return Newcomer::Answer(request);
    Note("the connection is lost");
    if (_random.Chance(0.5f)) Newcomer::Answer(request);
    return lost;
}

void ImpatientPlayer::Pass(float seconds) {
    for (; seconds > 0; seconds -= LongestFrame) Run(std::min(seconds, LongestFrame));
}

void ImpatientPlayer::TapAround() {
    _isCalm = false;
    for (int taps = _random.Range(5, 60); taps > 0; --taps) {
        if (_random.Chance(0.01f)) BeInterrupted();
        TapSomewhere();
        Pass(_random.Range(0.01f, 0.4f));
    }
    _isCalm = true;
}

void ImpatientPlayer::BeInterrupted() {
    if (_random.Chance(0.2f)) return KillServers();
    if (_random.Chance(0.3f)) {
        Note("the server says \"Reload\"");
        return RPCModelServer::Inst()->ProcessError(Json::List{"-32006", "Please log in again"});
    }
    Note("he is called away");
    Scenes::TellPause(true);
    Pass(_random.Range(0.0f, 2.0f));
    Scenes::TellPause(false);
}

void ImpatientPlayer::TapSomewhere() {
    const Vector2 screen = ScreenSize();
    const SceneObject* control = _random.Chance(0.85f) ? ChooseControl() : nullptr;
    const Vector2 from = control ? PlaceOf(*control) : Vector2(_random.Unit(), _random.Unit()) * screen;
    const Vector2 way =
        _random.Chance(0.1f) ? Vector2(_random.Unit() - 0.5f, _random.Unit() - 0.5f) * screen : Vector2::Zero;
    Note(Format("{0} at {1:F3} {2:F3}{3}", control ? PathOf(*control) : Text("somewhere"), from.x / screen.x,
                from.y / screen.y, way == Vector2::Zero ? "" : ", with a stroke"));
    Input::Feed({.kind = InputKind::TouchDown, .position = from});
    Pass(0.03f);
    if (way != Vector2::Zero) {
        Input::Feed({.kind = InputKind::TouchMove, .position = from + way});
        Pass(0.03f);
    }
    Input::Feed({.kind = InputKind::TouchUp, .position = from + way});
    Pass(0.03f);
    if (const SceneObject* touched = Selection::Current(); touched && touched->Get<InputField>()) Write();
}

void ImpatientPlayer::Write() {
    constexpr const char* Texts[] = {"Hello", "WWWWWWWWWWWWWWWW", "<b>天空", "7", " "};
    const Text text = Texts[_random.Range(0, static_cast<int>(std::size(Texts)))];
    Note("he writes " + text);
    Input::Feed({.kind = InputKind::Text, .text = text});
    if (_random.Chance(0.5f)) return;
    Input::Feed({.kind = InputKind::KeyDown, .text = "Return"});
    Pass(0.03f);
    Input::Feed({.kind = InputKind::KeyUp, .text = "Return"});
}

/// None when none is on the screen.
const SceneObject* ImpatientPlayer::ChooseControl() {
    std::vector<const SceneObject*> seen;
    for (const Control* control : Scenes::FindAll<Control>())
        if (control->IsRunning() && control->IsInteractable() && IsOnScreen(PlaceOf(*control->Object())))
            seen.push_back(control->Object());
    return seen.empty() ? nullptr
                        : seen[static_cast<size_t>(_random.Range(0, static_cast<int>(seen.size())))];
}

/// Whatever he is in has to lead back to the hangar.
void ImpatientPlayer::Rest() {
    constexpr float Longest = 12;  // minutes: nobody can give up a battle against others
    Note("he rests");
    Wait(5);
    const auto isHome = [this] {
        LeaveBattle();
        return IsInHangar() && !PageMgr::IsPageActice("PopPage_Versus") && !IsServerAsked();
    };
    WaitFor("the hangar", isHome, Longest);
    GoHome();
    CheckAll();
}

/// Presses whatever ends a battle, or the search for one.
void ImpatientPlayer::LeaveBattle() {
    if (Press("PopPage_Versus", "Back") || !IsInBattle() || BattleManager::IsGameOver()) return;
    for (const char* page : {"PopPage_ControlPage", "PopPage_CalibratePage"}) PageMgr::Hide(page);
    if (Press("PopPage_PausePage", "Surrender")) return;
    if (TutorialController::Exist())
        Press("PopPage_SkipTutorial", "Skip") || Press("HUDTutorialPage_UGUI", "Skip");
    else
        Press("HUDPage", "Pause");
}

void ImpatientPlayer::GoHome() {
    if (CameraCloseUp::Inst()->IsCloseUp) CameraCloseUp::Inst()->Action();
    PageMgr::ShowBasePage("MainPage");
    Wait(1);
    WaitFor("the end of all pages over the hangar", [] {
        PageMgr::ShowBasePage("MainPage");  // what he has tapped may open another one late
        bool isAlone = true;
        for (AbstractPage* page : Scenes::FindAll<AbstractPage>()) {
            if (!page->Shown() || page->PageName() == "MainPage") continue;
            isAlone = false;
            page->Hide();
        }
        return isAlone;
    });
}

void ImpatientPlayer::TryBattle() {
    constexpr GameMode Modes[] = {GameMode::Map_Duel, GameMode::Map_Sweep, GameMode::DrGhost,
                                  GameMode::TUTORIAL, GameMode::PHOTON_VER_1V1};
    const auto mode = Modes[_random.Range(0, static_cast<int>(std::size(Modes)))];
    const auto terrain = static_cast<TerrainName>(_random.Range(0, 6));
    Note(Format("he begins a battle: {0}", ToText(mode)));
    if (mode == GameMode::TUTORIAL)
        TutorialController::LearnHowToFight();
    else if (mode == GameMode::PHOTON_VER_1V1) {
        Photon::PhotonHelper::NormalAutoMatch(mode, ActMode::None, 0);
        PageMgr::ShowBasePage<PopPage_Versus>(mode);
    } else
        Photon::PhotonHelper::CreatSinglePlayerRoomForGameMode(mode, terrain,
                                                               {{Photon::RoomPropertyKey::MissionID, 1}});
    WaitFor("the battle", &IsInBattle, 2);
    if (_random.Chance(0.5f)) TapAround();
    Rest();
}

/// He is in the chat, and most of the time in a team.
void ImpatientPlayer::TryTeam() {
    RivalLife::GoOn(_records);
    Press("MainPage", "Social");
    const bool isAlone = !UserProfile::Inst()->InTeam();
    Note(isAlone ? "he founds a team" : "he looks after his team");
    if (isAlone) {
        Press("Social_NoTeam", "Create");
        if (const AbstractPage* page = PageMgr::GetPage("Team_Create", nullptr, false))
            Press(*page->Object()->Find("Rules/Name"));
        Input::Feed({.kind = InputKind::Text, .text = "Larks"});
        Press("Team_Create", "Found");
    }
    TapAround();
    Rest();
}

void ImpatientPlayer::CheckHangar() {
    for (const char* page : {"MaskPage", "LoadingPage", "CloseUpPage", "MapUIPage"})
        if (PageMgr::IsPageActice(page)) throw Error(Format("{0} stays", page));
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
void ImpatientPlayer::CheckAll() {
    constexpr double Longest = 1.1;  // minutes
    CheckHangar();
    for (const double latest = Minutes() + Longest; !_rooms->IsIdle() && Minutes() < latest;) Wait(1);
    CheckGoods();
    _errors.Check();
}
