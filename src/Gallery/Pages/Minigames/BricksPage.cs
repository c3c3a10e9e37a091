/*
 * Runs the brick game without end: when a round is over, the callback loads the next one and
 * starts it. Play knocks bricks out of three buildings and pictures the first one in more detail.
 */
namespace TinAndThread.Gallery;

/// <summary>Bricks, one building after the other.</summary>
public sealed class BricksPage : GalleryPage
{
    BrickGameManager game = null!;

    public override void Open()
    {
        Player.Begin();
        game = new Template<BrickGameManager>("bricks", BrickGameManager.Template).Place();
        game.SetGameplayEndedCallBack(() =>
        {
            game.LoadNextRound();
            game.StartRound();
        });
        game.LoadLevel();
        game.StartRound();
    }

    public override void Play(GalleryVisit visit)
    {
        for (var building = 1; building <= 3; building++)
        {
            visit.Host.RunSeconds(1.5f);
            if (building == 1) visit.InBothLanguages("start");
            else visit.Picture($"{building}");
            for (var i = 0; i < 3 && game.Bricks.Count > 0; i++)
            {
                // True ranks above false, so this picks a foot brick while there is one and some
                // other brick after that.
                visit.Host.Tap(game.PlaceOf(game.Bricks.MaxBy(static brick => brick.IsFoot)!));
                visit.Host.RunSeconds(0.6f);
                if (building == 1) visit.Picture($"pull{i}");
                visit.Host.RunSeconds(0.9f);
                if (building == 1) visit.Picture($"fall{i}");
                visit.Host.RunSeconds(2);
            }
            visit.Host.RunSeconds(3);
        }
    }
}
