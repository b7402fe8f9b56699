/*
 * Ties the text of each event to the types of its values, so that senders and listeners are
 * checked against one declaration when compiled. Messenger finds listeners by the text alone and
 * compares the types afterwards. Two declarations with the same text would therefore share one
 * entry, and if their types differ, adding the second kind of listener ends in
 * ThrowOtherListeners. Scripts know just the text: a change to it still compiles, yet cuts off
 * scripts that use the old one.
 */
#pragma once

#include <vector>

#include "engine/maths/Vector3.h"
#include "game/common/EasingCurvesUtil.h"
#include "game/common/GameEvent.h"

/// The events of the game, with the types of their values. An event that carries a type of a feature is
/// declared in that feature's folder, but also in this namespace.
namespace MessengerName {

// With no types in the list, a Broadcast that passes a value doesn't compile. When a script sends
// one, the event's entry throws a BroadcastException; without an entry nothing counts the values.
inline constexpr GameEvent<> MSG_PlayerDestroy{"PlayerDestroy"};
inline constexpr GameEvent<> MSG_AIDestroy{"AIDestroy"};
inline constexpr GameEvent<> MSG_InUpSpeed{"InUpSpeed"};
inline constexpr GameEvent<> MSG_InDownSpeed{"InDownSpeed"};
inline constexpr GameEvent<> MSG_InAdjustSpeed{"InAdjustSpeed"};
inline constexpr GameEvent<> MSG_EndAero{"EndAero"};
// Fit compares types and allows no conversion, so 0, 1 or a pointer doesn't compile in place of a
// bool.
inline constexpr GameEvent<bool> MSG_SetCanLanding{"SetCanLanding"};
inline constexpr GameEvent<> MSG_LandingSuccess{"LandingSuccess"};
// A literal fits as well as a Text: it decays to a pointer to const char, which SentAs turns into
// Text.
inline constexpr GameEvent<engine::Text> MSG_SwitchMissileInMenu{"SwitchMissileInMenu"};
inline constexpr GameEvent<engine::Text> MSG_SwitchPodInMenu{"SwitchPodInMenu"};
inline constexpr GameEvent<engine::Text> MSG_PlayerFireCannon{"PlayerFireCannon"};
inline constexpr GameEvent<engine::Text> MSG_PlayerFireMissile{"PlayerFireMissile"};
inline constexpr GameEvent<bool> MSG_ManualPauseGame{"ManualPauseGame"};
inline constexpr GameEvent<> MSG_Surrender{"Surrender"};
inline constexpr GameEvent<> MSG_SelectControlMode{"SelectControlMode"};
inline constexpr GameEvent<> MSG_ConfirmSelectControl{"ConfirmSelectControl"};
inline constexpr GameEvent<bool> MSG_SwitchMusic{"SwitchMusic"};
inline constexpr GameEvent<> MSG_HangarSwitchRotateMode{"HangarSwitchRotateMode"};
inline constexpr GameEvent<bool> MSG_ToggleHUD{"ToggleHUD"};
inline constexpr GameEvent<> MSG_GameOver{"GameOver"};
inline constexpr GameEvent<bool> MSG_TurnInGameAudio{"TurnInGameAudio"};
inline constexpr GameEvent<> MSG_UserProfileUpdate{"UserProfileUpdate"};
inline constexpr GameEvent<> MSG_OccurError{"OccurError"};
inline constexpr GameEvent<> MSG_SupplyBoxPurchaseSuc{"SupplyBoxPurchaseSuc"};
inline constexpr GameEvent<> MSG_LoadRecord_Parts{"LoadRecord_Parts"};
inline constexpr GameEvent<> MSG_LoadRecord_Blueprint{"LoadRecord_Blueprint"};
inline constexpr GameEvent<> MSG_LoadRecord_RawMat{"LoadRecord_RawMat"};
inline constexpr GameEvent<engine::Text> MSG_PurchaseWeaponSuccess{"PurchaseWeaponSuccess"};
inline constexpr GameEvent<> MSG_WannaQuitGame{"WannaQuitGame"};
inline constexpr GameEvent<> MSG_DefinedResponseError{"DefinedResponseError"};
// This and the next three carry the same type, so the compiler can't notice when one is used in
// place of another.
inline constexpr GameEvent<engine::Text> MSG_PageBringInEvt{"PageBringInEvt"};
inline constexpr GameEvent<engine::Text> MSG_PageDismissEvt{"PageDismissEvt"};
inline constexpr GameEvent<engine::Text> MSG_PageFinishDismissEvt{"PageFinishDismissEvt"};
inline constexpr GameEvent<engine::Text> MSG_PageFinishBringInEvt{"PageFinishBringInEvt"};
inline constexpr GameEvent<> MSG_TeamProfileUpdate{"TeamProfileUpdate"};
inline constexpr GameEvent<> MSG_UpdateTeamMsg{"UpdateTeamMsg"};
inline constexpr GameEvent<> MSG_UpdateWorldMsg{"UpdateWorldMsg"};
inline constexpr GameEvent<int> MSG_UpdateOnlineState{"UpdateOnlineState"};
inline constexpr GameEvent<> MSG_TapAttackMapCommon{"TapAttackMapCommon"};
inline constexpr GameEvent<> MSG_ConfirmChoosePlane{"ConfirmChoosePlane"};
inline constexpr GameEvent<> MSG_LoadMapRecord{"LoadMapRecord"};
inline constexpr GameEvent<> MSG_TechnologyUpdate{"TechnologyUpdate"};
inline constexpr GameEvent<engine::Text> MSG_StorePurchaseSuccess{"StorePurchaseSuccess"};
inline constexpr GameEvent<> MSG_TutorialMgrStopWork{"TutorialMgrStopWork"};
inline constexpr GameEvent<> MSG_PlayerChangeAlias{"PlayerChangeAlias"};
// Both values have one type, here and in the next two events. Swapping them compiles, so senders
// and listeners must agree on the order.
inline constexpr GameEvent<int, int> MSG_UnitRevive{"UnitRevive"};
inline constexpr GameEvent<int, int> MSG_UnitDie{"UnitDie"};
inline constexpr GameEvent<int, int> MSG_UnitBorn{"UnitBorn"};
inline constexpr GameEvent<> MSG_PlayerGameStateChanged{"PlayerGameStateChanged"};
inline constexpr GameEvent<int> MSG_PlayerLeaveGameBeforStart{"PlayerLeaveGameBeforStart"};
// The text lacks the Aero that follows MSG_ in the constant, and so do the texts of the next four
// events. Scripts must use the text.
inline constexpr GameEvent<engine::Vector3, float, bool> MSG_AeroResetCameraoffsetTFRot{
    "ResetCameraoffsetTFRot"};
// The first value must be a float: 0.5f fits, while 0.5 is a double and 1 an int, and neither
// compiles.
inline constexpr GameEvent<float, EasingCurvesUtil::EaseType> MSG_AeroResetCameraAero{"ResetCameraAero"};
inline constexpr GameEvent<> MSG_AeroStopResetCameraAero{"StopResetCameraAero"};
inline constexpr GameEvent<float> MSG_AeroResetAeroRotate{"ResetAeroRotate"};
// The text ends in Control and the next one is Recalibrate, unlike their constants. A script that
// listens under the constant's spelling gets no error, because AddListener accepts any text, but
// it doesn't hear this event.
inline constexpr GameEvent<float> MSG_AeroResetFlyContorl{"ResetFlyControl"};
inline constexpr GameEvent<> MSG_Recalibate{"Recalibrate"};
inline constexpr GameEvent<> MSG_BindingSuccess{"BindingSuccess"};
inline constexpr GameEvent<> MSG_CannonLeftAmountUpdate{"CannonLeftAmountUpdate"};
// When a sender passes a literal, Broadcast calls Send with Text as the type, which looks up
// ChangePlane and casts the entry to Entry of Text. Listeners are added under that same type,
// because Add goes through Sent as well, so the cast succeeds.
inline constexpr GameEvent<engine::Text> MSG_ChangePlane{"ChangePlane"};
inline constexpr GameEvent<float> MSG_ChangeSoundVolume{"ChangeSoundVolume"};
inline constexpr GameEvent<int> MSG_ClickDotToChangePlane{"ClickDotToChangePlane"};
inline constexpr GameEvent<bool> MSG_CloseMapDialogMsg{"CloseMapDialogMsg"};
inline constexpr GameEvent<engine::Text> MSG_CreateEquipmentSuccess{"CreateEquipmentSuccess"};
inline constexpr GameEvent<> MSG_CurrentCameraChanged{"CurrentCameraChanged"};
inline constexpr GameEvent<> MSG_EscapeDelVsPointSuc{"EscapeDelVsPointSuc"};
inline constexpr GameEvent<> MSG_FreshPushPlaneSuc{"FreshPushPlaneSuc"};
inline constexpr GameEvent<> MSG_InstallEquipmentSuccess{"InstallEquipmentSuccess"};
inline constexpr GameEvent<bool> MSG_MainUICloseUpUpdate{"MainUICloseUpUpdate"};
inline constexpr GameEvent<> MSG_MarkStoreGiftUpdate{"MarkStoreGiftUpdate"};
inline constexpr GameEvent<> MSG_MarketFresh{"MarketFresh"};
inline constexpr GameEvent<> MSG_MarketPurchaseSuccess{"MarketPurchaseSuccess"};
inline constexpr GameEvent<> MSG_MissileLeftAmountUpdate{"MissileLeftAmountUpdate"};
inline constexpr GameEvent<> MSG_OAMarkUpdate{"OAMarkUpdate"};
inline constexpr GameEvent<engine::Text> MSG_PlaneLevelUpgraded{"PlaneLevelUpgraded"};
inline constexpr GameEvent<engine::Text> MSG_PreLoadLevel{"PreLoadLevel"};
inline constexpr GameEvent<> MSG_PremiumUpdate{"PremiumUpdate"};
inline constexpr GameEvent<engine::Text> MSG_PurchasePlaneSuccess{"PurchasePlaneSuccess"};
inline constexpr GameEvent<> MSG_PvpBonusPackageReceived{"PvpBonusPackageReceived"};
inline constexpr GameEvent<> MSG_ReclaimEquipmentSuccess{"ReclaimEquipmentSuccess"};
inline constexpr GameEvent<> MSG_ResetServerTime{"ResetServerTime"};
inline constexpr GameEvent<> MSG_RndBonusPackageReceived{"RndBonusPackageReceived"};
inline constexpr GameEvent<bool> MSG_ShowAutopilot{"ShowAutopilot"};
// The order of the types matters: the Text comes second here but fourth in the next event, so the
// arguments of one don't compile for the other.
inline constexpr GameEvent<engine::Vector3, engine::Text, int, int, bool> MSG_ShowChatBubble{
    "ShowChatBubble"};
inline constexpr GameEvent<engine::Vector3, int, int, engine::Text, bool> MSG_ShowChatPopupButtonPanel{
    "ShowChatPopupButtonPanel"};
inline constexpr GameEvent<engine::Vector3> MSG_ShowDonationBubble{"ShowDonationBubble"};
inline constexpr GameEvent<> MSG_StrengthenEquipmentSuccess{"StrengthenEquipmentSuccess"};
inline constexpr GameEvent<> MSG_SwitchActiveWeapon{"SwitchActiveWeapon"};
inline constexpr GameEvent<engine::Text> MSG_TestMsg{"TestMsg"};
inline constexpr GameEvent<engine::Text, int> MSG_TestMsg2{"TestMsg2"};
inline constexpr GameEvent<bool> MSG_TurnOnSound{"TurnOnSound"};
inline constexpr GameEvent<> MSG_UninstallEquipmentSuccess{"UninstallEquipmentSuccess"};
// Fit ignores const and references, so it accepts a listener that takes the list by const
// reference. Messenger::Send takes its values by copy, so a long list costs a copy per broadcast.
inline constexpr GameEvent<std::vector<int>, int> MSG_UpdateCanJoinedTeamsResult{
    "UpdateCanJoinedTeamsResult"};
inline constexpr GameEvent<std::vector<int>, int> MSG_UpdateSearchTeamResult{"UpdateSearchTeamResult"};
// The number is a double, so 1.5 fits and 1.5f doesn't, the reverse of the float events.
inline constexpr GameEvent<engine::Text, double> MSG_UpdateSecurityCode{"UpdateSecurityCode"};
inline constexpr GameEvent<engine::Text> MSG_UpgradePlaneSuccess{"UpgradePlaneSuccess"};
inline constexpr GameEvent<> MSG_UtilsLoadLevel{"UtilsLoadLevel"};
inline constexpr GameEvent<> MSG_WeaponConfirmPageFinishDismiss{"WeaponConfirmPageFinishDismiss"};
// Texts are compared exactly, so the small d matters to scripts.
inline constexpr GameEvent<> MSG_dailyPeriodMarkUpdate{"dailyPeriodMarkUpdate"};

// For scripts; the game neither sends these nor listens.
inline constexpr GameEvent<> MSG_PlayerCannonHitTarget{"PlayerCannonHitTarget"};
// While an event of this group has no native listener, it has no entry to check the values.
// Scripts may then pass each other up to the five values of Broadcast_G5, in spite of the empty
// list.
inline constexpr GameEvent<> MSG_PlayerBeHitByCannon{"PlayerBeHitByCannon"};
inline constexpr GameEvent<> MSG_ApplyResult{"ApplyResult"};
inline constexpr GameEvent<> MSG_ApplyResultFinished{"ApplyResultFinished"};
inline constexpr GameEvent<> MSG_RefreshFightScore{"RefreshFightScore"};
inline constexpr GameEvent<> MSG_RefreshScuffleScore{"RefreshScuffleScore"};
inline constexpr GameEvent<> MSG_RefreshDuelScore{"RefreshDuelScore"};
inline constexpr GameEvent<> MSG_RefreshAntiWarshipScore{"RefreshAntiWarshipScore"};
inline constexpr GameEvent<> MSG_RequestRefreshScuffleScore{"RequestRefreshScuffleScore"};
inline constexpr GameEvent<> MSG_RequestRefreshDuelScore{"RequestRefreshDuelScore"};
inline constexpr GameEvent<> MSG_RequestRefreshAntiWarshipScore{"RequestRefreshAntiWarshipScore"};
inline constexpr GameEvent<> MSG_SwitchSound{"SwitchSound"};
inline constexpr GameEvent<> MSG_SupplyBoxTapBonus{"SupplyBoxTapBonus"};
// Scripts hear this as LoadGameError and the next one as TaskCollectionUIRefresh, not by the names
// of the constants.
inline constexpr GameEvent<> MSG_LoadGameErr{"LoadGameError"};
inline constexpr GameEvent<> MSG_RefreshTaskCollectionUI{"TaskCollectionUIRefresh"};

}  // namespace MessengerName
