/*
 * Tracks the completed tutorial steps and announces when one starts or stops; the guides do the
 * actual work on hearing the broadcasts. LoadRecordData has to run before EnterHangar, which picks
 * the step from the loaded list.
 */
#include "game/tutorial/TutorialMgr.h"

#include <algorithm>

#include "engine/reflect/ClassInfo.h"
#include "game/common/DataUtil.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/player/net/Client.h"

using namespace engine;

void TutorialMgr::LoadRecordData(const Text& json) {
    const Json record = DataUtil::ParseRecord(json);
    _completeStage.clear();
    // Goes through the enum, not the record: unknown names are ignored, and a missing one counts
    // as 0, not completed.
    for (const EnumValue& stage : EnumInfo::Of(typeid(TutorialStage))->values)
        if (DataUtil::TryGetInt(record, stage.name, 0) == 1)
            _completeStage.push_back(static_cast<TutorialStage>(stage.value));
}

bool TutorialMgr::IsComplete(TutorialStage stage) const {
    return *_isLeftOut || std::ranges::find(_completeStage, stage) != _completeStage.end();
}

void TutorialMgr::CompleteStage(TutorialStage stage) {
    if (IsComplete(stage)) return;
    // Noted locally first, so a repeated call ends at the check above and sends nothing.
    _completeStage.push_back(stage);
    Client::RequestWithoutMask("CompleteTutorialStage", {ToText(stage)});
}

void TutorialMgr::StartWork(TutorialStage stage) {
    _current = stage;
    Messenger::Broadcast(MessengerName::MSG_TutorialMgrStartWork, stage);
}

void TutorialMgr::StopWork() {
    // Cleared before the broadcast, so listeners already find IsWork false.
    _current.reset();
    Messenger::Broadcast(MessengerName::MSG_TutorialMgrStopWork);
}

void TutorialMgr::EnterHangar() {
    _current.reset();  // he may have completed it on another device, when this one had to log in again
    if (!IsComplete(TutorialStage::LearnFight)) return;
    for (const TutorialStage stage : {TutorialStage::ChangeName, TutorialStage::EnterBattlefield})
        if (!IsComplete(stage)) return StartWork(stage);
}
