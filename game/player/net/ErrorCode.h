#pragma once

/// Why the game server refuses something. Each code is the key of the text that the player reads.
namespace ErrorCode {

// The game starts again after these.
inline constexpr const char* WasAway = "-32006";
inline constexpr const char* ServerUpdated = "-32015";

// It ends after these, and after all codes that begin like the last one.
inline constexpr const char* OtherDevice = "-32009";
inline constexpr const char* Maintenance = "-32100";
inline constexpr const char* EndsGame = "-400";

inline constexpr const char* RequestRefused = "-32052";

inline constexpr const char* MayNotEnlargeTeam = "-32524";
inline constexpr const char* TeamIsLargest = "-32525";

// Codes that the player types: those for presents, and those of his other devices.
inline constexpr const char* NoGiftCode = "-32059";
inline constexpr const char* UnknownGiftCode = "-32060";
inline constexpr const char* UsedGiftCode = "-32061";
inline constexpr const char* InvalidGiftCode = "-32062";
inline constexpr const char* UnknownDeviceCode = "-34100";
inline constexpr const char* ExpiredDeviceCode = "-34101";
inline constexpr const char* OwnDeviceCode = "-34102";
inline constexpr const char* TooManyWrongCodes = "-34109";

}  // namespace ErrorCode
