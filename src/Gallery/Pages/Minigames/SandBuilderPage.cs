using System.Numerics;

namespace TinAndThread.Gallery;

/// <summary>
/// Where sand levels are made: choose a file, pull things about, type their values, add and remove, try it out, and save it into the content
/// folder. A name that no file has yet makes a new level.
/// </summary>
public sealed class SandBuilderPage : GalleryPage
{
    SandBuilder builder = null!;

    public override void Open()
    {
        Player.Begin();
        builder = SandBuilder.Place();
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Settle();
        var before = builder.Selected.Position;
        visit.Host.Drag(builder.ToWindow(before), builder.ToWindow(before + new Vector2(0.5f, -0.3f)), 10);
        if ((builder.Selected.Position - before - new Vector2(0.5f, -0.3f)).Length() > 0.11f) Log.Error($"What was pulled from {before} is now at {builder.Selected.Position}.");
        builder.Add(ElTypeElement.Bomb);
        visit.Host.RunSeconds(0.2f);
        visit.Picture("changed");
        builder.TryOut();
        visit.Host.RunSeconds(3);
        visit.Picture("tried");
    }
}
