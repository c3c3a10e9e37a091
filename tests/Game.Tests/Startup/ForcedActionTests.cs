/*
 * Puts single tutorial steps on the tutorial manager's object and checks that the player is led to
 * the one thing he may do, and set free afterwards. A test first brings up the page that the step
 * needs, then calls Begin and mostly Await, acts, and reads isOver, which the step's completion
 * sets. Begin clears isOver, so it tells only of the latest step.
 */
namespace TinAndThread.Tests;

/// <summary>Steps that leave the player one thing to do.</summary>
public sealed class ForcedActionTests : AtHome
{
    bool isOver;

    void Begin(TutorialForceActionStepData step)
    {
        isOver = false;
        var action = new UIForceAction(step);
        // Subscribed before the action joins the scene, so that even a step that completes at once
        // is noticed.
        action.onActionComplete += () => isOver = true;
        TutorialManager.GetInstance()!.Object.Add(action);
    }

    UIForceAction Await()
    {
        host.Until(() => host.World.Scenes.All<UIForceAction>().Any(action => action.IsDisplayed), "the one thing to do", 600);
        return host.World.Scenes.All<UIForceAction>().First();
    }

    static MenuShop Shop => Scenes.GetCurrentMenu<MenuShop>()!;

    [Fact]
    public void AnOfferIsBroughtIntoViewAndAQuestionAboutAnotherOneGivesWay()
    {
        Player.GetBattleHistoryManager().FinishBattle(GameDataManager.Current!.GetBattleDataList()[1], 3, []);
        MenuLoader.BasicMenuOpen(ScreenType.SHOP);
        Settle();
        host.RunSeconds(0.5f);
        // Custom offers are left out. The first and last of the rest stand for two different
        // offers, the last being the likelier one to lie out of view.
        var offers = Shop.Object.All<UiShopItem>().Where(item => !item.ShopData.IsCustom()).ToArray();
        var (first, last) = (offers[0], offers[^1]);
        first.OnSelect();
        host.RunSeconds(0.5f);
        Assert.IsType<PopupShopConfirmation>(MenuManager.GetInstance()!.ActivePopup);
        Begin(new TutorialForceShopItemStepData { shopData = last.ShopData });
        Await();
        // The question about the first offer was open when the step began; it has to be gone, or
        // it would cover the offer that is wanted.
        Assert.Null(MenuManager.GetInstance()!.ActivePopup);
        host.Tap(last.Object.GetInChildren<Button>()!);
        host.Until(() => isOver, "the end", 60);
        Assert.Equal(last.ShopData, ((ShopLayerData)MenuManager.GetInstance()!.ActivePopup!.Data).shopData);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void ALevelLessonEndsWithItsLevelAndHoldsNobodyThere(bool unlocks)
    {
        var data = GameDataManager.Current!.GetPlayableUnitDataList().Values.First(static toy => toy.AssetName == "tin-soldier");
        var toy = Player.GetUnitManager().GetUnitConfig(data) ?? Player.GetUnitManager().CreateUnitConfig(data);
        // Enough of both currencies that the price of a level cannot be what stops the presses
        // below.
        foreach (var currency in new[] { CurrencyEnum.GOLD, CurrencyEnum.NECTAR }) Player.GetCurrencyManager().SetCurrency(currency, 1_000_000, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        MenuLoader.GetInstance()!.OpenMenu(new UnitDetailMenuData(toy));
        Settle();
        var start = toy.GetLevel();
        Begin(new TutorialForceLevelUpStepData { unitData = data, buttonName = "level-up", targetLevel = start + 2, unlockLevelUpAfterStep = unlocks });
        Await();
        // Starting at level 1, the first press gives 2 and leaves the step open, the second gives
        // 3 and ends it. The last two presses reach 5 if the step unlocks levelling, and otherwise
        // change nothing.
        for (var press = 0; press < 4; press++)
        {
            // The button may be gone or hidden after the lesson; the round then passes without a
            // tap.
            if (host.World.Scenes.Find("level-up")?.GetInChildren<Button>() is { Object.IsActiveInTree: true } button) host.Tap(button);
            host.RunSeconds(0.3f);
            Assert.Equal(press >= 1, isOver);
        }
        Assert.Equal(start + (unlocks ? 4 : 2), toy.GetLevel());
    }

    [Fact]
    public void ALessonThatIsBrokenOffTakesItsArrowAlong()
    {
        var button = host.World.Scenes.Find("nav-heroes")!;
        // The arrow hangs on the button as one more child, so counting the children shows whether
        // it came and went.
        var parts = button.Children.Count;
        Begin(new TutorialForceButtonStepData { buttonName = button.Name });
        var action = Await();
        Assert.Equal(parts + 1, button.Children.Count);
        action.Remove();
        host.Run(1);
        Assert.Equal(parts, button.Children.Count);
    }

    /// <summary>All around it is dark: it must neither lie outside of the picture nor be dragged out of it.</summary>
    [Fact]
    public void TheOneThingToPressIsBroughtIntoViewAndStaysThere()
    {
        // Owning all toys but the gunship weapons makes the list long enough to scroll.
        foreach (var toy in GameDataManager.Current!.GetPlayableUnitDataList().Values.Where(static toy => !toy.IsGunshipWeapon && !Player.GetUnitManager().HasUnit(toy.internalId))) Player.GetUnitManager().CreateUnitConfig(toy);
        MenuLoader.GetInstance()!.OpenMenu(new UnitListMenuData());
        Settle();
        host.RunSeconds(1);
        // Several scroll views may be open; the one that can scroll farthest down is the list of
        // toys, and its lowest card is the hardest to reach.
        var list = host.World.Scenes.All<ScrollView>().MaxBy(static list => list.Farthest.Y)!;
        var last = list.Object.All<UIUnit>().MaxBy(static card => ScreenReader.Middle(card).Y)!;
        // Makes sure that the card really starts below the picture, or the rest would prove
        // nothing.
        Assert.True(ScreenReader.Middle(last).Y > 1080);
        Begin(new TutorialForceUnitItemStepData { unitData = last.UnitData });
        Await();
        var place = ScreenReader.Middle(last);
        Assert.InRange(place.Y, 100, 1000);
        // Dragging up by 300 would normally move the list; the card must not move at all while the
        // step holds it.
        host.Drag(place, place - new System.Numerics.Vector2(0, 300));
        Assert.Equal(place, ScreenReader.Middle(last));
        host.Tap(last.Get<Button>()!);
        host.Until(() => isOver, "the end", 60);
    }

    [Fact]
    public void WhatNeedNotBeThereIsWaitedForOneSecond()
    {
        Begin(new TutorialForceButtonStepData { buttonName = "nowhere", skipIfAbsent = true });
        // The two checks close in on the second: at 0.8 the step still waits, and at 1.3 it has
        // given up by itself.
        host.RunSeconds(0.8f);
        Assert.False(isOver);
        host.RunSeconds(0.5f);
        Assert.True(isOver);
    }
}
