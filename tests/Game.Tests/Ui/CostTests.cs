/*
 * Checks what a cost button makes of a list of prices: whether the player can pay, which resource
 * is named as missing, and which price slots are shown. Have or the inventory sets what the player
 * owns, Place puts a button into the scene, and ButtonUpdateUI then works out the state. The
 * energy test also steps the world, because there the state changes with time alone.
 */
namespace TinAndThread.Tests;

public class CostTests
{
    readonly PlayedGame game = PlayedGame.Begin();

    CostButton Place(bool hidesPrice = false, bool hasFreeState = false)
    {
        var button = CostButton.Make("UNIT_UNLOCK", Look.Go, () => { });
        (button.hideCostIfCantBuy, button.customFreeState) = (hidesPrice, hasFreeState);
        game.World.Scenes.Place(button);
        return button;
    }

    /// <summary>
    /// The amount replaces what the player holds; it is not added to it.
    /// </summary>
    void Have(CurrencyEnum currency, long amount) =>
        game.Player.GetCurrencyManager().SetCurrency(currency, amount, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);

    static Cost Price(CurrencyEnum currency, int amount) => new(GameDataManager.Current!.GetCurrencyItemData(currency)!, amount);

    [Fact]
    public void AButtonKnowsWhetherThePlayerCanPayAndWhatIsMissing()
    {
        Have(CurrencyEnum.GOLD, 12_000);
        var button = Place();
        // Whatever is taken is shown.
        button.ButtonUpdateUI<Cost>([Price(CurrencyEnum.GOLD, 1), Price(CurrencyEnum.ENERGY, 1), Price(CurrencyEnum.HARD, 1)]);
        Assert.Equal([true, true, true], button.uiCosts.Select(cost => cost.Object.IsActive));
        // The price equals the 12,000 held, so this is the upper edge of what can be paid. One
        // more gold, as in the next call, tips the state.
        button.ButtonUpdateUI<Cost>([Price(CurrencyEnum.GOLD, 12_000)]);
        Assert.Equal((CostButton.State.CAN_BUY, null), (button.CurrentState, button.Notif));
        Assert.Equal("12k", button.uiCosts[0].text.Text);
        Assert.Equal(button.uiCosts[0].ressourceAvailableColor, button.uiCosts[0].text.Colour);

        // Only the gold is short, so the notice names gold although energy is asked for as well.
        // Two prices fill two of the three slots, and the third is switched off again.
        button.ButtonUpdateUI<Cost>([Price(CurrencyEnum.GOLD, 12_001), Price(CurrencyEnum.ENERGY, 1)]);
        Assert.Equal((CostButton.State.CAN_NOT_BUY, "NOT_ENOUGH_RESOURCE_GOLD"), (button.CurrentState, button.Notif!.key));
        Assert.Equal(button.uiCosts[0].ressourceMissingColor, button.uiCosts[0].text.Colour);
        Assert.Equal([true, true, false], button.uiCosts.Select(cost => cost.Object.IsActive));
    }

    [Fact]
    public void APriceCanBeFreeBlockedOrHidden()
    {
        var button = Place(hidesPrice: true, hasFreeState: true);
        button.ButtonUpdateUI<Cost>([]);
        Assert.Equal(CostButton.State.CUSTOM_FREE, button.CurrentState);
        // The list is as empty as before, but a block text wins over the free state.
        button.ButtonUpdateUI<Cost>([], block: "-");
        Assert.Equal(CostButton.State.CAN_NOT_BUY, button.CurrentState);
        // Nobody can pay this, and with hideCostIfCantBuy set, no slot may stay visible.
        button.ButtonUpdateUI<Cost>([Price(CurrencyEnum.GOLD, int.MaxValue)]);
        Assert.DoesNotContain(button.uiCosts, cost => cost.Object.IsActive);
        // A missing price counts as payable, and its slot is shown nevertheless.
        button.ButtonUpdateUI<Cost>([null!]);
        Assert.Equal((CostButton.State.CAN_BUY, true), (button.CurrentState, button.uiCosts[0].Object.IsActive));
    }

    /// <summary>
    /// A minimal running event that offers nothing but its energy settings. Its id must match the
    /// key in enteredEvents, under which the start time of the refill is stored.
    /// </summary>
    sealed class Fair(EnergyConfig energy) : IEnergyEvent
    {
        public const int Id = 77;
        public EnergyConfig Energy => energy;
        public AdsRefill? RefillAd => null;
        public GameEventType EventType => default;
        public bool IsEnding => false;
        public bool IsCurrentGameplayRunning() => true;
        public int GetInternalId() => Id;
    }

    [Fact]
    public void EnergyThatCameBackMeanwhileCanBeSpent()
    {
        var item = GameDataManager.Current!.GetItemDataList().Values.First(item => item.itemType == ItemType.EVENT);
        game.Player.GetInventoryManager().UpdateItem(item.itemType, item.internalId, 3, false, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT);
        // The refill began 150 seconds ago and one unit returns each minute, so 2 have come back.
        // With the 3 in the inventory that makes 5: a price of 5 can be paid, one of 6 cannot.
        game.Player.GetEventHistoryManager().enteredEvents[Fair.Id] = new AccountEvent
        {
            energyItemMap = { [item.internalId] = new AccountEventEnergy { startTime = TimeSyncManager.GetCurrentServerTime() - 150_000 } },
        };
        var button = Place();
        button.Event = new Fair(new EnergyConfig { config = new RefreshItemConfig { item = item, limit = 10 }, refillTime = 1 });
        button.ButtonUpdateUI<Cost>([new(item, 5)]);
        Assert.Equal((CostButton.State.CAN_BUY, false), (button.CurrentState, button.LackingEnergy));
        button.ButtonUpdateUI<Cost>([new(item, 6)]);
        Assert.Equal((CostButton.State.CAN_NOT_BUY, true), (button.CurrentState, button.LackingEnergy));
        // The third unit is due 180 seconds after the start, which is 30 seconds from now. After
        // 29 seconds it is still missing, and after 32 it is there, without another call to
        // ButtonUpdateUI.
        Run(29);
        Assert.Equal(CostButton.State.CAN_NOT_BUY, button.CurrentState);
        Run(3);
        Assert.Equal((CostButton.State.CAN_BUY, false), (button.CurrentState, button.LackingEnergy));

        void Run(int seconds)
        {
            for (var i = 0; i < seconds * 20; i++) game.World.Step(0.05);
        }
    }
}
