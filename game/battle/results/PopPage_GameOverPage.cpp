#include "game/battle/results/PopPage_GameOverPage.h"

#include "game/boot/Utils.h"

void PopPage_GameOverPage::OnTapMenu() { ZQ::Utils::LoadLevel("Level2_3D"); }
