/*
 * Moves the camera through the shots in a loop, each relative to the plane's position and
 * rotation. It needs at least one shot, with a length above zero.
 */
#include "game/battle/scenery/FilmView.h"

#include "engine/scene/Time.h"

using namespace engine;

void FilmView::LateUpdate() {
    if (!plane) return;
    _time += Time::Delta();
    // Switches before the shot is read, so the time never exceeds its length by the Lerp.
    if (_time > shots[_shot].seconds) _time = 0, _shot = (_shot + 1) % shots.size();
    const Shot& shot = shots[_shot];
    const Vector3 place = Vector3::Lerp(shot.from, shot.to, _time / shot.seconds);
    Object()->SetPosition(plane->Position() + plane->Rotation() * place);
    Object()->LookAt(plane->Position());
}
