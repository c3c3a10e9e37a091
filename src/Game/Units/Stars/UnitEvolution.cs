using SkiaSharp;

namespace TinAndThread;

/// <summary>The shards of a unit and what they are good for: to find it, to wake it up, or to give it another star.</summary>
public sealed class UnitEvolution : Component
{
    public enum EvolutionState { FIND, UNLOCK, EVOLVE, MAXED }

    const float EffectTime = 1.7f, ShineTime = 0.9f;
    static readonly SKColor shine = new(0xc0ffd65a);

    public required UIStarContainer starContainer;
    public required ShardProgressBar shardProgressBar;
    public required SceneObject upgradeButtonBadge;
    public required MultiStateButton multiState;

    /// <summary>By <see cref="EvolutionState"/>.</summary>
    public MultiStateButton.ButtonState[] states = [new(), new(), new(), new()];
    public Template<UnitDetailUIStarUp> frontFX = new(UnitDetailUIStarUp.Make);
    public MenuSound rankUpSound = new() { clip = new("interface/star") };
    UnitDetail unitDetail = null!;
    Tween? running;

    /// <param name="stars">Stand where the screen wants them.</param>
    public static UnitEvolution Make(UIStarContainer stars, Action clicked)
    {
        var shards = ShardProgressBar.Make(250);
        var button = Ui.Button("", Look.Way, height: 76).Width(236);
        var badge = Badge.Mark(isUpgrade: true).At(Align.TopRight, 8, -10);
        button.Object.Add(badge.Object);
        var block = new UnitEvolution
        {
            starContainer = stars, shardProgressBar = shards, upgradeButtonBadge = badge.Object, multiState = button.With(new MultiStateButton { button = button }),
        };
        block.states = [State("UNIT_FIND", Look.Way), State("UNIT_UNLOCK", Look.Reward), State("UNIT_EVOLVE", Look.Reward), State("UNIT_MAXED", Look.Resting)];
        return Ui.Row(24, shards, button).With(block);

        MultiStateButton.ButtonState State(string text, ButtonLook look) => new()
        {
            changes = () => (button.Label!.Key, button.Look) = (text, look), onClick = clicked,
        };
    }

    public void Init(UnitDetail unitDetail)
    {
        this.unitDetail = unitDetail;
        starContainer.Init();
        shardProgressBar.Init();
    }

    public void UpdateUI(UnitItemUtils utils)
    {
        starContainer.Object.IsActive = unitDetail.Config is not null;
        starContainer.SetStarLevel(utils.Stars);
        shardProgressBar.UpdateDisplay(unitDetail.UnitData, animate: false, 0);
        upgradeButtonBadge.IsActive = utils.UpgradeAvailable;
        ChangeState(utils.UnlockAvailable ? EvolutionState.UNLOCK : utils.UpgradeAvailable ? EvolutionState.EVOLVE : utils.MaxedOut ? EvolutionState.MAXED : EvolutionState.FIND);
    }

    public void ChangeState(EvolutionState state) => multiState.ChangeState(states[(int)state]);
    public bool AnimationIsRunning() => running is { IsDone: false };

    /// <summary>Only the page that the player sees celebrates; another one may lie below it.</summary>
    protected override void OnEnabled() => this.Hears([Notification.Type.UNIT_STAR_UP], OnUpgrade);

    void OnUpgrade()
    {
        var (rank, star) = Math.DivRem(unitDetail.StarLevel - 1, GameConstants.starRange);
        Celebrate();
        frontFX.Place(unitDetail.FrontViewer).Init(star + 1, rank, 1);
    }

    /// <summary>The toy has become stronger for good, and cheers.</summary>
    public void Celebrate()
    {
        running?.Kill();
        running = Tween.Start(EffectTime, static _ => { }).Of(Object);
        Shine();
        unitDetail.BackgroundViewer.Add(Ui.Make(new LightRays { Strength = 0.5f }, []).Size(1500, 1500).At(Align.Centre).With(new UnitDetailUIFx { lifeTime = EffectTime }).Object);
        unitDetail.unitViewer.TriggerAnimator("Victory");
        SoundManager.GetInstance()?.PlayMenuSound(rankUpSound);
    }

    /// <summary>The toy glows golden for a moment.</summary>
    void Shine()
    {
        if (unitDetail.unitViewer.GetUnitVisualConfig() is not { } look) return;
        var glow = new FxUnitVisualModifier { color = shine };
        var fx = new SceneObject("Shine", new UnitDetailEffectFx(), glow);
        fx.Get<UnitDetailEffectFx>()!.Init(look);
        look.Object.Add(fx);
        Tween.Value(shine.Alpha, 1, ShineTime, alpha => glow.color = shine.WithAlpha((byte)alpha)).Of(fx).Then(fx.Destroy);
    }
}
