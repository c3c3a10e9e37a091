/*
 * Checks what a VIP level grants, using three levels written over the loaded data and a bus that
 * records each VIP_LVL notification.
 */
namespace TinAndThread.Tests;

public class VipTests
{
    readonly LoadedGame game = new();
    readonly VIPManager vip = new();
    readonly List<Notification.Type> news = [];

    public VipTests()
    {
        var bus = new NotificationManager();
        game.World.Scenes.Keep(new SceneObject("bus", bus));
        bus.AddListener(Notification.Type.VIP_LVL, message => news.Add(message.notificationType));
        game.Data.vipData.lvls =
        [
            new() { idleAfk = 6, addMaxSpeed = 1, adBypass = [VipLevel.AdsBypass.IDLE], maxCurrency = [new() { currency = CurrencyEnum.GOLD, value = 5 }] },
            new() { idleAfk = 4, addMaxSpeed = 2, adBypass = [VipLevel.AdsBypass.IDLE], maxCurrency = [new() { currency = CurrencyEnum.GOLD, value = 7 }] },
            new() { idleAfk = 5, crushBoost = 0.5f },
        ];
    }

    /// <summary>
    /// Minutes and gold add up over the levels, while speed takes the highest: level 3 gives 6 + 4
    /// + 5 = 15 minutes, 5 + 7 = 12 gold and a speed of 2, not 3. Level 9 lies beyond the list and
    /// grants the same, yet lvl stays 9.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0)]
    [InlineData(1, 6, 1, 5)]
    [InlineData(3, 15, 2, 12)]
    [InlineData(9, 15, 2, 12)]
    public void ALevelGrantsWhatAllLevelsUpToItGive(int level, int minutes, int speed, long gold)
    {
        vip.Update(new VIPManager { lvl = level });
        Assert.Equal((level, minutes, speed, gold), (vip.lvl, vip.IdleAfk, vip.AddMaxSpeed, vip.GetCurrencyMax(CurrencyEnum.GOLD)));
        Assert.Equal(level > 0, vip.IsBypassed(VipLevel.AdsBypass.IDLE));
        // Going from 0 to 0 is no change and sends nothing.
        Assert.Equal(level > 0 ? 1 : 0, news.Count);
        vip.Reset();
        Assert.Equal((0, 0, 0, 0), (vip.lvl, vip.IdleAfk, vip.AddMaxSpeed, vip.GetCurrencyMax(CurrencyEnum.GOLD)));
    }
}
