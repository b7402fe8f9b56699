/*
 * Fills a text once and lets it rise with a tween. OnCreate builds the label; each time the page
 * comes in, Play waits for the layout, then makes the tween or restarts it, and shows the text
 * after Delay. The end of the tween hides the page.
 */
#include "game/settings/pages/PopPage_CreditPage.h"

#include "game/common/GameConfig.h"
#include "game/common/LanguageManager.h"
#include "game/common/TimeFormatter.h"
#include "game/config/ConfigTable.h"

using namespace engine;
using GameFramework::GameConfig;

namespace {

const char* TextOfBuild() {
    // The region is asked before the channel, so a build for China has its own text whatever the
    // channel is.
    if (GameConfig::Region() == GameFramework::ServerRegion::China) return "CreditMsg_China";
    return GameFramework::GameConfigExtensions::IsStarloomChannel() ? "CreditMsg_Helvan"
                                                                    : "CreditMsg_International";
}

/// The libraries and fonts in the game, with their licences.
Text Works() {
    Text works = LanguageManager::GetValue("CreditWorks") + "\n\n";
    ConfigTable("credits").ForEachRow([&](const ConfigRow& work) {
        works += Format("<b>{0}</b>\n<color=#A9C4DC>{1}, {2}</color>\n\n", work.Read<Text>("name"),
                        work.Read<Text>("by"), work.Read<Text>("licence"));
    });
    return works;
}

}  // namespace

void PopPage_CreditPage::OnCreate() {
    Label = LanguageManager::GetValue(TextOfBuild(), GameConfig::DisplayVersion(),
                                      TimeFormatter::DeviceTime("yyyy"), Works());
}

/// The text has its size at the end of the frame.
Routine PopPage_CreditPage::Play() {
    co_await EndOfFrame();
    if (labelTweener) {
        // The distance measured the first time is used again.
        labelTweener->Restart();
    } else {
        // Page height plus text height: a page of 1000 and a text of 3000 make a way of 4000,
        // covered evenly in Duration seconds. Before the end of the frame the text's height would
        // not be known yet.
        const float way = Rectangle::Of(*this).Size().y + LabelTrans->Size().y;
        labelTweener =
            Tween::Between(this, 0.0f, way, [this](float height) { UpdateValue(height); }, Duration);
        labelTweener->SetDelay(Delay)->SetEase(Ease::Linear)->OnComplete({this, &PopPage_CreditPage::Hide});
        // The next Play restarts this tween, so it has to outlast its own end.
        labelTweener->Keep();
    }
    co_await Seconds(Delay);
    TextAlpha = 1;
}

void PopPage_CreditPage::OnDismiss() {
    if (labelTweener) labelTweener->Complete();
}
