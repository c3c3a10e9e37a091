/*
 * Places the fruit jar scene and taps above it once a second without looking.
 */
namespace TinAndThread.Gallery;

/// <summary>The fruit jar, filled by somebody who doesn't look.</summary>
public sealed class FruitPage : GalleryPage
{
    public override void Open()
    {
        Player.Begin();
        World.Current.Assets.GetTemplate("scenes/minigames/fruit-jar")!.Place();
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Host.RunSeconds(4.2f);
        visit.InBothLanguages("start");
        for (var i = 0; i < 45; i++)
        {
            // 97 and 400 share no factor, so the 45 taps hit 45 different places between 440 and
            // 839.
            visit.Host.Tap(new(440 + i * 97 % 400, 400));
            visit.Host.RunSeconds(1);
        }
        visit.Host.RunSeconds(0.5f);
    }
}
