/*
 * Works the chest pages by taps, keys and touches and checks what they show, which diamonds they
 * take and which requests go out. A test loads slots into the chest profile, opens a page through
 * PageMgr, waits while the engine runs and reads the page's model. Profile, clock and pages are
 * shared through singletons, so the order of steps matters: a payment or a started countdown
 * changes what the next tap does.
 */
#include <gmock/gmock.h>

#include "engine/input/Input.h"
#include "engine/ui/Selection.h"
#include "game/chests/BattleChestProfile.h"
#include "game/chests/ChestWorkflows.h"
#include "game/chests/slots/PopPage_Bubble.h"
#include "game/chests/slots/PopPage_BuyStoreChestPage.h"
#include "game/chests/slots/PopPage_Chest.h"
#include "game/chests/slots/PopPage_UnlockChest.h"
#include "game/common/MessengerName.h"
#include "game/config/CfgDataCollection.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/UGUIDialogPage.h"
#include "game/ui/widgets/GeneralBubble.h"
#include "game/ui/widgets/RectTransformExtend.h"
#include "tests/game/PageFixture.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::StartsWith;

namespace {

using Slot = BattleChestModel;

struct ChestSlotPagesTest : PageFixture {
    ChestSlotPagesTest() {
        UserProfile::Inst()->id = 77;
        UserProfile::Inst()->SetDiamond(100);
        // The clock takes milliseconds while the slots hold seconds, so now is 1'000'000 in their
        // terms.
        TimeManager::InstAC()->ResetServerTime(1'000'000'000.0);
    }

    // Replaces the chest profile and tells the pages: without the broadcast an open page would
    // keep showing the old slots. The doubled braces come out of Format as single ones, and kc
    // gives him 2 keys.
    void Load(const char* slots) {
        ProfileMgr::BattleChestProfile().LoadProfile(Format(R"({{"kc": 2, "slots": {0}}})", slots));
        Messenger::Broadcast(MessengerName::MSG_UserProfileUpdate);
    }
    static std::vector<int> States(const PopPage_Chest& page) {
        std::vector<int> states;
        for (int i = 0; i < page.ChestList.Count(); ++i)
            states.push_back(page.ChestList.GetItem(i)->ChestState);
        return states;
    }
    static bool IsShown(const char* page) { return PageMgr::IsPageActice(page); }
    // Items that aren't active are left out, so an empty result means that no blueprint line is
    // shown.
    static std::vector<Text> Least(const UIBinding::Collection<LeastBpItem>& items) {
        std::vector<Text> shown;
        for (int i = 0; i < items.Count(); ++i)
            if (items.GetItem(i)->Active) shown.push_back(items.GetItem(i)->BpNum);
        return shown;
    }
};

}  // namespace

TEST_F(ChestSlotPagesTest, SlotsShowWhatATapDoes) {
    // s1 began at 999998 and takes 5 seconds, so 3 are left at 1'000'000 and Wait(5) takes it past
    // its end. s4 isn't listed but counts as vacant, and the fifth is the slot that he could buy.
    Load(
        R"({"s1": {"st": 2, "q": 21, "tm": 999998, "sn": 5}, "s2": {"st": 1, "q": 22, "sn": 10800}, "s3": {"st": 0}})");
    const PopPage_Chest& page = *PageMgr::ShowPopPage<PopPage_Chest>();
    EXPECT_EQ(page.KeyStr.Value, "2/50");
    EXPECT_THAT(States(page),
                ElementsAre(Slot::Timing, Slot::Got, Slot::Vacant, Slot::Vacant, Slot::NotOwned));
    EXPECT_TRUE(page.ChestList.GetItem(1)->AnyCountdown);
    Wait(5);
    EXPECT_EQ(page.ChestList.GetItem(0)->ChestState, Slot::Ready);
    EXPECT_FALSE(page.ChestList.GetItem(1)->AnyCountdown);

    page.ChestList.GetItem(1)->ClickItem();
    EXPECT_TRUE(IsShown("PopPage_UnlockChest"));
    page.ChestList.GetItem(2)->ClickItem();
    page.ChestList.GetItem(4)->ClickItem();
    Wait();
    static_cast<UGUIDialogPage*>(PageMgr::GetPage("PayConfirmPage"))->OnTapRightBtn();
    Wait();
    EXPECT_EQ(UserProfile::Inst()->Diamond(), 0);
    EXPECT_THAT(requests.Take(), ElementsAre("* PurchaseBattleChestSlot s5"));
    // Owning s5 adds a sixth item, so there is again one slot for sale. With no diamonds left, a
    // tap on it leads to the page about money.
    Load(R"({"s5": {"st": 0}})");
    EXPECT_THAT(States(page), ElementsAre(0, 0, 0, 0, 0, Slot::NotOwned));
    page.ChestList.GetItem(5)->ClickItem();
    EXPECT_TRUE(IsShown("PopPage_NeedMoreMoney"));
}

TEST_F(ChestSlotPagesTest, AChestArrivesOnce) {
    // The slot is loaded empty first, so that the second load brings the chest as something new.
    Load(R"({"s1": {"st": 0}})");
    Load(R"({"s1": {"st": 1, "q": 21, "sn": 1800}})");
    const PopPage_Chest& page = *PageMgr::ShowPopPage<PopPage_Chest>();
    const Slot& slot = *page.ChestList.GetItem(0);
    Wait();
    EXPECT_TRUE(slot.AnimEnable);
    Messenger::Broadcast(MessengerName::MSG_UserProfileUpdate);
    Wait(5);
    EXPECT_FALSE(slot.AnimEnable);
    PageMgr::Hide("PopPage_Chest");
    Wait();
    PageMgr::ShowPopPage<PopPage_Chest>();
    Wait();
    EXPECT_FALSE(slot.AnimEnable);
}

TEST_F(ChestSlotPagesTest, AWonChestHasThreeWaysToOpen) {
    // He has 2 keys. They are enough for s1 with its 3600 seconds, while s2 takes 10800 seconds
    // and needs 6.
    const char* waiting =
        R"({"s1": {"st": 1, "lg": 3, "q": 22, "sn": 3600}, "s2": {"st": 1, "lg": 3, "q": 22, "sn": 10800}})";
    Load(waiting);
    // The waits let the last page finish and the new one settle. The test goes on using its first
    // pointer, so another slot has to be shown by the same page object.
    const auto show = [this](const char* slot) {
        Wait();
        auto* page = PageMgr::ShowPopPage<PopPage_UnlockChest>(Text(slot));
        Wait();
        return page;
    };
    const auto pressEnter = [this] {
        for (const InputKind kind : {InputKind::KeyDown, InputKind::KeyUp}) {
            Input::Feed({.kind = kind, .text = "Return"});
            Wait(0.1f);
        }
    };
    auto* page = show("s2");
    EXPECT_EQ(page->AdvancePrice, 18);
    EXPECT_EQ(page->KeyVal.Value, "x6");
    EXPECT_THAT(Least(page->LeastList), testing::Not(IsEmpty()));
    page->OnTapOpenByKey();
    EXPECT_THAT(requests.Take(), IsEmpty()) << "too few keys";
    show("s1");
    EXPECT_TRUE(page->KeyEnough);
    pressEnter();
    EXPECT_THAT(requests.Take(), ElementsAre("* UnlockBattleChest s1"));
    // s1 is now counting down. AnyCountdown means the countdown of another slot, so it is false
    // for s1 and true for s2.
    for (const char* slot : {"s1", "s2"}) {
        page->OnTapClose();
        show(slot);
        EXPECT_EQ(page->AnyCountdown, slot == std::string_view("s2"));
        pressEnter();
        EXPECT_TRUE(page->Shown()) << "Enter never pays";
    }
    // The page still shows s2, which costs 18: 100 - 18 = 82, and the second tap takes nothing.
    page->OnTapOpen();
    page->OnTapOpen();
    EXPECT_EQ(UserProfile::Inst()->Diamond(), 82) << "he pays once";

    show("s1");
    EXPECT_FALSE(page->AnyCountdown);
    page->OnTapOpen();
    EXPECT_EQ(UserProfile::Inst()->Diamond(), 82) << "the other chest is still being opened";
    // The jump of 99'000 seconds is far beyond the 3600 of s1, so the page has to notice the end
    // and close by itself.
    TimeManager::InstAC()->ResetServerTime(1'000'000'000.0 + 99'000'000);
    Wait(1.5f);
    EXPECT_FALSE(page->Shown()) << "its time is over";
}

TEST_F(ChestSlotPagesTest, ATipFitsIntoItsBubbleAndPointsAtWhatItExplains) {
    auto* page = PageMgr::ShowPopPage<PopPage_Chest>();
    Wait();
    page->OnTapKeyInfo();
    Wait();
    const GeneralBubble* bubble = Shown<GeneralBubble>();
    ASSERT_TRUE(bubble);
    EXPECT_FLOAT_EQ(bubble->message->Frame()->Height(), bubble->message->PreferredHeight());
    EXPECT_NEAR(bubble->Arrow->Object()->Position().x,
                RectTransformExtend::GetWidgetWorldPoint(page->keyTran).x, 1);
}

TEST_F(ChestSlotPagesTest, BubblesTellWhatIsInAChest) {
    SceneObject* ui = PageMgr::UIParent();
    SceneObject *first = Rectangle::Create("First", ui)->Object(),
                *second = Rectangle::Create("Second", ui)->Object();
    // The bubble gets no target as an argument: the selected object stands for the chest that was
    // tapped, so it has to be set first.
    const auto tap = [](SceneObject* chest, int chestId) {
        Selection::Set(chest);
        ChestWorkflows::CallChestBubble(chestId, Direction::Left, 1);
    };
    tap(first, 21);
    auto& bubble = *static_cast<PopPage_Bubble*>(PageMgr::GetPage("PopPage_Bubble"));
    const auto& model = *bubble.StandardModel();
    EXPECT_EQ(bubble.canvasG->Opacity(), 0) << "it has no place yet";
    Wait();
    EXPECT_EQ(bubble.canvasG->Opacity(), 1);
    EXPECT_THAT(model.BubbleInfoItemList.GetItem(0)->Value->Str(), StartsWith("56-84"));
    const size_t categories = Least(model.BlueprintItem).size();

    tap(second, 17);
    Wait();
    EXPECT_GT(Least(model.BlueprintItem).size(), categories);
    tap(second, 17);
    Wait();
    EXPECT_FALSE(bubble.Shown()) << "by a second tap";

    tap(first, 17);
    Wait();
    // The touch elsewhere starts to close the bubble, and the short steps leave it closing when
    // the next tap comes. That tap must win. Chest 999 yields neither blueprints nor a first line,
    // so nothing of chest 17 may stay visible.
    Selection::Set(second);
    Input::Feed({.kind = InputKind::TouchDown});
    engine.Step(0.01f);
    Input::Feed({.kind = InputKind::TouchUp});
    engine.Step(0.01f);
    tap(second, 999);
    Wait();
    EXPECT_TRUE(bubble.Shown()) << "the tap came while it left the first one";
    EXPECT_THAT(Least(model.BlueprintItem), IsEmpty());
    EXPECT_FALSE(model.BpActive || model.BubbleInfoItemList.GetItem(0)->Active);
}

TEST_F(ChestSlotPagesTest, TheStoreSellsChests) {
    const int price = CfgDataCollection::GetChestCfgData().GetChestBasicCfgInfo(41)->priceValue;
    auto* page = PageMgr::ShowPopPage<PopPage_BuyStoreChestPage>(41);
    EXPECT_EQ(page->StandardModel()->Price->CostValue.Value, std::to_string(price));
    Wait();
    page->StandardModel()->OnTapPurchase();
    EXPECT_EQ(UserProfile::Inst()->Diamond(), 100 - price);
    EXPECT_THAT(requests.Take(), ElementsAre("* PurchaseSupplyIapChest 41"));
    Wait();
    EXPECT_FALSE(page->Shown());
}
