/*
 * Keeps an audio source in step with the player's cannon. In each frame it stops the source if
 * there is no living plane or the game is over, and otherwise lets the loop flag follow the
 * firing. The clip and its volume are fetched again only when the weapon's name changes.
 */
#include "game/battle/hud/CannonSound.h"

#include "game/audio/UnitsAudioHelper.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/PlayerPlaneAction.h"
#include "game/battle/units/WeaponProperties.h"
#include "game/player/LocalSettings.h"
#include "game/player/ProfileMgr.h"

using namespace engine;

void CannonSound::Update() {
    if (!_source) _source = Object()->Get<AudioSource>();
    const UnitManager* player = BattlefieldUnitsMgr::Inst()->PlayerUnitManager;
    const auto* plane = player ? static_cast<const PlayerPlaneAction*>(player->Action.Get()) : nullptr;
    if (!plane || !plane->IsAlive() || BattleManager::IsGameOver()) return _source->Stop();

    // When the firing ends, the sound still plays to its end.
    _source->loop = plane->IsCannonFiring() && ProfileMgr::LocalSettings().SoundOn();
    if (!_source->loop) return;
    if (_weapon != plane->CannonProperty->WeaponName) {
        _weapon = plane->CannonProperty->WeaponName;
        const Text id = "Cannon_fire_" + _weapon;
        _source->clip = UnitsAudioHelper::GetAudioClip(id);
        _source->volume = UnitsAudioHelper::GetAudioVolume(id);
        // Stops the old clip, so that the check below starts the new one.
        _source->Stop();
    }
    if (!_source->IsPlaying()) _source->Play();
}
