using System.Numerics;

namespace TinAndThread.Gallery;

/// <summary>A battle by the rules, with its HUD: a team on the rug against what lives there, and then its king.</summary>
public sealed class BattlePage : GalleryPage
{
    public override void Open()
    {
        Player.Begin();
        var data = GameDataManager.Current!;
        var battle = new BattleLaunchConfig(data.GetBattleDataList()[9], [Team()], 5, static () => true, static answer => answer(null)) { offlineMode = true };
        SceneFieldManager.GetInstance()!.StartBattle(battle);
    }

    public override void Play(GalleryVisit visit)
    {
        var host = visit.Host;
        host.Until(static () => Side is { IsMyTurn: true }, "the player's turn", 3000);
        host.RunSeconds(0.8f);
        visit.Picture("turn");
        var foe = BattleRunner.instance!.GetPlayers()[1].GetUnits().First();
        host.Tap(Side!.Controller.GetPlayerCamera()!.GetCamera().ToScreen(foe.Transform.WorldPosition - new Vector2(0, 60)));
        for (var i = 0; i < 6; i++)
        {
            host.RunSeconds(0.25f);
            visit.Picture($"act{i}");
        }
        Hud.OnAutoBattleButton();
        host.Until(static () => BattleRunner.instance!.GetPlayers()[1].IsBossWave(), "the king", 6000);
        host.RunSeconds(3);
        visit.Picture("king");
        Hud.OnPauseButton();
        visit.Settle();
        visit.Picture("pause");
    }

    static Hud Hud => (Hud)Side!.Controller.GetHud()!;
    static Turn? Side => BattleRunner.instance?.GetHumanController() is { } controller ? new(controller) : null;

    sealed record Turn(HumanController Controller)
    {
        public bool IsMyTurn => Controller.isMyTurn && Controller.selectedUnit is { actionIsStart: false };
    }

    static PlayableWaveReadOnly Team() => new(FightTeams.Toys(GameDataManager.Current!));
}
