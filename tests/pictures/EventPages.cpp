/*
 * Puts the server clock and one event's record into a chosen state and opens the event's page over
 * the hangar. The helpers for officers, challenges and cups take hours relative to an opening from
 * the configuration, set the clock, load the record and only then open the page, so that the page
 * finds both in place. ShowGhost leaves the clock alone and dates its record by it instead.
 */
#include "tests/pictures/EventPages.h"

#include "game/activities/ActivityModeProfile.h"
#include "game/activities/CommonPayActivityCfgData.h"
#include "game/activities/pages/PopPage_BattleActInfo.h"
#include "game/activities/pages/PopPage_CLGSC.h"
#include "game/activities/pages/PopPage_CPA.h"
#include "game/activities/pages/PopPage_ColSato.h"
#include "game/activities/pages/PopPage_DrGhost.h"
#include "game/activities/pages/PopPage_LtGenVictor.h"
#include "game/config/CfgDataCollection.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/ServerTime.h"
#include "tests/pictures/PlanePages.h"

using namespace engine;

namespace {

// The event's name becomes the only key of the loaded profile, as in {"DrGhost": {"wav": 7, ...}},
// so a sample passes on the record of one event at a time.
void Load(const Text& event, const Json& record) {
    ProfileMgr::ActivityModeProfile().LoadProfile(Json(Json::Object{{event.Str(), record}}).Write());
}

void ShowGhost(int wave, int boxLevel, int used) {
    // The cst lies 900 seconds, a quarter of an hour, before the present server time, so its
    // distance from now is the same on each run.
    Load("DrGhost", Json::Object{{"wav", wave},
                                 {"boxLevel", boxLevel},
                                 {"tms", used},
                                 {"cst", TimeManager::InstAC()->ServerTime() - 900}});
    PageMgr::ShowPopPage<PopPage_DrGhost>();
}

/// Shows the page of an officer, so many hours after the beginning of the week.
template <class Page>
Page* ShowOfficer(OfficerProfile& record, int hours, const Json& progress) {
    const DateTime monday = TimeManager::GetWeekFirstDay(TimeManager::InstAC()->ClientTrustyNowTime());
    // The hours count from the opening of period 1, which lies its offset in seconds after the
    // start of the week. With 5 hours the clock is set 18000 seconds after that opening.
    const DateTime opening = monday.AddSeconds(record.Rules().GetPeriod(1)->offset);
    SetServerTime(opening.AddSeconds(hours * 3600));
    // Planes for both officers are chosen whichever page is shown, so the template needs no case
    // for its officer.
    LocalUserProfile::Inst()->SetChoosePlane_ColSato(PlaneCategory::C, "C02");
    LocalUserProfile::Inst()->SetChoosePlane_LtGenVictor(PlaneCategory::B, "B01");
    Load(record.EventName(), progress);
    return PageMgr::ShowPopPage<Page>();
}

/// A sample of a challenge, so many hours after it has opened.
Sample Challenge(const char* name, GameMode mode, float hours, Json run) {
    return OverHangar(name, [=] {
        // The period 2 asked for here has to agree with the prd of the record below. Negative
        // hours give a time before the opening, as -3 does for the sample "soon".
        SetServerTime(
            CfgDataCollection::GetLimitedTimeActivityCfgData().GetPeriod(mode, 2)->startTime.AddHours(hours));
        // The captured run is constant inside the lambda, so it is copied before prd is added.
        Json record = run;
        record.Set("prd", 2);
        Load(ToText(mode), record);
        PageMgr::ShowPopPage<PopPage_CLGSC>(mode);
    });
}

// The plane is captured as a bare pointer, so it must be a string that outlives the sample, as a
// literal does.
Sample Cup(const char* name, ActMode cup, float hours, Json run, const char* plane = "") {
    return OverHangar(name, [=] {
        // 1 March 2027 is a Monday, and wk below repeats it as text, so the two must be changed
        // together. With 30 hours the clock stands a day and 6 hours after the opening.
        const DateTime monday(2027, 3, 1);
        const int opening = CfgDataCollection::GetCommonPayActivityCfgData().GetPeriod(cup)->offset;
        SetServerTime(monday.AddSeconds(opening).AddHours(hours));
        Json record = run;
        record.Set("wk", "2027-03-01");
        Load(ToText(cup), record);
        // The choice is written for each cup, with or without a plane, so that one made by an
        // earlier sample does not stay.
        LocalUserProfile::Inst()->SetChoosePlane_CommonPayActivity(CategoryOf(cup), plane);
        PageMgr::ShowPopPage<PopPage_CPA>(cup);
    });
}

// Sets st and rpt to 1 in each case, even for Run(0, 0). The record `again` in EventPages differs
// from that by having rpt without st.
Json Run(int won, int lost, int received = 0) {
    return Json::Object{{"st", 1}, {"rpt", 1}, {"suc", won}, {"fai", lost}, {"rcv", received}};
}

}  // namespace

std::vector<Sample> EventPages() {
    const Json again = Json::Object{{"rpt", 1}};
    return {
        OverHangar("PopPage_DrGhost", [] { ShowGhost(7, -1, 1); }),
        OverHangar("PopPage_DrGhost-cooling", [] { ShowGhost(12, -1, 3); }),
        OverHangar("PopPage_DrGhost-chest", [] { ShowGhost(12, 12, 2); }),
        OverHangar("PopPage_ColSato",
                   [] { ShowOfficer<PopPage_ColSato>(ProfileMgr::GM_ColSatoProfile(), 2, Json::Object()); }),
        OverHangar("PopPage_ColSato-stage",
                   [] {
                       ShowOfficer<PopPage_ColSato>(
                           ProfileMgr::GM_ColSatoProfile(), 5,
                           Json::Object{{"st", 1}, {"prd", 1}, {"stg", 2}, {"rcv", 4}});
                   }),
        OverHangar("PopPage_ColSato-reward",
                   [] {
                       ShowOfficer<PopPage_ColSato>(
                           ProfileMgr::GM_ColSatoProfile(), 5,
                           Json::Object{{"st", 1}, {"prd", 1}, {"stg", 6}, {"rcv", 4}});
                   }),
        OverHangar(
            "PopPage_LtGenVictor",
            [] { ShowOfficer<PopPage_LtGenVictor>(ProfileMgr::GM_LtGenVictorProfile(), 2, Json::Object()); }),
        OverHangar("PopPage_LtGenVictor-stage",
                   [] {
                       ShowOfficer<PopPage_LtGenVictor>(
                           ProfileMgr::GM_LtGenVictorProfile(), 5,
                           Json::Object{{"st", 1}, {"prd", 1}, {"stg", 5}, {"rcv", 8}});
                   }),
        OverHangar("PopPage_LtGenVictor-chest",
                   [] {
                       ShowOfficer<PopPage_LtGenVictor>(
                           ProfileMgr::GM_LtGenVictorProfile(), 20,
                           Json::Object{{"st", 1}, {"prd", 1}, {"stg", 7}, {"rcv", 72}});
                   }),
        OverHangar("PopPage_BattleActInfo",
                   [] { PageMgr::ShowPopPage<PopPage_BattleActInfo>("LtGenVictor"); }),
        Challenge("PopPage_CLGSC-soon", GameMode::CLG_SC, -3, {}),
        Challenge("PopPage_CLGSC-open", GameMode::CLG_BB, 2, {}),
        Challenge("PopPage_CLGSC-again", GameMode::CLG_SDW, 2, again),
        Challenge("PopPage_CLGSC", GameMode::CLG_SC, 30, Run(2, 1, 2)),
        Challenge("PopPage_CLGSC-reward", GameMode::CLG_BB, 30, Run(3, 2, 2)),
        Challenge("PopPage_CLGSC-complete", GameMode::CLG_SC, 40, Run(5, 1, 62)),
        Challenge("PopPage_CLGSC-late", GameMode::CLG_SDW, 70, Run(2, 2, 2)),
        Cup("PopPage_CPA-open", ActMode::C_2v2, 2, {}),
        Cup("PopPage_CPA-again", ActMode::S_2v2, 2, again),
        Cup("PopPage_CPA", ActMode::C_2v2, 12, Run(3, 1), "C02"),
        Cup("PopPage_CPA-planeless", ActMode::A_2v2, 12, Run(0, 0)),
        Cup("PopPage_CPA-lost", ActMode::B_2v2, 30, Run(4, 3)),
        OverHangar("PopPage_BattleActInfo-cup", [] { PageMgr::ShowPopPage<PopPage_BattleActInfo>("C_2v2"); }),
        OverHangar("PopPage_BattleActInfo-challenge",
                   [] { PageMgr::ShowPopPage<PopPage_BattleActInfo>("CLG_SDW"); }),
    };
}
