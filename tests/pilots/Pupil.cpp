/*
 * Plays by feeding touches, keys and tilt into the input, guided by what the pages show. Two
 * routines run side by side: Play looks at the screen, carries out one step to its end and looks
 * again, while EndPauses closes pages that would hold everything up. With the tutorial's page
 * there he flies, otherwise he looks round the hangar. Steer and Hold remember what is pushed and
 * touched, so each change can undo the one before, and LetGo has to follow when an attack ends.
 */
#include "tests/pilots/Pupil.h"

#include "engine/input/Input.h"
#include "engine/input/KeyStick.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/ui/KeyFinger.h"
#include "game/battle/flight/TouchJoyStick.h"
#include "game/battle/hud/HUDPage.h"
#include "game/battle/tutorial/TutorialController.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/UnitActionBase.h"
#include "game/battle/units/UnitHierarchyKeeper.h"
#include "game/tutorial/hangar_guide/HangarGuiderUICtl.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/pilots/Bearing.h"
#include "tests/pilots/Keys.h"
#include "tests/pilots/Newcomer.h"

using namespace engine;

namespace {

// Two fingers, so that he can steer and fire at the same time without one touch ending the other.
constexpr int StickFinger = 7, OtherFinger = 8;
constexpr const char* Cannon = "Right/PosAdapter/Container/FireBtns/CannonBtn";
constexpr const char* Missile = "Right/PosAdapter/Container/FireBtns/MissileBtn";

HUDPage* Hud() { return dynamic_cast<HUDPage*>(PageMgr::GetPage("HUDPage", nullptr, false)); }

const SceneObject* Find(const char* page, const char* element) {
    const AbstractPage* shown = PageMgr::GetPage(page, nullptr, false);
    // An element counts when its page has fully come in and it is active itself. Otherwise the
    // result is null, which lets callers use this as a test and as a search in one.
    const SceneObject* found = shown && shown->IsFinishedBringIn() ? shown->Object()->Find(element) : nullptr;
    return found && found->IsActive() ? found : nullptr;
}

void MoveFinger(InputKind kind, const Vector2& place, int finger = OtherFinger) {
    Input::Feed({.kind = kind, .finger = finger, .position = place});
}

/// What a dialog offers first.
const SceneObject* FindAnswer() {
    // A dialog with one button is tried before one with two, where the left button is taken.
    const SceneObject* answer = Find("ConfirmPage", "Window/Center");
    return answer ? answer : Find("ConfirmPage", "Window/Two/Left");
}

}  // namespace

void Pupil::Start() {
    StartRoutine(Play());
    StartRoutine(EndPauses());
}

/// Nobody has asked him to open these pages, and nothing goes on behind them.
Routine Pupil::EndPauses() {
    // The wait stands in the loop's step, so the first look comes at once and later ones after
    // each pause.
    for (;; co_await RealSeconds(slowness))
        if (Find("PopPage_SkipTutorial", "Window") || Find("PopPage_PausePage", "Window")) co_await GoBack();
}

Routine Pupil::Play() {
    if (means != Means::Keys) MoveFinger(InputKind::TouchDown, {}), MoveFinger(InputKind::TouchUp, {});
    for (;;) {
        co_await RealSeconds(slowness);
        // Fetched anew in each round, because the page comes and goes. Fly and what it calls rely
        // on it and run only when it was found.
        _signs =
            dynamic_cast<HUDTutorialPage_UGUI*>(PageMgr::GetPage("HUDTutorialPage_UGUI", nullptr, false));
        if (_signs)
            co_await Fly();
        else
            co_await LookRound();
    }
}

Routine Pupil::Fly() {
    // The order is one of urgency: the choice of controls, then a sign, then an enemy, then the
    // button that leads home. One step is done per call, and Play looks again before the next.
    if (Find("PopPage_ControlPage", "Window"))
        co_await Choose();
    else if (const SceneObject* sign = ShownSign())
        co_await Follow(sign->Name());
    else if (BattlefieldUnitsMgr::Inst()->IsPlayerEnemyExist())
        co_await Attack();
    else if (const SceneObject* home = Find("BattlefieldGuideDialog", "Guide/Button"))
        co_await Tap(home);
}

Routine Pupil::Tap(const SceneObject* element) {
    // A null element is simply not tapped, so the result of a search can be passed on unchecked.
    if (element) co_await Tap(Newcomer::PlaceOf(*element));
}

Routine Pupil::Tap(Vector2 place) {
    for (int taps = tapsTwice ? 2 : 1; taps > 0; --taps) {
        MoveFinger(InputKind::TouchDown, place);
        co_await RealSeconds(0.1f);
        MoveFinger(InputKind::TouchUp, place);
        // The pause after lifting keeps two taps apart; without it the second touch would follow
        // in the same frame.
        co_await RealSeconds(0.1f);
    }
}

Routine Pupil::GoBack() {
    HoldKey("Escape", true);
    // The key stays down for a moment so that at least one frame can see it held.
    co_await RealSeconds(0.1f);
    HoldKey("Escape", false);
}

/// In the hangar he listens, says his name, and taps where the finger points. When nothing leads on for a
/// while, he goes back.
Routine Pupil::LookRound() {
    constexpr int Patience = 6;
    const auto* finger = Scenes::Find<HangarGuiderUICtl>();
    // The count is taken out and set to zero here, and only the last branch puts it back, one
    // higher. Anything else he finds to do therefore starts his patience afresh.
    const int looks = std::exchange(_looks, 0);
    if (const SceneObject* answer = FindAnswer()) {
        co_await Tap(answer);
    } else if (Find("StoryDialog_UGUI", "Mask")) {
        co_await Tap(Newcomer::ScreenSize() / 2);
    } else if (const SceneObject* name = Find("Setting_ChangeNamePage", "Window/Name")) {
        co_await Tap(name);
        // The text goes to the field that the tap before has chosen, so the tap must come first.
        Input::Feed({.kind = InputKind::Text, .text = "Ana"});
        co_await RealSeconds(slowness);
        // Searched for only now, since the page may have changed during the pause.
        co_await Tap(Find("Setting_ChangeNamePage", "Window/Right"));
    } else if (looks > Patience) {
        co_await GoBack();
    } else {
        // Following the finger counts as well. Looks 0 to 6 end here and raise the count to 7; the
        // eighth in a row exceeds the patience and goes back.
        _looks = looks + 1;
        if (finger && finger->Object()->IsActive())
            co_await Tap(finger->Object()->Position().XY() - Vector2(0, 12));
    }
}

const SceneObject* Pupil::ShownSign() const {
    // With several signs active, the first in the page's list wins.
    for (const auto& sign : _signs->signs)
        if (sign.item->IsActive()) return sign.item;
    return nullptr;
}

Routine Pupil::Choose() {
    // With keys he takes the stick's card too, as only tilting has another one.
    const char* card = means == Means::Tilt ? "Window/Tilt" : "Window/Stick";
    co_await Tap(Find("PopPage_ControlPage", card));
    co_await RealSeconds(slowness);
    co_await Tap(Find("PopPage_ControlPage", "Window/Confirm"));
}

/// Does what the sign shows, for as long as it shows it. An enemy keeps him busy.
Routine Pupil::Follow(Text sign) {
    // An attack lasts until no enemy is left, and the sign is not followed afterwards: Play looks
    // again and finds whichever is shown then.
    if (BattlefieldUnitsMgr::Inst()->IsPlayerEnemyExist()) {
        co_await Attack();
        co_return;
    }
    constexpr double Patience = 6;  // then he tries again
    const double end = Time::SinceStart() + Patience;
    // True while the same sign is up and the time is not over. A stick pushed in vain is let go
    // after 6 seconds, and pushed again when Play comes round. The sign and the end are captured
    // as copies and stay fixed during the waits.
    const auto isShown = [this, sign, end] {
        return ShownSign() && ShownSign()->Name() == sign && Time::SinceStart() < end;
    };
    if (means == Means::Keys) {
        // Copied, because the page may name another key by the time this one has to be released.
        const Text key = _signs->Key;
        HoldKey(key, true);
        while (isShown()) co_await NextFrame();
        HoldKey(key, false);
    } else if (sign.Str().starts_with("Swipe")) {
        // A third of the screen's height in every direction, so sideways strokes are as long as
        // upright ones.
        const float reach = Newcomer::ScreenSize().y / 3;
        co_await Stroke(sign == "SwipeLeft"    ? Vector2(-reach, 0)
                        : sign == "SwipeRight" ? Vector2(reach, 0)
                                               : Vector2(0, -reach));
    } else if (sign == "FireMissile" || sign == "FireCannon") {
        co_await Tap(Hud()->Object()->Find(sign == "FireMissile" ? Missile : Cannon));
    } else {
        // Names not listed here push to the right.
        Steer(sign == "StickUp"                           ? Vector2(0, 0.8f)
              : sign == "StickLeft" || sign == "LeftTilt" ? Vector2(-0.8f, 0)
                                                          : Vector2(0.8f, 0));
        while (isShown()) co_await NextFrame();
        Steer({});
    }
}

Routine Pupil::Stroke(Vector2 way) {
    const Vector2 middle = Newcomer::ScreenSize() / 2;
    MoveFinger(InputKind::TouchDown, middle);
    // Moves at 0, 0.15 and so on to 0.9, seven frames in all; lifting the finger then covers the
    // rest of the way.
    for (float part = 0; part < 1; part += 0.15f) {
        co_await NextFrame();
        MoveFinger(InputKind::TouchMove, middle + way * part);
    }
    MoveFinger(InputKind::TouchUp, middle + way);
}

/// Turns towards the enemy by pushing the stick to its end, and fires whenever he sees him.
Routine Pupil::Attack() {
    // Asked in each round, since the battle can end during the waits below, and its manager with
    // it.
    while (BattlefieldUnitsMgr::Exist() && BattlefieldUnitsMgr::Inst()->IsPlayerEnemyExist()) {
        // His own plane may be missing while an enemy is there; then he just waits.
        if (BattlefieldUnitsMgr::Inst()->Player()) {
            const UnitManager& enemy = *BattlefieldUnitsMgr::Inst()->GetOtherUnits().front();
            const Vector2 aim =
                AnglesTo(*BattlefieldUnitsMgr::Inst()->Player(), enemy.Keeper->Model->Position());
            const auto push = [](float angle) {
                // Within 8 of the aim the stick stays in the middle, beyond it goes to the end: 5
                // gives 0, and -30 gives -1.
                return std::abs(angle) < 8 ? 0 : std::copysign(1.0f, angle);
            };
            Steer({push(aim.x), push(aim.y)});
            // Both angles count together: 15 and 15 make about 21 and are seen, 20 and 20 make
            // about 28 and are not.
            const bool isSeen = aim.Length() < 25;
            if (isSeen && Hud()->IsMissileReady) Hold(Missile);
            co_await Seconds(0.1f);
            // Takes the place of the missile's button, which has been held for the 0.1 seconds
            // between.
            Hold(isSeen ? Cannon : "");
        }
        co_await Seconds(0.3f);
    }
    LetGo();
}

void Pupil::Steer(const Vector2& push) {
    constexpr float Radius = 170;
    const HUDPage* hud = Hud();
    if (means == Means::Keys) {
        SteerWithKeys(push);
    } else if (means == Means::Tilt) {
        // The device rests at a pitch of 45 degrees, and a full push turns it by 20 either way: up
        // gives 65, down 25. At rest the vector is about (0, -0.71, -0.71), and its length stays 1
        // at every angle.
        const float roll = push.x * 20 * ToRadians, pitch = (45 + push.y * 20) * ToRadians;
        Input::Feed(
            {.kind = InputKind::Tilt,
             .tilt = {std::sin(roll), -std::sin(pitch) * std::cos(roll), -std::cos(pitch) * std::cos(roll)}});
    } else if (hud) {
        const Vector2 middle = hud->TouchJoyStick->RestrictRect.Center();
        // The finger goes down in the middle only when the stick was at rest; later pushes move
        // the same finger, and a push of zero lifts it. A push of 0.8 to the right puts it 136
        // from the middle.
        if (_push == Vector2()) MoveFinger(InputKind::TouchDown, middle, StickFinger);
        MoveFinger(push == Vector2() ? InputKind::TouchUp : InputKind::TouchMove, middle + push * Radius,
                   StickFinger);
    }
    // Kept for the next call, which learns from it whether the finger is already down.
    _push = push;
}

/// Touches a control, or none, in place of the one before.
void Pupil::Hold(const Text& control) {
    // A control that is already held stays so, without being lifted and touched again.
    if (_held == control) return;
    // The old control comes first and is released before the new one is touched, as both use the
    // same finger. By then _held already names the new one, and an empty text stands for no
    // control.
    for (const Text& element : {std::exchange(_held, control), control}) {
        if (element.IsEmpty() || !Hud()) continue;
        const SceneObject* found = Hud()->Object()->Find(element);
        const bool isHeld = element == control;
        if (means == Means::Keys)
            HoldKey(found->Get<KeyFinger>()->key, isHeld);
        else
            MoveFinger(isHeld ? InputKind::TouchDown : InputKind::TouchUp, Newcomer::PlaceOf(*found));
    }
}

void Pupil::LetGo() {
    Steer({});
    Hold("");
}
