#pragma once

#include "engine/assets/Asset.h"
#include "game/common/Dictionaries.h"

/// The names of things in the statistics, which are the same in all languages: GameAnalysName.asset.
class GameAnalysisName : public engine::Asset {
public:
    StringStringDictionary OATaskNameDic;      // what activities ask for
    StringStringDictionary ActThemeDic;        // activities with a name of their own
    StringStringDictionary OAEventName;        // kinds of activities; those of festivals have both names
    StringStringDictionary OAFestivalNameDic;  // festivals
    StringStringDictionary CommonTxtDic;       // everything else, by a prefix for its kind and its code
};
