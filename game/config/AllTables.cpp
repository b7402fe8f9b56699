/*
 * Reads the design data once while a log listener counts all messages above plain ones, so
 * warnings count as mistakes too.
 */
#include "game/config/AllTables.h"

#include "engine/assets/Bundle.h"
#include "engine/reflect/ClassInfo.h"
#include "game/config/ICfgData.h"

using namespace engine;

bool AllTables::Check() {
    int mistakes = 0;
    const Log::Listener count = [&](const std::string&, const std::string&, LogType type) {
        if (type != LogType::Log) ++mistakes;
    };
    Log::AddListener(count);
    if (Bundle* assets = Bundle::Find("encrypted/scriptableconfig")) assets->GetAll<Asset>();
    // Each table is read into a new object, so those in use stay as they are, and one faulty table
    // does not stop the rest.
    for (const ClassInfo* type : ClassInfo::All())
        if (type->create && type->IsA(typeid(ICfgData)))
            Contain([&] { dynamic_cast<ICfgData&>(*Ref<Shared>::Adopt(type->create())).LoadConfig(); });
    Log::RemoveListener(count);
    return mistakes == 0;
}
