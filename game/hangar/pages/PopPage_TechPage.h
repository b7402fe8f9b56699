#pragma once

#include "engine/render/ParticleSystem.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollView.h"
#include "game/hangar/pages/AttrGainItem.h"
#include "game/hangar/pages/TechItem.h"
#include "game/ui/binding/NumberCount.h"
#include "game/ui/effects/UIParticleSystem.h"
#include "game/ui/pages/AbstractMode.h"

class PopPage_TechPageModel : public AbstractMode {
public:
    UIBinding::Property<engine::Text> TecnologyIntro;  // a short form of the plane's name
    UIBinding::Property<engine::Text> PlaneName;       // the plane's full name
    UIBinding::Property<engine::Text> PlanePicture;
    UIBinding::FloatProperty Progress;
    UIBinding::Property<engine::Text> ProgressLabel;
    UIBinding::IntProperty ChipAmount;
    UIBinding::IntProperty GoldAmount;
    // The place of the chips on the screen, which the template sets.
    UIBinding::Vector3Property Pos;
    UIBinding::Vector2Property Size;
    UIBinding::Collection<TechItem> TechItemList;
    UIBinding::Collection<AttrGainItem> Gains;  // the attributes that technologies have improved
    UIBinding::Property<engine::Text> Tip;

    void OnTapChip();

    void ShowPlane(const engine::Text& planeCode);
    void ShowGains(const engine::Text& planeCode);
};

/// The technologies of the plane that the hangar shows, as a tree: those that it has, those that can come
/// next, and their effects. This is a tab of PopPage_Alteration.
class PopPage_TechPage : public PageWith<PopPage_TechPageModel> {
public:
    engine::Ref<engine::Rectangle> realLinesRoot;
    engine::Ref<engine::ScrollView> scroll;
    engine::Ref<engine::SceneObject> techItemRoot;
    engine::Ref<UIParticleSystem> upgradeAnim;

    /// Plays an animation for a technology that is complete.
    void OnTechUpgrade(int techPos);

protected:
    void OnCreate() override;
    void OnBringIn() override;
    void OnDismiss() override;

private:
    /// The line from one technology to the next. It shines once the first one is complete.
    struct PathLine {
        engine::Ref<engine::Image> image;
        int from;
    };

    void AddPathLine(int from, int to);
    void OnTechnologyUpdate();
    void RefreshPathLine();
    void CountMoney();
    engine::Routine FocusDelay();

    NumberCount _chipCount;
    NumberCount _goldCount;
    engine::Text curPlane;
    std::vector<PathLine> _lines;
    std::unordered_map<engine::Text, float> dragAmountDic;  // how far each plane's tree was scrolled
};
