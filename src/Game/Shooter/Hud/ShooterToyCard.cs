namespace TinAndThread;

/// <summary>One toy of the squad: its life and its skill. A tap leads it, another one sets its skill off.</summary>
public sealed class ShooterToyCard : UiBehaviour
{
    const float Wide = 236, High = 96, Face = 76;

    ShooterCharacter character = null!;
    ProgressBar life = null!, gauge = null!;
    Image frame = null!, face = null!;

    public static ShooterToyCard Make(ShooterCharacter character, Action tapped) => Ui.For<ShooterToyCard>(card =>
    {
        card.character = character;
        card.face = Ui.Picture($"faces/{character.Look}", Face, Face);
        card.frame = Ui.Colour(Palette.Gold, 24).Fill(-5);
        var number = Ui.Piece(Kit.Tag("purple"), Ui.Text($"{character.PlayerId + 1}", Style.Picture.Sized(22)).Aligned(Align.Centre)).Size(36, 34).At(Align.TopLeft, -8, -12);
        return Ui.Touchable(tapped,
            card.frame, Ui.Colour(Palette.Felt.WithAlpha(235), 20).Fill(),
            Ui.Row(10, Ui.Medallion(Face, card.face), Ui.Column(6,
                Ui.Text("", Style.Label.Sized(24)).Shrinks(14).Named("Name"),
                (card.life = Ui.Bar("green", 1, isThin: true)).Height(18),
                (card.gauge = Ui.Bar("orange", 0, isThin: true)).Height(14)).Wide()).Pad(8, 6, 12, 6).Fill(),
            number).Size(Wide, High);
    });

    protected override void OnCreated() => Object.Find("Name")!.Get<Label>()!.Text = character.Stats.GetUnitName();

    public void Refresh(ShooterCharacter? leader)
    {
        frame.Object.IsActive = character == leader;
        if (life.Value != character.Health.Part) life.Value = character.Health.Part;
        gauge.Value = character.Skill?.Gauge ?? 0;
        if (character.IsDead && face.Material == Material.Plain) face.OwnMaterial.Grey = 1;
    }
}
