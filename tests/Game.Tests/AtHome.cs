using Engine;

namespace TinAndThread.Tests;

/// <summary>The game runs and shows its home page. A test fails when anything is logged as an error meanwhile.</summary>
public abstract class AtHome : IDisposable
{
    protected readonly HeadlessHost host;

    protected AtHome(Clock? clock = null)
    {
        host = new(GameWorld.Create(clock), 1920, 1080);
        BattleLib.RandomHelper.SetSeed(1);
        GameServices.StartAtHome();
        Settle();
    }

    protected static SceneFieldManager Scenes => SceneFieldManager.GetInstance()!;
    protected static UserInfo Player => UserInfo.Get()!;
    protected static long Held(CurrencyEnum currency) => Player.GetCurrencyManager().GetCurrency(currency);

    /// <summary>Of buttons, from the chest at home after the first battle.</summary>
    protected static long AnHour => (long)GameDataManager.Current!.GetJsonGameData<IdleModeLootData>(JsonGameDataType.IDLE_MODE)!.GetIdleModeLoot(1)!.GetLoot((int)ItemType.CURRENCY, (int)CurrencyEnum.GOLD)!.quantity;

    protected void Settle() => host.AwaitScreen();

    public void Dispose()
    {
        Assert.Empty(host.World.Log.Errors);
        host.Dispose();
        GC.SuppressFinalize(this);
    }
}
