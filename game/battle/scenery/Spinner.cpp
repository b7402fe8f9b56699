/*
 * Turns the object by speed times frame time: 30 degrees in a frame of 0.02 seconds at 1500.
 */
#include "game/battle/scenery/Spinner.h"

#include "engine/scene/Time.h"

void Spinner::Update() { Object()->Rotate(speed * engine::Time::Delta() * axis); }
