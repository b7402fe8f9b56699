/*
 * Answers the donation rules' questions about the player on this device by passing each one on to
 * the game's singletons, so that the same rules can also run on another kind of TeamPlayer. No
 * answer is stored here: each call reads the current state.
 */
#include "game/social/TeamPlayer.h"

#include "game/hangar/BlueprintRecordMgr.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/social/TeamProfile.h"

using namespace engine;

namespace {

class OwnPlayer : public TeamPlayer {
public:
    int Id() const override { return UserProfile::Inst()->id; }
    int Medals() const override { return UserProfile::Inst()->Medal(); }
    int64_t JoinTime() const override { return ProfileMgr::TeamProfile().GetJoinTime(Id()); }
    int64_t Now() const override { return static_cast<int64_t>(TimeManager::Inst()->ServerTimestamp()); }
    int OwnBlueprints(const Text& planeCode) const override {
        return BlueprintRecordMgr::Inst()->GetOwnBlueprint(planeCode);
    }
    bool TakeBlueprint(const Text& planeCode) override {
        return BlueprintRecordMgr::Inst()->SubBlueprint(planeCode, 1);
    }
};

}  // namespace

TeamPlayer& TeamPlayer::Own() {
    // Built at the first call and kept until the program ends, so the reference stays valid for
    // callers that hold on to it.
    static OwnPlayer player;
    return player;
}
