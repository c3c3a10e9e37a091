/*
 * Shows the blessings of classes in three pieces: a chip with a class and its count, a list of
 * what each count gives, and a line for what one class gives. Each is built by Make, which creates
 * the labels and containers, and then filled by Init, which needs them to exist. The words come
 * from AuraBonuses, the icons from the current game data.
 */
using SkiaSharp;

namespace TinAndThread;

/// <summary>A class and how many units of the team have it.</summary>
public sealed class ActiveDivineElement : Component
{
    LoadedImage elementIcon = null!;
    Label elementNumber = null!;

    public static ActiveDivineElement Make() => Ui.For<ActiveDivineElement>(element => Ui.Piece(Kit.Chip, Ui.Row(8,
        element.elementIcon = LoadedImage.Icon(64, 64),
        element.elementNumber = Ui.Text("", Style.Title)).Pad(10, 0, 24, 0)).Height(78));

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

    public static UniqueElementDescription Make() => Ui.For<UniqueElementDescription>(tiers => tiers.elementDescriptionContainer = Ui.Column(4).Stretched().Pad(20, 16, 20, 22));

    public void Init(int number, int teamId, BattleModeEnum battleMode)
    {
        // Index of the line to mark. With four tiers, 2 units give 1, and 6 units give 3, as the
        // last tier also covers more. With 0 units it is -1 and no line is marked.
        var reached = Math.Min(number, AuraBonuses.Tiers.Count) - 1;
        // Init may run again, so old lines go first. The loop walks a copy, because destroying a
        // child changes the list of children.
        foreach (var old in elementDescriptionContainer.Children.ToArray()) old.DestroyNow();
        for (var i = 0; i < AuraBonuses.Tiers.Count; i++)
        {
            var tier = Ui.Text("", Style.Paper.Sized(26)).Shrinks(18).Height(38);
            tier.Text = string.Format(uniqueElementTextFormat, i + 1, AuraBonuses.DescribeTier(AuraBonuses.Tiers[i], teamId, battleMode));
            tier.Colour = i == reached ? uniqueElementActiveColor : uniqueElementInactiveColor;
            var line = Ui.Layers(tier.In((16, 0)));
            // Index 0 puts the gold ground before the text among the children, so that it is drawn
            // beneath it.
            if (i == reached) line.Object.Add(Ui.Colour(Palette.Gold.WithAlpha(150), 14).Fill().Object, 0);
            elementDescriptionContainer.Add(line.Object);
        }
    }
}

/// <summary>What one class gives.</summary>
public sealed class ElementBonusDescription : Component
{
    LoadedImage elementIcon = null!;
    Label elementBonusDescription = null!;

    public static ElementBonusDescription Make() => Ui.For<ElementBonusDescription>(line => Ui.Row(8,
        line.elementIcon = LoadedImage.Icon(50, 50),
        line.elementBonusDescription = Ui.Text("", Style.Paper.Sized(26)).Shrinks(18).Wide()));

    public void Init(ClassEnum classEnum, int teamId, BattleModeEnum gameMode)
    {
        elementIcon.LoadIcon(GameDataManager.Current?.GetClassIcon(classEnum));
        var bonus = AuraBonuses.DescribeClass(classEnum, teamId, gameMode);
        elementBonusDescription.Text = bonus;
        // Compares with the very text that DescribeClass returns when a class has neither numbers
        // nor words, and fades the line then. Setting 1 otherwise matters when a line is filled
        // anew.
        this.Group().Opacity = bonus == AuraBonuses.Nothing ? 0.45f : 1;
    }
}
