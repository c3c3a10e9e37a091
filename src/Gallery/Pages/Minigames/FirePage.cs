/*
 * Starts a new round of fire training whenever one ends, and taps the current target 22 times at
 * most.
 */
namespace TinAndThread.Gallery;

/// <summary>Fire training by somebody who taps where things are, and not where they will be.</summary>
public sealed class FirePage : GalleryPage
{
    FireMinigameManager game = null!;

    public override void Open()
    {
        Player.Begin();
        game = new Template<FireMinigameManager>("fire", FireMinigameManager.Template).Place();
        game.SetGameplayEndedCallBack(game.StartRound);
        game.StartRound();
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Host.RunSeconds(1);
        visit.InBothLanguages("start");
        for (var i = 0; i < 22; i++)
        {
            // Without a target the tap is left out, but the time still passes, so the pictures
            // keep their moments.
            if (game.Target is { } target) visit.Host.Tap(target);
            visit.Host.RunSeconds(0.16f);
            if (i is 3 or 14) visit.Picture($"throw{i}");
            visit.Host.RunSeconds(0.5f);
        }
    }
}
