namespace TinAndThread;

/// <summary>The star dust of this battle. It counts up and down to what the player has.</summary>
public sealed class HudDustCount : UiBehaviour
{
    Label text = null!;
    float shown = -1;

    public static HudDustCount Make() => Ui.For<HudDustCount>(count =>
        Ui.Piece(Kit.Pill, Ui.Row(10, Ui.Icon("currency-dust", 52), count.text = Ui.Text("", Style.Heading.Sized(28)).Aligned(Align.Right).Width(56)).Pad(14, 0, 26, 4)).Height(60));

    protected override void OnFrame()
    {
        var held = UserInfo.Get()?.GetCurrencyManager().GetCurrency(CurrencyEnum.MAGIC_DUST) ?? 0;
        if (shown == held) return;
        var step = MathF.Max(1, MathF.Abs(held - shown) * 0.12f);
        shown = shown < 0 || MathF.Abs(held - shown) <= step ? held : shown + MathF.Sign(held - shown) * MathF.Round(step);
        text.Text = $"{shown:0}";
    }
}
