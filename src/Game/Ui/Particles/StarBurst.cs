namespace TinAndThread;

/// <summary>Stars fly about what was won, or has opened, and are gone.</summary>
public sealed class StarBurst : Component
{
    const float Size = 620, Time = 1.2f;

    const string Id = "star-burst";

    public static readonly Template Template = new(Id, Make);

    /// <summary>Also for records.</summary>
    [Template(Id)]
    static SceneObject Make() => Ui.Make(new UIParticleRect(new ParticleSystem
    {
        Picture = "ui/star-full", Burst = 16, Duration = 0.1f, Cycles = 0, Lifetime = new(0.6f, 1f), Speed = new(0.25f, 0.7f), Size = new(0.05f, 0.09f), Gravity = new(0, 0.7f),
    }), []).Size(Size, Size).At(Align.Centre).With(new StarBurst()).Object;

    protected override void OnStarted() => After(Time, Object.Destroy);
}
