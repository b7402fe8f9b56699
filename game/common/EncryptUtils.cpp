/*
 * Hashes text and writes the digest as hexadecimal digits.
 */
#include "game/common/EncryptUtils.h"

#include "engine/data/Texts.h"
#include "engine/system/Digest.h"
#include "engine/system/Encoding.h"

using namespace engine;

Text EncryptUtils::Md5(std::string_view strToEncrypt) { return ToHex(engine::Md5(strToEncrypt)); }
// Of the 32 digits it skips 8 and keeps 16, so a quarter is cut at each end.
Text EncryptUtils::Md516L(std::string_view strToEncrypt) { return Md5(strToEncrypt).Str().substr(8, 16); }
Text EncryptUtils::Sha1(std::string_view strToEncrypt) { return ToUpper(ToHex(engine::Sha1(strToEncrypt))); }
