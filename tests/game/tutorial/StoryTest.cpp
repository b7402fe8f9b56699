/*
 * Checks how story dialogs are played and whether the game's tables supply what they need. The
 * first tests show lines through PageAdapter, let time pass and compare the text of whichever
 * speaker is visible, with a counter for the callback at the end. Lines advance either by taps or
 * by game time, depending on the parameters. The remaining tests walk through the configured
 * dramas, figures and waves, so that a gap in the data is found here and not during play.
 */
#include <gmock/gmock.h>

#include "engine/scene/Time.h"
#include "game/activities/DrGhostCfgData.h"
#include "game/activities/DrGhostMissionCfgData.h"
#include "game/activities/GM_DrGhostProfile.h"
#include "game/activities/WeeklyEventCfgData.h"
#include "game/chests/ModeChestRewardCfgData.h"
#include "game/common/assets/Loader.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/ExpDataMgr.h"
#include "game/player/ProfileMgr.h"
#include "game/tutorial/PageAdapter.h"
#include "game/tutorial/StoryDialogTweenCfgMgr.h"
#include "game/tutorial/StoryDramaMgr.h"
#include "game/tutorial/pages/StoryDialog_UGUI.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/PageFixture.h"

using namespace engine;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

struct StoryTest : PageFixture {
    StoryDialog_UGUI* Show(const PageParam& param) {
        // The callback only counts, so a test can tell that a dialog has ended exactly once and
        // not too early.
        PageAdapter::ShowStoryDialog(param, [this] { ++ended; });
        return dynamic_cast<StoryDialog_UGUI*>(PageMgr::GetPage("StoryDialog_UGUI"));
    }
    static Text Heard(const StoryDialog_UGUI& page) {
        // A side counts only if both its figure and its speech bubble are active. Between two
        // lines neither may be, and then the result is empty.
        for (const auto& side : {page.leftDialog, page.rightDialog})
            if (side->IsActive() && side->dialog->Object()->IsActiveSelf())
                return side->label_msg_UGUI->Text();
        return "";
    }

    int ended = 0;
};

}  // namespace

TEST_F(StoryTest, PeopleTalkInTurnAndATapLeadsOnOnceALineStands) {
    // The number chooses the speaker: 1 stands on the right and 0 on the left. The last two lines
    // belong to the same one, who need not come in again.
    const std::vector<DialogText> lines = {{"Turn round!", 1}, {"No.", 0}, {"Never.", 0}};
    StoryDialog_UGUI* page = Show({{"dialogText", lines}, {"alpha", 0.8f}});
    Wait(0.3f);
    page->OnTap(nullptr);  // the text is not visible yet
    Wait(1);
    EXPECT_EQ(Heard(*page), "Turn round!");
    EXPECT_FALSE(page->leftDialog->IsActive());
    Wait(10);
    EXPECT_EQ(Heard(*page), "Turn round!") << "only a tap leads on";
    page->OnTap(nullptr);
    // The second tap follows at once and must not skip a line: "No." is still to be heard
    // afterwards.
    page->OnTap(nullptr);
    Wait(0.3f);
    page->OnTap(nullptr);  // the other person has not arrived yet
    Wait(1);
    EXPECT_EQ(Heard(*page), "No.");
    EXPECT_FALSE(page->rightDialog->IsActive());
    page->OnTap(nullptr);
    // A tenth of a second is enough here, while a change of speaker takes longer.
    Wait(0.1f);
    EXPECT_EQ(Heard(*page), "Never.") << "he is there already";
    Wait(0.5f);
    page->OnTap(nullptr);
    // The last tap starts the closing, and the callback comes only when that is over.
    EXPECT_EQ(ended, 0);
    Wait(1);
    EXPECT_EQ(ended, 1);
    EXPECT_FALSE(page->Shown());
}

TEST_F(StoryTest, InBattlesTimeLeadsOnAndStandsStillWithThem) {
    const std::vector<DialogText> lines = {{"One", 0}, {"Two", 0}};
    StoryDialog_UGUI* page = Show({{"dialogText", lines}, {"autoContinue", true}, {"allowSkip", false}});
    Wait(1);
    // With allowSkip off a tap must not lead on, so the first line is still there later.
    page->OnTap(nullptr);
    // Five seconds at this scale are only 0.00005 seconds of game time, so the line must stay.
    // Once the scale is 1 again the rest of its time runs down.
    Time::SetScale(0.00001f);
    Wait(5);
    EXPECT_EQ(Heard(*page), "One");
    Time::SetScale(1);
    Wait(2.6f);
    EXPECT_EQ(Heard(*page), "Two");
    Wait(4);
    EXPECT_EQ(ended, 1);

    // Values of the last dialog must not be used.
    Show({{"dialogText", std::vector<DialogText>{{"Three", 0}}}});
    // This dialog sets no autoContinue. If the value of the one before were kept, the line would
    // be gone after ten seconds.
    Wait(10);
    EXPECT_EQ(Heard(*page), "Three");
}

TEST_F(StoryTest, EverybodyHasAFaceAndSomethingToSay) {
    const StoryDramaMgr& dramas = *StoryDramaMgr::Inst();
    for (int level = 1; level <= ExpDataMgr::Inst()->MaxLevel(); ++level) {
        // Every level a player can reach needs both texts, and the level is printed to name the
        // gap.
        EXPECT_THAT(dramas.GetOpenBossDialogText(level), Not(IsEmpty())) << level;
        EXPECT_THAT(dramas.GetKillBossDialogText(level), Not(IsEmpty())) << level;
    }
    for (int stage = 1; stage <= CfgDataCollection::GetColSatoCfgData().MaxStage(); ++stage) {
        EXPECT_THAT(dramas.GetDrama_ColSato(stage), SizeIs(1)) << stage;
        EXPECT_THAT(dramas.GetDrama_KillColSato(stage), Not(IsEmpty())) << stage;
    }
    for (int stage = 1; stage <= CfgDataCollection::GetLtGenVictorCfgData().MaxStage(); ++stage) {
        EXPECT_THAT(dramas.GetDrama_LtGenVictor(stage), SizeIs(1)) << stage;
        EXPECT_THAT(dramas.GetDrama_KillLtGenVictor(stage), Not(IsEmpty())) << stage;
    }
    for (const char* key : {"Open_DrGhost", "NewPeriod_ColSato", "NewPeriod_LtGenVictor"})
        EXPECT_THAT(dramas.GetDialogTextList(key), Not(IsEmpty())) << key;
    // A key without an entry yields an empty list and no error.
    EXPECT_THAT(dramas.GetDialogTextList("KillBoss_0"), IsEmpty());

    for (const EnumValue& figure : EnumInfo::Of(typeid(FigureTextureEnum))->values) {
        // The value 0 stands for no figure and needs no picture.
        if (figure.value == 0) continue;
        const auto* item =
            StoryDialogTweenCfgMgr::Inst()->GetCfgItem(static_cast<FigureTextureEnum>(figure.value));
        // Ends the test when the entry is missing, because the lines below dereference it.
        ASSERT_TRUE(item) << figure.name;
        EXPECT_TRUE(Loader::TextureLoader(item->textureName)) << figure.name;
        EXPECT_GT(item->textureSize.x, 0) << figure.name;
    }
}

TEST_F(StoryTest, DoctorGhostsWavesGetHarderAndSomeBringHim) {
    const DrGhostMissionCfgData& mission = CfgDataCollection::GetDrGhostMissionCfgData();
    EXPECT_EQ(mission.MaxWave(), CfgDataCollection::GetDrGhostCfgData().MaxWave());
    const auto& chests = CfgDataCollection::GetModeChestRewardCfgData();
    const int chestId = ProfileMgr::GM_DrGhostProfile().GetBoxId();
    int before = 0;
    for (int number = 1; number <= mission.MaxWave(); ++number) {
        const DrGhostMissionWave& wave = *mission.GetWaveData(number);
        // A boss counts as one plane, since the comparison gives 1 or 0. A wave with a boss and
        // units of 2 and 3 must therefore state an npcAmount of 6.
        int planes = wave.bossID > 0, best = 0;
        for (const AiWaveUnit& unit : wave.wave.unitList) {
            planes += unit.amount;
            best = std::max(best, unit.level);
        }
        EXPECT_EQ(wave.npcAmount, planes) << number;
        // Holds both ways: a wave with a boss has a drama, and one without has none.
        EXPECT_EQ(wave.bossID > 0, !StoryDramaMgr::Inst()->GetDrama_DrGhostWave(number).empty()) << number;
        // Compares the highest unit level of each wave with that of the wave before; it may stay
        // equal but never fall.
        EXPECT_GE(best, before) << number;
        EXPECT_GT(chests.GetModeChestTotalReward(chestId, wave.boxLevel).goldNum, 0) << number;
        before = best;
    }
    // The sum takes in one wave more than the number asked for, here 1 + 2 + 2 = 5.
    EXPECT_EQ(mission.GetMaxNpcAmount(2), 1 + 2 + 2) << "the third is there already";
}
