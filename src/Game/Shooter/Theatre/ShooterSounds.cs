using System.Numerics;

namespace TinAndThread;

/// <summary>What a level sounds like. The led toy is heard best; friends are half as loud, and no sound drowns the fight.</summary>
public sealed class ShooterSounds(ShooterLevelManager level) : Component
{
    const float Own = 1, Friend = 0.45f, Foe = 0.4f, ChainTime = 1.5f, AfterBlessing = 0.4f, SwapTime = 0.1f;
    const int MostAtOnce = 4, Tones = 5;

    readonly Dictionary<string, BattleAudio> sounds = [];
    float lastGain, lastSwap = -1;
    int chain;

    protected override void OnCreated()
    {
        GameEventChannel.Listen<NamedGameEvent>(OnGameEvent);
        var news = level.News;
        news.Shot += OnShot;
        news.Hit += OnHit;
        news.Died += OnDied;
        news.Arrived += OnArrived;
        news.Gained += OnGain;
        news.Landed += OnLanded;
        news.Reloading += OnReloading;
        news.Reloaded += OnReloaded;
        news.Aiming += OnAiming;
        news.WindingUp += OnWindUp;
        news.Stopped += OnStopped;
        news.Struck += OnStruck;
        news.SkillChanged += OnSkill;
        news.LeaderChanged += OnLeaderChanged;
        news.StepStarted += OnStepStarted;
        news.Blessed += OnBlessing;
    }

    protected override void OnDestroyed() => GameEventChannel.Forget<NamedGameEvent>(OnGameEvent);

    /// <summary>What a level raises itself is called after its sound.</summary>
    void OnGameEvent(NamedGameEvent raised) => Play(raised.eventName, Own);

    void OnShot(ShooterWeapon weapon, Vector3 at)
    {
        var isLed = weapon.Owner == level.Leader;
        var volume = isLed || weapon.Owner is null ? Own : weapon.Targets == GroundLayers.Enemy ? Friend : Foe;
        // A magazine that runs low is heard.
        Play(weapon.Data.sound, volume, isLed && weapon.Ammo < weapon.MagazineSize / 4 ? 1.12f : 1);
    }

    void OnHit(ShooterCharacter character, ShooterCharacter? by, float damage, Vector2 way, bool isCritical, bool isWeakSpot)
    {
        if (character.Health.Resistances.OfType<ShooterShieldResistance>().FirstOrDefault()?.HasHeld == true) Play("clang", Friend);
        else if (character == level.Leader) PlayOf("battle/hit-heavy", Own);
        else if (by == level.Leader) Play(isWeakSpot ? "head" : "", Own);
    }

    void OnDied(ShooterCharacter character)
    {
        if (character.Side == GroundLayers.Player) Play("run-down", Own);
        else PlayOf("battle/burst", Friend);
    }

    void OnArrived(ShooterCharacter parcel) => Play("clack", Own);

    /// <summary>A tone higher for each one who falls soon after another.</summary>
    void OnGain(ShooterCharacter fallen, int coins)
    {
        chain = level.Time - lastGain < ChainTime ? Math.Min(chain + 1, Tones - 1) : 0;
        lastGain = level.Time;
        Play("gain", 0.7f, MathF.Pow(2, chain * 2 / 12f));
    }

    void OnLanded(ShooterDamageOnTouch shot, GroundShape? met, Vector3 at)
    {
        if (shot.Blast > 0) PlayOf("battle/burst", shot.Weapon.Owner is null || shot.Weapon.Owner == level.Leader ? Own : Friend);
    }

    /// <summary>Whoever takes the lead with an empty gun was heard already.</summary>
    void OnReloading(ShooterWeapon weapon)
    {
        if (weapon.Owner == level.Leader && level.Time - lastSwap > SwapTime) Play("click", Own);
    }

    void OnReloaded(ShooterWeapon weapon)
    {
        if (weapon.Owner == level.Leader) Play("clack", Own);
    }

    void OnAiming(ShooterCharacter marksman) => Play("thread", Own);

    void OnWindUp(ShooterCharacter character, float time)
    {
        if (character.Data.brain == ShooterBrainKind.Lord) Play("roll", Own);
    }

    void OnStopped(ShooterCharacter lord, bool byBox)
    {
        if (byBox) Play("pots", Own);
    }

    void OnStruck(ShooterCharacter character)
    {
        if (character is { Data.brain: ShooterBrainKind.Thrower, Weapon: { } thrown })
        {
            Play(thrown.Data.sound, Foe);
            Play("whistle", Own);
        }
        else if (character.Data.brain == ShooterBrainKind.Runner) PlayOf("battle/bite", Foe);
    }

    void OnSkill(ShooterCharacter character, bool begins)
    {
        if (begins) PlayOf("battle/ultimate", character == level.Leader ? Own : Friend);
    }

    void OnLeaderChanged(ShooterCharacter leader)
    {
        lastSwap = level.Time;
        Play("swap", Own);
    }

    void OnStepStarted(ShooterLevelStructure.GameStep step) => PlayOf("battle/wave", Own, delay: AfterBlessing);
    void OnBlessing(BlessingData blessing) => PlayOf("battle/stronger", Own);

    void Play(string name, float volume, float pitch = 1)
    {
        if (name != "") PlayOf("shooter/" + name, volume, pitch);
    }

    void PlayOf(string clip, float volume, float pitch = 1, float delay = 0)
    {
        if (!sounds.TryGetValue(clip, out var sound))
            sounds[clip] = sound = new BattleAudio { clip = new SoundReference(clip), soundConditionType = BaseSound.SoundConditionType.BOTH, maxLocalSound = MostAtOnce, maxGlobalSound = MostAtOnce, timeToResetSound = 0.25f };
        sound.pitchRandomizer = new MinMaxRange(pitch * 0.97f, pitch * 1.03f);
        sound.volumeRandomizer = new MinMaxRange(volume * 0.8f, volume);
        SoundManager.GetInstance()?.PlayBattleSound(sound, delay);
    }
}
