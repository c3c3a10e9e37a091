namespace TinAndThread;

/// <summary>How the camera of a battle moves by itself.</summary>
public static class BattleCameras
{
    const float BattleIntro = 0.8f, TurnIntro = 0.25f;

    public static readonly Template<PlayerCamera> Player = new(() =>
    {
        var camera = new Camera();
        PlayerCamera? player = null;
        player = new PlayerCamera
        {
            camera = camera, shakeOnSmallHit = false, shakeIntensity = 5,
            battleIntroFb = new(new() { { 0, BattleIntro, t => player!.Closeness = 1.18f - 0.18f * Easing.InOut.At(t) } }),
            playerTurnFb = new(new() { { 0, TurnIntro, t => player!.Closeness = Lean(t, 0.02f) } }),
            opponentTurnFb = new(new() { { 0, TurnIntro, t => player!.Closeness = Lean(t, 0.012f) } }),
        };
        _ = new SceneObject("PlayerCamera", player, camera, player.battleIntroFb, player.playerTurnFb, player.opponentTurnFb);
        return player;
    });

    /// <summary>In and out again.</summary>
    static float Lean(float t, float by) => 1 + by * MathF.Sin(t * MathF.PI);
}
