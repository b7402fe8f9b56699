/*
 * Fills the rules from their table; fields it doesn't name keep their defaults.
 */
#include "game/config/UtilArgs.h"

#include "game/config/XmlParams.h"

void UtilArgs::LoadConfig() { ReadXmlParams("utilArgs", this); }
