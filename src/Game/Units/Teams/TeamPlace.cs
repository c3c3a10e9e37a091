namespace TinAndThread;

/// <summary>A place of a team: a ring on the floor, and below it who stands there.</summary>
public sealed class TeamPlace : Component
{
    const float RingWidth = 190, RingHeight = 58, AimedSize = 1.25f;

    public required SceneObject empty;
    public required Image ring;

    /// <summary>Hung up by whoever shows the place, in front of the toys.</summary>
    public required Image chip;
    public required LoadedImage element;
    public required Label level;

    /// <summary>Of a toy that comes hurt.</summary>
    public required Image health;

    public static TeamPlace Make()
    {
        var ring = Ui.Picture("world/team-place", RingWidth, RingHeight).At(Align.Centre);
        var plus = Ui.Icon("sign-plus", 44).At(Align.Centre, 0, -6);
        var (element, level) = (LoadedImage.Icon(48, 48), Ui.Text("", Style.Label.Sized(24)));
        var chip = Ui.Piece(Kit.Chip, Ui.Row(4, element, level).Pad(-10, 0, 18, 0)).Height(42);
        plus.OwnMaterial.Opacity = 0.55f;
        var bar = Ui.Piece(Kit.ThinBar("green")).Fill();
        chip.Object.Add(Ui.Piece(Kit.ThinTrack, bar).Height(14).Along(Align.Bottom, (8, 0, 8, -9)).Object);
        return Ui.Layers(ring, plus).Size(RingWidth, RingHeight).With(new TeamPlace { ring = ring, empty = plus.Object, chip = chip, element = element, level = level, health = bar });
    }

    /// <summary>Says that a toy would come here if it were let go now.</summary>
    public bool IsAimedAt { set => ring.Rect.Scale = new(value ? AimedSize : 1); }

    public void Show(PlayableUnitConfig? unit)
    {
        empty.IsActive = unit is null;
        chip.Object.IsActive = unit is not null;
        ring.OwnMaterial.Opacity = unit is null ? 0.5f : 1;
        if (unit is null) return;
        element.LoadIcon(GameDataManager.Current?.GetClassIcon(unit.unitData!.classMask));
        health.Object.Parent!.IsActive = unit.startingHpPercentage < 100;
        health.Fill = unit.startingHpPercentage / 100;
        level.Say(() => TextProvider.GetText("TEAM_LEVEL", $"{unit.GetLevel()}"));
    }
}
