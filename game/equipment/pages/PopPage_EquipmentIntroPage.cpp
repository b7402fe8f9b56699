/*
 * Fills the introduction's texts from the language data when the model is created; they are not
 * looked up again while the page is open.
 */
#include "game/equipment/pages/PopPage_EquipmentIntroPage.h"

#include "game/common/LanguageManager.h"

void PopPage_EquipmentIntroPageModel::OnCreated() {
    Title = LanguageManager::GetValue("EquipIntroTitle");
    Msg = LanguageManager::GetValue("EquipIntroMsg");
    Hint_Engine = LanguageManager::GetValue("EquipIntro_Engine");
    Hint_Armor = LanguageManager::GetValue("EquipIntro_Armor");
    Hint_Radar = LanguageManager::GetValue("EquipIntro_Radar");
    Hint_Crane = LanguageManager::GetValue("EquipIntro_Crane");
}
