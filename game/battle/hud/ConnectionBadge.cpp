/*
 * Judges a player's connection in each frame and touches the image only when the result changes.
 * An inactive player counts as lost before anything else is asked.
 */
#include "game/battle/hud/ConnectionBadge.h"

#include "engine/scene/Time.h"
#include "game/battle/flight/EnterAnimMgr.h"
#include "game/battle/net/NetworkDisplayParams.h"
#include "game/battle/net/RoomClient.h"
#include "game/common/assets/Loader.h"

using namespace engine;

void ConnectionBadge::Watch(PlayerAgent* player) {
    _playerAgent = player;
    _hasPeak = false;
    // Also clears a sign left from the player watched before.
    Show(Health::Good);
}

void ConnectionBadge::Update() {
    if (!_playerAgent) return;
    const Health health = Judge();
    if (health != _shown) Show(health);
}

ConnectionBadge::Health ConnectionBadge::Judge() {
    if (_playerAgent->IsInactive()) return Health::Lost;
    const auto ownPing = static_cast<float>(Photon::RoomClient::Inst()->RoundTripTime());
    // HasPeak is asked first because it advances its own timer, which a high ping would otherwise
    // hold up.
    return HasPeak() || ownPing > NetworkDisplayParams::Inst().WorsePing ? Health::Slow : Health::Good;
}

// With a PeakFlagDuration of 3, a plane late for one frame counts as slow for 3 seconds; after
// that the flag falls as soon as the plane is on time.
bool ConnectionBadge::HasPeak() {
    _peakDuration += Time::Delta();
    if (_hasPeak && _peakDuration <= NetworkDisplayParams::Inst().PeakFlagDuration) return true;
    // At first all devices are still busy with the battlefield.
    const bool isLate = _playerAgent->IsExtrapolation() && !EnterAnimMgr::IsPlayingNow();
    const bool hadPeak = std::exchange(_hasPeak, isLate);
    if (!hadPeak) _peakDuration = 0;
    return _hasPeak;
}

void ConnectionBadge::Show(Health health) {
    _shown = health;
    auto* image = Object()->Need<Image>();
    image->SetEnabled(health != Health::Good);
    if (health != Health::Good)
        image->SetSprite(Loader::SpriteLoader(health == Health::Slow ? "Wiff_Slow" : "Wiff_Disconnect"));
}
