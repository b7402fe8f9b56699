#pragma once

#include "engine/core/Shared.h"

/// Sets the fields of a table of single values from an XML file in assets/encrypted/configfile. Each element
/// is a field: <WWWTimeOut type="float">60</WWWTimeOut> Types are int, float, string, bool and Vector3. An
/// unknown name or type is logged; a missing file, and a value that does not fit, is an error, and what stood
/// before it counts.
void ReadXmlParams(std::string_view fileName, engine::Shared* table);
