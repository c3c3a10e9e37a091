using System.Numerics;

namespace TinAndThread;

/// <summary>The player on a map: the leader of his team, standing on the chosen battle.</summary>
public sealed class PlayerToken : UiBehaviour
{
    const float Width = 190, Height = 200;

    public static PlayerToken? Make()
    {
        var leader = UserInfo.Get()?.GetTeamManager().GetTeamWithSlot(0, TeamType.DEFAULT)?.GetUnits().FirstOrDefault(unit => unit?.unitData is not null);
        if (leader is null) return null;
        var token = Ui.Make(new PlayerToken(), [Ui.Figure(leader.unitData!.AssetName, Width, Height).Fill()]).Size(Width, Height);
        token.Rect.Pivot = new Vector2(0.5f, 1);
        token.Rect.SetAnchors(default, default);
        return token;
    }

    public void StandOn(Vector2 place) => Rect.Position = place;
}
