#pragma once

#include "game/common/Cost.h"
#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

struct DialogButton {
    DialogButton(engine::Text text = {}, engine::Callable<void()> handler = {})
        : text(std::move(text)), handler(std::move(handler)) {}

    /// The key of its text; by default "Ok", or "Cancel" for the left one of two.
    engine::Text text;
    /// Called when the dialog has gone.
    engine::Callable<void()> handler;
};

struct DialogOptions {
    /// "pageName" opens another template than "ConfirmPage".
    PageParam pageParam = {};
    bool closeVisible = true;
    /// Whether the close button works; it calls no handler.
    bool cancelable = true;
};

/// Tells or asks the player something:
///
///     UGUIDialogPage::Show("Quit", "QuitMsg", nullptr, {"Cancel"}, {"Quit", {this, &MainPage::Quit}});
///
/// Texts are keys. While a dialog is open, another one of the same template is not shown.
class UGUIDialogPage : public AbstractPage {
public:
    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Message;
    UIBinding::Property<engine::Text> SubMessage;
    UIBinding::Property<engine::Text> CenterBtnTxt;
    UIBinding::Property<engine::Text> LeftBtnTxt;
    UIBinding::Property<engine::Text> RightBtnTxt;
    UIBinding::IntProperty BtnNum;
    UIBinding::BoolProperty CloseVisible;

    static void Show(const engine::Text& title, const engine::Text& message, const engine::Text& submessage,
                     const DialogButton& button, const DialogOptions& options = {});
    static void Show(const engine::Text& title, const engine::Text& message, const engine::Text& submessage,
                     const DialogButton& left, const DialogButton& right, const DialogOptions& options = {});
    /// The right button shows the price, and says what it is for. What is not for sale is an error.
    static void ShowPayPage(const engine::Text& title, const engine::Text& message,
                            const engine::Text& submessage, const DialogButton& left, const Cost& cost,
                            const DialogButton& right, const DialogOptions& options = {});

    void OnTapCenterBtn() { Choose("centerbtnEvtHandle"); }
    void OnTapLeftBtn() { Choose("leftBtnEvtHandle"); }
    void OnTapRightBtn() { Choose("rightBtnEvtHandle"); }
    void OnTapClose();

protected:
    void OnBringIn() override;
    void OnDismiss() override;
    void OnFinishDismiss() override;

private:
    void Choose(std::string_view handler);

    PageParam _question;  // what it shows; Param may hold that of another call already
    engine::Callable<void()> _chosen;
};
