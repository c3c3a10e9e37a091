/*
 * Tests the tray size of the crush machine and the way from choosing a piece of gear to being paid
 * for it. The longer test holds two kinds with four pieces each. It crushes the first through the
 * question with its toggle switched, and the second must then go without being asked.
 */
namespace TinAndThread.Tests;

public sealed class CrushTests : AtHome
{
    /// <summary>
    /// Cells of 100 fit 4 across and 3 down in 400 by 300. Five items still get one row beyond
    /// those in sight, 4 x 4 = 16, and 37 items need 10 rows, so 40. A width of 60 holds no whole
    /// cell but still gets one column, 1 x 4 = 4.
    /// </summary>
    [Theory]
    [InlineData(400, 300, 37, 40)]
    [InlineData(400, 300, 5, 16)]
    [InlineData(60, 300, 2, 4)]
    public void ATrayHasMoreRowsThanAreInSight(float width, float height, int items, int cells) =>
        Assert.Equal(cells, MenuCrushMachine.CalculateGridSize(width, height, 100, 0, items));

    /// <summary>Whoever doesn't want to be asked again isn't.</summary>
    [Fact]
    public void SparePiecesGoThroughTheMill()
    {
        var pieces = GameDataManager.Current!.GetItemDataList().Values.OfType<GearData>().Where(gear => gear.rarity == Rarity.COMMON).Take(2).ToArray();
        foreach (var piece in pieces) Player.GetInventoryManager().UpdateItem(ItemType.GEAR, piece.internalId, 4, false, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT);
        // Exactly enough for both rounds: the last assertion finds no gold left.
        Player.GetCurrencyManager().SetCurrency(CurrencyEnum.GOLD, 20, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        MenuLoader.BasicMenuOpen(ScreenType.CRUSH_MACHINE);
        host.Until(() => Scenes.GetCurrentMenu<MenuCrushMachine>() is not null, "the mill", 300);
        Settle();
        Scenes.GetCurrentMenu<MenuCrushMachine>()!.Choose(pieces[0]);
        var (before, reports) = (Held(CurrencyEnum.UNIT_LEVELING), new MoneyReports());
        host.Tap(TextProvider.GetText("CRUSH_MACHINE_CRUSH"));
        host.Until(() => MenuManager.GetInstance()!.ActivePopup is not null, "the question", 100);
        // Gives the popup time to accept taps, since one that comes right after opening is
        // ignored.
        host.RunSeconds(0.5f);
        host.Tap(MenuManager.GetInstance()!.ActivePopup!.Object.All<Toggle>().Single());
        MenuManager.GetInstance()!.ActivePopup!.Get<CrushMachineConfirmPopup>()!.OnOkButton();
        // Four pieces bring 12, which is 3 apiece, and the whole stock of that kind is used up.
        Assert.Equal((before + 12, 0), (Held(CurrencyEnum.UNIT_LEVELING), pieces[0].GetQuantity()));
        Assert.Contains(reports.Lines, static line => line.StartsWith("Crush_Transaction: -4 "));
        host.RunSeconds(2);

        // One tap too many finds nothing in the mill.
        host.Tap(TextProvider.GetText("CRUSH_MACHINE_CRUSH"));
        Assert.Equal(4, pieces[1].GetQuantity());
        Scenes.GetCurrentMenu<MenuCrushMachine>()!.Choose(pieces[1]);
        host.Tap(TextProvider.GetText("CRUSH_MACHINE_CRUSH"));
        // Read straight after the tap, with no popup answered in between: another 12 have come in,
        // so the question was really skipped.
        Assert.Equal((before + 24, 0L, 0L), (Held(CurrencyEnum.UNIT_LEVELING), pieces[1].GetQuantity(), Held(CurrencyEnum.GOLD)));
    }
}
