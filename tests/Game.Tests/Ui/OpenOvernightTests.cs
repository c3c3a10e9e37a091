/*
 * Compares the text of a screen left open across one or seven skipped days with that of the same
 * screen closed and opened afresh. ItKeepsUp wins the battles with ids below 50 first, so the
 * screens have progress to show, and both readings go through Read.
 */
using System.Text.RegularExpressions;

namespace TinAndThread.Tests;

/// <summary>A screen that stays open while time goes by says the same as one that is opened then.</summary>
public sealed partial class OpenOvernightTests : AtHome
{
    const int LastBattle = 50;

    [Theory, InlineData(ScreenType.MISSIONS, 1), InlineData(ScreenType.MISSIONS, 7), InlineData(ScreenType.EVENTS, 1), InlineData(ScreenType.FACTION_TOWER_HUB, 1)]
    public void ItKeepsUp(ScreenType screen, int days)
    {
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        ScreenInterruptionManager.GetInstance()!.mayInterrupt = static () => false;
        foreach (var (id, battle) in GameDataManager.Current!.GetBattleDataList())
            if (id < LastBattle) BattleSettlement.Win(new BattleLaunchConfig(battle, [], 1, static () => true, null), 3, [1], [1]);
        Open();
        host.World.Clock.Skip(TimeSpan.FromDays(days));
        host.RunSeconds(3);
        var kept = Read();
        Scenes.NavigationGoBack();
        host.RunSeconds(2);
        Open();
        Assert.Equal(Read(), kept);

        void Open()
        {
            MenuLoader.BasicMenuOpen(screen);
            host.RunSeconds(3);
        }

        // Countdowns are cut out because the second reading comes seconds after the first. "12:30"
        // and "1:02:03" are removed, while a bare "7" stays in the comparison.
        string Read() => TimeLeft().Replace(string.Join('\n', host.Texts()), "");
    }

    [GeneratedRegex(@"\d+(:\d\d)+")]
    private static partial Regex TimeLeft();
}
