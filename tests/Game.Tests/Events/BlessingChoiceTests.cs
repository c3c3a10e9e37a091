/*
 * Opens the popup in which a blessing is chosen, taps it as a player would, and checks what its
 * callback hears. Ask opens it and lets it run for half a second; each answer lands in the list
 * that the tests compare. Two tests go to PopupManager themselves, because they need a hook during
 * the opening or the popup that merely lists blessings. Where one test opens two popups, the first
 * has to be gone before the second is asked for.
 */
using static TinAndThread.CastleBlessingChoosePopup;

namespace TinAndThread.Tests;

/// <summary>What the choice of a blessing tells whoever asked for it.</summary>
public sealed class BlessingChoiceTests : AtHome
{
    /// <summary>
    /// xUnit makes a new instance for each test, so this starts empty.
    /// </summary>
    readonly List<(int Id, ChooseBlessingCallbackInfo Wanted)> answers = [];

    static int Id(string name) => GameDataManager.Current!.GetRegistryBlessingData().Records.First(blessing => blessing.AssetName == name).internalId;
    /// <summary>
    /// Null when nothing is open, and also when the open popup is of another kind.
    /// </summary>
    static CastleBlessingChoosePopup? Popup => MenuManager.GetInstance()!.ActivePopup as CastleBlessingChoosePopup;

    void Ask(int castleId, List<int> offered, Dictionary<int, int>? levels = null, int refreshCost = 0, long held = 0, bool showAd = false, List<Cost>? refreshAdsCost = null, List<Cost>? purchaseCost = null)
    {
        PopupManager.OpenPopup(new NavigationData(SceneType.MENU, castleId, offered, (id, wanted) => answers.Add((id, wanted)), levels, refreshCost, held, showAd, refreshAdsCost, purchaseCost));
        host.RunSeconds(0.5f);
    }

    /// <summary>
    /// The button does nothing before a card is tapped, and Back leaves this popup open, or the
    /// later taps would find no cards. Of two tapped cards the last one counts, and only one answer
    /// comes.
    /// </summary>
    [Fact]
    public void OnlyATappedCardIsChosen()
    {
        const int unknown = 9999;
        Ask(1, [unknown, Id("second-wind"), Id("heavy-buttons")]);
        host.Tap("BLESSING_CHOOSE");
        host.Press(Key.Back);
        Assert.Empty(answers);
        host.Tap("HEAVY_BUTTONS");
        host.Tap("SECOND_WIND");
        host.Tap("BLESSING_CHOOSE");
        host.Run(2);
        Assert.Equal([(Id("second-wind"), ChooseBlessingCallbackInfo.NONE)], answers);
        Assert.Null(Popup);
    }

    [Fact]
    public void OtherCardsCostWhatTheButtonSays()
    {
        // One short of the price: no answer comes. The second popup is given exactly 50, which is
        // enough, and answers with -1 where the id of a blessing would be.
        Ask(0, [Id("second-wind"), Id("heavy-buttons")], [], refreshCost: 50, held: 49);
        host.Tap("BLESSING_OTHERS");
        Assert.Empty(answers);
        host.Press(Key.Back);
        host.Run(2);
        Assert.Null(Popup);
        Ask(0, [Id("second-wind"), Id("heavy-buttons")], [], refreshCost: 50, held: 50);
        host.Tap("BLESSING_OTHERS");
        Assert.Equal([(-1, ChooseBlessingCallbackInfo.REFRESH_PURCHASE)], answers);
    }

    /// <summary>A sponsor who takes the dust, too, has to give something for it.</summary>
    [Theory]
    [InlineData(89, true)]
    [InlineData(90, false)]
    public void AllCardsAreOfferedToWhoCannotPayForThem(long held, bool areOffered)
    {
        // Ask has no way to pass betweenInit, which sets the rate on the popup itself. Both
        // amounts would pay the refresh cost of 50, so the limit between 89 and 90 is a different
        // one.
        PopupManager.OpenPopup(new NavigationData(SceneType.MENU, 0, [Id("second-wind"), Id("heavy-buttons")], null, [], 50, held), betweenInit: static popup => ((CastleBlessingChoosePopup)popup).purchaseAllRate = 100);
        host.RunSeconds(0.5f);
        Assert.Equal(areOffered, host.Shows(TextProvider.GetText("BLESSING_ALL")));
    }

    /// <summary>What is bought or won stays, even if the days lend the same to the castle.</summary>
    [Fact]
    public void AClockRunsOnlyOnWhatIsLent()
    {
        // Runs from tick 0 until a day from now, so the blessing is lent during the whole test.
        ScheduleManager.GetInstance()!.eventList[900] = new()
        {
            id = 900, kind = ScheduleManager.Kind.Blessing, startTimeTicks = 0, endTimeTicks = TickSpan.Now + TimeSpan.TicksPerDay,
            data = new BlessingScheduleEventData { blessingId = Id("second-wind"), battleMode = [(int)BattleModeEnum.CASTLE] },
        };
        Ask(0, [Id("second-wind")], []);
        // The same blessing has no timer here, but has one in the list opened below.
        Assert.Empty(Popup!.Object.All<UiTimer>());
        Popup.Close();
        host.Run(2);
        PopupManager.OpenPopup(new BlessingListPopup.NavigationData([Id("second-wind")], null));
        host.RunSeconds(0.5f);
        Assert.Single(MenuManager.GetInstance()!.ActivePopup!.Object.All<UiTimer>());
    }

    [Fact]
    public void ALongListIsSeenFromItsBeginning()
    {
        PopupManager.OpenPopup(new BlessingListPopup.NavigationData([.. GameDataManager.Current!.GetRegistryBlessingData().Records.Take(20).Select(static blessing => blessing.internalId)], null));
        host.Run();
        // Measures the leftmost card. A row that is scrolled onwards would have pushed it to the
        // left of 0.
        Assert.InRange(host.World.Scenes.All<BlessingCard>().Min(static card => card.Object.Transform.ToWorld(default).X), 0, 200);
    }

    [Fact]
    public void ACardThatIsTooDearTakesItsOtherPrice()
    {
        var marble = GameDataManager.Current!.GetCurrencyItemData(CurrencyEnum.HARD)!;
        Have(CurrencyEnum.GOLD, 0);
        Have(CurrencyEnum.HARD, 4);
        // With no gold, the 5 marbles are the price that counts. 4 are too few and the popup stays
        // open; with 7 the same button works at once, and 2 are left. The only card needs no tap
        // of its own.
        Ask(0, [Id("second-wind")], [], purchaseCost: [new(marble, 5)]);
        host.Tap("BLESSING_CHOOSE");
        Assert.Empty(answers);
        Have(CurrencyEnum.HARD, 7);
        host.Tap("BLESSING_CHOOSE");
        Assert.Equal([(Id("second-wind"), ChooseBlessingCallbackInfo.NONE)], answers);
        Assert.Equal(2, Held(CurrencyEnum.HARD));

        static void Have(CurrencyEnum currency, long amount) => Player.GetCurrencyManager().SetCurrency(currency, amount, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
    }
}
