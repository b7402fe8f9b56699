/*
 * Fills four lists of avatar cards, one for each type, across several frames. When the user's
 * profile changes, the cards stay and only their marks for owned and worn are read again.
 */
#include "game/social/pages/profile/Person_Avatar.h"

#include <algorithm>

#include "game/common/MessengerName.h"
#include "game/config/CfgDataCollection.h"
#include "game/social/AvatarCfgData.h"

using namespace engine;

namespace {

// Cards are ordered by ascending ord, and those with equal ord keep the order of the
// configuration.
void RefreshModel(AvatarType type, UIBinding::Collection<AvatarModel>& list) {
    std::vector<AvatarInfo> avatars = CfgDataCollection::GetAvatarCfgData().GetAllAvatarInfo(type);
    std::ranges::stable_sort(avatars, {}, &AvatarInfo::ord);
    list.Fill(avatars, [](AvatarModel& row, const AvatarInfo& avatar) { row.Show(avatar.id); });
}

}  // namespace

void Person_Avatar::OnBringIn() {
    scroll->SetVerticalPosition(1);
    Listen(MessengerName::MSG_UserProfileUpdate, &Person_Avatar::RefreshSelect);
    StartRoutine(CreateList());
}

/// Spread over some frames, since each new card takes its time. The next opening finishes what an early end
/// has left out.
Routine Person_Avatar::CreateList() {
    RefreshModel(AvatarType::Free, FreeList);
    RefreshModel(AvatarType::Recommend, RecommendList);
    co_await NextFrame();
    RefreshModel(AvatarType::Advanced, VipList);
    co_await NextFrame();
    RefreshModel(AvatarType::Flag, FlagList);
}

void Person_Avatar::RefreshSelect() {
    // This may run while CreateList is still waiting. Lists not yet filled need nothing here,
    // since AvatarModel::Show reads the same marks for each card it fills.
    for (const auto* list : {&FreeList, &RecommendList, &FlagList, &VipList})
        for (int i = 0; i < list->Count(); ++i) list->GetItem(i)->Refresh();
}
