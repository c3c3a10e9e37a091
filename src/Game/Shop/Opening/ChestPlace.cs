using System.Collections;
using System.Numerics;

namespace TinAndThread;

/// <summary>A chest on the round table, and what is in it. A great one opens in the middle, and its place stays marked.</summary>
public sealed class ChestPlace : UiBehaviour
{
    const float Smallest = 0.5f, Growth = 0.00036f, InTheMiddle = 1.21f, JumpTime = 0.5f, BetweenCheers = 3;

    static readonly Vector2 middle = new(960, 714);

    Image mark = null!;
    GachaChest chest = null!;
    SceneObject badge = null!;

    public Vector2 Place { get; private set; }
    public ShardItemData Content { get; private set; } = null!;
    public long Quantity { get; private set; }
    public bool IsOpen { get; private set; }

    /// <summary>The player has met the new toy in it.</summary>
    public bool IsWelcomed { get; set; }

    /// <summary>A toy that the player hadn't, not only pieces of one.</summary>
    public bool IsNewToy => Content is UnitItemData;
    public bool IsGreat => Content.Rarity >= Rarity.LEGENDARY;

    public static ChestPlace Make(SceneObject table, Vector2 place, ShardItemData content, long quantity, Action<ChestPlace> tapped)
    {
        ChestPlace made = null!;
        var mark = Ui.Picture("ui/table-mark", 200, 80).At(Align.TopLeft, place.X - 100, place.Y - 54);
        table.Add(mark.Object);
        var touched = Ui.Touchable(() => tapped(made)).Size(GachaChest.Box.X, GachaChest.Box.Y).At(Align.TopLeft);
        table.Add(touched.Object);
        made = touched.With(new ChestPlace { Place = place, mark = mark, Content = content, Quantity = quantity });
        made.chest = GachaChest.Place("chests/" + content.Rarity.ToString().ToLowerInvariant(), touched.Object).At(Align.Bottom);
        made.chest.LightsUp = made.IsGreat;
        made.badge = Ui.Tag("BADGE_NEW", "red", 40).At(Align.Top, 0, -110).Object;
        touched.Object.Add(made.badge);
        made.Rect.Pivot = new Vector2(0.5f, 1);
        made.Stand(place, SizeAt(place));
        made.badge.IsActive = mark.Object.IsActive = false;
        return made;
    }

    static float SizeAt(Vector2 place) => Smallest + Growth * (place.Y - 400);

    public IEnumerator Fall(float delay) => chest.Fall(delay);

    /// <summary>Whoever finds pieces first finds the toy that they belong to instead, if it waits in another chest.</summary>
    public void Swap(ChestPlace other) => (Content, Quantity, other.Content, other.Quantity) = (other.Content, other.Quantity, Content, Quantity);

    public IEnumerator Open()
    {
        Fill();
        if (IsGreat) yield return Jump();
        yield return chest.Open(IsGreat ? 2 : 0);
    }

    /// <summary>Without any waiting.</summary>
    public void Reveal()
    {
        Fill();
        chest.Reveal();
        badge.IsActive = IsNewToy;
    }

    /// <summary>Into the middle of the table.</summary>
    public Tween Jump() => Move(middle, InTheMiddle);

    /// <summary>How near it stands.</summary>
    public float Depth => IsInTheMiddle ? middle.Y : Place.Y;
    public bool IsInTheMiddle => mark.Object.IsActive;

    /// <summary>Makes room for the next great one.</summary>
    public void GoBack()
    {
        if (IsInTheMiddle) Move(Place, SizeAt(Place));
    }

    void Fill()
    {
        if (IsOpen) return;
        IsOpen = true;
        var inside = chest.Inside;
        if (IsNewToy)
        {
            var toy = Ui.Figure(Content.GetPlayableUnitData()!.Look, 320, 300).At(Align.Bottom, 0, -112);
            inside.Add(toy.Object);
            Repeat(0.4f, BetweenCheers, () => toy.Figure.Play("cheer"));
            return;
        }
        var patch = LoadedImage.Icon(200, 200);
        patch.LoadIcon(Content.iconRef);
        inside.Add(Ui.Layers(patch, Ui.Text($"×{Quantity}", Style.Picture.Sized(46)).At(Align.BottomRight, 8, -2)).Size(200, 200).At(Align.Bottom, 0, -172).Object);
    }

    Tween Move(Vector2 to, float size)
    {
        mark.Object.IsActive = to != Place;
        var (from, before) = (Rect.Position, Rect.Scale.X);
        return Tween.Start(Ui.ReducesMotion ? 0 : JumpTime, t => Stand(Vector2.Lerp(from, to, t) - new Vector2(0, 160 * MathF.Sin(t * MathF.PI)), before + (size - before) * t)).Of(Object);
    }

    void Stand(Vector2 at, float size) => (Rect.Position, Rect.Scale) = (at, new Vector2(size));
}
