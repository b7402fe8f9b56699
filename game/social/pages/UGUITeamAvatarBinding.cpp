/*
 * Turns an emblem's digits into two sprites, one for the shield and one for the sign.
 * ApplyNewValue splits the text with ParseAvatar and changes the images only when both sprites
 * have loaded, so the old emblem stays whole otherwise.
 */
#include "game/social/pages/UGUITeamAvatarBinding.h"

#include "game/common/assets/Loader.h"

using namespace engine;

namespace {

// "07" becomes "7", while "10" and a lone "0" stay as they are.
std::string_view WithoutZero(std::string_view number) {
    return number.size() == 2 && number[0] == '0' ? number.substr(1) : number;
}

}  // namespace

void UGUITeamAvatarBinding::ParseAvatar(const Text& value, Text& badgeIndex, Text& flagIndex) {
    const std::string_view numbers =
        value.Size() >= 2 && value.Size() <= 4 ? std::string_view(value) : std::string_view("11");
    // Only four digits give the shield two: "0312" and "312" both mean shield 3 with sign 12. The
    // shield goes to flagIndex and the sign to badgeIndex.
    const size_t shieldLength = numbers.size() == 4 ? 2 : 1;
    flagIndex = WithoutZero(numbers.substr(0, shieldLength));
    badgeIndex = WithoutZero(numbers.substr(shieldLength));
}

void UGUITeamAvatarBinding::ApplyNewValue(const Text& value) {
    if (!Team_B || !Team_F || value.IsEmpty()) return;
    Text sign, shield;
    ParseAvatar(value, sign, shield);
    const auto background = Loader::SpriteLoader("Team_B_" + shield);
    const auto foreground = Loader::SpriteLoader("Team_F_" + sign);
    if (!background || !foreground) return;
    Team_B->SetSprite(background);
    Team_F->SetSprite(foreground);
    if (MakePixelPerfect) UpdateScale(Scale);
}

void UGUITeamAvatarBinding::UpdateScale(float scale) {
    for (Image* image : {Team_B.Get(), Team_F.Get()})
        if (image) UIBinding::SetNativeSize(image, {scale, scale});
}
