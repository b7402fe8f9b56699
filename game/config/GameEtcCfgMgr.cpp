/*
 * Hands the manager itself over as the record that gameEtc fills.
 */
#include "game/config/GameEtcCfgMgr.h"

#include "game/config/XmlParams.h"

void GameEtcCfgMgr::LoadConfig() { ReadXmlParams("gameEtc", this); }
