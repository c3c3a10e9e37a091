/*
 * Loads the unit's look, swaps it for another and gives it back. LoadLook asks for the asset,
 * InstantiateDone takes the answer and makes it the own look, and SetCurrentUnitVisual puts it on,
 * as it does with each temporary look. Rebind keeps the shared feedback lists in step with the
 * look and the HUD bar. The own look is only hidden while another is worn, but a temporary one is
 * destroyed when it is replaced.
 */
using SkiaSharp;

namespace TinAndThread;

/// <summary>How the unit looks now, and whose feedbacks its states play.</summary>
public sealed partial class Unit
{
    /// <summary>The unit's own look; another one may be shown for a while.</summary>
    public UnitVisualConfig? originalUnitVisual, currentUnitVisual;

    /// <summary>Under this one the own look was loaded, and is given back.</summary>
    public UnitVisualConfigAssetReference? originalUnitVisualAssetReference;

    /// <summary>
    /// prepareState gets its list here because Rebind fills it without a check for null.
    /// </summary>
    public readonly UnitStateMultipleFeedbacks idleFeedbacks = new(), deathFeedbacks = new() { prepareState = [] };
    public readonly UnitActionMultipleFeedbacks classicActionFeedbacks = new(), ultimateActionFeedbacks = new();
    public readonly List<FeedbackPlayer> hitFeedbacks = [], hitUltFeedbacks = [], dodgeFeedbacks = [], resurectFeedbacks = [], dyingFeedbacks = [];
    public bool fullGaugeActivated;

    /// <summary>Some bosses are ordinary toys by birth.</summary>
    const float LeastBossSize = 1.4f;

    HudUnitBar? hudUnitBar;
    /// <summary>
    /// Number of the latest load; an answer that carries an older number is turned away.
    /// </summary>
    int lookRequest;
    /// <summary>
    /// The entrance was asked for before the look had loaded, so InstantiateDone has to ask again.
    /// </summary>
    bool awaitsIntro;

    /// <summary>The unit's bar plays its part in every state.</summary>
    public HudUnitBar? HUDUnitBar
    {
        get => hudUnitBar;
        set
        {
            // The former bar is kept so that Rebind can take out its feedbacks; either bar may be
            // null.
            var previous = hudUnitBar;
            hudUnitBar = value;
            Rebind(previous, value);
        }
    }

    public UnitVisualConfig? GetVisualConfig() => currentUnitVisual;

    /// <summary>It leads its wave.</summary>
    public bool IsBoss => unitConfig is MobUnitConfig { ennemyType: EnemyTypeEnum.BOSS };

    /// <summary>Shows another look in the place of the present one.</summary>
    public void SetCurrentUnitVisual(UnitVisualConfig unitVisual, bool ignoreScale)
    {
        if (currentUnitVisual == unitVisual) return;
        var previous = currentUnitVisual.OrNull();
        currentUnitVisual = unitVisual;
        Rebind(previous, unitVisual);
        if (previous is not null)
        {
            // Must come before Leave, which destroys a temporary look or switches the own one off.
            unitVisual.TakePlaceOf(previous, ignoreScale);
            Leave(previous);
        }
        // Leave has gathered the nodes from a look about to be destroyed; Show hangs them on the
        // new one, so the order matters.
        Show(unitVisual);
        if (previous is not null) unitVisual.InitUnitVisualStateFromModel(previous);
        OnCurrentVisualConfigChange?.Invoke();
        // Frost and a full gauge belong to the unit, not to the look, so a new look has to be told
        // of both.
        VerifyApplyFreeze();
        if (fullGaugeActivated) unitVisual.PlayFullGaugeFeedbacks();
        // A hit or a fall under way was begun on the former look, so its state is ended instead of
        // running on with the new one.
        if (CurrentState is State.Hit or State.Dying) stateMachine.GetCurrentState()!.FinishState();
    }

    public void ResetToOriginalVisual(bool ignoreScale)
    {
        // Does nothing when the own look is already worn, as SetCurrentUnitVisual returns at once.
        if (originalUnitVisual.Exists()) SetCurrentUnitVisual(originalUnitVisual, ignoreScale);
    }

    /// <summary>Nobody is seen before the entrance. Who has fallen before the battle has none.</summary>
    public void AwaitIntro()
    {
        awaitsIntro = !loaded;
        if (loaded && !IsVisuallyDead()) SendTriggerToAnimator("Wait");
    }

    void LoadLook()
    {
        var request = ++lookRequest;
        var settings = StaticGameConfigData.Current;
        var reference = settings?.useGenericUnitPrefab == true && teamSide == BattleSceneManager.TeamSide.Left ? settings.genericUnitVisualConfig : Data?.prefabAssetReference;
        if (reference is { id.Length: > 0 } && AddressableAssetManager.GetInstance() is { } assets)
            assets.InstantiateUnitAsync(reference, Object, (look, _) => InstantiateDone(look, reference, request));
        else InstantiateDone(null, reference, request);
    }

    void InstantiateDone(UnitVisualConfig? result, UnitVisualConfigAssetReference? reference, int request)
    {
        // After two loads lookRequest is 2, so the answer to request 1 goes back to the asset
        // manager, whichever arrives first. The same happens when the unit itself is gone.
        if (!this.Exists() || request != lookRequest)
        {
            // The unit has become another one meanwhile.
            if (result is not null) AddressableAssetManager.GetInstance()?.ReleaseUnit(result, reference);
            return;
        }
        if (result is null)
        {
            Log.Error($"{Object.Name} has no look \"{reference}\": it wears another one.");
            result = UnitLooks.StandIn().Place(Object);
            reference = null;
        }
        var (previous, previousReference) = (originalUnitVisual, originalUnitVisualAssetReference);
        // With no present look, SetCurrentUnitVisual skips the handover and Leave. That is why the
        // former own look's feedbacks are taken out separately below.
        currentUnitVisual = null;
        (originalUnitVisual, originalUnitVisualAssetReference) = (result, reference);
        result.Init(Data?.visualSkin ?? "", true);
        // Enlarges a boss that is too small to exactly LeastBossSize: a size of 0.7 doubles the
        // scale, while 1.4 or more leaves it alone.
        if (IsBoss && result.skeleton?.Look.Size is < LeastBossSize and var size) result.Transform.Scale *= LeastBossSize / size;
        if (previous is not null) Rebind(previous, null);
        SetCurrentUnitVisual(result, false);
        loaded = true;
        result.ShowCondition();
        // Only works after loaded is set; before that, AwaitIntro would merely note the wish
        // again.
        if (awaitsIntro) AwaitIntro();
        // The former own look goes last, once the new one is shown.
        Release(previous, previousReference);
        BattleRunner.instance?.RegisterUnit(this);
        PrepareToDyingState();
    }

    /// <summary>
    /// Clearing the fields makes a second call harmless: Release then finds neither a reference nor
    /// a look.
    /// </summary>
    void ReleaseLook()
    {
        Release(originalUnitVisual, originalUnitVisualAssetReference);
        (originalUnitVisual, currentUnitVisual, originalUnitVisualAssetReference) = (null, null, null);
    }

    /// <summary>
    /// A look with a reference belongs to the asset manager and goes back to it; one without is the
    /// unit's own to destroy.
    /// </summary>
    static void Release(UnitVisualConfig? look, UnitVisualConfigAssetReference? reference)
    {
        if (reference is not null) AddressableAssetManager.GetInstance()?.ReleaseUnit(look, reference);
        else if (look.Exists()) look.Object.Destroy();
    }

    void Show(UnitVisualConfig look)
    {
        look.SetOwningUnit(this);
        look.SetTeamSide(teamSide);
        // Leave takes this handler off again; each Show needs its Leave, or sounds would play
        // twice when the look returns.
        if (look.unitAnimationEventListener is { } listener) listener.OnTriggerEventReceived += PlaySoundWithEvent;
        if (controller is PlayerController side && side.IsHuman()) look.SetCurrentPlayerUnit(true);
        look.Object.IsActive = true;
        look.ShowUnit();
        AttachNodes(look);
    }

    /// <summary>
    /// Unsubscribes first, so that a look no longer worn cannot make the unit sound.
    /// </summary>
    void Leave(UnitVisualConfig look)
    {
        if (look.unitAnimationEventListener is { } listener) listener.OnTriggerEventReceived -= PlaySoundWithEvent;
        if (look != originalUnitVisual)
        {
            // What was hung on it stays with the unit.
            GatherNodes();
            look.Object.Destroy();
            return;
        }
        look.HideUnit();
        look.Object.IsActive = false;
    }

    /// <summary>
    /// Takes out what the previous source brought and adds what the next one brings; null on either
    /// side means none. Looks and the bar share these lists, so a change of look leaves the bar's
    /// feedbacks in place, and the other way round.
    /// </summary>
    void Rebind(IUnitFeedbacks? previous, IUnitFeedbacks? next)
    {
        idleFeedbacks.AddNewFeedbacks(previous?.IdleFb, next?.IdleFb);
        classicActionFeedbacks.AddNewFeedbacks(previous?.NormalActionFb, next?.NormalActionFb);
        ultimateActionFeedbacks.AddNewFeedbacks(previous?.UltActionFb, next?.UltActionFb);
        Replace(hitFeedbacks, static source => source.HitFb);
        Replace(hitUltFeedbacks, static source => source.HitUltFb);
        Replace(dodgeFeedbacks, static source => source.DodgeFb);
        Replace(resurectFeedbacks, static source => source.ResurrectFb);
        Replace(dyingFeedbacks, static source => source.DyingFb);
        Replace(deathFeedbacks.prepareState!, static source => source.DeathFb);

        void Replace(List<FeedbackPlayer> list, Func<IUnitFeedbacks, FeedbackPlayer?> pick)
        {
            // A source without this kind of feedback is passed over, so no null gets into the
            // list.
            if (previous is not null && pick(previous) is { } old) list.Remove(old);
            if (next is not null && pick(next) is { } player) list.Add(player);
        }
    }

    public void SetColor(SKColor color) => currentUnitVisual.OrNull()?.SetColor(color);
    /// <summary>
    /// Without a look the answer is the default colour, which is fully transparent black.
    /// </summary>
    public SKColor GetColor() => currentUnitVisual.OrNull()?.GetColor() ?? default;
    public void SetCurrentMaterial(Material? material) => currentUnitVisual.OrNull()?.SetCurrentMaterial(material);
    public void SetCustomSpriteResolverValues(string spriteResolverCategory, string value) => currentUnitVisual.OrNull()?.SetCustomSpriteResolverValues(spriteResolverCategory, value);
}
