namespace TinAndThread;

/// <summary>
/// Gives memory back at home. That takes a moment, so it happens behind the fade when much has come since the last time, and else while the player rests.
/// </summary>
public sealed partial class SceneFieldManager
{
    const long Much = 100 << 20, Some = 30 << 20;

    /// <summary>Seconds at home until all of it is painted, and until nobody seems to do anything.</summary>
    const float Painted = 2, Rest = 6;

    /// <summary>Whether places have been left since memory was last given back.</summary>
    bool isUntidy;

    /// <summary>What the game held at home after the last time, and when: later pictures are those of other menus.</summary>
    long heldAtHome, heldSince;
    bool isTidy = true;
    float restedFor;

    /// <summary>Once in each rest: home itself may hold more as time goes by.</summary>
    bool hasTidiedAtRest;

    /// <summary>To be called when it is about to open, over what it shows then.</summary>
    public void TidyBehindTheFade()
    {
        if (IsHomeOnTop && !isTidy && World.MemoryUse - heldAtHome > Much) TidyHome();
    }

    bool IsHomeOnTop => CurrentNavigationData?.screenType == ScreenType.HOME;

    protected override void OnFrame()
    {
        if (!IsHomeOnTop || !IsAtRest || World.Current.Input.Fingers.Count > 0)
        {
            isTidy &= restedFor == 0;
            (restedFor, hasTidiedAtRest) = (0, false);
            return;
        }
        restedFor += Clock.UnscaledDelta;
        if (isTidy && restedFor < Painted) (heldAtHome, heldSince) = (World.MemoryUse, Pictures.Now);
        else isTidy = false;
        if (restedFor < Rest || hasTidiedAtRest) return;
        hasTidiedAtRest = true;
        if (World.MemoryUse - heldAtHome > Some) TidyHome();
    }

    void TidyHome()
    {
        Pictures.ForgetSince(heldSince);
        Tidy();
    }

    void Tidy()
    {
        World.Current.Tidy();
        (isUntidy, isTidy, restedFor) = (false, true, 0);
    }
}
