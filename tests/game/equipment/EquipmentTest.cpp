/*
 * Checks the equipment rules without pages or a server: how a piece's index is read, how effects
 * add up, what things cost, and how pieces move between storage and plane. The fixture loads a few
 * small tables, and the tests then fill the shared EquipRecordMgr with records and call it
 * directly. Each change is checked both in the manager's lists and in the requests it sends.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/BundleFormat.h"
#include "engine/assets/Template.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/equipment/EquipmentAttrWrapper.h"
#include "game/equipment/EquipmentSynthesizeMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/player/BattleRecordProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/store/CostHelper.h"
#include "tests/engine/LogNotes.h"
#include "tests/game/SentRequests.h"

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

// Members are built in the order they are declared, and that order matters: the engine comes
// first, then the clock and the tables, and only then is the equipment manager fetched.
struct EquipmentTest : testing::Test {
    Engine engine;
    TimeManager* clock = SceneObject::Create("clock")->Add<TimeManager>();
    const Ref<Bundle> tables = LoadTables();
    EquipRecordMgr& equipment = *EquipRecordMgr::Inst();
    SentRequests requests;
    std::vector<std::string> logged;
    const LogNotes listener{logged, LogNotes::Everything};

    // The clock takes milliseconds, so it stands at 5000 seconds, the number that ends the
    // StrengthenEquipment request below.
    EquipmentTest() { clock->ResetServerTime(5000 * 1000); }

    static Ref<Bundle> LoadTables() {
        // The readers must be there before the bundle is loaded, as two of its tables are
        // templates and not JSON.
        AddTemplateReaders();
        return Bundle::Load("encrypted/configfile",
                            BundleFormat::Write({{"PlaneEtcData", "asset", R"(PlaneEtcData
    EtcInfos = [{ID = C01, Nature = Attack, EquipPriceScale = 1.5}, {ID = C02, EquipPriceScale = 90000000}])"},
                                                 {"EquipmentData", "asset", R"(EquipmentData
    EffectTypeData = {engine = [Speed], radar = [Speed]}
    AttrValueData = {Speed = [[0.05, 0.03]]})"},
                                                 {"equipmentSynthesize", "json", R"({
                "E_1": {"from": "A1:10", "to": "A1:4", "ins": "gold:101", "un": "gold:3", "sth": "AX:2", "tm": "7:90"},
                "E_3": {"from": "A3:10", "to": "A3:4", "ins": "gold:1", "un": "gold:1", "sth": "AX:2", "tm": "0:0"}})"},
                                                 {"miscCfg", "json", R"({"EquipRepMaxVolume": 2})"}}));
    }
};

}  // namespace

TEST_F(EquipmentTest, APieceIsWhatItsIndexSays) {
    // The parts are type, level, index in the level, effect and nature. The sixth part, 9, is
    // ignored.
    const auto pod = EquipmentRecordIndexDetail::DissectToDetail("C_3_1_2_4_9");
    EXPECT_TRUE(pod.isValid);
    EXPECT_EQ(pod.equipType, EquipmentType::crane);
    EXPECT_EQ(std::tuple(pod.level, pod.idxInLevel, pod.effectIdx), std::tuple(3, 1, 2));
    EXPECT_EQ(pod.nature, EquipmentNature::Blance);
    EXPECT_THAT(logged, IsEmpty());
    // A lower-case letter is logged but does not make the piece invalid.
    EXPECT_TRUE(EquipmentRecordIndexDetail::DissectToDetail("e_1_0_0_0").isValid);
    EXPECT_THAT(logged, ElementsAre("无效装备代号:e"));
    // Too few parts, a part that is no number, and an empty text are all refused.
    for (const char* wrong : {"C_3_1_2", "C_3_x_2_4", ""})
        EXPECT_FALSE(EquipmentRecordIndexDetail::DissectToDetail(wrong).isValid) << wrong;
}

TEST_F(EquipmentTest, PiecesAddUpAndCountTwiceWhileTheyAreStrengthened) {
    const std::vector<Text> pieces{"E_1_0_1_0", "R_1_1_1_0", "A_1_0_1_0"};
    // The engine has index 0 and adds 0.05, the radar has index 1 and adds 0.03, and the armor has
    // no Speed in the tables. Strengthening the radar counts its 0.03 again, which makes 0.11.
    EXPECT_FLOAT_EQ(EquipmentAttrWrapper(pieces).GetEquipmentAttrValue(EquipmentEffect::Speed), 0.08f);
    EXPECT_FLOAT_EQ(EquipmentAttrWrapper(pieces, {"R_1_1_1_0"}).GetEquipmentAttrValue(EquipmentEffect::Speed),
                    0.11f);
    const auto fits = &EquipmentDataMgr::IsNatureMatch;
    EXPECT_TRUE(fits(EquipmentNature::Commom, PlaneNature::Defense));
    EXPECT_TRUE(fits(EquipmentNature::Attack, PlaneNature::Attack));
    EXPECT_FALSE(fits(EquipmentNature::Attack, PlaneNature::Defense));
}

TEST_F(EquipmentTest, PricesFollowThePlane) {
    const EquipmentSynthesizeMgr& prices = *EquipmentSynthesizeMgr::Inst();
    // The plane's scale is 1.5: 101 gold becomes 151.5 and is charged as 152, and 3 gold becomes
    // 4.5 and is charged as 5.
    EXPECT_EQ(prices.GetInstallPrice("C01", EquipmentType::engine, 1), (Cost{CostType::gold, 152}));
    EXPECT_EQ(prices.GetUninstalPrice("C01", EquipmentType::engine, 1), (Cost{CostType::gold, 5}));
    // 101 times 90000000 is 9090000000, more than a 32-bit integer can hold. Such a price must
    // come out as that of Cost::None.
    EXPECT_EQ(prices.GetInstallPrice("C02", EquipmentType::engine, 1).costValue, Cost::None.costValue)
        << "never so dear that it is free";
    // The table's "7:90" gives 90 minutes, which is 5400 seconds.
    EXPECT_EQ(prices.GetStrengthenSustain(EquipmentType::engine, 1), 5400);
    // The tables have no E_2, so there is no price.
    EXPECT_EQ(prices.GetPrice(EquipmentType::engine, 2), Cost::None);
}

TEST_F(EquipmentTest, APieceGoesFromTheStorageToThePlaneAndBack) {
    // "C_3_1_2" lacks its nature and is dropped. The two pieces left reach EquipRepMaxVolume, so
    // the storage is full.
    equipment.LoadSpareSlotRecord(R"(["E_1_0_1_0", "C_3_1_2", "R_1_0_1_3"])");
    // The 5 for C02 is not a list, and it must not keep C01 from being read.
    equipment.LoadActiveEquipmentsRecord(R"({"C01": ["E_1_1_1_0", "A_1_0_1_0"], "C02": 5})");
    EXPECT_THAT(equipment.SpareEquipList(), ElementsAre("E_1_0_1_0", "R_1_0_1_3"));
    EXPECT_TRUE(equipment.IsStorageFull());
    EXPECT_EQ(equipment.GetActiveEquipment("C01", EquipmentType::engine), "E_1_1_1_0");
    EXPECT_TRUE(equipment.GetActiveEquipment("C01", EquipmentType::radar).IsNone());

    equipment.StrengthenEquipment("C01", "E_1_1_1_0");
    EXPECT_THAT(equipment.GetAllStrengthenEquipments("C01"), ElementsAre("E_1_1_1_0"));
    equipment.UninstallEquipment("C01", "E_1_1_1_0");
    // The piece is no longer on the plane, so this repeated call changes nothing and sends no
    // request.
    equipment.UninstallEquipment("C01", "E_1_1_1_0");
    equipment.InstallEquipment("C01", "E_1_0_1_0");
    EXPECT_THAT(equipment.GetAllActiveEquipments("C01"), ElementsAre("A_1_0_1_0", "E_1_0_1_0"));
    EXPECT_THAT(equipment.SpareEquipList(), ElementsAre("R_1_0_1_3", "E_1_1_1_0"));
    // The plane already has an engine, so the new one takes its place and the old one goes back to
    // the storage.
    equipment.InstallEquipment("C01", "E_1_1_1_0");
    EXPECT_THAT(equipment.GetAllActiveEquipments("C01"), ElementsAre("A_1_0_1_0", "E_1_1_1_0"));
    EXPECT_THAT(equipment.GetAllStrengthenEquipments("C01"), IsEmpty()) << "that has ended";
    EXPECT_THAT(equipment.SpareEquipList(), ElementsAre("R_1_0_1_3", "E_1_0_1_0")) << "it was replaced";
    EXPECT_THAT(requests.Take(),
                ElementsAre("* StrengthenEquipment C01 E_1_1_1_0 5000", "* UninstallEquipment C01 E_1_1_1_0",
                            "* InstallEquipment C01 E_1_0_1_0", "* InstallEquipment C01 E_1_1_1_0"));
}

TEST_F(EquipmentTest, TheHangarTellsWhatCanBeDone) {
    PlaneRecordMgr::Inst()->LoadOwnerPlanesRecord(R"(["C01"])");
    equipment.LoadActiveEquipmentsRecord(R"({"C01": ["A_1_0_1_0", "C_1_0_1_0"]})");
    // C01 has no engine or radar, but it has armor, so the spare armor does not count. Of the
    // other two only the engine suits the plane's nature.
    equipment.LoadSpareSlotRecord(R"(["E_3_0_1_2", "R_3_0_1_3", "A_1_0_1_0"])");
    EXPECT_EQ(equipment.HasUnusedEquipmentForPlane("C01"), 1) << "the radar is for another nature";
    EXPECT_EQ(equipment.HasUnusedEquipmentForPlane("C02"), 0);
    EXPECT_EQ(equipment.EnoughResToCreateEquipment(), EquipmentType::none);
    // An engine of level 3 costs 10 of A3, so exactly this amount is enough.
    CostHelper::RefreshMoney(CostType::A3, 10);
    EXPECT_EQ(equipment.EnoughResToCreateEquipment(), EquipmentType::engine);
    equipment.CreateEquipment(EquipmentType::engine, 3);
    EXPECT_THAT(requests.Take(), ElementsAre("* CreateEquipment E 3"));
}

TEST_F(EquipmentTest, WhatIsTakenApartLeavesParts) {
    equipment.LoadSpareSlotRecord(R"(["E_3_0_1_2"])");
    // A piece that is not in the storage is refused, and no request is sent for it.
    EXPECT_FALSE(equipment.ReclaimEquipment("E_1_0_1_0"));
    EXPECT_TRUE(equipment.ReclaimEquipment("E_3_0_1_2"));
    // The 4 comes from "A3:4" in the table, and a piece of level 3 counts as epic.
    EXPECT_EQ(CostHelper::GetOwnVal(CostType::A3), 4);
    EXPECT_EQ(ProfileMgr::BattleRecordProfile().ReclEpicCnt, 1);
    EXPECT_THAT(equipment.SpareEquipList(), IsEmpty());
    EXPECT_THAT(requests.Take(), ElementsAre("* ReclaimEquipment E_3_0_1_2"));
}
