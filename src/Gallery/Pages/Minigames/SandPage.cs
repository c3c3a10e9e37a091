using System.Numerics;

namespace TinAndThread.Gallery;

/// <summary>The sand table, one level after the other.</summary>
public sealed class SandPage : GalleryPage
{
    SandGameManager game = null!;
    int level;

    public override void Open()
    {
        Player.Begin();
        game = new Template<SandGameManager>("sand", SandGameManager.Template).Place();
        game.ScoreItem = Player.Item(CurrencyEnum.MAGIC_DUST);
        game.SetGameplayEndedCallBack(() => Begin(level + 1));
        Begin(0);
    }

    void Begin(int number)
    {
        level = number;
        game.LoadLevel(SandGameManager.AllLevels[number % SandGameManager.AllLevels.Count]);
        for (var i = 0; i < 10; i++) game.SpawnItem();
        game.StartRound();
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Host.RunSeconds(4);
        visit.InBothLanguages("start");
        Dig(visit, new(0, -0.3f), new(1.6f, -0.9f), new(1.7f, -1.7f), new(0.5f, -2.3f), new(0, -2.5f));
        Dig(visit, new(0, -4.1f), new(0, -5.2f));
        visit.Host.RunSeconds(1);
        visit.Picture("dug");
        for (var i = 1; i < SandGameManager.AllLevels.Count; i++)
        {
            Begin(i);
            visit.Host.RunSeconds(2.6f);
            visit.Picture($"{i + 1}");
        }
    }

    void Dig(GalleryVisit visit, params Vector2[] way)
    {
        for (var i = 1; i < way.Length; i++) visit.Host.Drag(game.Table.ToWindow(way[i - 1]), game.Table.ToWindow(way[i]), 18);
    }
}
