namespace TinAndThread;

/// <summary>Lets a menu count up gains of some sources when the player returns from the screens that showed them.</summary>
public sealed class ResultScreenIncrement(List<ReceivableSourceEnum> resultEnum, bool checkPopup, params ScreenType[] resultScreen)
{
    readonly List<ScreenType> resultScreen = [.. resultScreen];
    ScreenType previousScreen = ScreenType.NOTHING;

    public void AddSource(ReceivableSourceEnum source) => resultEnum.Add(source);
    public void AddScreen(ScreenType screen) => resultScreen.Add(screen);

    /// <summary>Gains of other sources are dropped: the counters show them at once.</summary>
    public bool ShouldIncrement(ScreenType currentScreen, bool isPopup)
    {
        var previous = previousScreen;
        previousScreen = currentScreen;
        if (checkPopup && isPopup) return false;
        if (CurrencyIncrementManager.GetInstance() is not { } manager) return false;
        if (resultEnum.Contains(manager.GetLatestIncrementSource())) return resultScreen.Contains(previous);
        manager.ResetIncrements();
        return false;
    }
}
