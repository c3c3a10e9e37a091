/*
 * Checks that spent energy comes back with time, also between two sessions. The helpers spend
 * through the CurrencyManager and move the clock, and Refresh then books what the elapsed time has
 * earned.
 */
namespace TinAndThread.Tests;

public class EnergyRefillTests
{
    static long Energy(PlayedGame game) => game.Player.GetCurrencyManager().GetCurrency(CurrencyEnum.ENERGY);

    static void Spend(PlayedGame game, int amount) =>
        game.Player.GetCurrencyManager().SetCurrency(CurrencyEnum.ENERGY, Energy(game) - amount, ReceivableSourceEnum.BATTLE, ReceivableSourceEnum.BATTLE, false);

    static void Wait(PlayedGame game, TimeSpan time)
    {
        game.Wait(time);
        game.Player.EnergyRefill.Refresh();
    }

    [Fact]
    public void SpentEnergyComesBackAlsoWhileTheGameIsClosed()
    {
        var game = PlayedGame.Begin();
        var (full, step) = (game.Player.GetCurrencyManager().GetCurrencyMax(CurrencyEnum.ENERGY), TimeSpan.FromMinutes(GameDataManager.Current!.energyRefillTime));
        Wait(game, TimeSpan.FromHours(3));
        Assert.Null(game.Player.EnergyRefill.TimeToNext);

        // The player may begin above the maximum, so the surplus is spent too, which leaves
        // exactly 10 missing.
        Spend(game, (int)(Energy(game) - full) + 10);
        Wait(game, step * 1.5);
        Assert.Equal(full - 9, Energy(game));
        Assert.InRange(game.Player.EnergyRefill.TimeToNext!.Value, step * 0.4, step * 0.6);
        game.User.SaveLocally();

        // The time counts from the first start, so 2.6 steps have passed since the save. With the
        // half step saved they make 3.1, and three points return.
        var later = PlayedGame.Begin(game.Preferences, TimeSpan.FromHours(3) + step * 4.1);
        Assert.Equal(full - 6, Energy(later));
        Wait(later, TimeSpan.FromDays(2));
        Assert.Equal((full, null), (Energy(later), later.Player.EnergyRefill.TimeToNext));
        Spend(later, 1);
        later.Player.EnergyRefill.Refresh();
        // Two days at the maximum leave no credit that would refill this point at once.
        Assert.Equal(full - 1, Energy(later));
    }
}
