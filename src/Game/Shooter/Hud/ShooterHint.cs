namespace TinAndThread;

/// <summary>What to do, shown until the player does it.</summary>
public sealed class ShooterHint : UiBehaviour
{
    /// <summary>The hand presses, holds, and lets go; or it draws along what it holds.</summary>
    static readonly Func<Image, Tween>[] handBehaviors =
        [static hand => Tween.Value(1.15f, 0.85f, 0.7f, size => hand.Rect.Scale = new(size)), static hand => Tween.Value(-16, 16, 1, x => hand.Rect.Shift = new(x, 0))];

    Label ftueText = null!;
    Image hand = null!;

    public static ShooterHint Make() => Ui.For<ShooterHint>(hint =>
        Ui.Piece(Kit.Speech, Ui.Row(22, hint.hand = Ui.Icon("mark-hand", 64), (hint.ftueText = Ui.Paragraph("", Style.Paper.Sized(27))).Width(900)).Pad(30, 8, 38, 16)));

    protected override void OnCreated() => Object.IsActive = false;

    public void SetUpFTUE(ShelterFTUEConfig? config)
    {
        Object.IsActive = config?.hasFTUE == true;
        if (!Object.IsActive) return;
        ftueText.Text = TextProvider.GetText(config!.text);
        hand.Object.IsActive = config.useHand;
        handBehaviors.ElementAtOrDefault(config.handBehaviorIndex)?.Invoke(hand).Ease(Easing.InOut).Loop(yoyo: true).Of(hand.Object);
        Tween.Value(0.7f, 1, 0.3f, size => Rect.Scale = new(size)).Ease(Easing.BackOut).Of(Object);
    }

    public void HideFTUE() => Object.IsActive = false;
}
