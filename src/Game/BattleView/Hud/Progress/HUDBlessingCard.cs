/*
 * Draws a blessing as a card with its icon, a halo coloured by rarity, and either stars or a
 * number for how often it was chosen. Init builds the stars and then calls IncrementCount, so a
 * new card already stands at 1. Init appends to filledStars without clearing it, so call it once
 * for a card and IncrementCount for each further choice.
 */
using System.Numerics;

namespace TinAndThread;

/// <summary>One blessing, with its stars or how often it was chosen.</summary>
public sealed class HUDBlessingCard : UiBehaviour
{
    const float Size = 64, Star = 20, Leap = 0.45f, LeapTime = 0.5f;

    public Label countText = null!;
    public LoadedImage sprite = null!;
    public StackLayout starsContainer = null!;
    public Image? rarityHalo;
    readonly List<SceneObject> filledStars = [];
    int count;
    Tween? leaping;

    /// <summary>The skill that the rules play with knows this record.</summary>
    public SkillData? Skill { get; private set; }
    public int Count => count;
    public int FilledStars => filledStars.Count(static star => star.IsActive);

    public static HUDBlessingCard Make() => Ui.For<HUDBlessingCard>(card =>
    {
        card.sprite = LoadedImage.Icon(Size * 0.66f, Size * 0.66f);
        card.rarityHalo = Ui.Colour(Palette.Blue, Size).Fill(3);
        return Ui.Layers(
            Ui.Colour(Palette.Ink, Size).Fill(), card.rarityHalo, Ui.Colour(Palette.Felt, Size).Fill(8),
            card.sprite.Object.Get<Image>()!.At(Align.Centre),
            card.starsContainer = Ui.Row(-4).At(Align.Bottom, 0, 8),
            card.countText = Ui.Text("", Style.Picture.Sized(22)).At(Align.BottomRight, 4, 4)).Size(Size, Size);
    });

    public void Init(BlessingData blessingData)
    {
        (count, Skill) = (0, blessingData.skillData);
        sprite.LoadIcon(blessingData.GetIcon());
        // A maxLevel of 3 gives three stars; 1 gives none, and the card then counts with the
        // number.
        for (var i = 0; i < blessingData.maxLevel && blessingData.maxLevel > 1; i++)
        {
            // The full star lies over an empty one, so hiding it reveals the empty one.
            var filled = Ui.Picture("ui/star-full", Star, Star);
            filledStars.Add(filled);
            starsContainer.Object.Add(Ui.Layers(Ui.Picture("ui/star-empty", Star, Star), filled));
        }
        // Blessings begin with the second rarity of units.
        if (rarityHalo is not null && GameDataManager.Current?.rarityHaloColors is { Length: > 0 } colours)
            rarityHalo.Colour = colours[Math.Min((int)blessingData.rarity + 1, colours.Length - 1)];
        IncrementCount();
    }

    public void IncrementCount()
    {
        count++;
        // The number first appears at the second choice, as "X 2".
        countText.Object.IsActive = filledStars.Count == 0 && count > 1;
        countText.Text = $"X {count}";
        for (var i = 0; i < filledStars.Count; i++) filledStars[i].IsActive = i < count;
    }

    /// <summary>Look, that was me!</summary>
    public void ShowAtWork()
    {
        leaping?.Kill();
        // Half a sine wave takes the scale from 1 to 1.45 after 0.25 seconds and back to 1, so a
        // finished leap needs no reset.
        leaping = Tween.Start(LeapTime, done => Rect.Scale = new Vector2(1 + Leap * MathF.Sin(MathF.PI * done))).Ease(Easing.Linear).Of(Object);
    }
}
