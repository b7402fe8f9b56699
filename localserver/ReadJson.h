#pragma once

#include "engine/data/Json.h"

/// An error that names file and line when there is none or a damaged one.
engine::Json ReadJson(const std::string& path);
