#pragma once

#include "game/common/Cost.h"
#include "game/ui/pages/AbstractMode.h"

class PopPage_ExchangePartsModel : public AbstractMode {
public:
    CostType PartType = CostType::none;
    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Tips;
    UIBinding::Property<engine::Text> OriginIcon;
    UIBinding::IntProperty OriginValue;
    UIBinding::Property<engine::Text> ConvertIcon;
    UIBinding::IntProperty ConvertValue;

    void ShowPart(CostType part);
    void OnTapExchange();
};

/// Offers to exchange all that the player has of a common part for better ones.
class PopPage_ExchangeParts : public PageWith<PopPage_ExchangePartsModel> {
public:
    struct Params {
        CostType PartType;
    };

protected:
    void OnBringIn() override { StandardModel()->ShowPart(Param.As<Params>().PartType); }
};
