#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/core/Text.h"
#include "engine/maths/Color.h"

// Dictionaries in data assets. They keep the order in which they were written.

using IntIntDictionary = engine::OrderedMap<int, int>;
using IntFloatDictionary = engine::OrderedMap<int, float>;
using IntStringDictionary = engine::OrderedMap<int, engine::Text>;
using StringStringDictionary = engine::OrderedMap<engine::Text, engine::Text>;
using StringIntDictionary = engine::OrderedMap<engine::Text, int>;
using StringBoolDictionary = engine::OrderedMap<engine::Text, bool>;
using StringFloatDictionary = engine::OrderedMap<engine::Text, float>;
using StringColorDictionary = engine::OrderedMap<engine::Text, engine::Color>;
using StringVector2Dictionary = engine::OrderedMap<engine::Text, engine::Vector2>;
using StringVector3Dictionary = engine::OrderedMap<engine::Text, engine::Vector3>;
using StringVector4Dictionary = engine::OrderedMap<engine::Text, engine::Vector4>;
using StringIntListDictionary = engine::OrderedMap<engine::Text, std::vector<int>>;
using StringIntArrayDictionary = StringIntListDictionary;
using StringStringListDictionary = engine::OrderedMap<engine::Text, std::vector<engine::Text>>;
using StringStringArrayDictionary = StringStringListDictionary;
using StringColorArrayDictionary = engine::OrderedMap<engine::Text, std::vector<engine::Color>>;
