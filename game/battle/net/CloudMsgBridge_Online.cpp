/*
 * Passes each call on as one room event with its own code, and changes no unit itself. Shots, hits
 * and lost targets travel as tables, the other two as bare values.
 */
#include "game/battle/net/CloudMsgBridge_Online.h"

#include "game/battle/net/PhotonClient.h"
#include "game/battle/net/PlaneEventCode.h"

using Photon::PhotonClient;
using Photon::PlaneEventCode;

void CloudMsgBridge_Online::MissileFire(const RoomTable& shot) {
    PhotonClient::RaiseEvent(PlaneEventCode::MissileFire, shot);
}
void CloudMsgBridge_Online::CannonFire(const RoomTable& shot) {
    PhotonClient::RaiseEvent(PlaneEventCode::CannonFire, shot);
}
// Unlike the offline bridge, this neither lowers armour nor decides whether the hit is deadly.
void CloudMsgBridge_Online::ApplyDamage(const RoomTable& hit) {
    PhotonClient::RaiseEvent(PlaneEventCode::ApplyDamage, hit);
}
// The event holds just the bool, without a table or keys, so its receiver must read it that way.
void CloudMsgBridge_Online::SpeedUp(bool isSpeedUp) {
    PhotonClient::RaiseEvent(PlaneEventCode::SpeedUp, isSpeedUp);
}
void CloudMsgBridge_Online::Aerobatics(uint8_t aerobaticId) {
    PhotonClient::RaiseEvent(PlaneEventCode::Aerobatics, aerobaticId);
}
void CloudMsgBridge_Online::SetMissileTargetNull(const RoomTable& missile) {
    PhotonClient::RaiseEvent(PlaneEventCode::SetMissileTargetNull, missile);
}
