#include "game/store/pages/PopPage_BuyGoldPage.h"

void PopPage_BuyGoldPage::OnBringIn() {
    const auto [title, icon, amount, price, action] = Param.As<Params>();
    PopPage_BuyGoldPageModel& model = *StandardModel();
    model.Title = title;
    model.Icon = icon;
    model.Amount = amount;
    model.CenterBottonAction = action;
    model.SetUp(price);
}

/// Runs once for each opening of the page, even if the player confirms early.
void PopPage_BuyGoldPageModel::OnTapCenterBtn() {
    const auto action = std::exchange(CenterBottonAction, {});
    if (action) action();
    Page->HideOnceShown();
}
