namespace TinAndThread;

/// <summary>One toy of the squad: its life, its skill, and whether it reloads. A tap leads it, another one sets its skill off.</summary>
public sealed class CharacterSwapButton : UiBehaviour
{
    const float Wide = 250, High = 100, Face = 80, Round = 112, InNeed = 0.35f;

    ShooterCharacter character = null!;
    ProgressBar life = null!;
    Image face = null!, ring = null!;
    SceneObject highlight = null!, specialBG = null!, reloadIcon = null!;
    bool isSpecialGaugeFull;

    /// <summary>With a name, for a row of them.</summary>
    public static CharacterSwapButton Card(ShooterCharacter character, Action tapped) => Ui.For<CharacterSwapButton>(card =>
    {
        card.Show(character);
        var name = character.Stats.GetUnitName();
        var label = Ui.Text("", Style.Label.Sized(25)).Shrinks(18);
        label.Text = name[(name.LastIndexOf(' ') + 1)..];
        var gauge = Ui.Bar("orange", 0, isThin: true);
        card.ring = gauge.Fill!;
        var (frame, ready) = (Ui.Colour(Palette.Gold, 25).Fill(-5), Ui.Glow(Palette.Gold).Fill(-17));
        (card.highlight, card.specialBG) = (frame.Object, ready.Object);
        return Ui.Touchable(tapped, frame, Ui.Colour(Palette.Ink, 21).Fill(-1), Ui.Colour(Palette.Felt, 20).Fill(2),
            Ui.Row(10, Ui.Layers(ready, Ui.Medallion(Face, card.face), card.Reloading(40)), Ui.Column(6, label, card.life.Height(18), gauge.Height(14)).Wide()).Pad(8, 6, 14, 6).Fill(),
            Number(character).At(Align.TopLeft, -8, -12)).Size(Wide, High);
    });

    /// <summary>A face with its skill round it, for the edge of the picture.</summary>
    public static CharacterSwapButton Medal(ShooterCharacter character, Action tapped) => Ui.For<CharacterSwapButton>(card =>
    {
        card.Show(character);
        card.ring = Ui.Picture("shooter/gauge", Round, Round).Fill();
        (card.ring.FillFrom, card.ring.Fill) = (FillFrom.Clock, 0);
        var (frame, ready) = (Ui.Colour(Palette.Gold, Round / 2 + 5).Fill(-5), Ui.Glow(Palette.Gold.WithAlpha(220)).Fill(-36));
        (card.highlight, card.specialBG) = (frame.Object, ready.Object);
        var window = Ui.Layers(Ui.Piece(Kit.Window("violet")).Fill(-10), card.face.Fill(2)).Clipped(Round / 2 - 13).Fill(13);
        return Ui.Touchable(tapped,
            Ui.Layers(ready, frame, Ui.Picture("shooter/gauge-track", Round, Round).Fill(), card.ring, window, card.Reloading(52)).Size(Round, Round).At(Align.Top),
            card.life.Size(94, 22).At(Align.Bottom), Number(character).At(Align.TopLeft, -6, -4)).Size(Round, Round + 8);
    });

    void Show(ShooterCharacter shown) =>
        (character, face, life) = (shown, Ui.Picture($"faces/{shown.Look}", Face, Face), Ui.Bar("green", 1, isThin: true));

    /// <summary>In the colour of its trade, as the blocks have it.</summary>
    static LayerLayout Number(ShooterCharacter character)
    {
        var data = GameDataManager.Current!;
        var trade = data.GetTraitDatas().FirstOrDefault(trait => character.Stats.GetTrait().HasFlag(trait.unitTrait))?.unitTrait ?? default;
        var number = Ui.Text("", Style.Picture.Sized(22)).Aligned(Align.Centre);
        number.Text = $"{character.PlayerId + 1}";
        return Ui.Layers(Ui.Colour(Palette.Ink, 12).Fill(-3), Ui.Colour(data.GetTraitColor(trade), 9).Fill(), number.Fill()).Size(32, 30);
    }

    LayerLayout Reloading(float size)
    {
        var icon = Ui.Layers(Ui.Colour(Palette.Ink.WithAlpha(170), size / 2 + 6).Fill(-6), Ui.Icon("mark-refresh", size).Fill()).Size(size, size).At(Align.Centre);
        reloadIcon = icon.Object;
        return icon;
    }

    public void Select(bool select) => highlight.IsActive = select;

    /// <summary>The skill is ready, or has been set off.</summary>
    public void ActivateSpecialActionFX(bool activate)
    {
        activate &= !character.IsDead;
        if (activate == isSpecialGaugeFull) return;
        specialBG.IsActive = isSpecialGaugeFull = activate;
        Tween.Value(activate ? 1.16f : 0.92f, 1, 0.3f, size => Rect.Scale = new(size)).Ease(Easing.BackOut).Of(Object);
    }

    protected override void OnCreated() => specialBG.IsActive = reloadIcon.IsActive = highlight.IsActive = false;

    public void Refresh(ShooterCharacter? leader)
    {
        Select(character == leader);
        var (part, gauge) = (character.Health.Part, character.Skill?.Gauge ?? 0);
        if (life.Value != part)
        {
            life.MoveTo(part);
            life.Fill!.Piece = Kit.ThinBar(part < InNeed ? "red" : "green");
        }
        if (ring.Fill != gauge) ring.Fill = gauge;
        ActivateSpecialActionFX(character.Skill?.IsReady == true);
        reloadIcon.IsActive = !character.IsDead && character.CurrentWeapon?.Reloading > 0;
        // A friend in need beats like a heart.
        face.Rect.Scale = new(part is > 0 and < InNeed ? 1 + 0.08f * MathF.Max(0, MathF.Sin((float)(Clock.Time % 60) * MathF.Tau / 0.6f)) : 1);
        if (character.IsDead && face.Material == Material.Plain) face.OwnMaterial.Grey = 1;
    }
}
