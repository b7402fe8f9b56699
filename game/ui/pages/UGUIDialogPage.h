#pragma once

#include "engine/core/PerRun.h"
#include "game/common/Cost.h"
#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

struct DialogButton {
    DialogButton(engine::Text text = {}, engine::Callable<void()> handler = {})
        : text(std::move(text)), handler(std::move(handler)) {}

    /// The key of the button's text; by default "Ok", or "Cancel" for the left one of two.
    engine::Text text;
    /// Called when the dialog has closed.
    engine::Callable<void()> handler;
};

struct DialogOptions {
    /// "pageName" chooses another template than "ConfirmPage".
    PageParam pageParam = {};
    bool closeVisible = true;
    /// Whether the close button works. It calls no handler.
    bool cancelable = true;
    /// Whether the player pays when he agrees. Enter does not do that for him.
    bool pays = false;
};

/// Shows a message or a question with up to two buttons:
///
///     UGUIDialogPage::Show("Quit", "QuitMsg", nullptr, {"Cancel"}, {"Quit", {this, &MainPage::Quit}});
///
/// Texts are keys. While a dialog is open, another one of the same template is not shown: what the player
/// does twice is asked once. What comes by itself waits with `WhenFree`.
class UGUIDialogPage : public AbstractPage {
public:
    /// Scripts pass these values; C++ calls Show. Texts are keys.
    struct Params {
        engine::Text title = "";
        engine::Text message = "";
        engine::Text submessage = "";
        int btnNum = 1;
        engine::Text centerBtnTxt = "Ok";
        engine::Callable<void()> centerbtnEvtHandle = {};
        engine::Text leftBtnTxt = "Cancel";
        engine::Callable<void()> leftBtnEvtHandle = {};
        engine::Text rightBtnTxt = "Ok";
        engine::Callable<void()> rightBtnEvtHandle = {};
        bool cancelable = true;
        bool closeVisible = false;
        bool pays = false;
        engine::Text pageName = "";  // chooses another template
    };

    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Message;
    UIBinding::Property<engine::Text> SubMessage;
    UIBinding::Property<engine::Text> CenterBtnTxt;
    UIBinding::Property<engine::Text> LeftBtnTxt;
    UIBinding::Property<engine::Text> RightBtnTxt;
    UIBinding::IntProperty BtnNum;
    UIBinding::BoolProperty CloseVisible;
    UIBinding::BoolProperty Pays;

    static void Show(const engine::Text& title, const engine::Text& message, const engine::Text& submessage,
                     const DialogButton& button, const DialogOptions& options = {});
    static void Show(const engine::Text& title, const engine::Text& message, const engine::Text& submessage,
                     const DialogButton& left, const DialogButton& right, const DialogOptions& options = {});
    /// Asks whether the player wants to pay: the right button shows the price and what it is for. A thing
    /// that is not for sale is an error.
    static void ShowPayPage(const engine::Text& title, const engine::Text& message,
                            const engine::Text& submessage, const DialogButton& left, const Cost& cost,
                            const DialogButton& right, const DialogOptions& options = {});

    /// For a question that comes by itself, at any moment and in any scene: `ask` runs once all dialogs
    /// before it are answered, unless its target is gone by then. A method that is named again meanwhile runs
    /// once.
    static void WhenFree(const engine::Callable<void()>& ask);
    /// Whether a dialog could be seen now: no other is open, and the scene stays.
    static bool CanOpen();

    void OnTapCenterBtn() { Choose(_question.centerbtnEvtHandle); }
    void OnTapLeftBtn() { Choose(_question.leftBtnEvtHandle); }
    void OnTapRightBtn() { Choose(_question.rightBtnEvtHandle); }
    void OnTapClose();

protected:
    void OnBringIn() override;
    void OnDismiss() override;
    void OnFinishDismiss() override;

private:
    void Choose(engine::Callable<void()> handler);

    inline static engine::PerRun<std::vector<engine::Callable<void()>>> _waiting;

    Params _question;  // what the dialog shows; Param may already have the values of another call
    engine::Callable<void()> _chosen;
};
