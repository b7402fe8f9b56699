/*
 * Plays up to thirty whole battles in one engine and checks that neither scene objects nor
 * listeners pile up. The constructor opens Level2_3D and waits for Level2; each Fight creates a
 * room, takes the player's three lives and waits until Level2 is back, which is where the next one
 * starts.
 */
#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/BundleFormat.h"
#include "engine/scene/Scenes.h"
#include "game/Startup.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/net/CloudContainer.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/PhotonHelper.h"
#include "game/battle/net/PhotonPlugin.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/boot/Level2.h"
#include "game/common/Messenger.h"
#include "tests/game/StepUntil.h"

using namespace engine;

namespace {

/// What would grow if battles left something behind.
struct Leftovers {
    int objects = 0;
    size_t events = Messenger::EventTable().size();

    Leftovers() {
        // Counts the object and returns false, so that no object ends the visit early.
        Scenes::Visit(true, [this](SceneObject&) { return ++objects, false; });
    }
    bool operator==(const Leftovers&) const = default;
};

// The test framework prints both sides with this when they differ.
std::ostream& operator<<(std::ostream& out, const Leftovers& left) {
    return out << left.objects << " objects, " << left.events << " events with listeners";
}

struct BattlesTest : testing::Test {
    BattlesTest() {
        std::vector<BundleFormat::Entry> terrains;
        for (const char* name : {"HL", "HG", "HM", "XS", "HY", "DXG"})
            terrains.push_back({name, "scene", "Terrain"});  // the real ones take long to load
        Bundle::Load("small terrains", BundleFormat::Write(terrains));
        Startup::Open("Level2_3D");
        Photon::PhotonPlugin::Create();
        Go([] { return Level2::IsOpen(); });
    }

    // A failed ASSERT leaves just this function and not its caller; the loop over the battles ends
    // by its look at HasFailure.
    void Go(const std::function<bool()>& isDone) { ASSERT_TRUE(StepUntil(engine, isDone)); }

    void Fight(GameMode mode, TerrainName terrain) {
        ASSERT_TRUE(Photon::PhotonHelper::CreatSinglePlayerRoomForGameMode(mode, terrain)->Succeeded());
        Go([] { return BattlefieldUnitsMgr::Exist() && BattlefieldUnitsMgr::Inst()->EnemyUnitCount() == 3; });
        for (int life = 3; life > 0; --life) {
            const auto isAlive = [] {
                // Between two lives there may be no player at all, which counts as not alive.
                const UnitManager* player = BattlefieldUnitsMgr::Inst()->PlayerUnitManager;
                return player && player->Action->IsAlive();
            };
            Go(isAlive);
            Game::CloudContainer().MsgBridge().ApplyDamage({{CloudMsgKey::actorNr, 1},
                                                            {CloudMsgKey::attackerActorNr, 501},
                                                            {CloudMsgKey::damage, 1e9f},
                                                            {CloudMsgKey::damageSource, DamageSource::Terrain}});
            // No frame has passed, so the damage must work at once.
            EXPECT_FALSE(isAlive());
        }
        EXPECT_TRUE(BattleManager::IsGameOver());
        // Level2 may be open while the battle's scene is still there, so both are awaited.
        Go([] { return Level2::IsOpen() && !Scenes::IsLoaded("Level4"); });
        engine.Step(12);  // what was delayed
        EXPECT_TRUE(Photon::GameRoomMgr::Inst()->IsWating());
    }

    Engine engine;
};

}  // namespace

TEST_F(BattlesTest, ThirtyInARowLeaveNothingBehind) {
    const GameMode modes[] = {GameMode::Map_Duel, GameMode::Map_Sweep, GameMode::DrGhost, GameMode::TUTORIAL};
    Leftovers first;
    for (int i = 0; i < 30 && !HasFailure(); ++i) {
        Fight(modes[i % 4], static_cast<TerrainName>(i % 6));
        // Counted anew after the fourth battle, when each mode has been played once: what a mode
        // loads once and keeps is then part of the count.
        if (i == 3) first = {};
    }
    EXPECT_EQ(Leftovers(), first);
}
