#include "game/battle/scenery/Spinner.h"

#include "engine/scene/Time.h"

void Spinner::Update() { Object()->Rotate({0, 0, speed * engine::Time::Delta()}); }
