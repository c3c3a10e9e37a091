namespace TinAndThread;

/// <summary>A level of a pass: what everybody gets, its number, and what the pass adds.</summary>
public sealed class PassStep : StripStep
{
    public const float Apart = 18, RingSize = 64;

    public required PassReward free, premium;

    public static PassStep Make(IMissionPanel panel, Action lockedClick)
    {
        var step = new PassStep { free = PassReward.Make(panel, isPremium: false, lockedClick), premium = PassReward.Make(panel, isPremium: true, lockedClick) };
        return Ui.Column(Apart, step.free, Ui.Row(0, step.DrawRing(RingSize)).Aligned(Align.Centre), step.premium).Width(PassReward.Width).With(step);
    }

    public void Init(UIMissionInfo freeInfo, UIMissionInfo premiumInfo)
    {
        free.Init(freeInfo);
        premium.Init(premiumInfo);
    }
}
