/*
 * Checks gear in the running game: one test dresses a toy in each piece of its tier and fuses
 * them, the other sews a missing part from within the recipe that needs it. The constructor
 * prepares the toy and a finished battle through the managers; the tests then hand out materials
 * with Have and change pages with Open. Results are read from stats and inventory as well as from
 * the screen.
 */
namespace TinAndThread.Tests;

/// <summary>From what lies about to a toy in full dress, by taps alone.</summary>
public sealed class GearTests : AtHome
{
    readonly PlayableUnitConfig toy;

    public GearTests()
    {
        var unit = GameDataManager.Current!.GetPlayableUnitDataList().Values.First(unit => unit.AssetName == "tin-soldier");
        toy = Player.GetUnitManager().GetUnitConfig(unit) ?? Player.GetUnitManager().CreateUnitConfig(unit);
        toy.UpdateStats(10, 96, 0, [], 0);
        Player.GetBattleHistoryManager().FinishBattle(GameDataManager.Current.GetBattleDataList()[GameConstants.gearsBattleId], 3, []);
    }

    static void Have(GearData gear, int quantity) =>
        Player.GetInventoryManager().UpdateItem(ItemType.GEAR, gear.internalId, quantity, false, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT);

    /// <summary>
    /// The action runs first, then the wait for T to become the current menu, then Settle, so the
    /// next tap meets a page at rest. It serves for going back as well as for opening.
    /// </summary>
    void Open<T>(Action open) where T : BaseMenu
    {
        open();
        host.Until(() => Scenes.GetCurrentMenu<T>() is not null, typeof(T).Name, 300);
        Settle();
    }

    [Fact]
    public void AToyIsDressedPieceByPieceAndFused()
    {
        foreach (var currency in new[] { CurrencyEnum.GOLD, CurrencyEnum.UNIT_LEVELING })
            Player.GetCurrencyManager().SetCurrency(currency, 100_000, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        Open<UnitDetail>(() => MenuLoader.GetInstance()!.OpenMenu(new UnitDetailMenuData(toy)));
        host.Tap(TextProvider.GetText("UNIT_TAB_GEAR"));
        foreach (var gear in toy.GearTier!.slots.Values.Select(slot => slot.gear!).ToArray())
        {
            var isSewn = !gear.recipe.IsEmpty;
            // A piece with a recipe is to be sewn, so its first ingredient is handed out in the
            // quantity for one; a piece without a recipe is given ready-made. A recipe with a
            // second ingredient would need more than this.
            Have(isSewn ? gear.recipe.ingredients[0].gear : gear, isSewn ? gear.recipe.ingredients[0].quantity : 1);
            var strength = (toy.GetAttack(), toy.GetHealth());
            Open<MenuGearOverview>(() => host.Tap(TextProvider.GetText(gear.nameLoca)));
            if (isSewn)
            {
                host.Tap(TextProvider.GetText("GEAR_CRAFT"));
                host.Until(() => host.CanTap("GREAT"), "the new piece", 300);
                host.Tap("GREAT");
                host.RunSeconds(1);
            }
            host.Tap(TextProvider.GetText("GEAR_PUT_ON"));
            Assert.Equal((strength.Item1 + gear.atkBonus, strength.Item2 + gear.hpBonus), (toy.GetAttack(), toy.GetHealth()));
            Open<UnitDetail>(() => host.Press(Key.Back));
            Assert.True(host.Shows(TextProvider.BigNumbers(toy.GetPower())));
        }
        host.Tap(TextProvider.GetText("GEAR_FUSE"));
        // Fusing empties the slots and leaves the toy at tier 1, so the second tap below finds
        // nothing worn and has to be answered with the notice.
        Assert.Equal((1, 0), (toy.tier, toy.equippedSlots.Count));
        host.RunSeconds(2);
        host.Tap(TextProvider.GetText("GEAR_FUSE"));
        Assert.True(host.Shows(TextProvider.GetText("GEAR_FUSE_EQUIP_NOTIFICATION")));
    }

    [Fact]
    public void APartThatIsStillMissingIsSewnWhereItIsNeeded()
    {
        foreach (var currency in new[] { CurrencyEnum.GOLD, CurrencyEnum.UNIT_LEVELING })
            Player.GetCurrencyManager().SetCurrency(currency, 100_000, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        var crown = GameDataManager.Current!.GetItemDataList().Values.OfType<GearData>().Single(static gear => gear.AssetName == "crown-of-pins");
        var (part, needed) = (crown.recipe.ingredients[0].gear, crown.recipe.ingredients[0].quantity);
        // One part too few, plus the ingredients for one more: sewing turns needed - 1 into
        // needed, and the crown then uses them all, which leaves 1 crown and 0 parts.
        Have(part, needed - 1);
        Have(part.recipe.ingredients[0].gear, part.recipe.ingredients[0].quantity);
        Open<MenuGearOverview>(() => MenuLoader.GetInstance()!.OpenMenu(new MenuGearOverview.NavigationData(toy, new(crown, 100))));
        host.Tap(Scenes.GetCurrentMenu<MenuGearOverview>()!.Object.All<UISlot>().First());
        host.Tap("GEAR_CRAFT");
        host.Until(() => host.CanTap("GREAT"), "the new part", 300);
        Assert.Equal(needed, part.GetQuantity());
        host.Tap("GREAT");
        host.RunSeconds(1);
        host.Tap(TextProvider.GetText("GEAR_CRAFT"));
        host.Until(() => host.CanTap("GREAT"), "the crown", 300);
        Assert.Equal((1, 0), (crown.GetQuantity(), part.GetQuantity()));
    }
}
