using SkiaSharp;

namespace TinAndThread;

/// <summary>A class and how many units of the team have it.</summary>
public sealed class ActiveDivineElement : Component
{
    LoadedImage elementIcon = null!;
    Label elementNumber = null!;

    public static ActiveDivineElement Make() => Ui.For<ActiveDivineElement>(element => Ui.Piece(Kit.Chip, Ui.Row(6,
        element.elementIcon = LoadedImage.Icon(46, 46),
        element.elementNumber = Ui.Text("", Style.Heading.Sized(32))).Pad(10, 0, 20, 0)).Height(60));

    public void Init(ClassEnum classEnum, int number)
    {
        elementIcon.LoadIcon(GameDataManager.Current?.GetClassIcon(classEnum));
        elementNumber.Text = $"{number}";
    }
}

/// <summary>What any number of units of one class gives, with the present one marked.</summary>
public sealed class UniqueElementDescription : Component
{
    public SKColor uniqueElementActiveColor = new(0xffc2500f), uniqueElementInactiveColor = Palette.Plum;

    /// <summary>The number of units, then what they give.</summary>
    public string uniqueElementTextFormat = "{0} x  {1}";
    SceneObject elementDescriptionContainer = null!;

    public static UniqueElementDescription Make() => Ui.For<UniqueElementDescription>(tiers => tiers.elementDescriptionContainer = Ui.Column(4).Pad(28, 16, 28, 22));

    public void Init(int number, int teamId, BattleModeEnum battleMode)
    {
        foreach (var old in elementDescriptionContainer.Children.ToArray()) old.DestroyNow();
        for (var i = 0; i < AuraBonuses.Tiers.Count; i++)
        {
            var tier = Ui.Text("", Style.Paper.Sized(26)).Shrinks(18).Height(38);
            tier.Text = string.Format(uniqueElementTextFormat, i + 1, AuraBonuses.DescribeTier(AuraBonuses.Tiers[i], teamId, battleMode));
            tier.Colour = i == number - 1 ? uniqueElementActiveColor : uniqueElementInactiveColor;
            elementDescriptionContainer.Add(tier);
        }
    }
}

/// <summary>What one class gives.</summary>
public sealed class ElementBonusDescription : Component
{
    LoadedImage elementIcon = null!;
    Label elementBonusDescription = null!;

    public static ElementBonusDescription Make() => Ui.For<ElementBonusDescription>(line => Ui.Piece(Kit.Chip, Ui.Row(8,
        line.elementIcon = LoadedImage.Icon(44, 44),
        line.elementBonusDescription = Ui.Text("", Style.Label.Sized(24)).Shrinks(16).Wide()).Pad(10, 0, 16, 0)));

    public void Init(ClassEnum classEnum, int teamId, BattleModeEnum gameMode)
    {
        elementIcon.LoadIcon(GameDataManager.Current?.GetClassIcon(classEnum));
        var bonus = AuraBonuses.DescribeClass(classEnum, teamId, gameMode);
        elementBonusDescription.Text = bonus;
        this.Group().Opacity = bonus == AuraBonuses.Nothing ? 0.45f : 1;
    }
}
