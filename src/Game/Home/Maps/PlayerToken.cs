using System.Numerics;

namespace TinAndThread;

/// <summary>The player on a map: the leader of his team, standing on the chosen battle.</summary>
public sealed class PlayerToken : UiBehaviour
{
    const float Width = 210, Tall = 222, HopHeight = 26, JumpHeight = 90, JumpTime = 0.34f;

    /// <summary>From one battle to the next.</summary>
    const int Hops = 5;

    readonly MenuSound stepSound = new() { clip = new("battle/step"), pitchRandomizer = new(0.93f, 1.07f), volumeRandomizer = new(0.8f, 1) };

    Tween? jump;
    int hop;

    FigureView figure = null!;

    public static PlayerToken Make()
    {
        var figure = Ui.Figure(LeadingToy.Look, Width, Tall).Fill();
        var token = Ui.Make(new PlayerToken { figure = figure }, [figure]).Size(Width, Tall);
        token.Rect.Pivot = new Vector2(0.5f, 1);
        token.Rect.SetAnchors(default, default);
        return token;
    }

    /// <summary>The team may have another leader since the map was last seen.</summary>
    protected override void OnEnabled() => figure.Look = LeadingToy.Look;

    public void StandOn(Vector2 place)
    {
        jump?.Kill();
        Rect.Position = place;
    }

    /// <summary>To another battle at a bound.</summary>
    public void JumpTo(Vector2 place)
    {
        var from = Rect.Position;
        jump?.Kill();
        if (from == place) return;
        jump = Tween.Start(JumpTime, done => Rect.Position = Vector2.Lerp(from, place, done) - Rise(done, JumpHeight)).Ease(Easing.Linear).Of(Object);
    }

    /// <summary>In small hops, so far of the way.</summary>
    public void Walk(Vector2 from, Vector2 to, float done)
    {
        StandOn(new Vector2(float.Lerp(from.X, to.X, done), float.Lerp(from.Y, to.Y, Easing.InOut.At(done))) - Rise(done * Hops % 1, HopHeight));
        if (hop == (int)(done * Hops)) return;
        hop = (int)(done * Hops);
        SoundManager.GetInstance()?.PlayMenuSound(stepSound);
    }

    static Vector2 Rise(float done, float most) => new(0, Ui.ReducesMotion ? 0 : most * MathF.Sin(MathF.PI * done));
}
