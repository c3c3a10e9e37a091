namespace TinAndThread.Tests;

/// <summary>The house greets with a few offers, and knows when to be quiet.</summary>
public sealed class PromotionTests : AtHome
{
    static PopupPromo? Greeting => MenuManager.GetInstance()!.ActivePopup as PopupPromo;

    /// <summary>Somebody who has had all lessons.</summary>
    public PromotionTests()
    {
        FtueManager.GetInstance()!.isComplete = true;
        ScreenInterruptionManager.GetInstance()!.defaultInterruptionList = [];
    }

    void Visit(ScreenType screen)
    {
        MenuLoader.BasicMenuOpen(screen);
        host.Run(30);
        Settle();
        host.RunSeconds(1);
    }

    /// <summary>Names of what is shown until the player is left alone.</summary>
    List<string> ComeHome()
    {
        Visit(ScreenType.SHOP);
        Visit(ScreenType.HOME);
        var shown = new List<string>();
        while (Greeting is { } popup)
        {
            shown.Add(popup.Shown.AssetName);
            host.RunSeconds(1);
            host.Press(Key.Back);
            host.RunSeconds(1);
        }
        return shown;
    }

    [Fact]
    public void TwoOffersGreetAtMostAndNotAgainBeforeTheirTime()
    {
        foreach (var battle in new[] { 1, 2, 3, 4, 5 }) Player.GetBattleHistoryManager().FinishBattle(GameDataManager.Current!.GetBattleDataList()[battle], 3, []);
        Player.SetLevel(5);
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        PromoPopupManager.GetInstance()!.OnBattleResult(BattleModeEnum.NORMAL, false);

        Assert.Equal(["meet-bramble", "first-bag", "after-a-defeat"], ComeHome());
        Assert.Empty(ComeHome());
        PromoPopupManager.GetInstance()!.Init();
        Assert.Empty(ComeHome());

        host.World.Clock.Skip(TimeSpan.FromHours(7));
        Assert.Equal(["welcome-chest"], ComeHome());
        host.World.Clock.Skip(TimeSpan.FromDays(3.1));
        Assert.Equal("first-bag", ComeHome()[0]);
    }

    [Fact]
    public void WhatIsBoughtFromAGreetingIsNotOfferedFurther()
    {
        foreach (var battle in new[] { 1, 2, 3 }) Player.GetBattleHistoryManager().FinishBattle(GameDataManager.Current!.GetBattleDataList()[battle], 3, []);
        Visit(ScreenType.SHOP);
        Visit(ScreenType.HOME);
        var marbles = Held(CurrencyEnum.HARD);
        host.Tap("FIRST_NIGHT_BAG");
        host.RunSeconds(0.5f);
        host.Tap(MenuManager.GetInstance()!.ActivePopup!.Object.All<UIShopCost>().Single());
        host.Tap("GREAT");
        host.RunSeconds(1);
        Assert.Null(MenuManager.GetInstance()!.ActivePopup);
        Assert.Equal(marbles - 50, Held(CurrencyEnum.HARD));
    }
}
