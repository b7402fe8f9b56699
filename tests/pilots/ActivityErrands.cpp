/*
 * Collects rewards by pressing buttons in the activity window, which is visited when the main page
 * has a badge for it. Run hands a collecting step to LookThrough for each of the two tabs, and
 * LookThrough calls it after every marked button that it could press. The steps log what they took
 * from within the callback they give to the diary.
 */
#include "tests/pilots/ActivityErrands.h"

#include "game/ui/pages/PageMgr.h"

using namespace engine;

namespace {

const SceneObject* PartOf(const char* page, std::string_view part) {
    return PageMgr::GetPage(page)->Object()->Find(part);
}

/// The page of the chosen activity.
Text OpenActivity() {
    for (const AbstractPage* page : PartOf("OA_Activity", "SubPage")->GetAllInChildren<AbstractPage>(false))
        if (page->Shown()) return page->PageName();
    return "";
}

}  // namespace

void ActivityErrands::Run() {
    if (!Newcomer::HasBadge("MainPage", "Activities")) return;
    _player.Visit("PopPage_OA", [this] {
        _player.GoTo("PopPage_OA", "MainPage", "Activities");
        LookThrough("OA_Activity", [this] { TakeRewards(); });
        // LookThrough throws unless its tab is the active page, so the switch has to come between
        // the two calls.
        _player.Press("PopPage_OA", "Tab2");
        LookThrough("OA_Bulletin", [this] { TakeBulletin(); });
    });
}

/// Taps each button with a badge.
void ActivityErrands::LookThrough(const char* tab, const std::function<void()>& takeRewards) {
    if (!PageMgr::IsPageActice(tab))
        throw Error("the pilot cannot open " + std::string(tab) + ", and sees" + Newcomer::ShownPages());
    const SceneObject* buttons = PartOf(tab, "List/Content");
    // The count is read anew on every turn, which keeps the index in range if a reward shortens
    // the list.
    for (int i = 0; i < buttons->ChildCount(); ++i)
        if (buttons->Child(i)->Find("Mark")->IsActive() && _player.PressItem(tab, "List/Content", i))
            takeRewards();
}

void ActivityErrands::TakeRewards() {
    // Bounds the presses for one target; the first press that fails ends them sooner.
    constexpr int Most = 10;  // of a present that a festival exchanges
    constexpr const char* Targets = "Content/Targets/Content";
    const Text activity = OpenActivity();
    const SceneObject* targets = PageMgr::GetPage(activity)->Object()->Find(Targets);
    if (!targets) return;
    _diary.Earn(activity, [&] {
        for (int i = 0; i < targets->ChildCount(); ++i)
            for (int taken = 0; taken < Most && _player.PressItem(activity, Targets, i, "Take"); ++taken)
                _diary.Note("activities' rewards", 1);
    });
}

void ActivityErrands::TakeBulletin() {
    _diary.Earn("bulletins", [this] {
        if (_player.Press("OA_Bulletin", "Take")) _diary.Note("bulletins' rewards", 1);
    });
}
