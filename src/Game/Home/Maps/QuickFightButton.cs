namespace TinAndThread;

/// <summary>Some battles that were won with all stars pay again without a fight.</summary>
public sealed class QuickFightButton : Component
{
    public required Button button;

    public static QuickFightButton Make(Action clicked, float height)
    {
        var button = Ui.Button("BATTLE_QUICK", Look.Second, clicked, "sign-fast", height).Width(174);
        return button.With(new QuickFightButton { button = button });
    }

    /// <summary>Hidden for battles that must be fought, and before the first victory. With too few stars a tap tells what is missing.</summary>
    public void Show(BattleData battle)
    {
        var record = UserInfo.Get()!.GetBattleHistoryManager().GetBattleHistorySummary(battle);
        Object.IsActive = battle.GetInstantModeConfig() is not null && record is { count: > 0 };
        button.Look = record?.star >= BattleStars.Most ? Look.Second : Look.Resting;
    }
}
