/*
 * Keeps the package objects on the map in step with RndBonusPkgRecordMgr. Refresh runs at the
 * start, when a package has been received and when the user's profile is updated. It first
 * destroys objects whose position has left the record, then creates the missing ones and gives
 * every object its bonus.
 */
#include "game/basemap/buildings/UGUIRndBonusPkgMgr.h"

#include "engine/scene/Instantiate.h"
#include "game/basemap/buildings/MapBuildingPosMgr.h"
#include "game/chests/RndBonusPkgRecordMgr.h"
#include "game/common/Debugger.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/assets/Loader.h"

using namespace engine;

void UGUIRndBonusPkgMgr::Construct() {
    Listen(MessengerName::MSG_RndBonusPackageReceived, &UGUIRndBonusPkgMgr::Refresh);
    // New packages come from the server together with new bases.
    Listen(MessengerName::MSG_UserProfileUpdate, &UGUIRndBonusPkgMgr::Refresh);
}

void UGUIRndBonusPkgMgr::Refresh() {
    const auto& packages = RndBonusPkgRecordMgr::Inst()->BonusDic();
    std::erase_if(bonusItemDic, [&](const auto& item) {
        if (packages.contains(item.first)) return false;
        item.second->Object()->Destroy();
        return true;
    });
    for (const auto& [posId, bonusId] : packages) {
        // A position without an object gets no entry, so the next refresh tries it again.
        if (!bonusItemDic.contains(posId))
            if (UGUIRndBonusPkg* item = CreateItemObj(posId)) bonusItemDic[posId] = item;
        // Objects that already stood here get their data too, because the position may hold
        // another bonus than before.
        if (const auto item = bonusItemDic.find(posId); item != bonusItemDic.end())
            item->second->SetData(posId, bonusId);
    }
}

/// None when the map has no such position.
UGUIRndBonusPkg* UGUIRndBonusPkgMgr::CreateItemObj(const Text& posId) {
    Vector3 place;
    if (!MapBuildingPosMgr::Inst()->TryGetPos(posId, place)) {
        Debugger::LogError(posId + " 位置不存在");
        return nullptr;
    }
    const auto found = Loader::UITemplateLoader("UIRndBonusPkg");
    // Without the template there is no object either, and Refresh passes over the position.
    if (!found) return nullptr;
    SceneObject* made = Instantiate(found->root, Object());
    made->SetName(posId);
    made->SetPosition(place);
    return made->Need<UGUIRndBonusPkg>();
}
