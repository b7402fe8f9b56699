/*
 * Plays the game like a restless user, to find out what breaks when somebody taps too early,
 * leaves too soon or loses the connection. After a hasty beginning, Play draws one episode after
 * the other at random, and follows each with the ordinary things: a new name, a chat message,
 * purchases, a search and an attack. These show whether the episode has left the game in a usable
 * state. Whatever differs from what he expects is thrown as an Error. While another player takes
 * part, AwaitOthers keeps that player's connection going.
 */
#include "tests/pilots/Stranger.h"

#include <algorithm>
#include <regex>

#include "engine/data/Texts.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/ui/Label.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/PlaneEventCode.h"
#include "game/battle/net/RoomPropertyKey.h"
#include "game/battle/results/PopPage_GameOverPage.h"
#include "game/battle/tutorial/TutorialController.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/UnitActionBase.h"
#include "game/boot/Level2.h"
#include "game/boot/Utils.h"
#include "game/chat/AV.h"
#include "game/chat/AVChatMessageHandler.h"
#include "game/chests/ChestWorkflows.h"
#include "game/common/Identifys.h"
#include "game/common/LanguageManager.h"
#include "game/config/MissionFacts.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/player/net/RPCModelServer.h"
#include "game/tutorial/TutorialMgr.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/UGUIDialogPage.h"
#include "tests/game/chat/ChatDevice.h"
#include "tests/pilots/HangarErrands.h"
#include "tests/pilots/LowFlyer.h"
#include "tests/pilots/MapErrands.h"
#include "tests/pilots/Pupil.h"
#include "tests/pilots/StoreErrands.h"

using namespace engine;

namespace {

// The id under which the second player enters the room. He gets riches under the same id.
constexpr const char* Companion = "companion";
constexpr const char* Base = "Picture";  // what one taps of a base on the map

const UnitActionBase* Plane() {
    // Null outside a battle and while the player has no unit, so callers test the result before
    // they use it.
    const UnitManager* player =
        BattlefieldUnitsMgr::Exist() ? BattlefieldUnitsMgr::Inst()->PlayerUnitManager.Get() : nullptr;
    return player ? player->Action.Get() : nullptr;
}

/// Whether he flies, or has a page that tells how he did.
bool SeesSomething() {
    const auto isShown = [](const AbstractPage* page) { return page->Shown(); };
    return (Plane() && Plane()->IsAlive()) ||
           std::ranges::any_of(Scenes::FindAll<PopPage_GameOverPage>(), isShown);
}

bool IsFighting() { return BattleManager::Exist() && !BattleManager::IsGameOver(); }

bool IsInRoom() { return Photon::GameRoomMgr::Inst()->InRoom(); }

bool IsAsked(const char* title) {
    const auto* dialog = dynamic_cast<UGUIDialogPage*>(PageMgr::GetPage("ConfirmPage", nullptr, false));
    // Different questions share this page, and only the title tells them apart. It is compared in
    // the language that is set now.
    return dialog && dialog->Shown() && dialog->Title == LanguageManager::GetValue(title);
}

/// All texts but those that tell how much time is left, and the sign "New", which goes once it was seen.
Text TextsOn(const AbstractPage& page) {
    // Finds "2d", "5h" or "03:15" anywhere in a text, which is then left out as a whole. In
    // "5days" the d is no match, as the word goes on after it.
    static const std::regex time("[0-9]+([dhms]\\b|:[0-9]{2})");
    const Text isNew = LanguageManager::GetValue("NewPlane");
    std::vector<Text> texts;
    for (const Label* label : page.Object()->GetAllInChildren<Label>(false))
        if (label->Text() != isNew && !std::regex_search(label->Text().Str(), time))
            texts.push_back(label->Text());
    return Join(texts, " | ");
}

}  // namespace

void Stranger::Play(double minutes) {
    // Two of the episodes are listed twice, so each of them makes up a quarter of the draws, and
    // the others an eighth.
    constexpr void (Stranger::* Episodes[])() = {
        &Stranger::TapAhead, &Stranger::TapAhead,     &Stranger::TurnBack,   &Stranger::FlyLow,
        &Stranger::FlyLow,   &Stranger::ComeBackLate, &Stranger::LoseSearch, &Stranger::HearOfOtherDevice};
    // Looked at only between two rounds: the hasty beginning counts towards the time, but a round
    // that has begun is played to its end.
    const double end = Minutes() + minutes;
    BeginHastily();
    while (Minutes() < end) {
        (this->*Episodes[random.Range(0, static_cast<int>(std::size(Episodes)))])();
        Rest();
        DoMainThings();
    }
}

void Stranger::AwaitOthers() {
    // The second player runs in this same process and has no loop of his own, so he gets his turn
    // whenever this one waits.
    if (_companion) _companion->Update();
    RandomPlayer::AwaitOthers();
}

// ---- the episodes

/// He skips the first flight, and loses one battle after the other without a pause.
void Stranger::BeginHastily() {
    Note("he skips the first flight");
    WaitFor("the first flight", &TutorialController::Exist);
    // Leaving is tried again with each check, until the hangar is open.
    const auto isHome = [this] {
        LeaveBattle();
        return Level2::IsOpen();
    };
    WaitFor("the hangar", isHome);
    for (int rounds = random.Range(1, 5); rounds > 0; --rounds) {
        random.Chance(0.5f) ? TapAhead() : TurnBack();
        Rest();
    }
    FollowGuide();
    ProfileMgr::LocalUserProfile().SetIsControlPad(true);
    for (int battles = random.Range(1, 6); battles > 0; --battles) Attack();
    TapAhead();
    Rest();
    Attack();
    MakeRich({Identifys::UserId(), Companion});
    ComeBack(Minutes() + 1);
}

/// Until he has begun the first battle, which he gives up.
void Stranger::FollowGuide() {
    Note("he follows the guide");
    LetFly<Pupil>();
    WaitFor(
        "the first attack", [] { return TutorialMgr::Inst()->IsComplete(TutorialStage::EnterBattlefield); },
        3);
    Rest();
}

void Stranger::TapAhead() {
    constexpr const char* Doors[] = {"Lab",    "Store",   "Missile", "Cannon",
                                     "Social", "Profile", "Tasks",   "Activities"};
    const char* door = Doors[random.Range(0, static_cast<int>(std::size(Doors)))];
    Note(std::string("he taps ahead, beginning with ") + door);
    Press("MainPage", door);
    isCalm = false;
    for (int taps = random.Range(5, 40); taps > 0; --taps) {
        // Each tap is followed by the three signs below, each with a chance of 3 in 10. They lead
        // him on or back, so he doesn't stay on one page.
        TapSomewhere();
        Pass(random.Range(0.0f, 0.4f));
        for (const char* sign : {"Go", "Attack", "Back"})
            if (random.Chance(0.3f) && TapOne(sign)) Pass(random.Range(0.0f, 0.4f));
    }
    isCalm = true;
    // After so many hasty taps, an open page may show something outdated; this is where it would
    // be noticed.
    ComparePages();
}

/// On his way to a battle he turns back, before he has seen what his last tap begins.
void Stranger::TurnBack() {
    Note("he turns back");
    for (const char* step : {"Map", Base, "Attack"}) {
        TapOne(step);
        // With a chance of 4 in 10 he stops after a step, so he taps a base in 60 of 100 cases and
        // "Attack" in 36. Breaking off skips the wait, and "Back" then follows within half a
        // second, while the last tap may still be taking effect.
        if (random.Chance(0.4f)) break;
        Pass(1.5f);
    }
    Pass(random.Range(0.0f, 0.5f));
    TapOne("Back");
    Pass(1);
    // The dialog belongs to a base on the map. If it is up without the map, it has opened after he
    // went back.
    if (PageMgr::IsPageActice("MapDialog_Common") && !PageMgr::IsPageActice("MapUIPage"))
        throw Error("a base can be attacked in the hangar");
}

/// Mostly where he has a carrier.
void Stranger::FlyLow() {
    const auto missions = MissionFacts::All();
    // Only the mode of the drawn mission is used, so a mode with many missions comes up more
    // often.
    const GameMode mode =
        missions[static_cast<size_t>(random.Range(0, static_cast<int>(missions.size())))].mode;
    BeginMission(mode, random.Chance(0.6f) ? std::optional(TerrainName::HY) : std::nullopt);
    WaitFor("the battle", &IsInBattle, 2);
    LetFly<LowFlyer>();
    FlyOn(60);
}

/// Others fight on while he is away, at times when he has only one plane left.
void Stranger::ComeBackLate() {
    SearchFor(GameMode::PHOTON_VER_2V2);
    MeetCompanion();
    LowFlyer* pilot = LetFly<LowFlyer>();
    // If he dives, he flies on second by second until he has one life left or the battle is over.
    // Otherwise he goes away at once with what he has.
    pilot->dives = random.Chance(0.7f);
    while (pilot->dives && IsFighting() && !(Plane() && Plane()->LifeCount == 1)) FlyOn(1);
    // Switched off before he goes, or he would dive with his last plane once he is back.
    pilot->dives = false;
    const float seconds = random.Range(18.0f, 30.0f);
    Note(Format("he is away for {0:F0} seconds", seconds));
    BeAway(seconds);
    if (random.Chance(0.5f)) StartAgain();
    FlyOn(40);
    // Until here the second player has to stay, as he is served only while this is set.
    _companion.reset();
}

/// The connection breaks while he reads something else.
void Stranger::LoseSearch() {
    SearchFor(GameMode::PHOTON_VER_1V1);
    // He must have reached a room first, so that the error strikes a search that is under way.
    WaitFor("a room", &IsInRoom);
    // Handed straight to the handler, so the game learns of the error before the servers go.
    RPCModelServer::Inst()->ProcessError(Json::List{"-34400", ""});
    KillServers(3);
    WaitFor("the end of his search", [] { return !PageMgr::IsPageActice("PopPage_Versus"); });
}

/// He is asked whether to quit when somebody begins to play elsewhere with his account.
void Stranger::HearOfOtherDevice() {
    // The notice can reach only a game that is connected, so the second device has to wait for
    // that.
    WaitFor("the chats", &AV::Connected);
    Note("he plays elsewhere, too");
    PressKey("Escape");
    ChatDevice other(ChatsPort(), Identifys::UserId(), Identifys::DeviceSecret());
    // The other device lives only in this method, and moves on only when it is updated here, once
    // for each check.
    const auto hears = [&] {
        other.Update();
        return IsAsked("KickedByApp");
    };
    WaitFor("the notice that he plays elsewhere", hears, 0.5f);
    ComeBack(Minutes() + 1);
}

// ---- what the game is about

void Stranger::DoMainThings() {
    // The name comes before the chat, so Speak also checks that others see him under the new one.
    ChangeName();
    Speak();
    Buy();
    Search();
    Attack();
}

void Stranger::Attack() {
    Note("he attacks a base");
    LetFly<LowFlyer>()->dives = true;
    HangarErrands(*this, _diary).TakeBestPlane();
    GoTo("MapUIPage", "MainPage", "Map");
    Wait(1);
    MapErrands(*this, _diary).Attack(true);
    errors.Check();
    GoTo("MainPage", "MapUIPage", "Back");
}

void Stranger::Search() {
    Note("he searches for an opponent");
    GoTo("PopPage_ChoosePvpPage", "MainPage", "Pvp");
    GoTo("PopPage_Versus", "PopPage_ChoosePvpPage", "Duel");
    // Being in a room is enough here; he doesn't wait for a battle.
    WaitFor("a room", &IsInRoom);
    Rest();
}

/// Goods and a chest.
void Stranger::Buy() {
    Note("he buys");
    const int diamonds = UserProfile::Inst()->Diamond();
    StoreErrands(*this, _diary, false).Run();
    // This counts on the riches he was given at the beginning. With few diamonds the errands may
    // leave them untouched, and that would be taken for a failure.
    if (UserProfile::Inst()->Diamond() == diamonds) throw Error("he can't buy anything");
}

void Stranger::ChangeName() {
    constexpr const char* Names[] = {"Mari Contreras", "Premier Daniel", "Anna Zischke", "Ben", "Fay"};
    const Text name = Names[random.Range(0, static_cast<int>(std::size(Names)))];
    // The draw may hit the name that he already has, and then a change would prove nothing.
    if (UserProfile::Inst()->UserAlias == name) return;
    Note("he changes his name to " + name);
    GoTo("PopPage_SettingPage", "MainPage", "Settings");
    GoTo("Setting_ChangeNamePage", "Setting_Settings", "Rename");
    Write("Setting_ChangeNamePage", "Window/Name", name);
    Press("Setting_ChangeNamePage", "Right");
    Leave("PopPage_SettingPage", "Close");
    if (UserProfile::Inst()->UserAlias != name) throw Error("his name is " + UserProfile::Inst()->UserAlias);
}

void Stranger::Speak() {
    constexpr const char* Sentences[] = {"This is a bit cheaper", "let's fly", "I think I keep it",
                                         "premier dans la ligue", "у них уйдёт час"};
    const Text sentence = Sentences[random.Range(0, static_cast<int>(std::size(Sentences)))];
    Note("he says " + sentence);
    GoTo("SocialPage", "MainPage", "Social");
    Press("SocialPage", "Global");
    Write("Social_Global", "Write/Text", sentence);
    PressKey("Return");
    Wait(2);
    const auto& heard = AVChatMessageHandler::Inst()->GlobalMessages;
    // What he says has to come back through the chat, so an empty list means that it got lost on
    // the way.
    if (heard.empty()) throw Error("nobody hears what he says");
    // He may have begun to write something before.
    if (!heard.back()->TextContent.Str().ends_with(sentence.Str()))
        throw Error("one hears " + heard.back()->TextContent);
    if (heard.back()->SendAlias != UserProfile::Inst()->UserAlias)
        throw Error("he speaks as " + heard.back()->SendAlias);
    Leave("SocialPage", "Back");
}

// ---- what he needs for that

void Stranger::FlyOn(float seconds) {
    constexpr float Step = 0.5f, Longest = 12;  // seconds
    // Lost adds up the time without a living plane or a page of results, and falls back to 0 as
    // soon as he sees one of them. Short gaps, as between two planes, are allowed; the error comes
    // at 12.5 seconds.
    for (float lost = 0; seconds > 0 && IsFighting(); seconds -= Step) {
        Pass(Step);
        lost = SeesSomething() ? 0 : lost + Step;
        if (lost > Longest) throw Error("the sky stays empty, and he sees" + ShownPages());
    }
}

/// Another player joins his battle, and does nothing there.
void Stranger::MeetCompanion() {
    using Photon::RoomOperation, Photon::PlayerPropertyKey;
    _companion.emplace(RoomsPort(), Companion, "");
    // The other player joins by the room's name, so this one has to be in the room before.
    WaitFor("a room", &IsInRoom);
    _companion->Tell(RoomOperation::Introduce, Text(Companion),
                     RoomProperties{{PlayerPropertyKey::Plane, Text("C01")},
                                    {PlayerPropertyKey::Cannon, Text("C2")},
                                    {PlayerPropertyKey::Missile, Text("M2")}});
    _companion->Tell(RoomOperation::JoinRoom, Photon::GameRoomMgr::Inst()->RoomName, false);
    const auto begins = [this] {
        // He is a mere connection, without a game that would load a scene and report it. These
        // events do so for him, and are sent again with each check until the battle begins.
        for (const uint8_t done :
             {Photon::PlaneEventCode::ChangeSceneState, Photon::PlaneEventCode::LoadingSceneUnloaded})
            _companion->Tell(RoomOperation::Event, done, uint8_t{1});
        return IsInBattle();
    };
    WaitFor("the battle", begins, 2);
}

void Stranger::BeAway(float seconds) {
    constexpr float Step = 0.1f;
    Scenes::TellPause(true);
    // While the game is paused, the clock is moved by hand: 20 seconds take about 200 rounds. Each
    // gives the others their turn, so the battle goes on without him.
    for (; seconds > 0; seconds -= Step) {
        Time::BeginFrame(Step, 0);
        AwaitOthers();
    }
    Scenes::TellPause(false);
}

/// The device has closed the game meanwhile. He returns to his battle, if it goes on.
void Stranger::StartAgain() {
    Note("he starts the game again");
    ZQ::Utils::LoadToLevel1();
    WaitFor("the login", [] { return Scenes::IsLoaded("Level1"); });
    // His battle may have ended meanwhile, and then the hangar opens instead. FlyOn returns at
    // once in that case.
    WaitFor("his battle", [] { return BattleManager::Exist() || Level2::IsOpen(); });
}

/// Each open page shows what it shows when opened anew. Dialogs don't count, since each asks only once.
void Stranger::ComparePages() {
    Wait(3);  // until the server has answered everything
    // Pages are compared only in the hangar; in a battle, what they show changes by itself.
    if (!Level2::IsOpen() || BattleManager::Exist()) return;
    if (ChestWorkflows::IsInOpenChestPageProcess()) ReadNews();
    for (AbstractPage* page : Scenes::FindAll<AbstractPage>()) {
        const PageType type = page->Type();
        // Leaves out pages that are still coming in, those that show a tab inside them, and
        // dialogs.
        if (!page->IsFinishedBringIn() || page->CurrentShownTabPage() || type == PageType::PopPage) continue;
        // Name, type and parameter are taken before the page is hidden, so that it opens again in
        // the same way.
        const Text name = page->PageName(), before = TextsOn(*page);
        const PageParam param = page->Param;
        page->Hide();
        Wait(1);
        page->Show(name, type, param);
        Wait(2);
        // A difference means that the open page had missed a change, or that opening it anew shows
        // something else.
        if (const Text now = TextsOn(*page); now != before)
            throw Error(Format("{0} shows\n{1}\nand when opened anew\n{2}", name, before, now));
    }
}
