#include "game/scripts/Calc.h"

#include "engine/reflect/ClassInfo.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"

using namespace engine;

namespace ZQ {

int Calc::Add(int a, int b) const { return a + b; }

void Calc::BroadcastMessage() const {
    Messenger::Broadcast(MessengerName::MSG_TestMsg, "Hello");
    Log::Info(TypeName(typeid(Messegers::Callback<Text>)));
}

void Calc::BroadcastMessage2() const {
    Messenger::Broadcast(MessengerName::MSG_TestMsg2, "Hello", 20);
    Log::Info(TypeName(typeid(Messegers::Callback<Text, int>)));
}

}  // namespace ZQ
