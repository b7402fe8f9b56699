#include "game/config/CfgDataCollection.h"

using namespace engine;

PerRun<std::vector<Ref<ICfgData>>> CfgDataCollection::_inUse;

void CfgDataCollection::ReloadAll() {
    for (const auto& table : *_inUse) Contain([&] { table->LoadConfig(); });
}
