/*
 * Binds three keys to checks of the script system. The handlers subscribed in OnCreated write what
 * the messages carry to the log, so a broadcast shows up there only if it really reaches a
 * listener.
 */
#include "game/scripts/ZQ_TestHotfix.h"

#include "engine/data/Format.h"
#include "engine/input/Input.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/scripts/LuaEnvManager.h"

using namespace engine;

void ZQ_TestHotfix::OnCreated() {
    Listen(MessengerName::MSG_TestMsg, &ZQ_TestHotfix::OnTestMsg);
    Listen(MessengerName::MSG_TestMsg2, &ZQ_TestHotfix::OnTestMsg2);
}

void ZQ_TestHotfix::Update() {
    // ZQ::Calc is in the hotfix list, so pressing P before and after F shows whether a patch of
    // Add has taken hold.
    if (Input::KeyWentDown("P")) Log::Info(ToText(_calc.Add(5, 6)));
    if (Input::KeyWentDown("F")) {
        Log::Info("执行热更新.");
        LuaEnvManager::Inst()->LoadMainSctipt();
    }
    if (Input::KeyWentDown("M")) {
        _calc.BroadcastMessage();
        _calc.BroadcastMessage2();
    }
}

void ZQ_TestHotfix::OnTestMsg(const Text& msg) { Log::Info("new Msg :" + msg); }
void ZQ_TestHotfix::OnTestMsg2(const Text& msg, int iMsg) {
    Log::Info(Format("msg:{0}  iMsg:{1}", msg, iMsg));
}
