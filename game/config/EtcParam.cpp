/*
 * Passes the object itself to ReadXmlParams, to be filled from etcParam.
 */
#include "game/config/EtcParam.h"

#include "game/config/XmlParams.h"

void EtcParam::LoadConfig() { ReadXmlParams("etcParam", this); }
