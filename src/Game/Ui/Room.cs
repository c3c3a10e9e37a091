using System.Numerics;

namespace TinAndThread;

/// <summary>A painted place, drawn for a window of 1920 by 1080. It fills every window, and what stands in it keeps its place.</summary>
public sealed class Room : UiBehaviour
{
    public static Room Of(string picture, params ReadOnlySpan<SceneObject?> things)
    {
        var room = Ui.Make(new Room(), [Ui.Picture(picture, Canvas.ReferenceSize.X, Canvas.ReferenceSize.Y).At(Align.TopLeft), .. things]);
        return room.Size(Canvas.ReferenceSize.X, Canvas.ReferenceSize.Y).At(Align.Centre);
    }

    /// <summary>A room whose things would hide the buttons before it if they grew with the widest windows: there the same walls go on beside it.</summary>
    public static Room Long(string picture, params ReadOnlySpan<SceneObject?> things)
    {
        var aside = Canvas.ReferenceSize.X - Seam;
        var room = Of(picture, [Mirrored(picture).At(Align.TopLeft, -aside), Mirrored(picture).At(Align.TopLeft, aside), .. things]);
        room.widest = Widest;
        return room;
    }

    static Image Mirrored(string picture)
    {
        var painting = Ui.Picture(picture, Canvas.ReferenceSize.X, Canvas.ReferenceSize.Y);
        painting.IsMirrored = true;
        return painting;
    }

    /// <summary>A room whose lower left corner is what matters: it keeps its size there, and the same walls go on behind it in larger windows.</summary>
    public static LayerLayout Corner(string picture, params ReadOnlySpan<SceneObject?> things)
    {
        var (width, height) = (Canvas.ReferenceSize.X, Canvas.ReferenceSize.Y);
        return Ui.Layers(Of(picture), Mirrored(picture).At(Align.BottomLeft, width), Ui.Layers([Ui.Picture(picture, width, height).At(Align.TopLeft), .. things]).Size(width, height).At(Align.BottomLeft)).Fill();
    }

    /// <summary>Things in the measure of the painted room, without the painting.</summary>
    public static Room Floor(params ReadOnlySpan<SceneObject?> things) =>
        Ui.Make(new Room(), things).Size(Canvas.ReferenceSize.X, Canvas.ReferenceSize.Y).At(Align.Centre);

    /// <summary>The ground of a battle, without what is near and would hide things.</summary>
    public static Room Ground(SceneReference place) => Floor([.. Content.Current.Files($"art/grounds/{place.id.Split('/')[1]}", "*.svg").SkipLast(1)
        .Select(path => Ui.Picture(Path.ChangeExtension(path, null)["art/".Length..], 2400, 1080).At(Align.TopLeft, -240).Object)]);

    /// <summary>A thing of this size that is seen whole in every window, as large as possible.</summary>
    public static Room Whole(Vector2 size, params ReadOnlySpan<SceneObject?> things) =>
        Ui.Make(new Room { isWhole = true }, things).Size(size.X, size.Y).At(Align.Centre);

    /// <summary>A painted place that is seen whole in every window, framed like a stage.</summary>
    public static Room Stage(string picture, params ReadOnlySpan<SceneObject?> things) =>
        Whole(Canvas.ReferenceSize, [Ui.Picture(picture, Canvas.ReferenceSize.X, Canvas.ReferenceSize.Y).At(Align.TopLeft), .. things, Ui.Make(new StageFrame(), []).Fill()]);

    /// <summary>How much wider than usual a window of 21:9 is.</summary>
    const float Widest = 21 / 16f;

    /// <summary>Paintings overlap so much: where they only touched one would see a line.</summary>
    const float Seam = 1;

    float widest = float.MaxValue;
    bool isWhole;

    /// <summary>What the window cuts off on each side, in the measure of the room.</summary>
    public Vector2 Cut => (Rect.Size - ((RectTransform)Object.Parent!.Transform).Size / Rect.Scale) / 2;

    protected override void OnFrame()
    {
        if (Object.Parent?.Transform is not RectTransform window) return;
        var scale = window.Size / (isWhole ? Rect.Size : Canvas.ReferenceSize);
        Rect.Scale = new Vector2(isWhole ? MathF.Min(scale.X, scale.Y) : MathF.Max(1, MathF.Max(MathF.Min(scale.X, widest), scale.Y)));
    }
}
