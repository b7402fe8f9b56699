/*
 * Shows each hit by enabling a free image, which its own routine fades out within a second and
 * then disables. Being enabled is thus also the mark of a hole in use.
 */
#include "game/battle/hud/BulletHoleControl.h"

#include <algorithm>

#include "engine/maths/Random.h"
#include "engine/scene/Time.h"
#include "game/audio/UnitsAudioHelper.h"

using namespace engine;

void BulletHoleControl::OnDisabled() {
    for (const auto& hole : Holes) hole->SetEnabled(false);
}

void BulletHoleControl::ShowBulletHole() {
    const auto hole = std::ranges::find_if(Holes, [](const auto& each) { return !each->Enabled(); });
    // With all holes in use, a hit brings neither a crack nor a sound.
    if (hole == Holes.end() || !IsRunning()) return;
    UnitsAudioHelper::PlayeUIClip("Cannon_exp");
    SceneObject* place = (*hole)->Object();
    place->SetLocalAngles({0, 0, Random::Shared().Range(0.0f, 360.0f)});
    place->SetLocalScale(Random::Shared().Range(0.5f, 1.5f) * Vector3::One);
    (*hole)->SetEnabled(true);
    StartRoutine(Fade(*hole));
}

Routine BulletHoleControl::Fade(Image* hole) {
    for (float time = 0; time < 1; time += Time::Delta()) {
        hole->SetColor(hole->Color().WithAlpha(1 - time));
        co_await NextFrame();
    }
    hole->SetEnabled(false);
}
