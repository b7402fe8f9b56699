#pragma once

#include "game/ui/pages/AbstractMode.h"

// A page to copy when you begin a new one: pilots to be hired for gold.

/// One row.
class PopPage_SampleItem : public UIBinding::ItemContext {
public:
    UIBinding::Property<engine::Text> Name;
    UIBinding::IntProperty Price;
    UIBinding::BoolProperty IsHired;

    void Click() override;
};

/// What the page shows.
class PopPage_SampleModel : public AbstractMode {
public:
    UIBinding::Property<engine::Text> Title;
    UIBinding::IntProperty Gold;
    UIBinding::Collection<PopPage_SampleItem> Pilots;

    void OnCreated() override;
    void Fill(const std::vector<engine::Text>& names);
    void Refresh();
    void ClickHireAll();
};

class PopPage_Sample : public PageWith<PopPage_SampleModel> {
protected:
    void OnBringIn() override;
    void OnDismiss() override;
};
